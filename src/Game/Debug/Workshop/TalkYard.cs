using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>Everything that is said in the story, one talk after the other: <c>--scene Talks</c>.</summary>
public sealed class TalkYard : Component
{
    public static readonly Template Scene = new("Scenes/Talks", static () => new SceneObject { new TalkYard() });

    protected override void OnStart() => StartRoutine(static async () =>
    {
        await DataManager.TaskInit();
        if (DataManager.Instance.playerData.name == "") DataManager.Instance.playerData.name = "Ada";
        World.Current.Add(BackgroundManager.Template.Build()).Need<BackgroundManager>().Install(BackgroundManager.TypeBackground.Tutorial);
        var dialogues = GameInformation.instance.dialogues;
        var talks = dialogues.DialogueManagerConfig;
        foreach (var talk in (DataDialogueList[])[
            .. talks._dialoguesTutorial, .. talks._dialoguesAfterStage, .. talks._dialoguesBeforeStage,
            .. dialogues.MapStoryModeInfo.dialoguesFirstTimePlayGame, .. talks._dialoguesBeforeBossIntro, .. talks._dialoguesAfterBossDeath,
        ])
            await Dialogue_Manager.TaskShowDialogueList(talk);
    });
}
