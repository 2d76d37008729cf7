using Mythloom.Game.Config;
using SkiaSharp;

namespace Mythloom.Screens.Theme;

/// <summary>The metals that show a rarity, together with the number of stars.</summary>
public static class Metal
{
    public static SKColor[] Of(CardRarity rarity) => Metals.All[Math.Clamp((int)rarity - 1, 0, Metals.All.Length - 1)];

    public static SKColor[] Of(ItemRarity rarity) => Metals.All[Math.Clamp((int)rarity, 0, Metals.All.Length - 1)];
}
