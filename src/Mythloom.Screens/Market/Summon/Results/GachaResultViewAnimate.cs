using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The opening of the result view: two wheels that come up and keep turning, and a pack whose thread is pulled.</summary>
sealed class GachaResultViewAnimate : Node
{
    const double Growing = .5;

    readonly Node _inner = Wheel(820, 36), _outer = Wheel(1500, 60);
    readonly PackPicture _pack = new(520) { Anchor = Anchor.Centre, On = false };
    Sequence? _opening;

    public GachaResultViewAnimate()
    {
        (Fill, Blocks) = (true, false);
        Add(_outer, _inner, _pack);
    }

    /// <summary>The wheels stand still until this time of the game's clock.</summary>
    public double StillUntil { get; set; }

    /// <param name="pack">The pack that is opened; 0 for none.</param>
    /// <param name="isArriving">False when the view is shown already: the wheels then just turn on.</param>
    public Sequence Play(int pack, bool isArriving)
    {
        Finish();
        _opening = new(this);
        if (isArriving)
        {
            (_inner.Alpha, _outer.Scale) = (0, new(.7f));
            _opening.At(0, _inner.TweenAlpha(1, .15)).At(0, _outer.TweenScale(1, Growing));
        }
        if (pack < 1) return _opening;

        _pack.Show(pack);
        (_pack.On, _pack.Place, _pack.Scale, _pack.Alpha) = (true, default, new(.6f), 1);
        return _opening.At(0, _pack.TweenScale(1, .25).Ease(Eases.OutBack)).At(.3, PullThread)
            .At(.85, _pack.TweenPlaceY(-560, .25).Ease(Eases.InCubic)).At(.95, _pack.TweenAlpha(0, .15)).At(1.1, () => _pack.On = false);
    }

    public void Finish() => _opening?.Complete();

    protected override void OnUpdate()
    {
        if (Clock.Time < StillUntil) return;
        _inner.Angle = (_inner.Angle + 15 * Clock.Delta) % 360;
        _outer.Angle = (_outer.Angle - 10 * Clock.Delta) % 360;
    }

    static Node Wheel(float side, int spokes) =>
        new Node { Anchor = Anchor.Centre, Size = new(side), Place = new(0, 20) }.With(new Surface(size => new WheelFace(size, spokes)));

    void PullThread()
    {
        Sounds.Play("pack_thread");
        _pack.PullThread(.5).For(_pack);
    }
}
