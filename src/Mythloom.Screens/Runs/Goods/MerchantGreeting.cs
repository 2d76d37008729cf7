using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <summary>What the merchant says while his shop is open, on a paper over his head.</summary>
sealed class MerchantGreeting : Node
{
    const float Margin = 18, LetterSize = 25, HeadX = -20;

    readonly LocalLabel _line = new(Theme.Type.OnPaper with { Size = LetterSize }, new())
    {
        Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, LetterSize),
    };

    public MerchantGreeting()
    {
        Name = "Greeting";
        Size = new(516, 118);
        Blocks = false;
        Add(new Surface(static size => new PaperFace(size) { SpeakerBelow = HeadX }), _line);
        _line.Size = Size - new Vector2(2 * Margin);
    }

    public void Say(LocalText? line)
    {
        On = line is not null;
        _line.Source = line ?? new();
    }
}
