using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The background of a run with the hero and his opponent.</summary>
public sealed class BattleStage : Node
{
    /// <summary>Distance from the lower edge of the canvas to the floor, and from its middle to the units.</summary>
    public const float FloorHeight = 390, HeroX = -490, EnemyX = 490;

    /// <summary>Seconds in which the units and the figures of a dialogue take each other's places.</summary>
    public const double DialogueFading = .2;

    /// <summary>How far the picture reaches beyond the window, which is more than it ever shakes.</summary>
    const float Overhang = 24;

    static readonly string[] Frequent = ["cut", "hit", "shot", "guard", "blocked", "shield_breaks", "splinters"];

    readonly BackdropView _place;
    readonly Lantern _lantern;
    readonly Border _apron;
    readonly Node _shaken;
    readonly Picture _dusk = new(Colour.Ink) { Fill = true, Blocks = false, Alpha = 0 };

    Tween? _fading;

    public BattleStage()
    {
        (Fill, Blocks) = (true, false);
        Add(_shaken = new Node { Fill = true });
        _shaken.Add(_place = new BackdropView { Light = Lantern.Beams, Overhang = Overhang, Drifts = true });
        _shaken.Add(_lantern = new Lantern());
        _shaken.Add(_apron = new Border(atTop: false, Apron) { SizeOffset = new(2 * Overhang, 0), Place = new(0, -Overhang) });
        _shaken.Add(BehindUnits = new Node { Fill = true, Blocks = false });
        _shaken.Add(Hero = new UnitFeedbackManager(isHero: true)
        {
            Anchor = Anchor.Bottom, Place = new(HeroX, FloorHeight), Shaken = Shake, Struck = PauseForHit, IsDark = () => IsDark(),
        });
        _shaken.Add(Enemy = new UnitFeedbackManager(isHero: false)
        {
            Anchor = Anchor.Bottom, Place = new(EnemyX, FloorHeight), Shaken = Shake, Struck = PauseForHit, IsDark = () => IsDark(),
            IsUnannounced = static () => CombatAwakePhase.IsBossAhead,
        });
        _shaken.Add(new Dust(70) { Anchor = Anchor.Bottom, Size = new(1760, 820), Place = new(0, 400) });
        Add(_dusk, new CameraShakerManager(_shaken));
    }

    public UnitFeedbackManager Hero { get; }

    public UnitFeedbackManager Enemy { get; }

    /// <summary>Parent of what passes behind the units.</summary>
    public Node BehindUnits { get; }

    /// <summary>Whether the stage is covered, so that nobody would see the units come in.</summary>
    public Func<bool> IsDark { get; set; } = static () => false;

    /// <summary>Whether no unit is on the stage.</summary>
    public bool IsEmpty => !Hero.On && !Enemy.On;

    /// <summary>False while the figures of a dialogue stand in the places of the units, which fade as these come and go.</summary>
    public bool AreUnitsSeen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _fading?.Kill();
            _fading = Tweens.Number(Hero.Alpha, value ? 1 : 0, DialogueFading, alpha => Hero.Alpha = Enemy.Alpha = alpha).For(this);
        }
    } = true;

    /// <summary>Name of the background.</summary>
    public string Scenery
    {
        get => _place.Backdrop?.Id ?? "";
        set
        {
            if (Scenery == value || Backdrops.Find(value) is not { } backdrop) return;
            _place.Backdrop = backdrop;
            _apron.Paint = Apron;
            PutLantern();
        }
    }

    /// <summary>Shakes the stage by this many canvas units.</summary>
    public static void Shake(float amplitude) => CameraShake.Trigger(.28f, amplitude, 38);

    /// <summary>Darkens the stage for what is in front of it, or lights it with 0.</summary>
    public void Darken(float alpha, double seconds)
    {
        Tweens.Kill(_dusk);
        _dusk.TweenAlpha(alpha, seconds);
    }

    /// <summary>Lights the stage again. What follows has time to cover it before, so that it doesn't lie there bright and empty in between.</summary>
    public void LightAgain()
    {
        const double darkSeconds = .6, seconds = .4;
        Tweens.Kill(_dusk);
        _dusk.TweenAlpha(0, seconds).Delay(darkSeconds);
    }

    public UnitFeedbackManager Unit(TargetType side) => side == TargetType.Enemy ? Enemy : Hero;

    /// <summary>The hero walks away from a defeated enemy. After a restart, only the hero is there.</summary>
    public void LeaveAfterVictory()
    {
        if (!Enemy.On || Enemy.IsDead) Hero.WalkOff();
    }

    /// <summary>Paints what nearly every battle shows, in advance and on other threads. Other effects are painted when their movement begins.</summary>
    public static void PrepareEffects()
    {
        foreach (string name in Frequent) PrepareEffect(name);
        LightStreak.Prepare().Forget();
        LandingDust.Prepare().Forget();
    }

    public static void PrepareEffect(string name) => StageEffects.Find(name)?.Prepare(UnitFeedbackManager.FigureScale).Forget();

    /// <summary>Pauses all movement for some seconds when a hit lands.</summary>
    void PauseForHit(double seconds)
    {
        Hero.PauseForHit(seconds);
        Enemy.PauseForHit(seconds);
    }

    protected override void OnSizeChanged()
    {
        if (_lantern is not null) PutLantern();
    }

    ApronArt Apron(float width) => new(width, FloorHeight + Overhang, _place.Backdrop?.Floor ?? Colour.Dusk);

    void PutLantern()
    {
        if (_place.Backdrop is { } backdrop) _lantern.Place = (new Vector2(backdrop.Lamp.X, 1 - backdrop.Lamp.Y) - new Vector2(.5f)) * Size;
    }
}
