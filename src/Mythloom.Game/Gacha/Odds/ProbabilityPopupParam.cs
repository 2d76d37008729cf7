using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

public enum ShowType : byte { SummonBannerTable = 1, SummonCircleTable = 2, SummonTreasureTable = 3, ItemRateTable = 4, ItemInfoTable = 5 }

/// <summary>A table of chances with its header.</summary>
public sealed class ProbabilityPopupParam(
    ShowType type, List<ProbabilityData> datas, Item itemShower = default, string titleTable = "", float[]? tierRate = null, float godRate = 0,
    float shardRate = 0, bool isWishlist = false) : IPopupParam
{
    /// <summary>The pools of the limited banners have weights that match these shares.</summary>
    public const float LimitedGodRate = .25f, LimitedShardRate = .75f;

    public PopupIndex Popup => PopupIndex.ProbabilityPopup;

    public ShowType Type { get; } = type;

    public List<ProbabilityData> Datas { get; } = datas;

    public Item ItemShower { get; } = itemShower;

    public string TitleTable { get; } = titleTable;

    /// <summary>Rare, Epic and Legendary among the heroes, in percent.</summary>
    public float[] TierRate { get; } = tierRate is { Length: >= 3 } ? tierRate : new float[3];

    /// <summary>From 0 to 1, like <see cref="ShardRate"/>.</summary>
    public float GodRate { get; } = godRate;

    public float ShardRate { get; } = shardRate;

    public bool IsWishlist { get; } = isWishlist;

    /// <summary>Explains how pity changes these chances; empty without pity.</summary>
    public string Note { get; set; } = "";

    public static string GetTitle(params object[] args) => Texts.General("probability_title", args);

    /// <param name="hero">The hero who is named in the title.</param>
    public static ProbabilityPopupParam SummonBanner(List<ProbabilityData> datas, float[] tierRate, int hero) => new(
        ShowType.SummonBannerTable, datas, default, GetTitle(CharacterNameLocalizer.GetCharacterNameLocalized(hero)), tierRate, LimitedGodRate,
        LimitedShardRate);

    public static ProbabilityPopupParam BeginnerSummonBanner(List<ProbabilityData> datas, float[] tierRate, float godRatePercent, float shardRatePercent) =>
        new(ShowType.SummonBannerTable, datas, default, GetTitle(Texts.General("beginner_banner")), tierRate, godRatePercent, shardRatePercent);

    public static ProbabilityPopupParam SummonCircle(
        List<ProbabilityData> datas, float[] tierRate, bool isWishlist, float godRatePercent, float shardRatePercent) =>
        new(ShowType.SummonCircleTable, datas, default, GetTitle(Texts.General("diamond_summon")), tierRate, godRatePercent, shardRatePercent, isWishlist);

    public static ProbabilityPopupParam SummonTreasure(List<ProbabilityData> datas) =>
        new(ShowType.SummonTreasureTable, datas, default, GetTitle(Texts.General("banner_name_01")));

    public static ProbabilityPopupParam ItemTable(Item item) => new(
        ShowType.ItemRateTable, ProbabilityAPI.GetProbabilityDataByItemSummonType(item), default,
        GetTitle(item.itemType == ItemType.ClassShardSummon ? Texts.General("class_tome") : ""));

    public static ProbabilityPopupParam InfoItem(Item item) => new(ShowType.ItemInfoTable, ProbabilityAPI.GetProbabilityDataByItemSummonType(item), item);
}
