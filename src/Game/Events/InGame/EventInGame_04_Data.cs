using Newtonsoft.Json;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Letters fly about. Whoever has all of a word can trade it.</summary>
public sealed class EventInGame_04_Data : IEventData, IEventTrade
{
    /// <summary>One for each moon of the year. Each language has a word of its own for them.</summary>
    static readonly string[] Words = ["WINDY", "LAMPS", "TULIP", "CLOUD", "HONEY", "KITES", "BEACH", "LEMON", "MAPLE", "ACORN", "MISTY", "CAKES", "SNOWY"];

    public static readonly MetaEvent<EventInGame_04_Data> Event = new(Type.EventInGame_04, RemoteConfigKey.kValueEventInGame04CollectLetter, static _ => ref DataManager.Instance.eventInGame_04_Data)
    {
        isGlobal = true, icon = "events/letter-kites/emblem",
        isOpen = static _ => LiveEvents.MayBother,
        hasNews = static kites => kites.Trade.stands(),
        show = static (kites, _, onClosed) => EventTradePanel.Show(EventTradePanel.LetterKites, kites, onClosed),
        announced = static () => EventRuns.ByTurns("letter-kites", [.. Words.Select(static word => new FireBase_EventInGame_04_Value
        {
            wordEvent = word, percentDropRateFromMagicChest = 5, percentDropRateFromBoss = 60, maxExchangeReward = 5,
            rewards = [new(diamond, 15), new(GenericShipPart, 6), new(gold, 1500), new(Shard_Wood, 8)],
        })], EventDays.Whole, [.. Words.Select(static (_, moon) => (moon + 1, 1))]),
    };

    const int Letters = 26;

    /// <summary>In capitals. It stays for the whole run.</summary>
    public string wordEvent = "";

    public float percentDropRateFromMagicChest, percentDropRateFromBoss;

    /// <summary>How often the player has traded the word, and how often he can.</summary>
    public int exchangedRewardCount, maxExchangeReward;

    /// <summary>The player's letters, from A to Z.</summary>
    public List<int> listGlobalQuantity = [.. new int[Letters]];

    public List<WSRewardData> rewards = [];

    /// <summary>How many he has for each place of the word. A letter that is there more than once is shared among its places.</summary>
    public IEnumerable<int> myWordQuantity =>
        from place in wordEvent.Index()
        let places = wordEvent.Count(letter => letter == place.Item)
        let before = wordEvent.Take(place.Index).Count(letter => letter == place.Item)
        select (Held(place.Item) + places - 1 - before) / places;

    public override IEnumerable<Leftover> Leftovers => [Leftover.Of(Texts.Get("Event/Letters/One"), listGlobalQuantity.Sum(), wordEvent.Length, Worth.Of(Presents))];

    protected override object[] TextValues => [wordEvent, maxExchangeReward];

    IEnumerable<(string Picture, string Letter, int Quantity)> IEventTrade.Held => wordEvent.Zip(myWordQuantity, static (letter, quantity) => ("effects/pickups#letter", letter.ToString(), quantity));

    string IEventTrade.Ask => Texts.Get("Event/Letters/For");

    /// <summary>As they are worth something to the player now.</summary>
    public IReadOnlyList<WSRewardData> Presents => [.. rewards.Select(GoldWorth.Grown)];

    (int Done, int Most) IEventTrade.Trades => (exchangedRewardCount, maxExchangeReward);

    (ScreenID Screen, string Label) IEventTrade.Source => (ScreenID.StoryMode, Texts.Get("Home/Adventure"));

    /// <summary>The word for what it brings.</summary>
    public Deal Trade => new(PriceInfo.Free, () => Presents)
    {
        source = "letter kites",
        stands = () => exchangedRewardCount < maxExchangeReward && myWordQuantity.All(static held => held > 0),
        done = () =>
        {
            exchangedRewardCount++;
            foreach (var letter in wordEvent) listGlobalQuantity[letter - 'A']--;
        },
    };

    /// <summary>A battle has brought letters.</summary>
    public void SetWordItemCollected(string letters)
    {
        foreach (var letter in letters.ToUpperInvariant().Where(char.IsAsciiLetterUpper)) listGlobalQuantity[letter - 'A']++;
        LiveEvents.Tell();
    }

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<FireBase_EventInGame_04_Value>(json) is not { } told) return;
        if (wordEvent == "") wordEvent = InOwnLanguage(told.wordEvent.ToUpperInvariant());
        // Old saves may have none before the first letter was found.
        while (listGlobalQuantity.Count < Letters) listGlobalQuantity.Add(0);
        (percentDropRateFromMagicChest, percentDropRateFromBoss) = (Math.Clamp(told.percentDropRateFromMagicChest, 0, 100), Math.Clamp(told.percentDropRateFromBoss, 0, 100));
        maxExchangeReward = told.maxExchangeReward;
        rewards = [.. told.rewards.Select(static reward => reward.AsReward)];
    }

    static string InOwnLanguage(string word) => Texts.Has($"Event/Letters/{word}") ? Texts.Get($"Event/Letters/{word}") : word;

    int Held(char letter) => char.IsAsciiLetterUpper(letter) ? listGlobalQuantity[letter - 'A'] : 0;
}

public sealed class FireBase_EventInGame_04_Value : FireBase_Event_Value
{
    public string wordEvent = "";
    public float percentDropRateFromMagicChest, percentDropRateFromBoss;
    public int maxExchangeReward;
    public List<EventRewardData> rewards = [];
}
