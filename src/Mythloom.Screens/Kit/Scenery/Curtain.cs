using System.Numerics;

namespace Mythloom.Screens.Scenery;

/// <summary>One half of the curtain: closed before the show, then drawn aside.</summary>
sealed class Curtain : Node
{
    /// <summary>Between the call and the first movement.</summary>
    public const double Pause = .15;

    const double Seconds = 1.1;

    /// <summary>How far it is stretched to meet the other half.</summary>
    const float Closed = 3;

    /// <summary>It is painted anew only in steps of this height; what is too long hides behind the valance.</summary>
    const float Step = 60;

    readonly float _side;
    readonly Picture _cloth;

    public Curtain(bool isRight)
    {
        _side = isRight ? -1 : 1;
        Anchor = isRight ? Anchor.BottomRight : Anchor.BottomLeft;
        AnchorMax = new(AnchorMin.X, 1);
        SizeOffset = Vector2.Zero;
        Pivot = Vector2.Zero;
        Scale = new(_side * Closed, 1);
        Add(_cloth = new Picture { Anchor = Anchor.BottomLeft });
    }

    public static CurtainArt Cloth(float height) => new(MathF.Ceiling(height / Step) * Step);

    public void Open() => this.TweenScaleX(_side, Seconds).Ease(Eases.InOutCubic).Delay(Pause);

    protected override void OnSizeChanged() => _cloth?.Art = Cloth(Height);
}
