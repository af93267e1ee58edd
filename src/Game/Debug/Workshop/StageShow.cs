using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>The details of stages as players in different places of the story see them.</summary>
public sealed class StageShow : Component
{
    public static readonly Template
        New = Of("New", chapter: 0, map: 0, reached: 0),
        Won = Of("Won", chapter: 0, map: 3, reached: 7),
        Boss = Of("Boss", chapter: 1, map: 2, reached: 7),
        Hard = Of("Hard", chapter: 2, map: 4, reached: 14, fliesOut: true),
        Lent = Of("Lent", chapter: 1, map: 1, reached: 6),
        Extra = Of("Extra", chapter: 3, map: 1, reached: 20, isExtra: true),
        Warned = Of("Warned", chapter: 10, map: 2, reached: 53);

    public required int chapter, map, reached;
    public required bool isExtra, fliesOut;

    static Template Of(string name, int chapter, int map, int reached, bool isExtra = false, bool fliesOut = false) =>
        new("Scenes/Stage_" + name, () => new SceneObject { new StageShow { chapter = chapter, map = map, reached = reached, isExtra = isExtra, fliesOut = fliesOut } });

    protected override void OnStart() => StartRoutine(async () =>
    {
        await DataManager.TaskInit();
        var player = DataManager.Instance;
        player.storyModeData.currentMap = reached;
        Dialogue_Manager.TaskRestore(reached: 100);
        player.storyModeData.lastCurrentStage = reached / 5;
        foreach (var won in player.storyModeData.ListMapData!.Take(reached)) won.SetStar(true, false, true);
        var pets = new[] { IPetInfo.PetType.Pet_06, IPetInfo.PetType.Pet_13 }.Select(type => new PetDetail(UtilitiesForWebserviceOffline.CreateNewPetDetail(type, 3)!, isNewPet: false)).ToArray();
        player.petData.SetTempPet(pets[0], isLeft: true);
        player.petData.SetTempPet(pets[1], isLeft: false);
        var panel = UIPanelGameplayModeMapDetails_NewUI.Template.Build();
        var screen = Screens.Current.On(Layer.Screen);
        screen.Add(Backdrop("ui/scenes/map").SceneObject);
        screen.Add(panel);
        var details = panel.Need<UIPanelGameplayModeMapDetails_NewUI>();
        details.InitEventHandlers();
        details.ShowStoryMode(chapter, map, isExtra);
        await Until(() => details.IsActive);
        if (fliesOut) details._panelMapButtons.OnButtonStartClick();
    });
}
