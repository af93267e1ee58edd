/*
 * Starts the game and gives the process its exit code: 0 after a good run, 1 for a failure or a
 * headless run with faults, 2 for options that cannot be read. Play chooses the data folder,
 * PlayIn holds it and opens the log, and PlayAlone builds the world, display and host, lets Begin
 * connect the outside services, and runs the game. Each layer closes what it opened once the inner
 * one has returned, so the display and host are gone before the log closes and the folder is let
 * go.
 */
using System.Runtime.InteropServices;
using Halvane;
using Halvane.Engine.Desktop;
using Halvane.Engine.Screens;
using Halvane.Framework;
using Halvane.Game;
using Halvane.Outside;

try
{
    var options = Options.Read(args);
    // Who only plays finds the log beside his files.
    if (!options.Headless && !options.IsTryout) Log.LeastShown = LogKind.Error;
    if (!options.Help && !options.Version) return Play(options);
    Console.WriteLine(options.Help ? Options.HelpText : $"Halvane {ApplicationManager.AppVersion}");
    return 0;
}
catch (OptionProblem problem)
{
    Console.Error.WriteLine(problem.Message);
    return 2;
}

static int Play(Options options)
{
    // A folder that was named wins even in a headless run or a tryout, so what is played there
    // stays and is not deleted afterwards.
    if (options.Data is { } named) return PlayIn(named, options);
    if (!options.Headless && !options.IsTryout) return PlayIn(DataFolder.Usual, options);
    // Without a window, and where something is tried out, nobody's own files are touched and each run begins anew.
    var spare = Directory.CreateTempSubdirectory("halvane-");
    try
    {
        options.PrepareSpare(spare.FullName);
        return PlayIn(spare.FullName, options);
    }
    finally
    {
        // PlayIn has closed its log and its hold on the folder by now, so neither stands in the
        // way of the deletion.
        spare.Delete(recursive: true);
    }
}

static int PlayIn(string folder, Options options)
{
    try
    {
        // The hold comes before the log, so a start that fails to get the folder does not open a
        // log in it. They close in the opposite order.
        using var hold = new FolderHold(folder);
        using var log = new LogFile(folder);
        return PlayAlone(folder, options);
    }
    catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
    {
        // The game that runs already comes to the front in place of this one, and follows its link.
        return !options.Headless && FolderDoor.Leave(folder, options.Link) ? 0 : Fail(options, problem.Message);
    }
}

static int Fail(Options options, string reason)
{
    Log.Error(reason);
    // Who starts the game from a menu sees no console.
    if (!options.Headless) GameWindow.Tell("Halvane", reason);
    return 1;
}

static int PlayAlone(string folder, Options options)
{
    try
    {
        if (!options.Headless) CodeAhead.Keep(CacheFolder.Of("code"), typeof(BootLoader).Module.ModuleVersionId);
        CodeAhead.Begin("start");
        Template.FindAhead(typeof(BootLoader));
        Studio.OpenFontsAhead();
        // A given seed wins. Without one a headless run takes 0, so that it begins alike each
        // time, and a played one takes the clock's ticks.
        var world = new World(options.Seed ?? (options.Headless ? 0 : Environment.TickCount));
        ReadAhead();
        if (!options.Headless) Sounds.Expect("tunes/title");
        // Without a given size the window measures 540 by 960. A given size also turns off IsKept
        // below.
        var (width, height) = options.Size ?? (540, 960);
        using Display display = !options.IsSeen
            ? new NoDisplay(width, height, takesPictures: options.SlowFrame is not null)
            : new GameWindow("Halvane", width, height, offscreen: options.Headless) 
            {
                IsKept = !options.Headless && options.Size is null,
                BeginsFull = options.FillsScreen && !options.Headless,
                Icon = File.ReadAllBytes(Content.Folder("icon.ico")),
            };
        // The host is declared after the display and before the speakers, signals and door. As
        // these close in reverse order, no signal or link can call a host that is already
        // disposed.
        using var host = new GameHost(display, folder, world, options.Headless) { Speed = options.Speed, IsAlone = true, SlowFrame = options.SlowFrame };
        using var speakers = options.Headless ? null : new SdlSpeakers(Sounds.Open());
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        // Its terminal was closed.
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);

        if (options.Date is { } date) host.World.Lasting<DeviceClock>().Turn(date);
        Platform.Current.Leave = host.Stop;
        // True lets the window close. Otherwise the answer is no, and the window is raised so that
        // the player sees what keeps it open.
        host.MayClose = () =>
        {
            if (ApplicationManager.MayLeave()) return true;
            (display as GameWindow)?.Raise();
            return false;
        };
        // This is the link of this very start. Links of later starts come through the door below,
        // where an empty one only raises the window.
        Platform.Current.Link = options.Link;
        using var door = new FolderDoor(folder, link =>
        {
            (display as GameWindow)?.Raise();
            if (link != "") Platform.Current.Follow(link);
        });
        if (!options.Headless)
        {
            Platform.Current.Languages = GameWindow.Languages;
            Platform.Current.Browse = Browser.Open;
            Screens.Current.Clipboard = new GameWindow.SystemClipboard();
        }
        // The services have to be in place before Run, which returns only when the play is over.
        Begin(options, host);
        options.Run(host);
        // Nobody watches a headless run, so its end must tell.
        return options.Headless && host.HasFaults ? 1 : 0;

        void End(PosixSignalContext signal)
        {
            // Without this the signal would end the process at once, and nothing opened above
            // would be closed. Now Run can return and the usings do their work.
            signal.Cancel = true;
            host.Stop();
        }
    }
    catch (DisplayProblem problem)
    {
        // The display and host are closed by now, but PlayIn still has the folder and its log
        // open.
        return Fail(options, problem.Message);
    }
}

/// <summary>Other threads read what the game needs first, while this one waits for the window: afterwards they have pictures to fetch.</summary>
static void ReadAhead()
{
    Texts.ReadAhead();
    GameInformation.ReadAhead();
    BattleModes.ReadAhead();
    DataManager.FindFieldsAhead();
    GameInstaller.ReadAhead();
}

static void Begin(Options options, GameHost host)
{
    BootLoader.ReadAhead();
    FrameworkBootstrap.Bootstrap();
    FrameworkBootstrap.EnsureEngineHooks();
    // Public clocks are asked only in a run with a window and without a given date. A given date
    // would otherwise be contradicted by them.
    var time = new TimeServer { RealClocks = options.Headless || options.Date is not null ? null : new PublicClocks().Ask, IsSet = options.Date is not null };
    TrustedTime.Current.Service = time;
    Internet.Current.Network = new OutsideNetwork(options.Headless, time);
    QMMobileNotification.Instance.System = new NoticeBoard(DataFolder.PathOf("outside/notifications.txt"));
    foreach (var type in (LoginType[])[LoginType.Facebook, OperatingSystem.IsMacOS() ? LoginType.GameCenter : LoginType.GooglePlay])
        AccountServices.Current[type] = new AccountService(DataFolder.PathOf($"outside/{type}.json"));
    AchievementHandler.Instance.Platform = new AchievementShelf(DataFolder.PathOf("outside/achievements.json"));
    PurchaseManager.Store = new Till(DataFolder.PathOf("outside/till.json"));
    QMAdsHelper.Instance.Network = new FilmHouse();
    // The attribution below writes into this backend's reports, so the backend has to exist first.
    // Neither start is awaited: both go on while the rest of Begin runs.
    var backend = new Backend(DataFolder.PathOf("outside"));
    BackendServices.TaskInit(backend).Forget();
    AdjustInitializer.TaskInit(new Attribution(DataFolder.PathOf("outside/attribution.json"), backend.Reports)).Forget();
    World.Current.Lasting<Surroundings>().Picture = "ui/scenes/dawn";
    CalmMotion.Begin();
    // Steps that a script plays name buttons by what fingers read on them.
    if (Screens.Current.Display is { HasWindow: true, HasTouch: false } && !options.PlaysSteps) Texts.SpeakOfClicks();
    if (options.Language is { } language) Texts.Speak(language);
    else GameLanguage.Begin();
    options.Begin(host);
}
