using System.Numerics;

namespace Mythloom.Screens.Summon;

/// <summary>The entry animation of a banner. The base class has no steps and finishes at once.</summary>
public class BannerMotion
{
    Sequence? _sequence;

    public void OnShow(Action? callback)
    {
        _sequence?.Kill();
        _sequence = null;
        Initialize();
        if (_sequence is null) callback?.Invoke();
        else if (callback is not null) _sequence.OnCompleted(callback);
    }

    /// <summary>Finishes the animation at once, so that the banner accepts clicks again.</summary>
    public void OnHide() => _sequence?.Complete();

    /// <summary>Adds the steps of the animation.</summary>
    protected virtual void Initialize() { }

    /// <summary>Fades in a layer while it slides to 0,0.</summary>
    protected void Enter(Node layer, Vector2 from, double start, double seconds = .2)
    {
        (layer.Place, layer.Alpha) = (from, 0);
        (_sequence ??= new(layer)).At(start, layer.TweenPlace(Vector2.Zero, seconds)).At(start, layer.TweenAlpha(1, seconds));
    }
}

/// <summary>The loom rises, then figures, panel and progress bar appear together.</summary>
sealed class SimpleBannerMotion(BannerLoom loom) : BannerMotion
{
    protected override void Initialize()
    {
        Enter(loom.Frame, new(0, -50), 0);
        Enter(loom.MainFigure, new(-60, 0), .2, .25);
        Enter(loom.OtherFigures, new(-60, 0), .2, .25);
        Enter(loom.Labels, new(40, 0), .2, .25);
        Enter(loom.Pity, new(0, -30), .2, .25);
    }
}

/// <summary>The milestones appear with the loom, the panel after them.</summary>
sealed class BeginnerBannerMotion(BannerLoom loom) : BannerMotion
{
    protected override void Initialize()
    {
        Enter(loom.Frame, new(0, -30), 0);
        Enter(loom.Pity, new(-58, 0), .05, .3);
        Enter(loom.Labels, new(0, -70), .35, .4);
    }
}

/// <summary>The loom rises, two figures slide in from opposite sides, then panel and progress bar appear.</summary>
/// <param name="figuresAt">Start in seconds, like <paramref name="labelsAt"/>.</param>
class HelBannerMotion(BannerLoom loom, double figuresAt = .2, double labelsAt = .4) : BannerMotion
{
    protected override void Initialize()
    {
        Enter(loom.Frame, new(0, -50), 0);
        Enter(loom.MainFigure, new(-60, 0), figuresAt);
        Enter(loom.OtherFigures, new(80, 0), figuresAt);
        Enter(loom.Labels, new(40, 0), labelsAt);
        Enter(loom.Pity, new(-50, 0), labelsAt);
    }
}

/// <summary>The same, but with a short pause after which everything appears at once.</summary>
sealed class FriggaBannerMotion(BannerLoom loom) : HelBannerMotion(loom, .28, .28);

/// <summary>The loom slides in from the left with its figure; the panel appears last.</summary>
sealed class InariBannerMotion(BannerLoom loom) : BannerMotion
{
    protected override void Initialize()
    {
        Enter(loom.Frame, new(-130, 0), 0);
        Enter(loom.MainFigure, new(-40, 0), 0);
        Enter(loom.OtherFigures, new(0, -56), .2);
        Enter(loom.Pity, Vector2.Zero, .2);
        Enter(loom.Labels, new(0, -40), .2);
    }
}

/// <summary>Animates the whole loom the first time, later only the pack and its elements.</summary>
sealed class CardPackBannerMotion(BannerLoom loom) : BannerMotion
{
    bool _isFirst;

    public void ShowSpecial(Action callback) => Show(true, callback);

    public void ShowNormal(Action callback) => Show(false, callback);

    protected override void Initialize()
    {
        double start = _isFirst ? .3 : 0;
        if (_isFirst) Enter(loom.Frame, new(0, -50), 0, start);
        Enter(loom.MainFigure, new(0, 50), start, .3);
        Enter(loom.Pity, new(0, -50), start, .3);
        Enter(loom.Labels, new(0, -50), start, .3);
    }

    void Show(bool isFirst, Action callback)
    {
        OnHide();
        _isFirst = isFirst;
        OnShow(callback);
    }
}
