using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A mark at the corner of something that has news: a lit gift if there is a reward to claim, otherwise a small dot.</summary>
public sealed class NewsMark : Node
{
    const float Side = 32;

    /// <summary>Topics that tell of something new or possible, but not of a reward.</summary>
    static readonly NotiType[] QuietTopics =
    [
        NotiType.Enhanceable, NotiType.IAPPackNoti, NotiType.LimitedEventNoti, NotiType.DailyRemindBonusCi, NotiType.DailyRemindTempEnhance,
    ];

    readonly Surface _face;

    public NewsMark(bool isReward = true)
    {
        (Size, Blocks) = (new(Side), false);
        Add(_face = new Surface(Face));
        IsReward = isReward;
    }

    public bool IsReward
    {
        get;
        set
        {
            field = value;
            _face.Show(Face);
        }
    }

    /// <summary>A mark that is shown while there is news on any of the topics. A reward covers the dot of other news.</summary>
    public static Node Of(params NotiType[] topics)
    {
        var quiet = topics.ToLookup(QuietTopics.Contains);
        return new Node { Blocks = false }.With(
            new NotiObject([.. quiet[true]]).With(new NewsMark(isReward: false)), new NotiObject([.. quiet[false]]).With(new NewsMark()));
    }

    Artwork Face(Vector2 size) => IsReward ? new RewardMarkFace(size) : new QuietMarkFace(size);

    sealed record RewardMarkFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 16;

        public override void Paint(SKCanvas canvas)
        {
            using var seal = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2 - 2);
            canvas.DrawGlow(seal, Colour.Lamp, 12, .7f);
            canvas.FillPath(seal, Colour.Deed);
            canvas.StrokePath(seal, Colour.Ink, 5);
            canvas.StrokePath(seal, Colour.Text, 2.4f);
            using var gift = Icons.Outline(MaterialIconKind.Gift, Middle.X, Middle.Y - .5f, Size.X * .62f);
            canvas.FillPath(gift, SKColors.White);
        }
    }

    sealed record QuietMarkFace(Vector2 Size) : Ornament(Size)
    {
        const float Radius = 7;

        public override void Paint(SKCanvas canvas)
        {
            using var dot = Outlines.Circle(Middle.X, Middle.Y, Radius);
            canvas.FillPath(dot, Colour.BrassLight);
            canvas.StrokePath(dot, Colour.Ink, 3);
        }
    }
}
