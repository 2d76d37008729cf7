/*
 * Builds a static panel in its constructor and keeps no state afterwards. A brass line runs along
 * the top edge, a caption and a row of reward icons hang below it, and a paragraph stands at the
 * bottom. The labels receive localisation keys instead of finished texts.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Expeditions;

/// <summary>Explains what an expedition brings, while nobody is on the way.</summary>
sealed class ExpeditionNote : Node
{
    public const float NoteHeight = 290;

    /// <summary>Room below the line that separates the note from the list.</summary>
    const float Head = 20;

    const float Side = 84;

    /// <summary>
    /// The amounts 0 and 1 are not displayed, because the cells are initialised with isShowAmount:
    /// false; the items just select what each cell depicts.
    /// </summary>
    static readonly Item[] Finds = [Item.Currency(CurrencyType.Gold, 0), Item.Currency(CurrencyType.Diamonds, 0), new(ItemType.ClassCurrencySummon, 1)];

    public ExpeditionNote()
    {
        Height = NoteHeight;
        // Offsets count downwards from the top edge: the caption sits at -20 and this row at -68,
        // which leaves 48 for the caption's line.
        var finds = new Row { Anchor = Anchor.Top, Place = new(0, -Head - 48), Spacing = Space.Large };
        foreach (var find in Finds) finds.Add(new RewardCell(Side)).Init(find, isShowAmount: false);
        Add(new Picture(Colour.Brass.Fade(.4f)) { AnchorMin = Anchor.TopLeft, AnchorMax = Anchor.TopRight, Pivot = Anchor.Top, Height = 2 });
        Add(finds, new LocalLabel(Theme.Type.Label, new(GameConfig.GENERAL_LOCALIZE_TABLE, "expedition_brings"))
        {
            Anchor = Anchor.Top, Place = new(0, -Head), Wraps = false,
        });
        Add(new LocalLabel(Theme.Type.Body with { Size = 22 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "expedition_about"))
        {
            AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.BottomRight, Pivot = Anchor.Bottom, Height = 112, Align = Anchor.Centre,
            AutoSize = (Theme.Type.Smallest, 22),
        });
    }
}
