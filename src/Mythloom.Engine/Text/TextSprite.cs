using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A little picture that stands in a text like a letter.</summary>
public interface ITextSprite
{
    /// <summary>Width by height.</summary>
    float Aspect { get; }

    /// <summary>Fills the box. Pictures of one colour take that of the text; the others only its alpha.</summary>
    void Draw(SKCanvas canvas, SKRect box, SKColor text);
}

public static class TextSprites
{
    static readonly HashSet<string> Missing = [];

    /// <summary>
    /// Answers the picture of <c>&lt;sprite&gt;</c> by its name or number before the <see cref="Pictures"/> are asked. Set by the game; any thread may ask.
    /// </summary>
    public static Func<string, ITextSprite?>? Source { get; set; }

    internal static ITextSprite? Find(string name)
    {
        if ((Source?.Invoke(name) ?? Pictures.FindSprite(name)) is { } sprite) return sprite;
        lock (Missing)
            if (Missing.Add(name))
                Log.Warning($"Texts ask for the sprite {name}, which is missing.");
        return null;
    }
}
