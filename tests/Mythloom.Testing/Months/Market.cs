using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;

namespace Mythloom.Tests.Months;

/// <summary>
/// How the player spends: Diamonds on summons, gold on shards, books and Mileage, spare feathers on the Bag, Card Spirit on packs. Mileage buys the
/// last few shards or books of a new hero or class; the rest goes to the favourite until the top level, then to missing heroes, then to a Legendary.
/// </summary>
static class Market
{
    public const string Summons = "summons";

    /// <summary>Reserves for an Energy Stone, for rewards of runs, and for the goods of a limited stock.</summary>
    const int DiamondsKept = 150, FeathersKept = 120, GoldKept = 2500;

    /// <summary>The most shards or books that count as the last few.</summary>
    const int LastFew = 5;

    public static void Spend(Diary diary)
    {
        if (FeatureUnlockAPI.IS_UNLOCK_GACHA) Summon(diary);
        if (FeatureUnlockAPI.IS_UNLOCK_MERCHANT) BuyAtArcanum(diary);
        if (FeatureUnlockAPI.IS_UNLOCK_SECRET_LIBRARY) BuyBooks(diary);
        if (FeatureUnlockAPI.IS_UNLOCK_MILEAGE) SpendMileage(diary);
        if (FeatureUnlockAPI.IS_UNLOCK_DUNGEON) BuyPacks(diary);
    }

    public static int Held(CurrencyType type) => Item.GetItemAmount(Item.Currency(type, 0));

    static void Summon(Diary diary)
    {
        BeginnerBanner first = new();
        while (first.IsOpen && TryPull(first)) ClaimTreasures();
        ClaimTreasures();
        PremiumBanner circle = new();
        if (!first.CanPull) while (TryPull(circle)) { }
        SpecialBanner bag = new();
        while (Held(CurrencyType.PhoenixFeather) >= FeathersKept + bag.PriceOf(false).Otherwise.amount && Pull(bag, false, "pulls from the Bag")) { }

        bool TryPull(SummonBanner banner)
        {
            foreach (bool isMany in (bool[])[true, false])
            {
                if (!banner.CanPull || banner.PriceOf(isMany).Payable is not { } price) continue;
                if (price.id == (int)CurrencyType.Diamonds && Held(CurrencyType.Diamonds) < price.amount + DiamondsKept) continue;
                return Pull(banner, isMany, Summons);
            }
            return false;
        }

        void ClaimTreasures()
        {
            for (int treasure = 0; treasure < BeginnerBanner.MILESTONE.Count; treasure++) first.ClaimTreasure(treasure);
        }

        bool Pull(SummonBanner banner, bool isMany, string deed)
        {
            int pulls = banner.Pull(isMany)?.Count ?? 0;
            diary.Count(deed, pulls);
            diary.Look();
            return pulls > 0;
        }
    }

    static void BuyAtArcanum(Diary diary)
    {
        while (true)
        {
            var stock = DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);
            for (int place = 0; place < stock.items.Length; place++)
            {
                if (stock.cost[place].id != (int)CurrencyType.Gold || !IsWanted(stock.items[place])) continue;
                if (!DataMysteriousMerchantAPI.TryingToBuyInMysteriousMerchant(place, null)) continue;
                diary.Count("Arcanum goods");
                diary.Look();
            }
            var cache = DataMysteriousMerchantAPI.MerchantCacheData;
            bool isFree = stock.freeFreshTimeUsed < cache.freeRefreshShopTime;
            if (Held(CurrencyType.Gold) < (isFree ? GoldKept / 5 : GoldKept + cache.refreshCost)) return;
            DataMysteriousMerchantAPI.RefreshMysteriousMerchantShop();
            diary.Count("Arcanum renewals");
        }
    }

    static bool IsWanted(Item goods) => goods.itemType switch
    {
        ItemType.Shard => !DataInventoryAPI.IsHeroMaxEnhanceOrHaveEnoughShardToMaxEnhance(goods.id),
        ItemType.Currency or ItemType.ClassShard or ItemType.ClassShardSummon or ItemType.ClassCurrencySummon => true,
        ItemType.ConsumableItem or ItemType.AutoModeItem => Held(CurrencyType.Gold) > GoldKept,
        _ => false,
    };

    static void BuyBooks(Diary diary)
    {
        do
        {
            foreach (var (place, offer) in ClassShopAPI.GetOffers().Index())
            {
                var price = ClassShopAPI.PriceOf(offer);
                bool isSpare = price.itemType != ItemType.Currency || Held(CurrencyType.PhoenixFeather) >= FeathersKept + price.amount;
                if (isSpare && ClassShopAPI.TryBuy(place)) diary.Count("Library stacks");
                diary.Look();
            }
        }
        while (Held(CurrencyType.MysteriousCoin) > 0 && ClassShopAPI.TryRefresh());
    }

    static void SpendMileage(Diary diary)
    {
        while (NextForMileage() is var (offer, wanted))
        {
            if (!MileageShopAPI.TryBuy(offer.Record, Math.Min(wanted, offer.MostToBuy))) return;
            diary.Count("Mileage purchases");
            diary.Look();
            DataInventoryAPI.EnhanceAllHero();
        }
    }

    /// <summary>The next offer to buy, and how many units of it are useful.</summary>
    static (PackShopElementData Offer, int Wanted)? NextForMileage()
    {
        var offers = MileageShopAPI.GetMileageData().Where(offer => !offer.IsSoldOut).ToList();
        if (offers.Find(offer => Missing(offer.Record.reward) is > 0 and <= LastFew) is { } last) return (last, Missing(last.Record.reward));
        var shards = offers.FindAll(offer => offer.Record.reward.itemType == ItemType.Shard);
        var missing = shards.Where(offer => !DataInventoryAPI.IsUnlockedCharacter(offer.Record.reward.id)).OrderBy(offer => offer.Record.cost);
        var legendary = shards.Where(offer => Roster.TierOf(offer.Record.reward.id) == CharacterTier.Legendary)
            .OrderByDescending(offer => OwnedHeroes.Find(offer.Record.reward.id)?.level);
        var next = shards.Find(offer => offer.Record.reward.id == Roster.Favourite) ?? missing.Concat(legendary).Concat(shards).FirstOrDefault();
        if (next is null) return null;
        return (next, DataInventoryAPI.IsUnlockedCharacter(next.Record.reward.id) ? next.CurrentStack : Math.Max(1, Missing(next.Record.reward)));
    }

    /// <summary>How many shards or books are missing for a new hero or class.</summary>
    static int Missing(Item goods) => goods.itemType switch
    {
        ItemType.Shard when !DataInventoryAPI.IsUnlockedCharacter(goods.id) =>
            GameConfig.instance.ShardToUnlockCharacter - Item.GetItemAmount(Item.Shard(goods.id, 0)),
        ItemType.ClassShard when Roster.BestLevel(goods.id) == 0 =>
            ClassBooks.Record(goods.id).Price(isLocked: true).amount - ClassBooks.Record(goods.id).BooksHeld,
        _ => 0,
    };

    /// <summary>Buys packs for the classes of the most used hero first, then for the others.</summary>
    static void BuyPacks(Diary diary)
    {
        var leader = Roster.Heroes[0];
        foreach (var offer in CardPackShopAPI.GetData().Where(offer => CardPackBanner.IsClassPack(offer.Record.reward.id))
            .OrderByDescending(offer => Roster.ClassLevel(leader, offer.Record.reward.id)))
        {
            int packs = offer.MostToBuy;
            if (packs < 1 || !CardPackShopAPI.OnBuy(offer.Record.reward, packs)) continue;
            diary.Count("packs bought", packs);
            diary.Look();
        }
        foreach (var pack in CardPackBanner.OwnedPacks())
        {
            CardPackBanner banner = new(pack.id);
            while (banner.Pull(true) is not null || banner.Pull(false) is not null) diary.Look();
        }
    }
}
