using Material.Icons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The base of the status displays on mode tiles, with their common positions. The tile switches it on while the mode is unlocked.</summary>
abstract class TileStatus : Node
{
    const float LineSize = 18;

    protected TileStatus()
    {
        Fill = true;
        Blocks = false;
        On = false;
    }

    /// <summary>A count below the mode's name, where it does not cover the picture.</summary>
    protected static Tag FootTag(MaterialIconKind icon) =>
        new(size: LineSize, icon: icon) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 26) };

    protected static NewsMark CornerDot() => new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-12) };

    /// <summary>A text line below the mode's name.</summary>
    protected static T FootLine<T>(Func<TextStyle, T> make) where T : Label
    {
        var line = make(Theme.Type.Strong with { Size = LineSize });
        line.Anchor = Anchor.Bottom;
        line.Pivot = Anchor.Centre;
        line.Place = new(0, 26);
        line.Size = new(230, 28);
        line.Align = Anchor.Centre;
        line.Wraps = false;
        line.AutoSize = (Theme.Type.Smallest, LineSize);
        return line;
    }
}
