namespace Halvane.Game;

// What the pets have brought becomes the player's.
public sealed partial class TreasureHuntV2PanelMainController
{
    const float LeaveSeconds = 1.25f, TurnSeconds = 0.625f;

    void OnClaim(TreasureLandV2Data land)
    {
        var place = Hunts.TreasureLandDatas.IndexOf(land);
        if (Hunts.Claim(land) is not { Count: > 0 } found) return;
        Sounds.Play("menu/claim");
        RefreshUI();
        if (!Screens.Current.movesLittle) Leave(land, place);
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(found).Forget();
    }

    /// <summary>The old map slides away and those below move up; or it fades, and the new one of its place appears.</summary>
    void Leave(TreasureLandV2Data land, int place)
    {
        // The list has its new rows already, so the old one is shown once more.
        var old = TreasureHuntV2PanelRowController.Make();
        rows.content.SceneObject.Add(old.SceneObject);
        old.Across().Top(rows.margin + place * (TreasureHuntV2PanelRowController.Height + rows.gap)).Height(TreasureHuntV2PanelRowController.Height).SetData(land);
        old.group.blocksTouches = false;
        if (land.AutoRefreshMarker && rows.RowOf(place)?.Get<TreasureHuntV2PanelRowController>() is { } renewed)
        {
            old.group.FadeTo(0, TurnSeconds).Ease(Ease.OutQuart).InRealTime().Then(old.SceneObject.Destroy);
            renewed.group.alpha = 0;
            renewed.group.FadeTo(1, TurnSeconds).Ease(Ease.OutQuart).Delay(TurnSeconds).InRealTime();
            return;
        }
        old.group.FadeTo(0, LeaveSeconds).Ease(Ease.OutQuart).InRealTime();
        old.Rect.ShiftTo(new(rows.Rect.Size.X, 0), LeaveSeconds).Ease(Ease.OutQuart).Then(old.SceneObject.Destroy);
        for (var below = place; below < rows.Count; below++)
            if (rows.RowOf(below) is { } row)
                ((RectTransform)row.Transform).ComeFrom(new(0, -TreasureHuntV2PanelRowController.Height - rows.gap), LeaveSeconds).Ease(Ease.OutQuart);
    }
}
