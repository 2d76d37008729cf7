using System.Numerics;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>A stack in the list of a deck, with picture, number of copies and name.</summary>
sealed class SelectCardCustomDeckElement : Node
{
    public static readonly Vector2 CellSize = new(144, 160);

    const float NotOwnedAlpha = .4f;

    /// <summary>Letters of the longest words, which would be broken otherwise.</summary>
    const float LongWord = 15;

    readonly CircleCard _card = new(96) { Anchor = Anchor.Top, Place = new(0, -2), HoverSound = "hover" };
    readonly Label _name = new(Theme.Type.OnPaper with { Weight = FontWeight.Bold, Size = 18 })
    {
        Anchor = Anchor.Bottom, Place = new(0, 2), Size = new(CellSize.X - 12, 48), Align = Anchor.Top, AutoSize = (LongWord, 18),
    };

    readonly Label _owned = new(Theme.Type.Number(25)) { Anchor = Anchor.TopRight, Place = new(-14, -68), Wraps = false, Blocks = false };
    CardCollectionData Data = new();

    public SelectCardCustomDeckElement(Action<CardCollectionData>? clicked)
    {
        Size = CellSize;
        _card.Clicked = () =>
        {
            if (clicked is null) return;
            CardInfoTooltipContainer.HideOpen(_card);
            clicked(Data);
        };
        Add(_card, _name, _owned);
    }

    /// <param name="owned">The number of copies that the player owns, for a sample deck; otherwise null.</param>
    public void Init(CardCollectionData stack, int? owned)
    {
        Data = stack;
        _name.Text = CardLocalizer.GetName(stack.id);
        _card.Name = $"In deck {DataCustomDeckAPI.ToCardCollectionKey(stack)}";
        _card.Init(stack);
        (_card.Alpha, _owned.On) = (owned == 0 ? NotOwnedAlpha : 1, owned != null);
        if (owned is not { } copies) return;
        _card.UpdateAmount(0);
        _owned.Text = Texts.Compose($"{Tinted.Text(copies, copies < 1 ? Colour.Unaffordable : Colour.Good)}/{stack.amount}");
    }
}
