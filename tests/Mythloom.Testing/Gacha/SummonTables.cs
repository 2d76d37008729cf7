using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Gacha;

/// <summary>
/// Summon tables with heroes of every tier and a limited banner, independent of the game's real heroes. Monsters are used as heroes, because they
/// have names and portraits.
/// </summary>
public sealed class SummonTables : IDisposable
{
    public const int EventHero = 623, LimitedRecord = 2;

    /// <summary>Used as the event's token. A real token would name one of the game's heroes.</summary>
    public const CurrencyType Token = CurrencyType.MysteriousCoin;

    public static readonly int[] Rare = [17, 601, 602, 603], Epic = [19, 604, 605], Legendary = [18, 606, 607, 608, 611, 612, 613];

    readonly SmallTables _tables = new();
    readonly IEventRules? _rules = LimitedEventAPI.Rules;

    public SummonTables()
    {
        // Otherwise the game's own events would open their banners.
        LimitedEventAPI.Dispose();
        LimitedEventAPI.Rules = null;

        var model = ConfigController.ConfigCharacter.GetRecordByKeySearch(17)!;
        var tiers = Rare.Select(id => (id, CharacterTier.Rare)).Concat(Epic.Select(id => (id, CharacterTier.Epic)))
            .Concat(Legendary.Append(EventHero).Select(id => (id, CharacterTier.Legendary))).ToDictionary();
        ConfigController.ConfigCharacter = SmallTables.Of<ConfigCharacter, ConfigCharacterRecord>(
        [
            .. ConfigController.ConfigCharacter.Records.Select(row => !tiers.TryGetValue(row.id, out var tier) ? row : new()
            {
                id = row.id, tier = tier, statData = model.statData, lsPassiveData = model.lsPassiveData, recommendClass = model.recommendClass,
                skinIds = row.skinIds, weight = model.weight,
            }),
        ]);
        ConfigController.ConfigCharacter.Init();
        Offer([.. Rare, .. Epic, .. Legendary]);

        ConfigController.ConfigGachaBanner = SmallTables.Of<ConfigGachaBanner, ConfigGachaBannerRecord>(
            ConfigController.ConfigGachaBanner.GetRecordByKeySearch(1)!, new()
            {
                id = LimitedRecord, pityItem = Item.Hero(EventHero), pityCount = 25, x1Cost = Tokens(10), x10Cost = Tokens(100), error = 1,
                pool =
                [
                    new(Item.Hero(EventHero), 10, 0), new(Item.Hero(17), 229, 0), new(Item.Hero(19), 11, 0), new(Item.Shard(EventHero, 4), 250, 0),
                    new(Item.Shard(17, 5), 247, 0), new(Item.Shard(19, 3), 253, 0),
                ],
                lsHighlight = [Item.Hero(EventHero), Item.Shard(EventHero, 0)],
            });
        var coin = Item.Currency(CurrencyType.GenericCoin, 0);
        ConfigController.ConfigCurrencyExchange = SmallTables.Of<ConfigCurrencyExchange, ConfigCurrencyExchangeRecord>(
            new() { id = (int)Token, fromItem = Tokens(0), rate = [1, 1], toItem = coin },
            new() { id = coin.id, fromItem = coin, rate = [1, 1], toItem = Tokens(0) });
    }

    public static Item Tokens(int amount) => Item.Currency(Token, amount);

    /// <summary>Makes all hero banners give these heroes and their shards.</summary>
    /// <param name="kinds">The weights of heroes and shards, as a cell of the table.</param>
    public static void Offer(int[] heroes, string kinds = "2~3;3~97")
    {
        var records = Enumerable.Range(1, 4).Select(id => new ConfigNormalGachaRecord
        {
            id = id, itemTypeWeight = JsonConverterWeightElement.Convert(kinds), tierWeightPool = JsonConverterWeightElement.Convert("3~76;4~20;5~4"),
            heroWeightPool = [.. heroes.Select(hero => new ItemWeight(Item.Hero(hero), 1, 0))],
            shardWeightPool = [.. heroes.Select(hero => new ItemWeight(Item.Shard(hero, 3), hero == 17 ? 3 : 1, 0))],
            x1Cost = Item.Currency(CurrencyType.Diamonds, 60), x10Cost = Item.Currency(CurrencyType.Diamonds, 600), error = 1,
        });
        ConfigController.ConfigNormalGacha = SmallTables.Of<ConfigNormalGacha, ConfigNormalGachaRecord>([.. records]);
    }

    /// <summary>Starts the event of the limited banner in the current save.</summary>
    public static RunningEvent StartEvent()
    {
        int id = LimitedEventAPI.CURRENT_EVENT[EventType.RaCharacter];
        RunningEvent running = new(id);
        (LimitedEventAPI.Rules, LimitedEventAPI.END_EVENT_TIME[id]) = (running, TimerUtility.GetNow().AddDays(3.5));
        TimerUtility.AssignTracking(running.TimerID, new(3.5 * TimerUtility.SECOND_PER_DAY, null));
        foreach (string key in LimitedEventAPI.EVENT_KEY.Values) DataAPIController.SetData<NorseEventData?>(null, key);
        DataAPIController.SetData(0, DataPath.CACHE_INT_FLAG, $"event_end_{id}");
        DataAPIController.SetData(new NorseEventData(), LimitedEventAPI.EVENT_KEY[id]);
        LimitedEventAPI.Initialize();
        return running;
    }

    public void Dispose()
    {
        LimitedEventAPI.Dispose();
        LimitedEventAPI.Rules = _rules;
        _tables.Dispose();
        ConfigController.ConfigCharacter.Init();
    }

    /// <summary>An event without any content except its hero.</summary>
    public sealed class RunningEvent(int id) : IEventRules, IEventAPI
    {
        public int MainCharacter => EventHero;

        public int SubCharacter => 0;

        public int CurrencyId => Tokens(0).id;

        public bool HasEnded { get; private set; }

        public string TimerID => HasEnded ? "" : "fixture_event";

        public void End()
        {
            HasEnded = true;
            LimitedEventAPI.OnEventEnded(id);
        }

        public NorseEventData CreateNewEvent(Dictionary<string, int> source, int eventID) => new();

        public IEventAPI Start(EventType type, int eventID, ConfigEvent config) => this;

        public List<Item> RecollectAllReward(ConfigEvent configEvent, bool deluxe, string path) => [];

        public void Dispose(bool isForced) => HasEnded = true;
    }
}
