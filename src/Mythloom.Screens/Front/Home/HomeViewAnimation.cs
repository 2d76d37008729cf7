using System.Numerics;

namespace Mythloom.Screens.Home;

/// <summary>The entry and exit animation of the home menu: the banners drop, the round buttons spin into place, the bar slides in.</summary>
/// <param name="shield">Switched on while the menu ignores clicks.</param>
class HomeViewAnimation(HomeMenu menu, Node shield)
{
    const float Rolled = 300, BarAside = 100;

    const double Fading = .15, Growing = .3, Dropping = .4;

    static readonly Ease springCurve = Eases.Mirrored(Eases.Back(1.2f));

    Tween? _running;

    public bool IsMoving => shield.On;

    /// <summary>Hides everything before the entry animation.</summary>
    public virtual void OnSetup()
    {
        Stop();
        menu.On = true;
        menu.Alpha = 0;
        shield.On = true;
        foreach (var flag in menu.Flags) flag.Place = flag.Place with { Y = Rolled };
        foreach (var button in menu.OnFlags) (button.Body.Scale, button.Body.Angle) = (Vector2.Zero, 100);
        foreach (var button in menu.Functions.Concat(menu.Offers)) button.Scale = Vector2.Zero;
        foreach (var button in menu.OnBar) button.Body.Angle = -179;
        menu.Bar.Place = menu.Bar.Place with { X = BarAside };
    }

    public virtual void OnShow(Action? callback)
    {
        var show = new Sequence(menu).At(0, menu.TweenAlpha(1, Fading)).At(0, menu.Bar.TweenPlaceX(0, Dropping));
        foreach (var flag in menu.Flags) show.At(0, flag.TweenPlaceY(0, Dropping).Ease(springCurve));
        foreach (var button in menu.OnFlags) show.At(0, button.Body.TweenScale(1, Growing)).At(0, button.Body.TweenAngle(0, Growing));
        foreach (var row in (GateButton[][])[menu.Functions, menu.Offers])
            foreach (var (i, button) in row.Index())
                show.At(i is 1 or 2 ? .05 : .1, button.TweenScale(1, .2).Ease(Eases.OutBack));
        foreach (var button in menu.OnBar) show.At(0, button.Body.TweenAngle(0, Dropping));
        Run(show, callback);
    }

    /// <summary>Fades the menu out and switches it off.</summary>
    public void OnHideModeContainer(Action callback)
    {
        Stop();
        shield.On = true;
        Run(menu.TweenAlpha(0, Fading), () =>
        {
            menu.On = false;
            callback();
        });
    }

    /// <summary>Stops the running animation without its callback.</summary>
    public void Stop() => _running?.Kill();

    void Run(Tween motion, Action? callback) => _running = motion.OnRealTime().OnCompleted(() =>
    {
        shield.On = false;
        callback?.Invoke();
    });
}
