using System.Numerics;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Look;

/// <summary>
/// Collects what is hard to read or to press in the current window: small letters, texts that leave their place, small buttons, covered
/// texts and buttons, and tooltips that no pointer opens.
/// </summary>
public sealed partial class Legibility(Host stage)
{
    /// <summary>In pixels. A thousandth is left to the rounding of numbers.</summary>
    const float SmallestLetters = 10.999f, SmallestTarget = 32;

    /// <summary>The covered part of a text or a button that is still no fault, such as the corner under a badge.</summary>
    const float Coverable = .2f;

    /// <summary>In pixels, for the slant and the rounding of letters.</summary>
    const float Overhang = 3;

    /// <summary>How much higher than its place a text may be, in lines: above and below its letters, a line has room.</summary>
    const float Leading = .75f;

    /// <summary>The width of a blank, relative to the size of the letters.</summary>
    const float Blank = .26f;

    readonly SortedDictionary<(string Node, string Kind), string> _faults = [];
    readonly Dictionary<Label, (string Text, float Scale)> _read = [];

    /// <summary>Where everything visible was before the last frames.</summary>
    Dictionary<Node, Matrix3x2> _places = [];

    public IEnumerable<string> Faults => _faults.Select(static fault => $"{fault.Key.Node}: {fault.Value}");

    /// <summary>Checks everything that is visible and rests.</summary>
    public void Check()
    {
        _places = InSightOf<Node>(Stage.Root).ToDictionary(static node => node, static node => node.ToScreenMatrix);
        stage.Step(2);
        var labels = InSightOf<Label>(Stage.Root).Where(label => IsResting(label) && !string.IsNullOrWhiteSpace(label.Text)).ToList();
        foreach (var label in labels) CheckLetters(label);
        foreach (var label in labels)
            if (IsPartlyCovered(label)) Note(label, $"covered: {label.Text}");
        foreach (var alike in labels.GroupBy(KindOf)) CheckNeighbours(alike);
        // A name, and the row of values on the same line.
        foreach (var line in labels.GroupBy(static label => label.Parent is Row ? label.Parent.Parent : label.Parent)) CheckNeighbours(line);
        foreach (var node in InSightOf<Node>(Stage.Root).Where(IsResting))
            if (node is IClickHandler and not (PopupShade or Button { Clicked: null }) && node.Catches) CheckTarget(node);
        foreach (var tooltip in InSightOf<LinkKeywordTooltipTrigger>(Stage.Root).Where(IsResting))
            if (tooltip.Data.Count > 0 && LetsPointerThrough(tooltip)) Note(tooltip, "a tooltip that no pointer reaches");
    }

    bool IsResting(Node node) => _places.TryGetValue(node, out var place) && place == node.ToScreenMatrix;

    static IEnumerable<T> InSightOf<T>(Node branch) where T : Node
    {
        foreach (var child in branch.Children)
        {
            if (!child.On || child.Alpha < .1f || child is Dissolve { FadeAmount: > 0 }) continue;
            if (child is T found) yield return found;
            foreach (var inner in InSightOf<T>(child)) yield return inner;
        }
    }

    static bool LetsPointerThrough(Node node)
    {
        Node? above = node;
        while (above is { Blocks: true }) above = above.Parent;
        return above != null;
    }

    void CheckLetters(Label label)
    {
        var matrix = label.ToScreenMatrix;
        float scale = new Vector2(matrix.M21, matrix.M22).Length();
        if (_read.GetValueOrDefault(label) == (label.Text, scale)) return;
        _read[label] = (label.Text, scale);
        float smallest = SmallestOf(label) * scale, overhang = OverhangOf(label) * scale;
        string text = label.Text.ReplaceLineEndings(" ");
        if (smallest is > 1 and < SmallestLetters) Note(label, $"letters of {smallest:0.0} px: {text}");
        if (label.CutsWords) Note(label, $"a broken word: {text}");
        else if (overhang > Overhang) Note(label, $"{overhang:0} px wider than its place: {text}");
        else if (label.AutoSize != null && ExcessOf(label) * scale > Leading * smallest * TextMeasure.LineHeight)
            Note(label, $"too many lines for its place: {text}");
    }

    /// <summary>Finds texts that stand so close side by side that they read as one.</summary>
    void CheckNeighbours(IEnumerable<Label> labels)
    {
        List<(Label Label, (Vector2 Low, Vector2 High) Box)> texts = [.. labels.Select(static label => (label, BoxOf(label)))];
        foreach (var (left, leftBox) in texts)
            foreach (var (right, box) in texts)
            {
                float gap = box.Low.X - leftBox.High.X, shared = Math.Min(box.High.Y, leftBox.High.Y) - Math.Max(box.Low.Y, leftBox.Low.Y);
                bool isOnLine = left.Parent != right.Parent && box.Low.X > leftBox.Low.X && shared > (box.High.Y - box.Low.Y) / 2;
                if (isOnLine && gap < Blank * SmallestOf(left) * left.ToScreenMatrix.M22)
                    Note(left, $"runs into its neighbour: {left.Text} {right.Text}");
            }
    }

    /// <summary>How much wider the text is than its label.</summary>
    static float OverhangOf(Label label)
    {
        var (low, high) = LettersOf(label);
        return high.X - low.X - label.Width;
    }

    /// <summary>How much higher the text is than its label.</summary>
    static float ExcessOf(Label label)
    {
        var (low, high) = LettersOf(label);
        return high.Y - low.Y - label.Height;
    }

    /// <summary>What the text covers, in pixels.</summary>
    static (Vector2 Low, Vector2 High) BoxOf(Label label)
    {
        var (low, high) = LettersOf(label);
        return (label.ToScreen(low), label.ToScreen(high));
    }

    static (Vector2 Low, Vector2 High) LettersOf(Label label)
    {
        var letters = VisibleLetters(label).Select(label.LetterAt).ToList();
        return (new(letters.Min(static letter => letter.BottomLeft.X), letters.Min(static letter => letter.BottomLeft.Y)),
            new(letters.Max(static letter => letter.TopRight.X), letters.Max(static letter => letter.TopRight.Y)));
    }

    static float SmallestOf(Label label) => VisibleLetters(label).Min(letter => SizeOf(label, letter));

    /// <summary>Without blanks, which may be small to set a distance, or stand behind the end of a line.</summary>
    static IEnumerable<int> VisibleLetters(Label label)
    {
        string letters = label.IsPlain ? label.Text : Tag().Replace(label.Text, "");
        // Pictures among the letters make the counts differ.
        return Enumerable.Range(0, label.Length).Where(letter => letters.Length != label.Length || !char.IsWhiteSpace(letters[letter]));
    }

    static float SizeOf(Label label, int letter)
    {
        var (bottom, top, _) = label.LetterAt(letter);
        return (top.Y - bottom.Y) / TextMeasure.LineHeight;
    }

    void CheckTarget(Node button)
    {
        if (IsPartlyCovered(button))
        {
            Note(button, "covered");
            return;
        }
        if (!stage.CanPress(button)) return;
        var middle = Sight.MiddleOf(button);
        const float reach = SmallestTarget / 2 - .5f;
        Vector2[] edges = [new(reach, 0), new(-reach, 0), new(0, reach), new(0, -reach)];
        if (edges.Any(edge => IsShown(button, middle + edge) && !IsInside(Stage.Root.FindHit(middle + edge), button)))
        {
            var (low, _, high, _) = button.ScreenCorners;
            Note(button, $"a target of {high.X - low.X:0} x {high.Y - low.Y:0} px");
        }
    }

    bool IsPartlyCovered(Node node)
    {
        var (low, left, right) = PlaceOf(node);
        const int Steps = 6;
        int shown = 0, covered = 0;
        for (int i = 0; i < Steps * Steps; i++)
        {
            var place = low + (right - low) * ((i % Steps + .5f) / Steps) + (left - low) * ((i / Steps + .5f) / Steps);
            if (!IsShown(node, place)) continue;
            shown++;
            if (Stage.Root.FindHit(place) is { } hit && !IsInside(hit, node) && !IsInside(node, hit) && Spot.LiesOver(hit, node)
                && (node is not Label || Hides(hit, place)))
            {
                // A popup, a shade or an open list lies over everything below it.
                if (ScreenOf(hit) != ScreenOf(node) || IsInLargeList(hit, node)) return false;
                covered++;
            }
        }
        return covered > shown * Coverable;
    }

    /// <summary>Three corners of a node, or of the letters of a text, in pixels.</summary>
    static (Vector2 Low, Vector2 Left, Vector2 Right) PlaceOf(Node node)
    {
        var (corner, left, _, right) = node.ScreenCorners;
        if (node is not Label label) return (corner, left, right);
        var (low, high) = LettersOf(label);
        return (label.ToScreen(low), label.ToScreen(new(low.X, high.Y)), label.ToScreen(new(high.X, low.Y)));
    }

    /// <summary>Whether a node that catches the pointer is painted over this place, and stays there.</summary>
    bool Hides(Node node, Vector2 place) => IsResting(node) && InSightOf<Surface>(node).Any(surface => surface.Covers(place));

    /// <summary>Whether this node, or a list in which it lies but the button doesn't, is large.</summary>
    static bool IsInLargeList(Node hit, Node button)
    {
        for (Node? above = hit; above != null && !IsInside(button, above); above = above.Parent)
            if (above.Catches && IsLarge(above)) return true;
        return false;
    }

    static bool IsLarge(Node node)
    {
        var (low, _, high, _) = node.ScreenCorners;
        return (high.X - low.X) * (high.Y - low.Y) > Stage.PixelSize.X * Stage.PixelSize.Y / 4;
    }

    static Node? ScreenOf(Node node)
    {
        Node? above = node;
        while (above is not (null or BaseView or BasePopup or CardListPanel) && !above.Children.Any(static child => child is PopupShade)) above = above.Parent;
        return above;
    }

    /// <summary>Whether a place lies in the window and in all masks around the node.</summary>
    static bool IsShown(Node node, Vector2 place)
    {
        if (!Stage.Root.Covers(place)) return false;
        for (var above = node.Parent; above != null; above = above.Parent)
            if (above is Mask && !above.Covers(place)) return false;
        return true;
    }

    static bool IsInside(Node? node, Node branch)
    {
        while (node != null && node != branch) node = node.Parent;
        return node != null;
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    /// <summary>One fault of each kind for all cells of a list.</summary>
    void Note(Node node, string fault) => _faults.TryAdd((KindOf(node), WithoutDigits(fault.Split(':')[0])), fault);

    static string KindOf(Node node) => WithoutDigits(node.Path);

    static string WithoutDigits(string text) => string.Concat(text.Where(static letter => !char.IsDigit(letter)));
}
