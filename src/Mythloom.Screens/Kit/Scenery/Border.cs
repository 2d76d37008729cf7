namespace Mythloom.Screens.Scenery;

/// <summary>A picture along the upper or lower edge of its parent, whatever the width. It is painted anew only in large steps.</summary>
sealed class Border : Node
{
    const float Step = 480;

    readonly Picture _picture;
    Func<float, Artwork> _paint;

    public Border(bool atTop, Func<float, Artwork> paint)
    {
        _paint = paint;
        Add(_picture = new Picture { Anchor = atTop ? Anchor.Top : Anchor.Bottom });
        Anchor = _picture.Anchor;
        (AnchorMin, AnchorMax) = (new(0, AnchorMin.Y), new(1, AnchorMin.Y));
        SizeOffset = default;
    }

    /// <summary>Shows something else from now on.</summary>
    public Func<float, Artwork> Paint
    {
        set
        {
            _paint = value;
            OnSizeChanged();
        }
    }

    protected override void OnSizeChanged() => _picture?.Art = _paint(MathF.Ceiling(Width / Step) * Step);
}
