using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Library;

/// <summary>A card in the library. One that the player does not own is only an outline; hovering shows the card.</summary>
sealed class CardLibraryElement : CardRowElement
{
    readonly Button _outline;
    readonly Surface _face = new(static _ => new CardBack());

    public CardLibraryElement(Action<CardCollectionData> clicked) : base(clicked)
    {
        _outline = Stand.Add(new Button { Anchor = Anchor.Bottom, Size = CardFace.FullSize, Scale = new(CardScale), Clicked = () => clicked(Data) });
        _outline.Add(_face);
        _outline.StateChanged += state =>
        {
            if (state == ControlState.Hovered) CardInfoTooltipContainer.instance.Show(Data.id, _outline);
            else CardInfoTooltipContainer.HideOpen(_outline);
        };
    }

    /// <param name="card">Its amount is the number of owned copies with any gem.</param>
    public void Init(CardCollectionData card, bool isMissing)
    {
        Put(card, isMissing ? Tinted.Text(Texts.General("card_not_owned"), Colour.Muted) : card.amount > 0 ? $"x{card.amount}" : "", !isMissing);
        CardInfoTooltipContainer.HideOpen(_outline);
        _outline.On = isMissing;
        if (!isMissing)
        {
            ShowCard(isSelected: false);
            return;
        }
        Card.On = false;
        _face.Show(size => new OutlineFace(size, CardContainerUI.LookOf(ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!)));
    }

    protected override void OnDisabled() => CardInfoTooltipContainer.HideOpen(_outline);

    sealed record OutlineFace(Vector2 Size, CardLook Look) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            var line = Look.Soul.Key.Mix(Colour.Haze, .45f);
            using var body = Outlines.Plate(Box, CornerRadius.Card);
            using var window = CardPicture.Window(Look.Window);
            using var rules = Outlines.Plate(CardArt.RulesPaper, CornerRadius.Button);
            canvas.FillPath(body, Colour.Ink.Fade(.5f));
            CardPicture.Paint(canvas, window, Look);
            PaintLampOut(canvas, window);
            canvas.StrokePath(body, line, 4);
            canvas.StrokePath(window, line, 3);
            canvas.StrokePath(rules, line.Fade(.5f), 2);
            PaintStars(canvas, new(Middle.X, 2), (int)Look.Rarity, 18, 9, Metal.Of(Look.Rarity));
            CardArt.PaintWords(canvas, Look.Name, Theme.Type.Carved(28, Colour.Muted), SKRect.Create(24, 10, Size.X - 48, 44));
            CardArt.PaintWords(canvas, Look.Types, Theme.Type.Strong with { Size = 24, Colour = Colour.Haze.Nearer(.3f) }, CardArt.RulesPaper);
        }
    }
}
