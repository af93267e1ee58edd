namespace Halvane.Game;

/// <summary>All talks of the story, by the moment that asks for them.</summary>
public sealed class DialogueManagerConfig
{
    public DataDialogueList _dialogueLeague = new(), _dialogueRoadGift = new(), _dialoguePurse = new(), _dialogueRescueHostageMode = new();
    public DataDialogueList[] _dialoguesBeforeStage = [], _dialoguesBeforeBoosterSelect = [], _dialoguesBeforeBossIntro = [],
        _dialoguesAfterBossDeath = [], _dialoguesAfterStage = [], _dialoguesInWave = [];

    /// <summary>The first battle's: 0 is its beginning, 1 to 5 its waves, 6 the pets, 7 the first fall, 8 what can be hit.</summary>
    public DataDialogueList[] _dialoguesTutorial = [];
    public SOChapterConfig[] _chapterAfterStage = [];
}
