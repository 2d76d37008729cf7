using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The opening animation of the result view: two spinning wheels, and a card pack that is opened.</summary>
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

    /// <summary>Time of the game clock until which the wheels stand still.</summary>
    public double StillUntil { get; set; }

    /// <param name="pack">The opened pack; 0 for none.</param>
    /// <param name="isArriving">False if the view is already open; the wheels then keep turning without an entry animation.</param>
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
        _pack.On = true;
        _pack.Place = default;
        _pack.Scale = new(.6f);
        _pack.Alpha = 1;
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
