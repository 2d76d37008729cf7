using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>What a card shows wherever it lies. Soul colour tells its class, the window its type, the metal its rarity.</summary>
public sealed record CardLook(string Name, string Types, Artwork? Picture, Soul Soul, CardWindow Window, CardRarity Rarity)
{
    /// <summary>The picture is flipped, and cost and souls change sides.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>The root of its class, which shapes the holes in the papers; 0 for none.</summary>
    public int ClassId { get; init; }

    /// <summary>Attacks are pointed, defences bitten, curses torn; all others are round.</summary>
    public static CardWindow WindowOf(CardType type) => type switch
    {
        CardType.Attack => CardWindow.Pointed,
        CardType.Defense => CardWindow.Bitten,
        CardType.Cursed => CardWindow.Torn,
        _ => CardWindow.Round,
    };
}
