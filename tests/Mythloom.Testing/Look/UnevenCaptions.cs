using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Screens;

namespace Mythloom.Tests.Look;

/// <summary>Finds equal buttons or tabs in a row or column whose captions have letters of different sizes.</summary>
public static class UnevenCaptions
{
    /// <summary>A share of the letter size that nobody sees.</summary>
    const float Tolerance = .05f;

    /// <summary>The rows on the topmost screen, each with its captions and their letter sizes in pixels.</summary>
    public static IEnumerable<string> Find()
    {
        var captions = InSight.Seen<Label>(PopupController.instance.TopPopup).Where(static label => label.Text.Any(char.IsLetter))
            .Select(Caption.Of).OfType<Caption>().ToList();
        var rows = captions.GroupBy(static caption => (caption.Kind, Line: MathF.Round(caption.Middle.Y)));
        var columns = captions.GroupBy(static caption => (caption.Kind, Line: MathF.Round(caption.Middle.X)));
        return rows.Concat(columns)
            .Where(static line => line.Min(static caption => caption.Letters) < (1 - Tolerance) * line.Max(static caption => caption.Letters))
            .Select(static line => $"{line.Key.Kind}: {string.Join(", ", line.Select(static caption => $"\"{caption.Text}\" {caption.Letters:0.0}"))}")
            .Distinct();
    }

    /// <param name="Kind">Equal for equal buttons: their class, size, and the place of the caption in them.</param>
    /// <param name="Middle">The middle of the button in pixels.</param>
    sealed record Caption(string Kind, Vector2 Middle, float Letters, string Text)
    {
        public static Caption? Of(Label label)
        {
            string path = "";
            for (Node? node = label; node is not (null or CardFace); path = $"/{node.GetType().Name} {PlaceOf(node)}{path}", node = node.Parent)
            {
                if (node is not (Button or Toggle)) continue;
                var (low, _, high, _) = node.ScreenCorners;
                var matrix = label.ToScreenMatrix;
                float letters = label.LetterSize * new Vector2(matrix.M21, matrix.M22).Length();
                string kind = $"{node.GetType().Name}{path} {high.X - low.X:0} x {high.Y - low.Y:0}";
                return new(kind, (low + high) / 2, letters, label.Text.ReplaceLineEndings(" "));
            }
            return null;
        }

        /// <summary>The place of a node among those of its class.</summary>
        static int PlaceOf(Node node) => node.Parent?.Children.TakeWhile(other => other != node).Count(other => other.GetType() == node.GetType()) ?? 0;
    }
}
