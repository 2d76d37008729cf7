using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>
/// Makes many pulls of a banner without paying. All results are given to the account, and counted to compare them with the displayed chances.
/// </summary>
public sealed class GachaSimulation
{
    /// <summary>A simulation with more pulls than this makes this many per frame and doesn't log single pulls.</summary>
    public const int Bulk = 5000;

    const string SpecialName = "sim_limited_banner", CounterPrefix = "sim_pity_trigger_time_";
    const int SpecialPullsPerFrame = 25;

    readonly GachaManager _manager;
    readonly int[]? _wishlist;
    readonly Dictionary<(ItemType, int), int> _rolled = [];
    readonly Dictionary<int, int> _cards = [];

    GachaSimulation(GachaManager manager, IEnumerable<ProbabilityData> shown, int[]? wishlist = null)
    {
        (_manager, _wishlist) = (manager, wishlist);
        Shown = shown.Where(row => !row.IsEmpty).GroupBy(row => (row.item.itemType, row.item.id))
            .ToDictionary(rows => rows.Key, rows => rows.Sum(row => row.rate));
        manager.SetSeed(Clock.Ticks);
    }

    /// <summary>The displayed chances in percent. Cards with different gems are counted together.</summary>
    public IReadOnlyDictionary<(ItemType Type, int Id), float> Shown { get; }

    /// <summary>How often each result occurred in pulls without pity.</summary>
    [UnusedByGame]
    public IReadOnlyDictionary<(ItemType Type, int Id), int> Rolled => _rolled;

    public int PityPulls { get; private set; }

    /// <summary>The largest difference between a count and its displayed chance, in standard deviations.</summary>
    public double LargestDeviation
    {
        get
        {
            double pulls = _rolled.Values.Sum();
            return Shown.Max(row => Math.Abs(_rolled.GetValueOrDefault(row.Key) - pulls * row.Value / 100)
                / Math.Max(Math.Sqrt(Math.Abs(pulls * row.Value / 100 * (1 - row.Value / 100))), 1));
        }
    }

    /// <summary>All results except cards; equal items are added up.</summary>
    public List<Item> Granted { get; } = [];

    public List<CardCollectionData> Cards => [.. _cards.Select(card => new CardCollectionData(new Item(ItemType.CardCollection, card.Key, card.Value)))];

    int PullsPerFrame { get; init; } = 1;

    /// <summary>Null if the id has no record that can be rolled. The same applies to the other methods.</summary>
    public static GachaSimulation? OfNormalBanner(int id, int[]? wishlist)
    {
        NormalBanner banner = new(id);
        banner.InitConfigBanner(wishlist);
        return banner.GachaManager.CanRoll ? new(banner.GachaManager, banner.GetOdds(wishlist).Rows, wishlist) : null;
    }

    /// <summary>Changes the player's own pity counter of the pack.</summary>
    public static GachaSimulation? OfPack(int packId)
    {
        var manager = new CardPackBanner(packId).GachaManager;
        if (manager.gachaResultGetter?.weight is not CardPackGachaResultWeight { CanRoll: true } table) return null;
        DataAPIController.SetValueCollection($"{CounterPrefix}pack_{packId}", 0);
        var cards = new CardPackInfoPopupParam(packId).PackCards.Distinct();
        return new(manager, cards.Select(card => new ProbabilityData(new(ItemType.CardCollection, card.x), table.GetCardChance(card.x))));
    }

    /// <summary>Uses a separate pity counter.</summary>
    public static GachaSimulation? OfSpecialBanner(int id)
    {
        FeaturedBanner banner = id == SpecialBanner.IdBanner ? new SpecialBanner() : new LimitedBanner(EventType.RaCharacter, id);
        var (manager, record) = (banner.GachaManager, banner.Record);
        if (!manager.CanRoll) return null;
        DataAPIController.SetValueCollection(CounterPrefix + SpecialName, 0);
        manager.Init(new SpecialBannerGachaResultWeight(record), new(SpecialName, GachaPityManager.NoLimit, record.pityCount), record.x1Cost, record.x10Cost);
        return new(manager, banner.Rates.Datas) { PullsPerFrame = SpecialPullsPerFrame };
    }

    /// <summary>Makes the pulls over several frames, and saves the cards at the end.</summary>
    public IEnumerator<Wait> Run(int time, Action? done = null)
    {
        int perFrame = time > Bulk ? Bulk : PullsPerFrame;
        for (int i = 0; i < time; i++)
        {
            Pull();
            if (perFrame == 1) Log.Information("Sim index: " + i);
            if ((i + 1) % perFrame == 0) yield return Wait.NextFrame;
        }
        if (_cards.Count > 0) DataCustomDeckAPI.AddCardsCollection(Cards);
        HeroCollection.SetDirty();
        if (time > Bulk) Log.Information(Comparison());
        Log.Information("Finish sim");
        done?.Invoke();
    }

    public void Pull()
    {
        var pity = _manager.pitySystem;
        int countBefore = pity.pityTrigger > 0 ? pity.GetCount() : 0;
        var result = _manager.Gacha(_wishlist);
        var (type, id) = (result.item.itemType, result.item.id);
        bool isCard = type == ItemType.CardCollection;

        // The counter only falls after a pity pull.
        if (pity.pityTrigger > 0 && pity.GetCount() <= countBefore) PityPulls++;
        else Raise(_rolled, (type, isCard ? new CardCollectionData(result.item).id.x : id));

        if (isCard)
        {
            Raise(_cards, id);
            return;
        }
        DataInventoryAPI.AddItem(result.Credited);
        Granted.AddOrMergeAmount(result.Credited);
    }

    static void Raise<TKey>(Dictionary<TKey, int> counts, TKey key) where TKey : notnull => counts[key] = counts.GetValueOrDefault(key) + 1;

    string Comparison()
    {
        int pulls = Math.Max(_rolled.Values.Sum(), 1);
        var lines = Shown.Select(row =>
            $"{row.Key.Type} {row.Key.Id}: shown {row.Value:0.000}%, rolled {100.0 * _rolled.GetValueOrDefault(row.Key) / pulls:0.000}%");
        return string.Join('\n', lines.Append($"Pity pulls: {PityPulls}; largest deviation: {LargestDeviation:0.0} standard deviations"));
    }
}
