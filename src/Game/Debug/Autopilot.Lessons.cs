using Halvane.Game.Battle;

namespace Halvane.Game.Debug;

// What newcomers are asked for beside flying: it reads, taps what it is pointed at, and says its name.
public sealed partial class Autopilot
{
    const float SecondsToRead = 0.8f;

    static readonly Layer[] Layers = Enum.GetValues<Layer>();
    static readonly Price Free = Price.Gold(0);

    Vector2? toTap;
    double nextLook, nextTap;

    /// <summary>Whether something else than flying is to be done, from the first screen on.</summary>
    bool Listens()
    {
        var now = World.Current.Clock.RealNow;
        if (now >= nextLook)
        {
            // It searches all screens, which is more than most else that happens in a frame.
            nextLook = now + skill.ReactionSeconds;
            toTap = WhatToTap();
        }
        if (toTap is not { } place) return false;
        finger.Lift();
        if (now < nextTap) return true;
        nextTap = now + SecondsToRead;
        finger.Tap(Camera.Main.FromCanvas(place));
        return true;
    }

    static Vector2? WhatToTap()
    {
        var size = Screens.Current.View.Size;
        // Beside the presents that a talk may bring, too.
        if (Dialogue_Manager.IsShowing || Shown<RewardReveal>() is { IsActive: true }) return size * new Vector2(0.5f, 0.95f);
        if (Shown<PopupFirstName>() is { IsActive: true } name) return PlaceOf(name.take);
        if (Shown<LoginPanel>() is { play.IsActive: true } login) return PlaceOf(login.play);
        if (Shown<ForcedTutorialController>() is { IsActive: true, _focusedRectCanvasGroup.interactable: true } focus) return PlaceOf(focus._focusedRect);
        if (Shown<InventoryPetController>() is { IsActive: true, CurrentPetInventoryMode: EPetInventoryMode.ChangePetOnBase } pets) return PlaceOf(pets.leftBase.button);
        if (Shown<GameOverButtonUI>() is { IsActive: true, next: { IsActive: true, interactable: true } on }) return PlaceOf(on);
        if (Scenes.Current.Active == Constant.SCENENAME_MainMenu) return AnswerOfPopup();
        if (GameplayTutorialManager.InstanceTutorial is not { } lesson) return null;
        if (lesson.hud?.handGuide is { IsActive: true }) return new(size.X / 2, 500);
        return lesson.tutorialController?.TutorialButtonSkillController is { _btnSkill.interactable: true } button ? PlaceOf(button) : null;
    }

    /// <summary>Agrees to whatever is asked last, but buys nothing: what the player owns is not its to spend.</summary>
    static Vector2? AnswerOfPopup()
    {
        var popups = new List<Popup>();
        Screens.Current.On(Layer.Popup).GetAll(popups);
        if (popups.FindLast(static popup => popup is { IsActive: true, IsClosing: false }) is not { } top) return null;
        var buttons = new List<TextButton>();
        top.SceneObject.GetAll(buttons);
        if (buttons.FindLast(static button => button is { IsActive: true, interactable: true } && !Costs(button)) is { } yes) return PlaceOf(yes);
        return buttons.Exists(Costs) && top.close is { IsActive: true } no ? PlaceOf(no) : null;
    }

    /// <summary>Wings are there to fly with, and come back by themselves.</summary>
    static bool Costs(TextButton button) => button.price is { Icon: not "wing" } price && price != Free;

    /// <summary>Looks past the field, where there may be thousands of things.</summary>
    static T? Shown<T>() where T : class
    {
        foreach (var layer in Layers)
            if (Screens.Current.On(layer).GetBelow<T>() is { } found) return found;
        return null;
    }

    static Vector2 PlaceOf(ScreenPart part) => part.Transform.ToWorld(part.Rect.Area.Centre.At(0)).XY;
}
