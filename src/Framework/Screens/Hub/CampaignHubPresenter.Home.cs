namespace Halvane.Framework;

// The first page: rows that modules without a page of their own offer there.
public sealed partial class CampaignHubPresenter
{
    bool isPressing;
    Popup? exchange;

    void RenderHome(CampaignRuntime campaign)
    {
        var rows = from node in CampaignQueries.HomeRowNodes(campaign)
                   let isClosed = IsLocked(node)
                   from row in RowsOf(node)
                   select new HubHomeRow(node, row, !isClosed && !isPressing && row.IsButtonEnabled, row.ButtonText == "" ? "" : isClosed ? LockedText(node) : row.State == HomeRowState.DailyLimit && ResetIn is { } reset ? reset : row.ButtonText);
        var shown = HomeRow.InHomeOrder(rows, static row => row?.Row);
        home.Tell(campaign, Looks.FindSkin(campaign.Skin) ?? Looks.DefaultSkin, isAlone: shown.Count == 0);
        home.ShowRows(shown, campaign.Skin);
    }

    string? ResetIn => Campaign is { } campaign && modules.Clock.UntilNextDay(campaign.EndUtc) is { } left ? UIText.Format("zovozivav.hub.reset_in", "Reset in\n{0}", UIText.Clock(left)) : null;

    static IEnumerable<HomeRow> RowsOf(ModuleInstance node)
    {
        try
        {
            return (node.Module as IModuleHomeRows)?.HomeRows.Where(static row => !string.IsNullOrEmpty(row?.Id)) ?? [];
        }
        catch (Exception fault)
        {
            Log.Error($"{node.InstanceId}: {fault}");
            return [];
        }
    }

    void OnHomeRowPressed(HubHomeRow pressed)
    {
        if (IsDisposed) return;
        if (pressed.Row.PromptCount) exchange = HomeExchangePopup.Open(pressed.Row, pressed.Node.Campaign.Skin, count => PressAsync(pressed, count).Forget());
        else PressAsync(pressed, count: 0).Forget();
    }

    void CloseExchange()
    {
        if (exchange != null) exchange.Close();
        exchange = null;
    }

    /// <param name="count">0 for all there is.</param>
    async Task PressAsync(HubHomeRow pressed, int count)
    {
        if (isPressing || pressed.Node.Module is not IModuleHomeRows rows) return;
        if (IsLocked(pressed.Node))
        {
            ui.ShowMessage(LockedText(pressed.Node));
            return;
        }
        isPressing = true;
        RenderHeader();
        try
        {
            if (!await rows.PressHomeRowAsync(pressed.Row.Id, count, Token) && !IsDisposed) ui.ShowMessage(UIText.Localize("zovozivav.hub.unavailable", "Unavailable"));
        }
        finally
        {
            isPressing = false;
            if (!IsDisposed) Render();
        }
    }
}
