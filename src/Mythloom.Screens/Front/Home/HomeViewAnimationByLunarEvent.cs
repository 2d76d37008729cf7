using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Home;

/// <summary>The entry animation of the home screen for the lunar new year: three lamps swing in and then keep swaying.</summary>
sealed class HomeViewAnimationByLunarEvent : HomeViewAnimation
{
    const double Swing = .15, Sway = 2.8;

    /// <summary>Initial angle of each lamp, and how far it keeps swaying, in degrees.</summary>
    static readonly (float Start, float Sway)[] Angles = [(15, 2.85f), (35, 8), (60, 18)];

    readonly Node[] _lamps;

    public HomeViewAnimationByLunarEvent(HomeMenu menu, Node shield) : base(menu, shield) => _lamps =
    [
        .. Enumerable.Range(0, Angles.Length).Select(i => menu.Add(new Icon(MaterialIconKind.CeilingLight, 130 - 20 * i, Colour.Ember)
        {
            Name = "Lunar lamp", Anchor = Anchor.TopLeft, Pivot = Anchor.Top, Place = new(260 + 130 * i, -60),
        })),
    ];

    public override void OnSetup()
    {
        base.OnSetup();
        foreach (var (lamp, (start, _)) in _lamps.Zip(Angles))
        {
            Tweens.Kill(lamp);
            (lamp.Scale, lamp.Angle) = (new Vector2(1, .5f), start);
        }
    }

    public override void OnShow(Action? callback)
    {
        base.OnShow(callback);
        foreach (var (lamp, (start, sway)) in _lamps.Zip(Angles))
        {
            var swing = new Sequence(lamp).Then(lamp.TweenScale(1, Swing));
            foreach (float share in (float[])[-.75f, .5f, -.25f]) swing.Then(lamp.TweenAngle(start * share, Swing));
            swing.Then(lamp.TweenAngle(sway, Sway / 2)).OnRealTime()
                .OnCompleted(() => lamp.TweenAngle(-sway, Sway).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack));
        }
    }
}
