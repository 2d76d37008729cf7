namespace Mythloom.Game.Foundation;

public static class TextUtility
{
    /// <summary>Takes a colour such as "#78902D"; anything else leaves the text as it was.</summary>
    public static void SetColor(this Label text, string colorHex)
    {
        if (Colours.TryParse(colorHex, out var colour)) text.Colour = colour;
    }

    /// <summary>Whoever measures or places something by the text in this very frame finds it laid out.</summary>
    public static void ForceMeshUpdate(this Label text) => text.Rebuild();

    public static void SetTextAndUpdate(this Label text, string content)
    {
        text.Text = content;
        text.ForceMeshUpdate();
    }
}
