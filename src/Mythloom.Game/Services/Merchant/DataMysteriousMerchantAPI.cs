using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// The mysterious merchant has new goods every day, or immediately for gold. He is collected and enhanced like a hero, which unlocks more and better offers.
/// </summary>
public static class DataMysteriousMerchantAPI
{
    public const int MERCHANT_ID = ConfigCharacter.Merchant;

    /// <summary>The shortest time between new goods, whatever his level.</summary>
    const double ShortestPeriod = TimerUtility.SECOND_PER_HOUR;

    /// <summary>The screen with the goods; null if there is none.</summary>
    public static IMerchantShop? Shop { get; set; }

    /// <summary>The number of offers in a stock, including those for higher levels.</summary>
    public static int MAX_SLOT => DataInventoryAPI.MaxLevelOf(MERCHANT_ID) / 10 + 9;

    /// <summary>The number of offers unlocked at his highest level. A stock can contain one more, which can't be reached.</summary>
    public static int ReachableSlots => GetCache(DataInventoryAPI.MaxLevelOf(MERCHANT_ID) - 1).slotUnlocked;

    /// <summary>0 while the player has not met him. Shown to players as one less.</summary>
    public static int Level => DataAPIController.IsModelNull ? 0 : OwnedHeroes.Find(MERCHANT_ID)?.level ?? 0;

    /// <summary>The benefits of his current level.</summary>
    public static MerchantCacheData MerchantCacheData => GetCache(Math.Max(Level - 1, 0));

    /// <summary>A comparison of the current level and the next.</summary>
    public static List<NPCStatData> NPCData { get; private set; } = [];

    /// <summary>Seconds until the next stock. Read from the save each time, because a lost battle undoes a new stock that came during it.</summary>
    public static double SecondsLeft => Period - (TimerUtility.GetNow() - DataAPIController.GetData<DateTime>(
        DataPath.MYSTERIOUS_MERCHANT_DATA + DataPath.SEPARATOR + nameof(MysteriousMerchantData.lastRefreshTime))).TotalSeconds;

    /// <summary>Seconds between two stocks.</summary>
    static double Period => Math.Max(TimerUtility.SECOND_PER_DAY - MerchantCacheData.refreshTimeReduction, ShortestPeriod);

    public static void Initilaize()
    {
        OnEnhanceMerchant(Level);
        var stock = Stock();
        var now = TimerUtility.GetNow();
        if (stock.items.Length == 0)
        {
            RefreshShop(now);
            return;
        }
        double late = (now - stock.lastRefreshTime).TotalSeconds - TimerUtility.SECOND_PER_DAY;
        if (late > 0)
        {
            // After more than a day, new goods keep the hours at which they would have come.
            RefreshShop(stock.lastRefreshTime.AddSeconds(Period * Math.Ceiling(late / Period)));
            return;
        }
        // Older saves have fewer slots, or empty ones.
        int filled = stock.items.TakeWhile(static item => item != Item.Free).Count();
        if (filled < MAX_SLOT)
        {
            GenerateItem(filled, stock);
            Store(stock);
        }
        Shop?.Refresh(stock, MerchantCacheData);
        StartTimer();
    }

    /// <summary>Called when his new level is saved.</summary>
    public static void OnEnhanceMerchant(int level)
    {
        SetNPCStatData(GetCache(level));
        Shop?.RefreshCacheData(MerchantCacheData);
    }

    /// <summary>The benefits of a level as players see it.</summary>
    public static MerchantCacheData GetCache(int level) => new(level / 10 + 9, level / 2 / 100f, level / 5 * TimerUtility.SECOND_PER_HOUR, level / 10 + 1,
        (int)MathF.Ceiling((1 - MathF.Min(level / 100f, 0.6f)) * 1000), level / 20);

    public static void SetNPCStatData(MerchantCacheData next)
    {
        var current = MerchantCacheData;
        NPCData =
        [
            new("merchant_slot_unlock", current.slotUnlocked, next.slotUnlocked, NPCStatFormatType.Number),
            new("merchant_discount_chance", current.discountChance, next.discountChance, NPCStatFormatType.Percentage),
            new("merchant_refresh_time_reduction", Hours(current), Hours(next), NPCStatFormatType.Number),
            new("merchant_free_refresh_shop_time", current.freeRefreshShopTime, next.freeRefreshShopTime, NPCStatFormatType.Number),
            new("merchant_fresh_cost", current.refreshCost, next.refreshCost, NPCStatFormatType.Number),
        ];

        static float Hours(MerchantCacheData cache) => (float)(cache.refreshTimeReduction / TimerUtility.SECOND_PER_HOUR);
    }

    /// <summary>Creates the day's stock.</summary>
    public static void RefreshShop(DateTime lastRefreshTime)
    {
        MysteriousMerchantData stock = new() { lastRefreshTime = lastRefreshTime };
        GenerateItem(stock);
        Store(stock);
        Shop?.Refresh(stock, MerchantCacheData);
        StartTimer();
    }

    public static void GenerateItem(MysteriousMerchantData data)
    {
        data.items = [];
        data.cost = [];
        data.discount = [];
        data.isBoughts = [];
        GenerateItem(0, data);
    }

    /// <summary>Draws the offers from this slot on.</summary>
    public static void GenerateItem(int startIndex, MysteriousMerchantData data)
    {
        Array.Resize(ref data.items, MAX_SLOT);
        Array.Resize(ref data.cost, MAX_SLOT);
        Array.Resize(ref data.discount, MAX_SLOT);
        Array.Resize(ref data.isBoughts, MAX_SLOT);
        var cache = MerchantCacheData;
        var tiers = ConfigController.ConfigMysteriousMerchantTierPool.Records;
        var pool = tiers[Math.Clamp(cache.poolID, 0, tiers.Count - 1)].pool;
        for (int i = startIndex; i < MAX_SLOT; i++)
        {
            int id = RandomFromWeight<int>.GetRandomIndexFromListRate(pool, static id => id);
            var offer = ConfigController.ConfigMysteriousMerchantPool.GetRecordByKeySearch(id)!;
            int amount = offer.amounts[Chance.Range(0, offer.amounts.Count)];
            var unit = RandomFromWeight<Item>.GetRandomItemFromItemWeight(offer.costs);
            float discount = Chance.Value <= cache.discountChance ? offer.discounts[Chance.Range(0, offer.discounts.Count)] : 0;
            data.items[i] = new(offer.baseitem.itemType, offer.baseitem.id, amount);
            int fullPrice = GetCost(unit.amount, amount), price = (int)MathF.Ceiling((1 - discount) * fullPrice);
            data.cost[i] = new(unit.itemType, unit.id, price);
            // Rounded up, a small price falls by less, or not at all.
            data.discount[i] = 1 - (float)price / fullPrice;
            data.isBoughts[i] = false;
        }
    }

    public static int GetCost(int baseCost, int amount) => baseCost * amount;

    /// <summary>Creates the next stock if it is time, and goes on checking for that.</summary>
    public static void StartTimer() => ServiceSession.Of<Countdown>().Start();

    /// <summary>Buys an offer. False if it is sold, locked or too expensive.</summary>
    /// <param name="callback">Called with the item, unless it was a box, after the player has seen it.</param>
    public static bool TryingToBuyInMysteriousMerchant(int index, Action<Item>? callback)
    {
        var stock = Stock();
        var (item, price) = (stock.items[index], stock.cost[index]);
        if (stock.isBoughts[index] || index >= MerchantCacheData.slotUnlocked) return false;
        if (!DataAPIController.IsHavingEnoughItem(InventoryAddess.General, price)) return false;
        DataInventoryAPI.SubtractItem(price);
        stock.isBoughts[index] = true;
        Store(stock);
        QuestnAchievementController.instance.Add(TaskType.BuyArcanumItem, 1, true);
        bool isBox = item.itemType is ItemType.ClassShardSummon or ItemType.ClassCurrencySummon;
        RewardGiver.Give(item, isBox ? null : () => callback?.Invoke(item));
        return true;
    }

    /// <summary>Renews the goods early: a few times free, then for gold. This does not delay the day's goods.</summary>
    public static void RefreshMysteriousMerchantShop()
    {
        var stock = Stock();
        if (stock.isBoughts.Take(MerchantCacheData.slotUnlocked).All(isBought => isBought)) Renew();
        else IServicePresenter.Current.Confirm("mysterious_merchant_refresh_warning", () =>
        {
            // The day's goods may have come while the question was open. The player hasn't asked to replace those.
            if (Stock().lastRefreshTime == stock.lastRefreshTime) Renew();
        });
    }

    static void Renew()
    {
        var stock = Stock();
        if (stock.freeFreshTimeUsed < MerchantCacheData.freeRefreshShopTime) stock.freeFreshTimeUsed++;
        else
        {
            var price = Item.Currency(CurrencyType.Gold, MerchantCacheData.refreshCost);
            if (!DataAPIController.IsHavingEnoughItem(InventoryAddess.General, price))
            {
                IServicePresenter.Current.HandleNotEnoughCurrency(price);
                return;
            }
            DataInventoryAPI.SubtractItem(price);
        }
        stock.refreshTimeUsed++;
        GenerateItem(stock);
        Store(stock);
        Shop?.Refresh(stock, MerchantCacheData);
    }

    static MysteriousMerchantData Stock() => DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);

    static void Store(MysteriousMerchantData stock) => DataAPIController.SetData(stock.Clone(), DataPath.MYSTERIOUS_MERCHANT_DATA);

    sealed class Countdown : ISessionMemory, IDisposable
    {
        IDisposable[] _listening = [];

        public void Start()
        {
            if (_listening.Length == 0) _listening = [TimerUtility.OnTick.Subscribe(_ => Check()), TimerUtility.ON_RESUME.Subscribe(_ => Check())];
            Check();
        }

        public void OnBattleUndone()
        {
            // The saved date is read each second.
        }

        public void Dispose()
        {
            foreach (var handle in _listening) handle.Dispose();
        }

        static void Check()
        {
            double left = SecondsLeft;
            if (left > 0)
            {
                Shop?.OnUpdate(left);
                return;
            }
            Shop?.OnComplete();
            RefreshShop(TimerUtility.GetNow());
        }
    }
}
