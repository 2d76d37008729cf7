using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Growth;

/// <summary>An arrow followed by the value at the next level.</summary>
sealed class NextValue : Node
{
    public const float Room = 112;

    readonly Label _value = new(Theme.Type.Strong with { Size = 24, Colour = Colour.Good }) { Anchor = Anchor.Left, Place = new(32, 0), Wraps = false };

    public NextValue()
    {
        (Anchor, Size) = (Anchor.Right, new(Room, 40));
        Add(new Icon(MaterialIconKind.ArrowRightBold, 24, Colour.Good) { Anchor = Anchor.Left }, _value);
    }

    /// <param name="value">Null if the value does not change.</param>
    public void Show(string? value) => (On, _value.Text) = (value != null, value ?? "");
}
