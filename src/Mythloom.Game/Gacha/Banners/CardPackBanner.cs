using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>Opens card packs of one kind. Each kind has its own pity counter.</summary>
public sealed class CardPackBanner : SummonBanner
{
    /// <summary>This pack is listed before all others.</summary>
    const int FirstPack = 500;

    /// <param name="packId">A pack without a record cannot be opened.</param>
    public CardPackBanner(int packId)
    {
        PackId = packId;
        if (ConfigController.ConfigCardPackData.GetRecordByKeySearch(packId) is not { } record) return;
        GachaManager.Init(new CardPackGachaResultWeight(record, ConfigController.ConfigGachaCardPack), GetCardPackPity(packId),
            Item.CardPackItem(packId, 1), Item.CardPackItem(packId, MultiPull));
    }

    public int PackId { get; }

    public override bool IsOpen => FeatureUnlockAPI.IS_UNLOCK_DUNGEON;

    /// <summary>The packs that the player has and that exist in the tables.</summary>
    public static List<CardPackElementData> OwnedPacks() =>
    [
        .. from record in ConfigController.ConfigCardPackData.Records
        let amount = DataAPIController.GetData<int>(DataPath.DIC_CARD_PACK_CURRENCY_DATA, record.id)
        where amount > 0
        orderby record.id != FirstPack, record.id
        select new CardPackElementData(record.id, amount, record),
    ];

    /// <summary>The id of a class pack is the id of its class.</summary>
    public static bool IsClassPack(int id) => id != 1 && id % 10 != 0;

    public static GachaPityManager? GetCardPackPity(int id) =>
        ConfigController.ConfigCardPackData.GetRecordByKeySearch(id) is { } record ? new($"pack_{id}", GachaPityManager.NoLimit, record.pityCount) : null;

    /// <summary>All cards are saved in one step.</summary>
    protected override List<GachaResultData> ExecuteGacha(int time)
    {
        List<GachaResultData> results = [.. Enumerable.Range(0, time).Select(_ => GachaManager.Gacha())];
        DataCustomDeckAPI.AddCardsCollection(results.ConvertAll(result => new CardCollectionData(result.item)));
        return results;
    }

    protected override void Report(int pulls)
    {
        Count(TaskType.OpenCardPack, pulls);
        Count(TaskType.SummonBanner, pulls, AnyBanner);
    }
}

/// <summary>A kind of pack and how many the player holds; id 0 is an empty slot.</summary>
public sealed record CardPackElementData(int id = 0, int amount = 0, ConfigCardPackDataRecord? record = null);
