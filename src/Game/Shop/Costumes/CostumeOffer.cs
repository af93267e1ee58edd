using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A pilot's costume that the shop sells in some weeks.</summary>
/// <param name="Price">In diamonds. Further copies, which make it stronger, cost the same.</param>
public sealed record CostumeOffer(EMountRadevavoDkinId SkinId, int Price)
{
    public const int OffersAWeek = 3;

    /// <summary>This week's. Pilots whose ship the player has come first.</summary>
    public static IReadOnlyList<CostumeOffer> ThisWeek
    {
        get
        {
            var all = GameInformation.instance.costumeOffers;
            var first = (DateTimeHelper.Instance.NextResetWeekSanFranciscoTime - DateTime.UnixEpoch).Days / 7 * OffersAWeek % all.Count;
            return
            [
                .. all.Skip(first).Concat(all.Take(first))
                    .Where(static offer => offer is { Ship.IsHiddenByApeparSegments: false, IsComplete: false })
                    .OrderByDescending(static offer => offer.Ship!.hasSummoned).Take(OffersAWeek),
            ];
        }
    }

    /// <summary>Null for a ship that the game has not.</summary>
    [JsonIgnore] public MountDetail? Ship => DataManager.Instance.mountData.listMountDetail.Find(ship => ship.myInfo.GetSkinInfo(SkinId) is not null);

    [JsonIgnore] public WSRewardData Goods => new(new StackableItemData(ItemInfo.ItemID.RadevavoDkin_Compensation, 1)
    {
        extent = JsonConvert.SerializeObject(new MountRadevavoDkinUtils.ServerMountRadevavoDkinInfo(Ship!.mountType, SkinId)),
    });

    /// <summary>Another copy would change nothing.</summary>
    bool IsComplete => Ship?.GetRadevavoDkinData(SkinId) is { Level: MountRadevavoDkinData.MaxLevel };

    public Deal Deal() => new(PriceInfo.Diamonds(Price), Goods)
    {
        source = "a costume in the shop",
        stands = () => !IsComplete,
        done = static () => MessageBroker.Default.Publish(new MsgRefreshShopTab(ShopPanelController.ShopTabId.Decoration)),
    };
}

public sealed partial class GameInformation
{
    public List<CostumeOffer> costumeOffers => Table<List<CostumeOffer>>("costume-offers");
}
