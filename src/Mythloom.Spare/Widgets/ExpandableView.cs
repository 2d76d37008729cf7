using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>A section of a column that can be collapsed with an arrow above it.</summary>
public sealed class ExpandableView : Column
{
    const double _animationDuration = .3;

    readonly RoundButton _buttonToggle;
    readonly Mask _window;
    readonly float _height;

    public ExpandableView(Node content, bool expandedByDefault = true)
    {
        Align = Anchor.Top;
        Spacing = Space.Small;
        _height = content.Height;
        IsShrunk = !expandedByDefault;
        content.Anchor = Anchor.Bottom;
        Add(_buttonToggle = new(MaterialIconKind.ChevronUp, 28) { Name = "Fold", Clicked = OnButtonToggleClicked, Angle = IsShrunk ? 180 : 0 });
        Add(_window = new Mask { Size = new(content.Width, IsShrunk ? 0 : _height) }.With(content));
    }

    public bool IsShrunk { get; private set; }

    public void Expand() => Fold(isShrunk: false);

    public void Shrink() => Fold(isShrunk: true);

    public void OnButtonToggleClicked() => Fold(!IsShrunk);

    void Fold(bool isShrunk)
    {
        IsShrunk = isShrunk;
        Tweens.Kill(_window);
        _window.TweenSize(new(_window.Width, isShrunk ? 0 : _height), _animationDuration).Ease(isShrunk ? Eases.OutCubic : Eases.OutBack).OnRealTime();
        _buttonToggle.TweenAngle(isShrunk ? 180 : 0, _animationDuration).OnRealTime();
    }
}
