using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>
/// Some pets, or pieces of equipment, come more often than others of their stars. Each supply without one makes it likelier in
/// the next.
/// </summary>
public abstract class MetaEventGuestsData : IEventData
{
    /// <summary>How many of its own supplies the event sells to each player.</summary>
    public const int MostSupplies = 10;

    public List<Guest> guests = [];

    /// <summary>The supplies that the player has bought.</summary>
    public int bought;

    static IEnumerable<MetaEventGuestsData> Running =>
        ((MetaEventGuestsData?[])[MetaEvent_21_Data.Event.Current, MetaEvent_22_Data.Event.Current]).OfType<MetaEventGuestsData>().Where(static one => one.IsEventRunning);

    /// <summary>How much more often it comes than others.</summary>
    public static float WeightOf(ItemInfo.ItemID kind) => Running.SelectMany(static one => one.guests).FirstOrDefault(guest => guest.kind == kind)?.GetWeight ?? 1;

    /// <summary>Something came out of a supply.</summary>
    public static void UpdateWeightData(ItemInfo.ItemID drawn)
    {
        foreach (var one in Running.Where(one => one.IsOfKind(drawn)))
            foreach (var guest in one.guests) guest.count = guest.kind == drawn ? 0 : guest.count + 1;
    }

    /// <summary>What the guests have brought along: a supply that holds rarer things than the shop's, for less.</summary>
    public abstract (ItemInfo.ItemID Id, int Diamonds) Supply { get; }

    public Deal OpenSupply()
    {
        var (id, price) = (Supply.Id, PriceInfo.Diamonds(Supply.Diamonds));
        return new(price, () => UtilitiesForWebserviceOffline.CreateRewardsWhenBuyChest(id, useGuarantee: true))
        {
            source = "the guests' supplies",
            question = new(id, 1, price),
            stands = () => IsEventRunning && bought < MostSupplies,
            done = () =>
            {
                bought++;
                ShopData.TellMissions(id, 1);
                MetaEvent_04_Data.Thank(id, 1);
                DataManager.Instance.shopData.SuperBonus.Earn(GameInformation.instance.shopInfo.superBonusInfo.TicketsFor(id));
                MetaEventHubStorage.ExecuteSave();
            },
        };
    }

    public override IEnumerable<RewardLook> Looks => guests.Select(guest => LookOf(guest.kind));

    /// <summary>Whether such things are what it is about.</summary>
    protected abstract bool IsOfKind(ItemInfo.ItemID drawn);

    protected abstract RewardLook LookOf(ItemInfo.ItemID kind);

    /// <summary>How often each of them was missed counts on when they are announced anew.</summary>
    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<FireBase_MetaEventGuests_Value>(json) is not { } announced) return;
        guests =
        [
            .. from told in announced.overridenPets.Concat(announced.overridenEquipments)
               select new Guest { kind = told.Kind, weightBase = told.weightBase, weightDelta = told.weightDelta, count = guests.Find(known => known.kind == told.Kind)?.count ?? 0 },
        ];
    }

    /// <summary>Says who the guests are, and leads to where they can be found.</summary>
    protected static void Introduce(MetaEventGuestsData data, ScreenID shop, Action onClosed) =>
        EventDetailController.Show(data, onClosed, () => MainMenuScreenController.instance?.GoToScreen(shop));

    /// <summary>Another weighs 1.</summary>
    public sealed class Guest
    {
        /// <summary>A pet goes by its shards.</summary>
        public ItemInfo.ItemID kind;

        public float weightBase, weightDelta;

        /// <summary>The supplies since it came last.</summary>
        public int count;

        [JsonIgnore] public float GetWeight => Math.Max(0, weightBase + weightDelta * count);
    }
}

public sealed class FireBase_MetaEventGuests_Value : FireBase_Event_Value
{
    public List<SupplyWeight> overridenPets = [], overridenEquipments = [];
}
