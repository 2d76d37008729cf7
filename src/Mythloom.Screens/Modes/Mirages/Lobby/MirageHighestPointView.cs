/*
 * Shows a seal beside three lines of text, filled from the score and rating that DataMirageModeAPI
 * holds when Init runs. The table row serves just for the text about the next rating, so a new
 * score appears with the next Init.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The best score of the period with its rating, and the points until the next rating.</summary>
sealed class MirageHighestPointView : Node, IMirageView
{
    const float TextWidth = 260, TextX = 62;

    readonly RatingSeal _seal = new(120) { Place = new(-140, 0), Angle = 8 };
    readonly Label _title = MirageLook.Line(Theme.Type.Strong with { Colour = Colour.Lamp }, TextWidth, Anchor.Left, new(TextX, 44));
    readonly Label _textPoint = MirageLook.Line(Theme.Type.Number(50), TextWidth, Anchor.Left, new(TextX, 2));
    readonly Label _next = MirageLook.Line(Theme.Type.Note with { Size = 20 }, TextWidth, Anchor.Left, new(TextX, -42));

    public MirageHighestPointView()
    {
        Size = new(400, 124);
        Add(_seal, _title, _textPoint, _next);
    }

    public void Init(ConfigMirageModeRecord config)
    {
        // NoScore is a marker, not a number to display; replacing it by 0 also gives
        // NextRatingText a usable starting point.
        int point = DataMirageModeAPI.HighestPoint == DataMirageModeAPI.NoScore ? 0 : DataMirageModeAPI.HighestPoint;
        var earned = DataMirageModeAPI.BestRating;
        _seal.Rating = earned;
        (_title.Text, _textPoint.Text) = (Texts.General("mirage_best"), Texts.Compose($"{point:N0}"));
        // Receives the adjusted score, so that this line agrees with the number above it.
        _next.Text = MirageLook.NextRatingText(config, point, earned);
    }
}
