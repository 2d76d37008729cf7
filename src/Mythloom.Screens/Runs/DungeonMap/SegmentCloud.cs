using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The layers of clouds over a segment that the hero has not reached yet.</summary>
public sealed class SegmentCloud : Node
{
    const int Rows = 5;
    const float Step = 500, Drift = 1100;

    /// <param name="width">Width of the covered area, which begins at the node's position.</param>
    /// <param name="dye">Colour of the map's background.</param>
    public SegmentCloud(float width, float height, SKColor dye, SeededRandom random)
    {
        Anchor = Anchor.Left;
        Blocks = false;
        Width = width;
        for (int row = 0; row < Rows; row++)
        {
            var paper = dye.Mix(Colour.Haze, .75f).Farther(.5f - .11f * (row % 3));
            float y = (height - CloudFace.FullSize.Y) * (.5f - row / (Rows - 1f));
            for (float x = CloudFace.FullSize.X / 2 + row % 2 * Step / 4; x < width + Step / 4; x += Step)
            {
                Add(new Picture(new CloudFace(paper))
                {
                    Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new Vector2(x, y) + random.InsideUnitCircle() * 34,
                    Scale = new(random.Next(2) * 2 - 1, 1),
                });
            }
        }
    }

    /// <summary>Moves each cloud to the nearer side and then hides all of them.</summary>
    public Tween DoScrollToScreenEdge(double seconds)
    {
        var parting = new Sequence(this).Then(this.TweenAlpha(0, seconds).Ease(Eases.InCubic));
        foreach (var cloud in Children)
            parting.Together(cloud.TweenPlaceX(cloud.Place.X + (cloud.Place.X < Width / 2 ? -Drift : Drift), seconds).Ease(Eases.InOutCubic));
        return parting.Then(() => On = false);
    }
}
