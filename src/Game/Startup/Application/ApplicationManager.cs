namespace Halvane.Game;

/// <summary>
/// Brings the game up and looks after it while it runs: the player's data and accounts, battles that were broken off, the
/// clock, and notes that remind the player.
/// </summary>
public sealed partial class ApplicationManager : MonoSingletonGlobalScoped<ApplicationManager>
{
    public static readonly Template Template = new("Boot/Boot/ApplicationManager", static () => new SceneObject("ApplicationManager") { new ApplicationManager() });

    /// <summary>What belongs to this run of the program.</summary>
    sealed class Run
    {
        public bool MaySave, IsQuitting, IsShowingGameOver;
        public double TimeStart;

        /// <summary>Asks whether to leave though nothing can be saved.</summary>
        public PopupNewDialogController? Warning;
        public double WarnedAt;
        public bool WillWarn;

        /// <summary>Backups are made and deleted one after another.</summary>
        public readonly SemaphoreSlim CloudTurns = new(1);
    }

    static Run Now => World.Current.Lasting<Run>();

    /// <summary>What this version of the game is called.</summary>
    public static string AppVersion { get; } = typeof(ApplicationManager).Assembly.GetName().Version!.ToString(3);

    /// <summary>When the last battle had ended, in seconds of real time since the start.</summary>
    public static double TimeStart => Now.TimeStart;

    /// <summary>The program has begun to end.</summary>
    public static bool IsQuitting => Now.IsQuitting;

    /// <summary>Setting it to true saves the player's data. Somebody else's screen over the game sets it to false.</summary>
    public static bool enableSave
    {
        get => Now.MaySave;
        set
        {
            Now.MaySave = value;
            if (value) DataManager.ExecuteSave();
        }
    }

    /// <summary>How long players wait for the results counts from here.</summary>
    public static void StartCalculateLoadingTime() => Now.TimeStart = World.Current.Clock.RealNow;

    protected override void Init()
    {
        base.Init();
        InitDataManager();
        TaskSettleLastBattle().Forget();
    }
}
