namespace Halvane.Framework;

/// <summary>What the campaign's host does while a page is seen.</summary>
public enum HostPose
{
    /// <summary>Stands to the left, with something to say.</summary>
    Speaks,

    /// <summary>Looks on in silence: the page has something larger to show.</summary>
    Watches,
    Away,
}

/// <summary>The page of a module. It lies in the hub of its campaign, which has the title, the time and the tabs.</summary>
public abstract class ModuleView : ScreenPart
{
    /// <summary>Where its sheet begins, from the top; what is above shows the campaign's scenery.</summary>
    public float sheetTop = 712;

    public HostPose hostPose;

    /// <summary>Stands in front of the scenery as long as the page is seen; a name in the skin, or an address.</summary>
    public string? banner;

    /// <summary>It wants to be closed.</summary>
    public Action? CloseClicked;

    /// <summary>Explains the module; nothing to explain without it.</summary>
    public Action? InfoRequested;

    /// <summary>What the hub shows of it has changed.</summary>
    public Action? HubHeaderChanged;

    /// <summary>In place of the campaign's own time.</summary>
    public string? HubEndsIn { get; private set; }
    public bool IsHubEndsInWarning { get; private set; }

    protected void SetHubEndsIn(string? text, bool isWarning)
    {
        if ((HubEndsIn, IsHubEndsInWarning) == (text, isWarning)) return;
        (HubEndsIn, IsHubEndsInWarning) = (text, isWarning);
        HubHeaderChanged?.Invoke();
    }
}
