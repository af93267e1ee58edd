using System.Globalization;
using Halvane.Game;
using Halvane.Game.Debug;
using Halvane.Game.Debug.Tools;
using Halvane.Game.Debug.Workshop;

namespace Halvane;

// What only developers can ask for. Programs that are published lack this file.
sealed partial class Options
{
    /// <summary>The scene that opens instead of the usual first one, or the path of any template.</summary>
    string? scene;

    /// <summary>A battle to start at once, who flies in it, and how strong the enemies of a lab are.</summary>
    (string Mode, string Map)? battle;
    string[]? team;
    (int Hp, int Attack) levels;

    /// <summary>Whether the machine plays the battles.</summary>
    bool autopilot;

    /// <summary>How many of the story's maps a new player has won already.</summary>
    int won;

    /// <summary>What a finger does by itself, such as "2; Adventure; 1; back".</summary>
    string? taps;

    /// <summary>Where the campaigns come from in place of the usual feed.</summary>
    string? feed;

    /// <summary>The save that a player has sent to the support.</summary>
    string? support;

    /// <summary>Whether a copy of the player's own game is played.</summary>
    bool playsCopy;

    /// <summary>A file that takes many pictures side by side: all pages of a scene, or moments of a battle.</summary>
    string? sheet;

    static partial void DescribeTools(ref string text) => text = $"""
        --scene NAME         opens a scene, or whatever has a template of that name;
                             Ships, Guns, Pets and Monsters show all there are, Guns:Saws,Wool those two
        --battle MODE:MAP    starts a battle at once, such as story:1, or against one foe, such as
                             boss:Boss03, raid:Boss03, monster:Monster_05, wave:Monster_05/Crowd
        --levels HP:ATTACK   how strong that foe is
        --team NAMES         who flies in it: a ship, up to two pets, and skills for the ship, such as
                             Pellit_02,Pet_45,Pet_01,ThirdShot; with stars, level and skills of
                             their own Pellit_02*5@40,Pet_45*3@20+SwiftHands
        --autopilot          flies the battles by itself
        --won MAPS           begins as a player who has won so many maps of the story; like all tools
                             it leaves your own game alone, unless --data names its folder
        --taps STEPS         does what a finger would: "2; Adventure; 1; 540,300; push left; back"
                             waits, taps that text, taps that place (of 1080 × 1920, whatever the
                             window), pushes, presses the back key;
                             "picture FILE" takes one on the way, "film FOLDER 60" sixty; "fly"
                             leaves a battle to the autopilot, "fly 5" five seconds of it;
                             "do allpet 5" types a command, "end" closes the game;
                             - reads the steps from the console
        --tools              plays a copy of your own game, which is forgotten afterwards, or that of a
                             folder named by --data; F2 shows all tools and F3 the console, as they do
                             with --won, --scene and --battle
        --feed PLACE         plays other campaigns: those of a feed, at an address or in a folder, or
                             the campaign files of a folder; an empty one gets those of these days
        --support NAME       fetches the save that a player has sent with a complaint, and says in
                             which folder; --data plays there
        --sheet FILE         takes many pictures side by side: all pages of a scene such as Guns, or
                             moments of a battle
        {text}
        """;

    partial void ReadTool(string name, Func<string> value, Func<string, OptionProblem> wrong, ref bool isKnown)
    {
        isKnown = true;
        switch (name)
        {
            case "--scene": scene = value(); break;
            case "--battle": battle = value().Split(':') is [{ Length: > 0 } mode, { Length: > 0 } map] ? (mode, map) : throw wrong("a mode and a map, such as story:1, or somebody to meet, such as boss:Boss03"); break;
            case "--levels": levels = value().Split(':') is [var health, var attack] && int.TryParse(health, out var hp) && int.TryParse(attack, out var atk) ? (hp, atk) : throw wrong("two levels, such as 40:60"); break;
            case "--team": team = value().Split(',') is var members && Array.TrueForAll(members, Game.Debug.Lab.Team.Knows) ? members : throw wrong("names such as Pellit_02*5@40,Pet_45,ThirdShot"); break;
            case "--autopilot": autopilot = true; break;
            case "--won": won = int.TryParse(value(), CultureInfo.InvariantCulture, out var maps) && maps >= 0 ? maps : throw wrong("a number of maps"); break;
            case "--taps": PlaysSteps = true; TakesPictures |= (taps = value()) == "-" || taps.Contains("picture ") || taps.Contains("film "); break;
            case "--tools": playsCopy = true; break;
            case "--feed": feed = value(); break;
            case "--support": (support, Headless, Data) = (value(), true, Data ?? DataFolder.Usual); break;
            case "--sheet": (sheet, TakesPictures) = (value(), true); break;
            default: isKnown = false; break;
        }
        // A script can type anything in the console, and the autopilot spends what it is asked for.
        IsTryout |= isKnown;
    }

    partial void Furnish(string spare)
    {
        if (playsCopy) SpareGame.Copy(DataFolder.Usual, spare);
    }

    partial void BeginTools(GameHost host, ref bool hasBegun)
    {
        hasBegun = true;
        if (support is not null) return;
        QuickStart.CountBullets();
        if (IsTryout || Headless) ToolKeys.Begin();
        if (playsCopy) PurchaseManager.Store!.IsTried = true;
        if (feed is not null) FeedToTry.Take(feed);
        if (autopilot) Autopilot.Begin();
        if (taps is not null) TapScript.Play(taps, host.TakePicture, endsGame: after is null && (Headless || Screenshot is not null));
        if (won > 0) QuickStart.Advance(won, Open);
        else Open();
    }

    void Open()
    {
        if (scene is not null)
        {
            if (!QuickStart.Show(scene)) Refuse($"Nothing is called '{scene}'. The scenes are {string.Join(", ", Scenes.Names)}.");
        }
        else if (battle is var (mode, map)) QuickStart.Fight(mode, map, team, levels, Refuse);
        else BootLoader.Begin();
    }

    /// <summary>Some things show only once the player's data are there.</summary>
    void Refuse(string reason)
    {
        Refused = new(reason);
        Platform.Current.Quit();
    }

    partial void RunTools(GameHost host, ref bool hasRun)
    {
        hasRun = support is not null || sheet is not null;
        if (support is not null) Fetch(host, support);
        else if (sheet is not null) Sheet.Take(host, sheet, After);
    }

    static void Fetch(GameHost host, string save)
    {
        var fetch = Game.Debug.SupportFiles.Fetch(save);
        while (!fetch.IsCompleted) host.Run(0.1f);
        if (fetch.Exception?.InnerException is { } fault) throw new OptionProblem(fault.Message);
#pragma warning disable VSTHRD002 // It is complete.
        Console.WriteLine($"Play it with --data {fetch.Result}");
#pragma warning restore VSTHRD002
    }
}
