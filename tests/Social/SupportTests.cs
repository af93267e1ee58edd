using Halvane.Engine.Screens;

namespace Halvane.Tests.Social;

/// <summary>Players write to the makers.</summary>
public sealed class SupportTests : PlayerScreens
{
    static readonly string Issue = new('x', 30);

    readonly TestNetwork network;

    public SupportTests() => network = TestNetwork.Open();

    PopupMailSupportPanel? Panel => Open is { IsActive: true } popup ? popup.SceneObject.Get<PopupMailSupportPanel>() : null;

    void Write(string issue, string email)
    {
        Panel!.inputIssues.text = issue;
        Panel.inputEmail.Take();
        screens.Type(email);
        screens.Frame(2);
        Panel.inputEmail.Leave();
        screens.Tap(Panel.btnSubmit);
        screens.Run(0.5f);
    }

    List<string> Letters => [.. from request in network.Sent where request.Url.Contains("/mail/send") select request.Form!.ToDictionary()["issue"]];

    [Fact]
    public void A_letter_needs_enough_words_and_an_address_and_the_next_one_an_hour()
    {
        Purse.socialId = "G:12345";
        PopupManager.Instance.TaskCreatePopupMailSupport("Pack Name: wings").Forget();
        screens.Run(0.5f);
        Write(Issue[1..], "fen@halvane.example");
        Assert.Empty(Letters);
        Panel!.inputEmail.text = "";
        Write(Issue, "fen");
        Assert.Empty(Letters);
        Panel!.inputEmail.text = "";
        Write(Issue, "fen@halvane.example");
        Assert.Equal([$"{Issue}\n{new string('-', 30)}\nPack Name: wings"], Letters);
        // Whoever reads it fetches the player's files by this name.
        Assert.Matches("^G-12345_v1_[0-9]{6}$", network.Sent.Find(static request => request.Url.Contains("/mail/send"))!.Form!.ToDictionary()["folderReference"]);

        for (var popup = Open; popup is { IsActive: true }; popup = Open)
        {
            popup.Close();
            screens.Run(0.5f);
        }
        PopupManager.Instance.CreatePopupMailSupport();
        screens.Run(0.5f);
        Write(Issue, "fen@halvane.example");
        Assert.Single(Letters);
        Assert.True(Panel!.cdTimer.IsActive);
    }

    [Fact]
    public void A_letter_that_was_closed_half_written_is_there_again()
    {
        foreach (var (typed, found) in ((string, string)[])[("My ship ", "My ship "), ("is gone.", "My ship is gone.")])
        {
            PopupManager.Instance.CreatePopupMailSupport();
            screens.Run(0.5f);
            Panel!.inputIssues.Take();
            screens.Type(typed);
            screens.Frame(2);
            Panel.inputIssues.Leave();
            Panel.Close();
            screens.Run(0.5f);
            PopupManager.Instance.CreatePopupMailSupport();
            screens.Run(0.5f);
            Assert.Equal(found, Panel!.inputIssues.text);
            Panel.Close();
            screens.Run(0.5f);
        }
    }

    [Fact]
    public void A_letter_that_has_not_arrived_can_be_sent_again()
    {
        network.Answer = static _ => null;
        PopupManager.Instance.CreatePopupMailSupport();
        screens.Run(0.5f);
        var panel = Panel!;
        Write(Issue, "fen@halvane.example");
        screens.Run(1);
        Assert.Equal((Issue, true, true), (panel.inputIssues.text, panel.IsShowing, panel.btnSubmit.interactable));
    }
}
