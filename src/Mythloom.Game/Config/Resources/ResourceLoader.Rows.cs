using SkiaSharp;

namespace Mythloom.Game.Config;

/// <summary>Pictures and colours by index. A row is a folder of "content/pictures", in the order of its lines.</summary>
public sealed partial class ResourceLoader
{
    static readonly SKColor txtMatClassLocked = new(0xFF797E87);

    /// <summary>By the kind of cost.</summary>
    [UnusedByGame]
    public Artwork?[] ImgCostType => field ??= Row("costTypes");

    /// <summary>By the skill's level.</summary>
    public Artwork?[] skillBorder => field ??= Row("skillBorder");

    /// <summary>By the hero's tier.</summary>
    [UnusedByGame]
    public Artwork?[] rateStar => field ??= Row("godTierStar");

    /// <summary>For the map of the endless tale, one at random for each mountain.</summary>
    public Artwork?[] moutainTexture => field ??= Row("moutainTexture");

    public Artwork? normalChest => GetBattleSprite("quarry/normal_chest");

    public Artwork? goldenChest => GetBattleSprite("quarry/golden_chest");

    public Artwork? quarryNextDoorIcon => GetBattleSprite("quarry/next_door");

    Artwork?[] quarryTiles => field ??= Row("quarryTiles");

    Artwork?[] quarryEventTools => field ??= Row("quarryEventTools");

    Artwork?[] dungeonTierIconNumbers => field ??= Row("dungeonTierIconNumbers");

    Artwork?[] passEXPIconSpriteCollection => field ??= Row("passEXPIcon");

    Artwork?[] dungeonMapPropsRef => field ??= Row("dungeonMapProps");

    public Artwork? GetQuarryTile(int stiffness) => quarryTiles.GetSafe(stiffness - 1, placeholderCardIcon);

    public Artwork? GetQuarryToolIcon(QuarryTool tool) => quarryEventTools.GetSafe((int)tool - 1, placeholderCardIcon);

    public Artwork? GetIconAdditionalSkillBorder(int level) => skillBorder.GetSafe(level - 1, null);

    [UnusedByGame]
    public Artwork? GetDungeonTierIconNumber(int tier) => dungeonTierIconNumbers.GetSafe(tier - 1, placeholderTexture);

    /// <summary>Of a limited event, which count from 1.</summary>
    public Artwork? GetEventPassEXPIcon(int eventType) => passEXPIconSpriteCollection.GetSafe(eventType - 1, null);

    /// <summary>One draw from the caller's generator, so that a map shows the same things each time.</summary>
    [UnusedByGame]
    public Task<Artwork?> GetRandomDungeonProps(SeededRandom random) => Task.FromResult(GetRandomDungeonProp(random));

    public Artwork? GetRandomDungeonProp(SeededRandom random) => dungeonMapPropsRef.GetSafe(random.Next(0, dungeonMapPropsRef.Length), null);

    /// <summary>The letters of a class's name, by its colour counted from 0.</summary>
    [UnusedByGame]
    public static SKColor GetMatByClass(bool isUnlocked, int index) => !isUnlocked ? txtMatClassLocked
        : ColorUIUtilty.FromHex(ColorUIUtilty.COLOR_FOR_CLASS_NAME_TITLE.GetValueOrDefault(index + 1, ColorUIUtilty.COLOR_FOR_CLASS_NAME_TITLE[1]));

    public static SKColor GetResistanceTextMaterial(DamageElemental element) => ColorUIUtilty.FromHex(ColorUIUtilty.DamageElementalToColor(element));

    /// <summary>The outline of a class's level; null for ids that are not a class.</summary>
    [UnusedByGame]
    public static SKColor? GetOutlineClassLevelTxt(int idClass) =>
        ColorUIUtilty.COLOR_FOR_CLASS_NAME_TITLE.TryGetValue(idClass / 100, out string? colour) ? ColorUIUtilty.FromHex(colour) : null;

    Artwork?[] Row(string folder) => [.. Pictures.InFolder(folder).Select(name => find($"{folder}/{name}"))];
}
