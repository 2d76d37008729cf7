using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tooltips;

/// <summary>Finds the place where a panel hides the least of the texts and buttons on the screen. All lengths are in canvas units.</summary>
public static class QuietPlace
{
    /// <summary>How much hidden area a panel accepts to stay one unit closer to the place it prefers, along each axis.</summary>
    static readonly Vector2 Nearness = new(1, 30);

    /// <summary>A hidden text or sign counts as much as so many larger buttons of its area.</summary>
    const float SmallWeight = 4;

    /// <summary>Up to this length, a button is a sign that is hidden as a whole.</summary>
    const float SignSide = 120;

    /// <summary>Parts above this share of the window, such as a shade, are background.</summary>
    const float LargestPart = .25f;

    /// <param name="panel">Not counted itself.</param>
    /// <param name="corners">Possible places of its lower left corner. The first one is preferred.</param>
    public static Vector2 Find(Node panel, Vector2 size, IReadOnlyList<Vector2> corners)
    {
        List<(Vector2 Low, Vector2 High, float Weight)> parts = [];
        // A popup shades what lies below it.
        if (PopupController.instance.TopPopup is { } popup) Collect(popup, panel, parts);
        else Collect(Stage.Root, panel, parts);
        return corners.MinBy(corner =>
        {
            float cost = Vector2.Dot(Vector2.Abs(corner - corners[0]), Nearness);
            foreach (var (low, high, weight) in parts)
            {
                var shared = Vector2.Min(high, corner + size) - Vector2.Max(low, corner);
                if (shared.X > 0 && shared.Y > 0) cost += shared.X * shared.Y * weight;
            }
            return cost;
        });
    }

    static void Collect(Node branch, Node panel, List<(Vector2 Low, Vector2 High, float Weight)> parts)
    {
        foreach (var node in branch.Children)
        {
            if (!node.On || node.Alpha < .1f || node == panel) continue;
            bool isText = node is Label { Text.Length: > 0 } or TitleRibbon { Text.Length: > 0 };
            if (isText || node is IHoverHandler or IClickHandler && node.Catches)
            {
                var (low, _, high, _) = node.ScreenCorners;
                (low, high) = (Layers.PixelsToCanvas(low), Layers.PixelsToCanvas(high));
                var size = high - low;
                bool isSmall = isText || Math.Max(size.X, size.Y) < SignSide;
                if (size.X * size.Y < LargestPart * Stage.CanvasSize.X * Stage.CanvasSize.Y) parts.Add((low, high, isSmall ? SmallWeight : 1));
            }
            Collect(node, panel, parts);
        }
    }
}
