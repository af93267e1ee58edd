namespace Halvane.Game;

/// <summary>One kind of draws to choose: closed until the event's missions have come so far, with a badge while it is new, and while full tins wait there.</summary>
public sealed class ThreadOfFateGachaRarityItem : ScreenPart
{
    public required GachaInThreadOfFateRarity rarity;
    public required Button Button;
    public required Picture ground, orb, chosen, groupLock;
    public required Badge badge;

    public static ThreadOfFateGachaRarityItem Make(GachaInThreadOfFateRarity rarity)
    {
        var ground = Ui.Make(new Picture { sprite = "ui/parts/row" }).Fill();
        Ui.Make(new Button { sound = "menu/tab" },
            ground,
            Image("ui/parts/chosen").Fill(-15).As(out var chosen),
            Image(ThreadOfFateHelper.Art($"orb-{rarity}".ToLowerInvariant())).Size(98).Centre().Top(6).As(out var orb),
            Text(Texts.Get($"MountPetDetail/RadevavoDkin{rarity}Label"), Styles.Small.Centred()).Across(12, 12).Height(40).Bottom(14),
            Icon("lock", 54).Centre(40).Top(46).As(out var closed)).Wide().As(out var button).Badge(out var badge);
        // The frame of a chosen neighbour would lie over what hangs out.
        badge.Right(4);
        return button.With(new ThreadOfFateGachaRarityItem { rarity = rarity, Button = button, ground = ground, orb = orb, chosen = chosen, groupLock = closed, badge = badge });
    }

    public void Refresh(bool isChosen)
    {
        var isOpen = ThreadOfFateGachaData.IsOpen(rarity);
        chosen.SceneObject.SetActive(isChosen);
        groupLock.SceneObject.SetActive(!isOpen);
        orb.color = Color.White.Fade(isOpen ? 1 : 0.45f);
        var known = isOpen ? ThreadOfFateStorage.Instance.Data._threadOfFateGachaData.GetThreadOfFateGachaProgressData(rarity) : null;
        if (known is { IsUnlock: true }) badge.New();
        else badge.Count(known?.Waiting ?? 0);
    }
}
