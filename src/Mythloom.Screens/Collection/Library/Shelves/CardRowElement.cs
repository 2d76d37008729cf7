/*
 * Draws a card standing on a section of shelf with a note below, as the base for the different
 * kinds of card rows. A derived class calls Put first, which stores the stack and sets note, name
 * and light, and then ShowCard, which draws the card from the stored stack. Elements can be filled
 * again with another stack, so nothing here may rely on the first one.
 */
using System.Numerics;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>A card on a shelf, with a line of text below.</summary>
class CardRowElement : Node
{
    public static readonly Vector2 PlaceSize = new(256, 422);
    protected const float CardScale = .8f;

    readonly Surface _shelf = new(static size => new ShelfFace(size, true));

    /// <summary>
    /// The click handler reads Data when it runs, so it reports the stack that was put last.
    /// </summary>
    public CardRowElement(Action<CardCollectionData> clicked)
    {
        Size = PlaceSize;
        Add(_shelf, Stand.With(Card), Note);
        (Card.Clicked, Card.HoverSound) = (() => clicked(Data), "hover");
        Card.RestingScale = CardScale;
        Card.Motion = new AdvanceButtonMotion(Stand);
    }

    public CardCollectionData Data { get; private set; } = new();

    protected CardCollectionBase Card { get; } = new() { Anchor = Anchor.Bottom, Scale = new(CardScale) };

    /// <summary>Contains the card and is enlarged on hover.</summary>
    protected Node Stand { get; } = new() { Anchor = Anchor.Bottom, Place = new(0, ShelfFace.Top), Size = CardFace.FullSize * CardScale };

    protected Label Note { get; } = new(Theme.Type.Number(23, Colour.Text))
    {
        Anchor = Anchor.Bottom, Place = new(0, 19), Size = new(PlaceSize.X - Space.Large, 34), Align = Anchor.Centre, Wraps = false,
        AutoSize = (Theme.Type.Smallest, 23),
    };

    protected void Put(CardCollectionData stack, string note, bool isLit)
    {
        Data = stack;
        Note.Text = note;
        Name = $"Card {DataCustomDeckAPI.ToCardCollectionKey(stack)}";
        _shelf.Show(size => new ShelfFace(size, isLit));
    }

    /// <summary>
    /// Needs Put before it, because it draws Data.
    /// </summary>
    protected void ShowCard(bool isSelected)
    {
        // Skipped for an unchanged card, because laying out its rules text is slow.
        if (!Card.On || !Data.Equals(Card.Data)) Card.SetData(Data, isSelected);
        // Set outside the check above, so that a change of selection shows even if the card itself
        // stays the same.
        Card.SetHighlight(isSelected);
        Card.ShowAmount(false);
    }
}
