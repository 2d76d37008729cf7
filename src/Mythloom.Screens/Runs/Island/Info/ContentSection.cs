using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Island;

/// <summary>A title above several cells, or above a text if there are none.</summary>
sealed class ContentSection : Column
{
    readonly Label _heading = new(Theme.Type.Label) { Wraps = false }, _empty = new(Theme.Type.Note with { Size = 20 }) { Wraps = false };
    readonly Node _cells;

    public ContentSection(Node cells)
    {
        (Align, Spacing) = (Anchor.TopLeft, Space.Small);
        Add(_heading, _cells = cells, _empty);
    }

    /// <param name="count">Null hides the section.</param>
    public void Show(string heading, int? count, string? whenEmpty = null)
    {
        On = count is not null;
        _cells.On = count > 0;
        _empty.On = count == 0;
        (_heading.Text, _empty.Text) = (Texts.General(heading), whenEmpty is null ? "" : Texts.General(whenEmpty));
    }
}
