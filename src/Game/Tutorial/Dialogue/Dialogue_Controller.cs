namespace Halvane.Game;

/// <summary>The box in which somebody speaks: who it is, how they look, and what they say, letter by letter.</summary>
public sealed partial class Dialogue_Controller : Component
{
    /// <summary>Letters a second, and after a press.</summary>
    const float TypingSpeed = 1 / 0.03f, FastTypingSpeed = 400;

    const float MouthSeconds = 0.13f;

    public required Pane _rectDialoguePanel;
    public required Picture _imageLeftAvatar, _imageRightAvatar, _imageCursor, plate;
    public required Label _textName, _textMessage;

    /// <summary>Says how a line ends that doesn't go by itself.</summary>
    public required Label invitation;

    /// <summary>How much larger somebody comes who wants to be looked at, and how long each step of an entrance takes.</summary>
    public float scale = 1.7f, _duration = 0.1f;

    /// <summary>Laid over the one who only listens.</summary>
    public Color _characterBackColor = "#7d88b8";

    /// <summary>What stands for the player's name.</summary>
    public string? KeyUserName { get; set; }

    public Dialogue.AvatarPosition CurrentSide { get; private set; }

    public PressArea? Presses { get; set; }

    Dialogue? said;

    Picture CurrentAvatar => IsRight ? _imageRightAvatar : _imageLeftAvatar;

    Picture OtherAvatar => IsRight ? _imageLeftAvatar : _imageRightAvatar;

    bool IsRight => CurrentSide == Dialogue.AvatarPosition.Right;

    protected override void OnCreate() => MessageBroker.Default.Subscribe<MsgLanguageChanged>(this, _ =>
    {
        if (said is not null) (_textName.text, _textMessage.text) = (WithName(said.GetName()), WithName(said.GetMessage()));
    });

    public void ResetDialogue()
    {
        _imageLeftAvatar.SceneObject.Deactivate();
        _imageRightAvatar.SceneObject.Deactivate();
    }

    public void SetDialoguePosition(Vector2 place) => ((RectTransform)Transform).Shift = place;

    public void SetAvatarSide(Dialogue.AvatarPosition side)
    {
        CurrentSide = side;
        if (IsRight) plate.Right(NameMargin);
        else plate.Left(NameMargin);
    }

    /// <summary>Lets somebody say a line. It ends with a press, or after so many seconds.</summary>
    public async Task ShowLine(Dialogue line, float seconds)
    {
        await Say(line);
        await WaitForPress(seconds);
    }

    /// <summary>The same for a line that stays: it asks for something else than a press.</summary>
    public async Task Say(Dialogue line)
    {
        Sounds.Play("menu/popup-in");
        (said, _textMessage.text) = (null, "");
        _textName.text = WithName(line.GetName());
        _imageCursor.SceneObject.Deactivate();
        invitation.SceneObject.Deactivate();
        if (line.notShowSprite) ResetDialogue();
        else await ShowAvatar(line);
        AudioManager.PlaySound(line.AudioSFX);
        await ShowMessage(line);
    }

    string WithName(string text) => KeyUserName is { } key ? text.Replace(key, DataManager.Instance.playerData.name) : text;

    async Task ShowAvatar(Dialogue line)
    {
        var (avatar, other) = (CurrentAvatar, OtherAvatar);
        var press = Presses!.Listen();
        var wasThere = avatar.IsActive;
        avatar.SceneObject.Activate();
        avatar.SceneObject.Index = other.SceneObject.Index;
        if (!line.isForceAnimation && wasThere && line.hasForcusAnimation) await avatar.FadeTo(0, Pace()).InRealTime().Done;
        avatar.color = Color.White;
        avatar.Rect.Shift = default;
        avatar.Transform.LocalScale = new(line.isFlippedAvatar ? -1 : 1, 1, 1);
        Look(avatar, line, speaks: true);
        if (line.isForceAnimation)
        {
            other.color = _characterBackColor;
            return;
        }
        if (line.hasForcusAnimation)
        {
            var size = avatar.Transform.LocalScale;
            avatar.Rect.Shift = new(-avatar.Rect.LocalPosition.X, 0);
            avatar.Transform.LocalScale = size * scale;
            await avatar.Transform.ScaleTo(size, Pace()).InRealTime().Done;
            avatar.Rect.ShiftTo(default, Pace());
        }
        else
        {
            avatar.color = Color.White.Fade(0);
            avatar.FadeTo(1, Pace()).InRealTime();
        }
        await other.TintTo(_characterBackColor, Pace()).InRealTime().Done;

        float Pace() => press.IsPressed ? _duration / 3 : _duration;
    }

    async Task ShowMessage(Dialogue line)
    {
        var press = Presses!.Listen();
        var begin = World.Current.Clock.RealNow;
        (said, _textMessage.text, _textMessage.shown) = (line, WithName(line.GetMessage()), 0);
        for (var typed = 0f; typed < _textMessage.text.Length; _textMessage.shown = (int)typed)
        {
            await NextFrame;
            typed += World.Current.Clock.RealDelta * (press.IsPressed ? FastTypingSpeed : TypingSpeed);
            Look(CurrentAvatar, line, speaks: (int)((World.Current.Clock.RealNow - begin) / MouthSeconds) % 2 == 0);
        }
        _textMessage.shown = int.MaxValue;
        Look(CurrentAvatar, line, speaks: false);
    }

    async Task WaitForPress(float seconds)
    {
        // By the battle's time: one that is halted waits for the player, however long.
        var (press, end, held) = (Presses!.Listen(), Time.Now + seconds, 0f);
        _imageCursor.SceneObject.Activate();
        invitation.text = Texts.Get("FeatureUnlock/TapToContinue");
        invitation.SceneObject.SetActive(Time.Scale == 0);
        await Until(() => press.IsPressed || Time.Now >= end || HoldsOn());

        // Who still steers has no finger to press with.
        bool HoldsOn()
        {
            held = Screens.Current.Touches.IsAnyDown ? held + Time.RealDelta : 0;
            return held >= seconds;
        }
    }

    static void Look(Picture avatar, Dialogue line, bool speaks)
    {
        if (line._assetReferenceAvatar is { } person) avatar.sprite = GameInformation.instance.dialogues.LookOf(person, speaks);
    }
}
