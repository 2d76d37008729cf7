/*
 * Builds the score tab from a mirage record: a row for each factor weight, then a line of rating
 * seals with their required points, then the rule as text. Init does all the work and can be
 * called again for another mirage, since it begins by removing what it built before.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The tab with the value of each of the five score factors, and the score required for each rating.</summary>
sealed class MirageScorePage : Node, IMirageView
{
    const float PageWidth = 560, LineStep = 92, FirstLine = 350, SealStep = 112;

    public void Init(ConfigMirageModeRecord config)
    {
        // Without this, a second call would draw the new rows on top of the old ones.
        DestroyChildren();
        // The position in the list is the factor type, so the weights must be in the order of the
        // enum's values. Rows go down from 350 in steps of 92: 350, 258, 166 and so on.
        foreach (var (i, weight) in config.pointFactorWeights.Index()) AddFactor((PointFactorType)i, weight, FirstLine - i * LineStep);
        Add(MirageLook.Line(Theme.Type.Label, PageWidth, Anchor.Left, new(0, -110))).Text = Texts.General("mirage_score_ranks");
        // The list is turned round, so its last rating stands at the left and its first at the
        // right.
        foreach (var (i, rating) in config.ratings.AsEnumerable().Reverse().Index())
        {
            // Centres the seals for any count. Five ratings give -224, -112, 0, 112 and 224; four
            // give -168, -56, 56 and 168.
            float x = (i - (config.ratings.Count - 1) / 2f) * SealStep;
            Add(new RatingSeal(92) { Rating = rating.ratingType, Place = new(x, -190) });
            Add(MirageLook.Line(Theme.Type.Number(24), SealStep - Space.Small, Anchor.Centre, new(x, -256))).Text = Texts.Compose($"{rating.point:N0}");
        }
        Add(new Label(Theme.Type.Body with { Colour = Colour.Muted }, Texts.General("mirage_score_rule"))
        {
            Size = new(PageWidth, 96), Place = new(0, -344), Align = Anchor.Centre,
        });
    }

    void AddFactor(PointFactorType type, int weight, float y)
    {
        var line = Add(new Picture(Colour.Ink.Fade(.45f)) { Size = new(PageWidth, LineStep - Space.Small), Place = new(0, y), Alpha = weight == 0 ? .65f : 1 });
        line.Add(new Icon(type.Sign, 46, Colour.Lamp) { Place = new(-236, 0) });
        line.Add(MirageLook.Line(Theme.Type.Strong with { Size = 25 }, 310, Anchor.Left, new(-38, 14))).Text = type.Title;
        line.Add(MirageLook.Line(Theme.Type.Note, 310, Anchor.Left, new(-38, -18))).Text =
            Texts.General(type.IsShare ? "mirage_score_each_percent" : "mirage_score_each");
        var colour = weight > 0 ? Colour.Good : weight < 0 ? Colour.Bad : Colour.Muted;
        // The sign is always written unless the weight is zero: 3 becomes "+3", -2 becomes "-2",
        // and 0 stays "0".
        line.Add(MirageLook.Line(Theme.Type.Number(40, colour), 140, Anchor.Right, new(192, 0))).Text = $"{weight:+0;-0;0}";
    }
}
