/*
 * Stacks the classes, the card count and the card list from top to bottom, and fills them from the
 * same table row.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Mirages;

/// <summary>The tab with the provided classes and cards.</summary>
sealed class MirageDeckPage : Node, IMirageView
{
    readonly MirageLobbyClassListView _listViewClass = new() { Place = new(0, 340) };
    readonly Label _count = MirageLook.Line(Theme.Type.Strong with { Colour = Colour.Lamp }, 536, Anchor.Left, new(0, 208));
    readonly MirageLobbyCardListView _listViewCard = new(new(560, 590)) { Place = new(0, -105) };

    public MirageDeckPage() => Add(_listViewClass, _count, _listViewCard);

    public void Init(ConfigMirageModeRecord config)
    {
        _listViewCard.Init(config);
        _listViewClass.Init(config.playerClassIDs);
        // Counts each copy, while the list below merges equal cards: two equal cards and a
        // different one give 3 here but two entries there.
        _count.Text = Texts.General("mirage_deck_size", config.playerCardIDs.Count);
    }
}
