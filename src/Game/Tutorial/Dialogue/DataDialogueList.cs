namespace Halvane.Game;

/// <summary>When a talk belongs into the story, for whoever reads the table.</summary>
public enum DialogueStepShow
{
    BeforeStage = 0, BeforeSelectBooster = 1, InStageBeforeBossIntro = 2, InStageAfterBossDeath = 3, AfterStage = 4, AfterTitleChapter = 5,
    OpenLeague = 6, OpenFortuneTree = 7,
}

/// <summary>A talk: who says what, before which pictures, and what it brings.</summary>
public sealed class DataDialogueList
{
    /// <summary>A picture story that comes before one of the lines.</summary>
    public sealed class BackGround
    {
        public int ShowIndex;
        public bool NeedToClickToShow, NeedToClickToContinue;
        public SOBackGroundConfig Config = new();
    }

    public string? id;
    public DialogueStepShow ShowAt;

    /// <summary>The story's map that it belongs to, counted from 0.</summary>
    public int Stage;

    /// <summary>Nobody waits for it: it is told in a bubble while the stage is flown.</summary>
    public bool isInPassing;

    /// <summary>Whether the screen goes dark first, in so many seconds.</summary>
    public bool NeedFadeScreenBefore;
    public float Duration;
    public List<BackGround> BackGrounds = [];

    /// <summary>Where the box stands, seen from its usual place.</summary>
    public Vector2 dialogPosition;
    public List<Dialogue> listDialogue = [];
    public List<MissionRewardInfo> rewards = [];
}
