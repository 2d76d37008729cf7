using System.Numerics;
using Material.Icons;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Library;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>A deck in the list, or the element for creating a new one.</summary>
sealed class CustomDeckElement : Button
{
    public static readonly Vector2 PlaceSize = new(330, 430);

    readonly Surface _shelf = new(static size => new ShelfFace(size, true));
    readonly DeckUIContainer _badge = new() { Anchor = Anchor.Bottom };
    readonly Node _body;
    readonly Surface _inUse = new(static size => new CardLight(size, Colour.Good));
    readonly Node _new = new() { Fill = true };
    readonly Tag _state = new(size: 21) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, Space.Medium) };
    readonly Label _name = new(Theme.Type.Strong with { Size = 25 })
    {
        Anchor = Anchor.Bottom, Place = new(0, 19), Size = new(PlaceSize.X - Space.Wide, 34), Align = Anchor.Centre, Wraps = false, IsPlain = true,
        AutoSize = (Theme.Type.Smallest, 25),
    };

    CustomDeckUIElementData? _data;

    /// <param name="clicked">Called with null for a new deck.</param>
    public CustomDeckElement(Action<CustomDeckUIElementData?> clicked)
    {
        Size = PlaceSize;
        ClickSound = "press";
        HoverSound = "hover";
        Clicked = () => clicked(_data);
        _new.Add(new Surface(static size => new Plate(size, Colour.Flame)), new Icon(MaterialIconKind.PlusThick, 110, Colour.Lamp));
        _body = new Node { Anchor = Anchor.Bottom, Place = new(0, ShelfFace.Top), Size = _badge.Size }.With(_inUse, _badge, _new, _state);
        Add(_shelf, _body, _name);
        Motion = new AdvanceButtonMotion(_body);
    }

    /// <summary>Shows an empty shelf.</summary>
    public void ShowBare()
    {
        _body.On = false;
        Blocks = false;
        _name.Text = "";
        Name = "Bare shelf";
        _shelf.Show(static size => new ShelfFace(size, false));
    }

    public void Init(CustomDeckUIElementData? entry)
    {
        _body.On = true;
        Blocks = true;
        _inUse.On = entry is { isInUse: true };
        _data = entry;
        _new.On = entry is null;
        _badge.On = entry is not null;
        _name.Text = entry?.data.name ?? Texts.General("new_deck");
        Name = entry is null ? "NewDeck" : $"Deck slot {entry.data.id}";
        _shelf.Show(size => new ShelfFace(size, entry is not { HasError: true }));
        _state.Text = entry is null ? "" : StateOf(entry);
        _state.On = _state.Text.Length > 0;
        if (entry is not null) _badge.SetupUI(entry.data.classes, entry.data.isFavorite, entry.HasError);
    }

    static string StateOf(CustomDeckUIElementData entry)
    {
        string cards = entry.data.cards.Count > 0 || entry.HasError ? Texts.General("card_count", entry.data.GetTotalCards()) : "";
        if (entry.data.isErrored) cards = Tinted.Text(cards, Colour.Unaffordable);
        return entry.isInUse ? Texts.Compose($"{Tinted.Text(Texts.General("deck_in_use"), Colour.Good)} · {cards}") : cards;
    }
}
