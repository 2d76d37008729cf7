using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Hand;

/// <summary>The small version of a card while it is dragged, with only picture, name, cost and souls. The predicted result is shown next to it.</summary>
public sealed class HeldCard : Node
{
    const float ForecastScale = 2.8f;

    readonly Surface _art;
    readonly SoulBadge _cost, _souls;

    public HeldCard()
    {
        (Size, Blocks) = (CardFace.FullSize, false);
        Add(_art = new Surface(static _ => new CardBack()));
        Add(_cost = new SoulBadge(Soul.None, 38) { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(30, -34) });
        Add(_souls = new SoulBadge(Soul.None, 28) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-30, -34) });
        Add(Forecast = new PredictContainer(ForecastScale, isColumn: true) { Anchor = Anchor.Right, Place = new(40, 70) });
    }

    public PredictContainer Forecast { get; }

    public static Task Prepare(Int2 id, float scale) =>
        ConfigController.ConfigCardData.GetRecordByKeySearch(id) is { } record
            ? new HeldFace(CardContainerUI.LookOf(record)).Prepare(scale)
            : Task.CompletedTask;

    /// <summary>Shows a card. False if its picture is not painted yet.</summary>
    /// <param name="face">Its full size.</param>
    /// <param name="record">Its data.</param>
    /// <param name="scale">At which it is seen.</param>
    public bool Show(CardFace face, ConfigCardDataRecord record, float scale)
    {
        var look = CardContainerUI.LookOf(record);
        HeldFace art = new(look);
        if (!art.IsReady(scale)) return false;
        _art.Show(_ => art);
        _cost.Soul = look.Soul;
        _cost.Text = face.Cost;
        _cost.TextColour = face.CostColour;
        _cost.On = face.Cost.Length > 0;
        _souls.Soul = look.Soul;
        _souls.Text = face.Souls;
        _souls.On = face.Souls.Length > 0;
        return true;
    }

    sealed record HeldFace(CardLook Look) : Ornament(CardArt.FullSize)
    {
        /// <summary>Extends the picture down to the name.</summary>
        const float Stretch = 1.62f;

        public override void Paint(SKCanvas canvas)
        {
            var metal = Metal.Of(Look.Rarity);
            CardArt.PaintBody(canvas, Look);
            using var window = CardPicture.Window(Look.Window, Stretch);
            canvas.DrawShadow(window, 8, 0, .9f);
            CardPicture.Paint(canvas, window, Look, Stretch);
            canvas.DrawMetal(window, metal, 4);
            CardArt.PaintWords(canvas, Look.Name, Theme.Type.Carved(46, Colour.Text), SKRect.Create(25, 350, 250, 66));
        }
    }
}
