using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// Drawing: first how many stars, then which of the pets that hatch with so many.
public sealed partial record TLDBBannerInfo : IGachaBanner
{
    const int MostStars = 5;

    sealed record GroupPetGacha(int Star, float Weight, List<PetWeightInfo> listWeightInfo);

    readonly record struct PetWeightInfo(IPetInfo.PetType petID, float customWeight);

    static ShopData Shop => DataManager.Instance.shopData;

    ItemInfo.ItemID IGachaBanner.Supply => petEgg2;

    string IGachaBanner.Id => droneBoxID;

    public string PityText => $"{Texts.Get("Item/TLCBPityGuarenteeIn")} {Pity()}/{bannerPity}{IGachaBanner.Until(TimeSpan.FromSeconds(timeLeftInSeconds))}";

    /// <summary>The draws since a pet with the most stars came last.</summary>
    public int Pity() => Shop.lastDroneBoxID == droneBoxID ? Shop.droneBoxPity : 0;

    public PriceInfo UsualPriceOf(int quantity) => PriceInfo.Diamonds(quantity == 1 ? priceBuyOne : priceBuyTen);

    public PriceInfo PriceOf(int quantity) => MetaEvent_05_Data.PriceOfSupply(petEgg2, UsualPriceOf(quantity));

    public Deal Draw(int quantity)
    {
        var (price, pity) = (PriceOf(quantity), 0);
        return new(price, () => GachaLimitedDroneBoxBanner(quantity, pity = Pity(), out pity))
        {
            source = "a pet banner", screenLabel = "buy_pet_chest_banner", usual = UsualPriceOf(quantity),
            question = new(petEgg2, quantity, price) { Title = Texts.Get("Item/TLDB") },
            stands = () => IsEventRunning,
            done = () =>
            {
                (Shop.lastDroneBoxID, Shop.droneBoxPity) = (droneBoxID, pity);
                ShopData.TellMissions(petEgg2, quantity);
                InventoryHelper.UpdateMissionValueWhenBuyGachaItems(petEgg2, quantity);
                MetaEvent_04_Data.Thank(petEgg2, quantity);
                Shop.SuperBonus.Earn(GameInformation.instance.shopInfo.superBonusInfo.TicketsFor(petEgg2) * quantity);
            },
        };
    }

    /// <summary>How likely each pet is in a draw before which nothing is due, the rarest first.</summary>
    public List<GachaDropRateCategoryModel> GetDropRates()
    {
        var groups = CreatePoolGachaForTLDBBanner();
        var all = groups.Sum(static group => group.Weight);
        return [.. from alike in groups
                   orderby alike.Star descending
                   let rate = alike.Weight / all / alike.listWeightInfo.Sum(static pet => pet.customWeight)
                   select new GachaDropRateCategoryModel(alike.Star, alike.Star, alike.listWeightInfo.ConvertAll(pet => RowOf(pet.petID, rate * pet.customWeight)))];
    }

    GachaDropRateRowModel RowOf(IPetInfo.PetType pet, float rate)
    {
        var look = RewardLook.Of(pet)!;
        return new(ItemInfo.ItemIdFromPetType(pet), look.Image, look.Name, rate) { IsFeatured = poolInfo.Exists(one => one.petID == pet) };
    }

    IEnumerable<WSRewardData?> GachaLimitedDroneBoxBanner(int quantity, int before, out int pity)
    {
        var (groups, stream) = (CreatePoolGachaForTLDBBanner(), DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(RandomProvider.ShopEgg));
        var rewards = new List<WSRewardData?>();
        pity = before;
        for (var i = 0; i < quantity; i++)
        {
            var due = pity + 1 >= bannerPity ? groups.Find(static group => group.Star == MostStars) : null;
            var group = due ?? Weightable.Pick(groups, static group => group.Weight, stream)!;
            var pet = Weightable.Pick(group.listWeightInfo, static one => one.customWeight, stream).petID;
            rewards.Add(UtilitiesForWebserviceOffline.CreateRewardPet(pet, group.Star, stream));
            pity = group.Star == MostStars ? 0 : pity + 1;
        }
        return rewards;
    }

    /// <summary>The shop's rare supply, with the favourites at their own rates. Whom the player can't meet yet is left out.</summary>
    List<GroupPetGacha> CreatePoolGachaForTLDBBanner()
    {
        var usual = GameInformation.instance.GetChestInfo(petEgg2)!;
        var others = usual.PetsByStar(groupWeight).ToDictionary(static alike => alike.Key);
        var favourites = poolInfo.FindAll(static one => one.rate > 0 && !DataManager.Instance.mosslingdexData.IsPetCurrentlyHidden(one.petID));
        return [.. from star in Enumerable.Range(1, groupWeight.Length)
                   where groupWeight[star - 1] > 0
                   let pets = favourites.Where(one => one.levelEvolution == star).Select(static one => new PetWeightInfo(one.petID, one.rate))
                       .Concat((others.GetValueOrDefault(star) ?? Enumerable.Empty<IPetInfo.PetType>()).Where(pet => !poolInfo.Exists(one => one.petID == pet && one.levelEvolution == star))
                           .Select(pet => new PetWeightInfo(pet, usual.WeightOf(pet)))).ToList()
                   where pets.Count > 0
                   select new GroupPetGacha(star, groupWeight[star - 1], pets)];
    }
}
