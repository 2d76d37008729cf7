using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>The look of a card. The colour shows its class, the shape of the picture's frame its type, and the metal its rarity.</summary>
public sealed record CardLook(string Name, string Types, Artwork? Picture, Soul Soul, CardWindow Window, CardRarity Rarity)
{
    const float NarrowBelow = 220;

    /// <summary>Flips the picture.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>
    /// How much is seen of a card that the next one in the hand covers. Name, picture and type move into this part on the left.
    /// </summary>
    public float ShownWidth { get; init; } = CardFace.FullSize.X;

    public bool IsCovered => ShownWidth < CardFace.FullSize.X;

    /// <summary>Height of the picture as a share of that on a whole card. The rules of a covered card break into more lines and need more height.</summary>
    public float PictureShare => ShareAt(ShownWidth);

    /// <summary>How much higher the rules begin than on a whole card.</summary>
    public float RulesRise => RulesRiseAt(ShownWidth);

    /// <summary>Whether several types stand below each other, because a covered card has no room for them in one line.</summary>
    public bool HasTypesInLines => IsCovered && Types.Contains('|');

    /// <summary>Root id of the card's class, which determines the pattern behind the picture; 0 for none.</summary>
    public int ClassId { get; init; }

    /// <inheritdoc cref="RulesRise"/>
    public static float RulesRiseAt(float shownWidth) => (1 - ShareAt(shownWidth)) * CardPicture.Height;

    /// <summary>Attack, defence and curse have a shape of their own; all others are round.</summary>
    public static CardWindow WindowOf(CardType type) => type switch
    {
        CardType.Attack => CardWindow.Pointed,
        CardType.Defense => CardWindow.Bitten,
        CardType.Cursed => CardWindow.Torn,
        _ => CardWindow.Round,
    };

    static float ShareAt(float shownWidth) => shownWidth >= CardFace.FullSize.X ? 1 : shownWidth < NarrowBelow ? .52f : .78f;
}
