using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Decks;

/// <summary>A deck as a pile of cards in the colour of its main class, with the icons of its three classes.</summary>
sealed class DeckUIContainer : Node
{
    readonly Surface _pile = new(static size => new PileFace(size, Soul.None, false));
    readonly ClassUIElement[] _slots = [new(62) { Place = new(0, 50) }, new(36) { Place = new(-52, -82) }, new(36) { Place = new(52, -82) }];
    readonly Surface _highlight = new(static size => new Plate(size, Colour.Flame, IsChosen: true)) { Anchor = Anchor.Centre, On = false };
    readonly FavouriteMark _favourite = new() { Anchor = Anchor.TopLeft, Place = new(30, -32) };
    readonly Icon errorFilter = new(MaterialIconKind.AlertCircle, 50, Colour.Bad) { Anchor = Anchor.TopRight, Place = new(-6, -6) };
    readonly bool _isEditable;

    /// <param name="slotClicked">If set, the slots are clickable and empty ones are shown as well.</param>
    public DeckUIContainer(Action<int>? slotClicked = null)
    {
        (Size, _isEditable) = (new(220, 300), slotClicked != null);
        Add(_pile, _highlight, _favourite, errorFilter);
        foreach (var (i, slot) in _slots.Index())
        {
            Add(slot).Name = $"DeckSlot {i}";
            slot.Blocks = _isEditable;
            slot.ClickSound = "tab";
            slot.Clicked = () => slotClicked?.Invoke(i);
        }
    }

    public void SetupUI(int[] classes, bool isFavorite, bool isError)
    {
        _pile.Show(size => new PileFace(size, Soul.OfClass(classes[0]), isError));
        (_favourite.On, errorFilter.On) = (isFavorite, isError);
        foreach (var (i, slot) in _slots.Index())
        {
            slot.On = _isEditable || classes[i] > 0;
            slot.InitWithoutText(ConfigInitCardDeckRecord.RootOf(classes[i]), isLocked: _isEditable && i > 0 && classes[0] < 1);
        }
    }

    public void SetHighLight(int slotIndex)
    {
        _highlight.On = true;
        _highlight.Place = _slots[slotIndex].Place;
        _highlight.Size = _slots[slotIndex].Size * 1.26f;
    }

    sealed record PileFace(Vector2 Size, Soul Soul, bool IsDark) : Ornament(Size)
    {
        protected override float Reach => 44;

        public override void Paint(SKCanvas canvas)
        {
            var papers = Soul.Papers;
            using var card = Outlines.Plate(Box, CornerRadius.Card);
            foreach (float angle in (ReadOnlySpan<float>)[-4.5f, 3, 0])
            {
                canvas.Save();
                canvas.RotateDegrees(angle, Middle.X, Size.Y);
                canvas.DrawShadow(card, 12, 4);
                canvas.FillPath(card, Brush.Ball(Middle.X, Size.Y / 3, Size.Y * .7f, papers[2], papers[4], papers[5]));
                canvas.DrawLinen(card, .32f);
                canvas.DrawMetal(card, IsDark ? Metals.Iron : Metals.Gold, 3);
                canvas.Restore();
            }
            using var rays = Outlines.Star(Middle.X, Size.Y / 3, Size.X * .43f, 16, .8f);
            using var inlay = Outlines.Plate(SKRect.Inflate(Box, -10, -10), CornerRadius.Button);
            canvas.FillPath(rays, papers[1].Fade(.3f));
            canvas.StrokePath(inlay, papers[1].Fade(.5f), 1.5f);
            if (IsDark) PaintLampOut(canvas, card);
        }
    }
}
