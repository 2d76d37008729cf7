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

    /// <summary>The same for what is read as a whole, so that nothing lies on its edge either.</summary>
    const float WholeWeight = 40;

    /// <summary>The part of a card's height that the cost and the name take.</summary>
    const float NameShare = .14f;

    /// <summary>Up to this length, a button is a sign that is hidden as a whole.</summary>
    const float SignSide = 120;

    /// <summary>Parts above this share of the window, such as a shade, are background.</summary>
    const float LargestPart = .25f;

    static readonly Dictionary<Node, (Vector2 Low, Vector2 High)> Notices = [];

    /// <summary>Keeps other panels off the place of a notice, also while it still fades in, and above popups.</summary>
    /// <param name="corner">Its lower left corner.</param>
    public static void Take(Node notice, Vector2 corner, Vector2 size) => Notices[notice] = (corner, corner + size);

    public static void Leave(Node notice) => Notices.Remove(notice);

    /// <param name="panel">Not counted itself.</param>
    /// <param name="corners">Possible places of its lower left corner. The first one is preferred.</param>
    /// <param name="company">Another panel that is always beside it, and its lower left corner for a corner and size of the first one.</param>
    public static Vector2 Find(
        Node panel, Vector2 size, IReadOnlyList<Vector2> corners, (Node Panel, Func<Vector2, Vector2, Vector2> Corner)? company = null) =>
        Find(panel, [(size, corners)], (corner, _) => Vector2.Dot(Vector2.Abs(corner - corners[0]), Nearness), company).Place;

    /// <summary>Also chooses between several shapes of the panel, each with its possible places.</summary>
    /// <param name="cost">How much hidden area a place is worse than the best one, for its corner and the panel's size.</param>
    public static (int Shape, Vector2 Place) Find(
        Node panel, IReadOnlyList<(Vector2 Size, IReadOnlyList<Vector2> Corners)> shapes, Func<Vector2, Vector2, float> cost,
        (Node Panel, Func<Vector2, Vector2, Vector2> Corner)? company = null)
    {
        List<Part> parts = [];
        // A popup shades what lies below it.
        Collect(PopupController.instance.TopPopup ?? Stage.Root, (panel, company?.Panel), Vector2.Zero, Stage.CanvasSize, parts);
        parts.AddRange(Notices.Where(notice => notice.Key != panel).Select(static notice => new Part(notice.Value.Low, notice.Value.High, SmallWeight)));
        return shapes.Index().SelectMany(shape => shape.Item.Corners.Select(corner => (shape.Index, Corner: corner))).MinBy(choice =>
        {
            var size = shapes[choice.Index].Size;
            float hidden = cost(choice.Corner, size) + Hidden(choice.Corner, size);
            // It may hide the fighters, because there is seldom room for both between them.
            return company is var (other, cornerOf) ? hidden + Hidden(cornerOf(choice.Corner, size), other.Size, countsOnlyRead: true) : hidden;
        });

        float Hidden(Vector2 corner, Vector2 size, bool countsOnlyRead = false)
        {
            float hidden = 0;
            foreach (var part in parts)
            {
                var shared = Vector2.Min(part.High, corner + size) - Vector2.Max(part.Low, corner);
                if (shared.X > 0 && shared.Y > 0 && (part.IsRead || !countsOnlyRead)) hidden += shared.X * shared.Y * part.Weight;
            }
            return hidden;
        }
    }

    /// <param name="panels">Left out.</param>
    /// <param name="lowest">Lower left corner of what is seen of the branch.</param>
    /// <param name="highest">Its upper right corner.</param>
    static void Collect(Node branch, (Node, Node?) panels, Vector2 lowest, Vector2 highest, List<Part> parts)
    {
        foreach (var node in branch.Children)
        {
            if (!node.On || node.Alpha < .1f || node == panels.Item1 || node == panels.Item2) continue;
            // Hides what was drawn before.
            if (node is PopupShade) parts.Clear();
            var (from, to) = (lowest, highest);
            if (node is Mask)
            {
                var (corner, _, opposite, _) = node.ScreenCorners;
                (from, to) = (Vector2.Max(from, Layers.PixelsToCanvas(corner)), Vector2.Min(to, Layers.PixelsToCanvas(opposite)));
            }
            bool isText = node is Label { Text.Length: > 0 } or TitleRibbon { Text.Length: > 0 } or TextButton or IReadAsWhole;
            if (isText || node is IHoverHandler or IClickHandler && node.Catches)
            {
                var (low, _, high, _) = node.ScreenCorners;
                if (node is Label label) (low, high) = Letters(label, low, high);
                (low, high) = (Vector2.Max(from, Layers.PixelsToCanvas(low)), Vector2.Min(to, Layers.PixelsToCanvas(high)));
                var size = high - low;
                bool isSmall = isText || Math.Max(size.X, size.Y) < SignSide;
                if (size is { X: > 0, Y: > 0 } && size.X * size.Y < LargestPart * Stage.CanvasSize.X * Stage.CanvasSize.Y)
                    parts.Add(new(low, high, node is IReadAsWhole ? WholeWeight : isSmall ? SmallWeight : 1, isSmall));
                // The name is painted, and no label.
                if (node is CardFace) parts.Add(new(low with { Y = high.Y - NameShare * size.Y }, high, SmallWeight));
            }
            if (node is Figure { Puppet: not null } figure) parts.Add(FaceOf(figure));
            Collect(node, panels, from, to, parts);
        }
    }

    static Part FaceOf(Figure figure)
    {
        var (middle, radius) = figure.Face;
        // Its place is that of the middle of the figure's lower edge.
        middle += new Vector2(.5f - figure.Pivot.X, -figure.Pivot.Y) * figure.Size;
        Vector2 one = Corner(-radius), other = Corner(radius);
        return new(Vector2.Min(one, other), Vector2.Max(one, other), SmallWeight, IsRead: false);

        Vector2 Corner(float away) => Layers.PixelsToCanvas(figure.ToScreen(middle + new Vector2(away)));
    }

    /// <summary>The part of a label's box in which its text stands. An outline counts, with as much room around it.</summary>
    static (Vector2 Low, Vector2 High) Letters(Label label, Vector2 low, Vector2 high)
    {
        if (label.Width <= 0 || label.Height <= 0) return (low, high);
        var share = Vector2.Min(label.MeasureText(label.Width) / label.Size, Vector2.One);
        var box = high - low;
        low += box * (Vector2.One - share) * new Vector2(label.Align.X, label.Align.Y);
        var edge = box / label.Size * 2 * label.Style.Outline;
        return (low - edge, low + box * share + edge);
    }

    /// <summary>Something on the screen that is better not hidden.</summary>
    /// <param name="IsRead">Whether it is a text or sign, and not a figure or a larger button.</param>
    readonly record struct Part(Vector2 Low, Vector2 High, float Weight, bool IsRead = true);
}
