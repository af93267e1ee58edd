using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A pilot's costume that the shop sells in some weeks.</summary>
/// <param name="Price">In diamonds. Further copies, which make it stronger, cost the same.</param>
public sealed record CostumeOffer(EMountRadevavoDkinId SkinId, int Price)
{
    public const int OffersAWeek = 3;

    /// <summary>This week's: those for the player's own pilots take turns, and so do the others, of which there is always one to long for.</summary>
    public static IReadOnlyList<CostumeOffer> ThisWeek
    {
        get
        {
            var hangar = GameInformation.instance.costumeOffers.Where(static offer => offer.Ship is { IsHiddenByApeparSegments: false }).ToLookup(static offer => offer.Ship!.hasSummoned);
            var own = Turn([.. hangar[true]], hangar[false].Any(static offer => !offer.IsComplete) ? OffersAWeek - 1 : OffersAWeek);
            return [.. own, .. Turn([.. hangar[false]], OffersAWeek - own.Count)];
        }
    }

    /// <summary>Null for a ship that the game has not.</summary>
    [JsonIgnore] public MountDetail? Ship => DataManager.Instance.mountData.listMountDetail.Find(ship => ship.myInfo.GetSkinInfo(SkinId) is not null);

    [JsonIgnore] public WSRewardData Goods => new(new StackableItemData(ItemInfo.ItemID.RadevavoDkin_Compensation, 1)
    {
        extent = JsonConvert.SerializeObject(new MountRadevavoDkinUtils.ServerMountRadevavoDkinInfo(Ship!.mountType, SkinId)),
    });

    static List<CostumeOffer> Turn(CostumeOffer[] offers, int count)
    {
        if (offers.Length == 0) return [];
        var first = (DateTimeHelper.Instance.NextResetWeekSanFranciscoTime - DateTime.UnixEpoch).Days / 7 * count % offers.Length;
        return [.. offers.Skip(first).Concat(offers.Take(first)).Where(static offer => !offer.IsComplete).Take(count)];
    }

    /// <summary>Another copy would change nothing.</summary>
    bool IsComplete => Ship?.GetRadevavoDkinData(SkinId) is { Level: MountRadevavoDkinData.MaxLevel };

    public Deal Deal() => new(PriceInfo.Diamonds(Price), Goods)
    {
        source = "a costume in the shop",
        stands = () => !IsComplete && ThisWeek.Contains(this),
        failed = static () => Toasts.Say(Texts.Get("Shop/Gone")),
        done = static () => MessageBroker.Default.Publish(new MsgRefreshShopTab(ShopPanelController.ShopTabId.Decoration)),
    };
}

public sealed partial class GameInformation
{
    public List<CostumeOffer> costumeOffers => Table<List<CostumeOffer>>("costume-offers");
}
