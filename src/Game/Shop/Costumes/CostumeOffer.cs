using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A pilot's costume that the shop sells in some weeks.</summary>
/// <param name="Price">In diamonds. Further copies, which make it stronger, cost the same.</param>
public sealed record CostumeOffer(EMountRadevavoDkinId SkinId, int Price)
{
    public const int OffersAWeek = 3;

    /// <summary>This week's. Whoever saves for one finds it there until the week is over, whatever ships he is given meanwhile.</summary>
    public static IReadOnlyList<CostumeOffer> ThisWeek
    {
        get
        {
            var (shop, week) = (DataManager.Instance.shopData, Week);
            CostumeOffer[] kept =
            [
                .. from costume in shop.weekOfCostumes == week ? shop.costumesOfWeek ?? [] : []
                   let offer = GameInformation.instance.costumeOffers.Find(offer => offer.SkinId == costume)
                   where offer is { Ship: not null, IsComplete: false }
                   select offer,
            ];
            if (kept.Length >= OffersAWeek) return kept;
            kept = [.. kept, .. Draw().Except(kept).Take(OffersAWeek - kept.Length)];
            (shop.weekOfCostumes, shop.costumesOfWeek) = (week, [.. kept.Select(static offer => offer.SkinId)]);
            return kept;
        }
    }

    static int Week => (DateTimeHelper.Instance.NextResetWeekSanFranciscoTime - DateTime.UnixEpoch).Days / 7;

    /// <summary>Null for a ship that the game has not.</summary>
    [JsonIgnore] public MountDetail? Ship => DataManager.Instance.mountData.listMountDetail.Find(ship => ship.myInfo.GetSkinInfo(SkinId) is not null);

    [JsonIgnore] public WSRewardData Goods => new(new StackableItemData(ItemInfo.ItemID.RadevavoDkin_Compensation, 1)
    {
        extent = JsonConvert.SerializeObject(new MountRadevavoDkinUtils.ServerMountRadevavoDkinInfo(Ship!.mountType, SkinId)),
    });

    /// <summary>Those for the player's own pilots take turns, and so do the others, of which there is always one to long for.</summary>
    static List<CostumeOffer> Draw()
    {
        var hangar = GameInformation.instance.costumeOffers.Where(static offer => offer.Ship is { IsHiddenByApeparSegments: false }).ToLookup(static offer => offer.Ship!.hasSummoned);
        var own = Turn([.. hangar[true]], hangar[false].Any(static offer => !offer.IsComplete) ? OffersAWeek - 1 : OffersAWeek);
        return [.. own, .. Turn([.. hangar[false]], OffersAWeek - own.Count)];
    }

    static List<CostumeOffer> Turn(CostumeOffer[] offers, int count)
    {
        if (offers.Length == 0) return [];
        var first = Week * count % offers.Length;
        return [.. offers.Skip(first).Concat(offers.Take(first)).Where(static offer => !offer.IsComplete).Take(count)];
    }

    /// <summary>Another copy would change nothing.</summary>
    bool IsComplete => Ship?.GetRadevavoDkinData(SkinId) is { Level: MountRadevavoDkinData.MaxLevel };

    /// <summary>What one should know before one pays.</summary>
    string Note => Ship!.HaveRadevavoDkin(SkinId) ? Texts.Get("Costume/Again")
        : Ship.hasSummoned ? Ship.myInfo.MountName
        : Texts.Get("ShipDungeonV2/OwnVazaruda", Ship.myInfo.MountName);

    public Deal Deal() => new(PriceInfo.Diamonds(Price), Goods)
    {
        source = "a costume in the shop",
        question = new PopupCurrencyWarningInfoForReward(Goods, PriceInfo.Diamonds(Price)) { Note = Note },
        stands = () => ThisWeek.Contains(this),
    };
}

public sealed partial class ShopData
{
    /// <summary>The week for which costumes were drawn last.</summary>
    public int weekOfCostumes;

    public List<EMountRadevavoDkinId>? costumesOfWeek;
}

public sealed partial class GameInformation
{
    public List<CostumeOffer> costumeOffers => Table<List<CostumeOffer>>("costume-offers");
}
