using System.Text;
using SkiaSharp;

namespace Mythloom.Screens.Theme;

/// <summary>The look of a dungeon's entrance.</summary>
public sealed record DungeonSlotStyle(SKColor[] Metal, SKColor Dye, SKColor textColorSaveIndex, SKColor tierBorderGlowColor);

/// <summary>The looks of the three difficulty ranges of dungeons.</summary>
public static class UIThemeManager
{
    public static readonly DungeonSlotStyle dungeonSlotCellViewStyleNormal = new(Metals.Copper, Colour.Deed, Metals.Copper[0], Colour.Lamp);
    public static readonly DungeonSlotStyle dungeonSlotCellViewStyleHard = new(Metals.Silver, Colour.Button, Metals.Silver[0], Colour.Block);
    public static readonly DungeonSlotStyle dungeonSlotCellViewStyleHell = new(Metals.Gold, Colour.Ember, Metals.Gold[0], Colour.Flame);

    public static DungeonSlotStyle GetStyleByDungeonTier(int tier) => tier switch
    {
        < 1 => throw new ArgumentOutOfRangeException(nameof(tier), tier, "Tiers count from 1."),
        <= 2 => dungeonSlotCellViewStyleNormal,
        <= 4 => dungeonSlotCellViewStyleHard,
        _ => dungeonSlotCellViewStyleHell,
    };

    public static StringBuilder GetHealthTextStringBuilder(float currentHealth, float maxHealth) => new($"{currentHealth}/{maxHealth}");
}
