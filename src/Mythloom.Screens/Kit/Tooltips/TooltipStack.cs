using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tooltips;

/// <summary>Panels below each other, continued in another column where they would extend beyond the window.</summary>
sealed class TooltipStack : Node
{
    public const float Gap = 8;

    /// <summary>Sets position and size of the visible panels. Notes on common words come last.</summary>
    public void Arrange(float room)
    {
        float x = 0, y = 0, width = 0, height = 0;
        foreach (var board in Children.Where(static board => board.On).OrderBy(static board => board is TooltipPanel { IsNote: true }))
        {
            if (y > 0 && y + board.Height > room) (x, y) = (width + Gap, 0);
            board.Anchor = Anchor.TopLeft;
            board.Place = new(x, -y);
            y += board.Height + Gap;
            (width, height) = (Math.Max(width, x + board.Width), Math.Max(height, y - Gap));
        }
        Size = new(width, height);
    }
}
