namespace Mythloom.Spare;

public static class TextUtility
{
    /// <summary>Accepts a colour such as "#78902D"; anything else changes nothing.</summary>
    public static void SetColor(this Label text, string colorHex)
    {
        if (Colours.TryParse(colorHex, out var colour)) text.Colour = colour;
    }

    /// <summary>Lays the text out now, for code that measures it in the same frame.</summary>
    public static void ForceMeshUpdate(this Label text) => text.Rebuild();

    public static void SetTextAndUpdate(this Label text, string content)
    {
        text.Text = content;
        text.ForceMeshUpdate();
    }
}
