using Halvane.Engine.Screens;

namespace Halvane.Tests.Menus;

// What he finds when something is so, at pages to which he is led.
sealed partial class Reader
{
    /// <summary>Reads what opens when it is asked for from home. Of a page that he knows he tells what is new and what is gone.</summary>
    public void See(string when, Action open)
    {
        GoHome();
        World.Current.Random = new(1);
        open();
        Settle();
        Book.AddRange(["", $"── {when}: {Page}", .. Unknown()]);
    }

    public void Wait(double hours)
    {
        host.DeviceClock.Sleep(TimeSpan.FromHours(hours));
        Run(1);
    }

    /// <summary>Taps what is called so on the page that he reads, and tells what comes of it.</summary>
    /// <param name="number">Which of several, from 1 on.</param>
    public void Press(string name, int number = 1)
    {
        Fresh();
        if (Buttons().Where(one => Describe(one.Button).Contains(name)).ElementAtOrDefault(number - 1).Button is not { } button)
        {
            Book.Add($"   There is no {name}.");
            return;
        }
        var (label, place, said, save, before) = (Describe(button), Place, Toast, Save(), Look());
        if (!Tap(button)) return;
        Settle();
        var told = News(said, save);
        if (!IsInMenu) told.Add("flies: " + Fight());
        else if (Place != place) told.Add("→ " + Page);
        else told.AddRange(Differences(before, Look()));
        Book.Add($"   {label} ⇒ {(told.Count > 0 ? string.Join("; ", told) : "nothing")}");
        if (Place != place && !IsHome) Book.AddRange(Unknown().Select(static line => "      " + line));
    }

    /// <summary>What the page says that he hasn't read there before, and what it no longer says.</summary>
    List<string> Unknown()
    {
        var (now, known) = (Look(), pages.GetValueOrDefault(Page));
        pages[Page] = now;
        return known is null ? now : [.. Minus(now, known), .. Minus(known, now).Select(static line => "− " + line)];
    }

    /// <summary>His purse is as a test has filled it, and buttons that have changed hear taps again.</summary>
    void Fresh()
    {
        MessageBroker.Default.Publish(new MsgPlayerDataChanged());
        MessageBroker.Default.Publish(new MsgUpdateBalance());
        World.Current.Random = new(1);
        Run(0.4f);
    }

    static IEnumerable<string> Differences(List<string> before, List<string> after)
    {
        const int most = 6;
        var news = Minus(after, before);
        return news.Count > 0 ? news.Take(most).Select(static line => "now " + line) : Minus(before, after).Take(most).Select(static line => "gone " + line);
    }
}
