using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A small picture that is placed in a text like a letter.</summary>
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
    /// Finds the picture of <c>&lt;sprite&gt;</c> by its name or number, before the <see cref="Pictures"/> are searched. Set by the game; called on any thread.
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
