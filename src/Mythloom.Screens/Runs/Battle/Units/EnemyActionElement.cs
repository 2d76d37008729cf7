using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A card that the enemy is going to play.</summary>
public sealed class EnemyActionElement : Button, IReadAsWhole
{
    const float Side = 76, Away = 55;

    readonly Surface cardIcon;
    readonly Seal freezingObj;
    readonly Surface _cross;
    readonly Icon _arrow;
    CardBehaviorData? cardData;

    public EnemyActionElement()
    {
        (Anchor, Size) = (Anchor.TopLeft, new(Side));
        (ClickSound, HoverSound) = ("press", "hover");
        Add(cardIcon = new Surface(static size => new CardBack()));
        Add(_cross = new Surface(static size => new CrossedOut(size)) { Name = "Crossed out", On = false });
        Add(freezingObj = new Seal(20, SealKind.Locked) { On = false });
        Add(_arrow = new Icon(MaterialIconKind.ChevronRight, 34, Colour.Lamp));
        Clicked = OnShowCardInfo;
    }

    /// <param name="next">Position of the next card, to which an arrow points; null for the last one.</param>
    public void Init(CardBehaviorData card, Vector2? next)
    {
        cardData = card;
        if (card.record is { } record) cardIcon.Show(size => new CardIconFace(size, CardContainerUI.LookOf(record)));
        _arrow.On = next is not null;
        if (next is { } way)
        {
            _arrow.Place = way * Away;
            _arrow.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        }
        Refresh();
    }

    public void Refresh()
    {
        freezingObj.On = cardData is { IsPlayable: false };
        _cross.On = cardData is { IsPlayable: true } and ({ IsMissing: true } or { IsIdle: true });
    }

    public override void OnPointerEnter(PointerTouch touch)
    {
        base.OnPointerEnter(touch);
        if (cardData is null) return;
        var note = freezingObj.On ? TooltipData.Plain(Texts.General("lock"), Texts.General("enemy_card_locked"))
            : cardData.IsPutOff ? TooltipData.Plain("", Texts.General("turn_lost_hint"))
            : _cross.On ? TooltipData.Plain(cardData.IsMissing ? Texts.General("misses") : "", Texts.General("misses_hint"))
            : null;
        CardInfoTooltipContainer.instance.Show(cardData, this, note);
    }

    public override void OnPointerExit(PointerTouch touch)
    {
        base.OnPointerExit(touch);
        CardInfoTooltipContainer.HideOpen(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CardInfoTooltipContainer.HideOpen(this);
    }

    void OnShowCardInfo()
    {
        if (cardData is null) return;
        CardInfoTooltipContainer.HideOpen(this);
        PopupController.instance.ShowPopup(new IngameCardInfoPopupParam(cardData));
    }

    sealed record CrossedOut(Vector2 Size) : Ornament(Size)
    {
        const float Inset = 8;

        public override void Paint(SKCanvas canvas)
        {
            using var veil = Outlines.Plate(Box, CornerRadius.Tag);
            canvas.FillPath(veil, Colour.Night.Fade(.4f));
            foreach (var (width, colour) in new[] { (11f, Colour.Ink), (6f, Colour.Alarm) })
            {
                using var line = Brush.Line(colour, width);
                canvas.DrawLine(Inset, Inset, Size.X - Inset, Size.Y - Inset, line);
                canvas.DrawLine(Size.X - Inset, Inset, Inset, Size.Y - Inset, line);
            }
        }
    }
}
