using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A unit in a battle: its figure and the animations of what happens to it. The node's position is at its feet.</summary>
public sealed class UnitFeedbackManager : Node, IUnitFeedback
{
    public const float FigureScale = .94f;

    /// <summary>The attack animation without a step forward.</summary>
    static readonly PuppetAct Cast = PuppetAct.Attack with { Seconds = .45f, Ahead = CurveText.Read("0") };

    /// <summary>A hit is heavy from this share of full health on. Below the other, it doesn't shake the stage.</summary>
    const float HeavyShare = .12f, LightShare = .04f;

    /// <summary>Seconds within which hits are a series: the stage shakes once, and each number has a place of its own.</summary>
    const double Series = .6;

    /// <summary>How many numbers of a series are seen at once. After them, the first one has faded.</summary>
    const int SeriesPlaces = 4;

    /// <summary>Distances in a series: from the first number to the one below it, between further ones, and between neighbours in a line.</summary>
    const float FirstLine = 88, NextLine = 74, BesideNumber = 28;

    /// <summary>Distances of a text from the hero's head and from the enemy's face.</summary>
    const float AboveHead = 30, BesideFace = 90;

    /// <summary>How far a number before the enemy's face moves away from it if the blocked damage stands beside it.</summary>
    const float RoomForBlocked = 190;

    /// <summary>
    /// Limits for the height of texts above the feet: the header of the run and the enemy's next cards stay free, and a series begins high enough to end above
    /// the floor.
    /// </summary>
    const float HighestOfHero = 520, HighestOfEnemy = 420, LowestOfEnemy = 270;

    /// <summary>How far from the middle the unit is heard.</summary>
    const float Pan = .3f;

    const double Revealing = .5;

    const string overHealingFloatingTextKey = "OverHealing", healingFloatingTextKey = "Healing";

    const string WukongForm = "wukong_form";

    static readonly string BlockedColour = Tinted.From(Colour.Block);

    readonly bool _isHero;
    readonly AudioConfigurationSO _settings;
    readonly Node _body;
    readonly FootShadow shadowObject;
    readonly Picture _aura;
    readonly UnitMovingManager movingModule;
    readonly UnitWalk _walk;
    Tween? _pause;

    /// <summary>Where texts end up, from the feet.</summary>
    Vector2 _textPlace = new(0, 480);

    double _lastHit = double.NegativeInfinity;
    int _hitsBefore;

    /// <summary>Right end of the hero's last number, from the middle of the first.</summary>
    float _endOfLine;

    public UnitFeedbackManager(bool isHero)
    {
        _isHero = isHero;
        _settings = new(SoundGroup.Effects, PanStereo: isHero ? -Pan : Pan);
        Size = Vector2.Zero;
        Add(shadowObject = new FootShadow { Place = new(0, -2) });
        Add(_body = new Node { Size = Vector2.Zero });
        _body.Add(_aura = new Picture(new BeamsArt(330, 13, .5f)) { Place = new(0, 230), On = false });
        _body.Add(Figure = new Figure
        {
            Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = Vector2.Zero, Scale = new(FigureScale), LooksLeft = !isHero,
            Leapt = () => _body.Place.X / FigureScale,
        });
        _body.Add(particlePivot = new Node { Size = Vector2.Zero, Place = new(0, StageEffect.Height * FigureScale) });
        movingModule = new(_body) { Direction = isHero ? 1 : -1 };
        _walk = new(Figure, shadowObject, isHero ? 1 : -1);
    }

    public Figure Figure { get; }

    /// <summary>The middle of the body, where texts and effects appear.</summary>
    public Node particlePivot { get; }

    /// <summary>The unit's maximum health, used to recognise heavy hits.</summary>
    public float MostHealth { get; set; } = 1;

    /// <summary>What the panel shows, so that each number over the unit is exactly what the panel's number changes by.</summary>
    public float Health { get; set; }

    /// <inheritdoc cref="Health"/>
    public float Block { get; set; }

    [UnusedByGame]
    public bool IsActive => On;

    /// <summary>Whether the unit has fallen in this battle.</summary>
    public bool IsDead => !shadowObject.On;

    public Vector2 CenterPos => Layers.PixelsToWorld(particlePivot.ScreenPlace);

    /// <summary>Height of the resting figure above its feet.</summary>
    public float Top { get; private set; } = 480 * FigureScale;

    /// <summary>Called with the strength of a shake in canvas units, when the unit dies or takes a heavy hit.</summary>
    public Action<float>? Shaken { get; set; }

    /// <summary>While this returns true, the stage is dark, and a unit of a new battle waits beside it.</summary>
    public Func<bool> IsDark { get; init; } = static () => false;

    /// <summary>Whether the unit of a new battle is still to be announced. It comes as a silhouette, until <see cref="Reveal"/>.</summary>
    public Func<bool> IsUnannounced { get; init; } = static () => false;

    /// <summary>Called with the seconds for which everything pauses, when a hit lands.</summary>
    public Action<double>? Struck { get; set; }

    /// <summary>Called when it begins to fall.</summary>
    public Action? Fallen { get; set; }

    /// <summary>Whether it attacks from its place.</summary>
    public bool IsFarFighter => Figure.Puppet is { FromAfar: true };

    /// <summary>Where its shots leave at the moment, measured like its own place. Only for those who attack from their place.</summary>
    public Vector2 ShotPlace => Place + _body.Place + Figure.ShotPlace * FigureScale;

    /// <summary>How far before its normal place its weapon gets in an attack.</summary>
    public float Reach { get; private set; }

    public void SetActive(bool isActive) => On = isActive;

    public void SetPosition()
    {
        movingModule.SetPosition();
        _walk.Wait();
        (On, shadowObject.On) = (true, true);
        Tweens.Kill(Figure);
        Figure.Tint = IsUnannounced() ? SKColors.Black : SKColors.White;
    }

    public bool IsSilhouette => Figure.Tint == SKColors.Black;

    /// <summary>Lights a silhouette.</summary>
    public void Reveal()
    {
        if (IsSilhouette)
            Tweens.Number(0, 1, Revealing, light => Figure.Tint = SKColors.Black.Mix(SKColors.White, light)).For(Figure);
    }

    public void SetupGraphics(int skinId)
    {
        if (!Figure.SetupGraphic(skinId)) return;
        shadowObject.On = true;
        FollowPuppet();
    }

    /// <summary>Leaves the stage ahead, unless it is dead.</summary>
    public void WalkOff()
    {
        if (On && !IsDead) _walk.Leave();
    }

    /// <summary>The normal figure returns with the next <see cref="SetupGraphics"/>.</summary>
    public void ShowSpecialForm(bool isShown)
    {
        _aura.On = isShown;
        if (isShown && Figure.Show("default", "idle", Puppets.Find(WukongForm))) FollowPuppet();
    }

    public void OnGetHit(DamageTable damage)
    {
        float share = (damage.strength - damage.blocked) / MostHealth;
        bool isHeavy = share >= HeavyShare, isSeries = Clock.RealTime - _lastHit < Series;
        (_lastHit, _hitsBefore) = (Clock.RealTime, isSeries ? _hitsBefore + 1 : 0);
        ShowHit(damage, isHeavy);
        if (!isSeries && share >= LightShare) Shaken?.Invoke(isHeavy ? 14 : 5);
        Struck?.Invoke(isHeavy ? Timing.HeavyHitStop : Timing.HitStop);
        if (!IsSeen(damage)) return;
        string style = damage.IsFullyBlocked ? "Blocked" : (_isHero ? "Player" : "Enemy") + (isHeavy && !isSeries ? "GetHeavyHit" : "GetHit");
        bool isLong = damage is { blocked: > 0, IsFullyBlocked: false };
        string number = NumberOf(damage);
        if (isSeries && !damage.IsFullyBlocked) number = $"<size=72%>{number}</size>";
        var place = PlaceInSeries(style, number) - new Vector2(isLong && !_isHero ? RoomForBlocked : 0, 0);
        Write(style, number, place, damage.elementType == DamageElemental.NotFound && !isSeries ? 90 : 0);
    }

    public void OnHealing(float amount)
    {
        if (!On) return;
        Say("heal");
        float gained = ShownPoints.Gained(Health, Math.Min(amount, MostHealth - Health));
        if (gained > 0) Write(healingFloatingTextKey, $"+{BigNumberVisualizer.Convert(gained)}");
    }

    public void OnHealthSet(float health)
    {
        float lost = ShownPoints.Of(Health) - ShownPoints.Of(health);
        if (On && lost > 0) Write(_isHero ? "PlayerGetHit" : "EnemyGetHit", BigNumberVisualizer.Convert(lost));
    }

    public void OverHealing(float amount)
    {
        if (On) Write(overHealingFloatingTextKey, Texts.Compose($"{Texts.Keyword("overhealing")} {BigNumberVisualizer.Convert(amount)}"));
    }

    [UnusedByGame]
    public void OnAbsorb()
    {
        if (On) Write(healingFloatingTextKey, Texts.General("absorb"));
    }

    public void OnImmune() => Write(overHealingFloatingTextKey, Texts.Adventure("immune"));

    public void Dodge()
    {
        MoveBackward();
        Write(overHealingFloatingTextKey, Texts.Keyword("dodge_kt"));
    }

    /// <summary>Nothing is seen of it: the card itself shows that it missed.</summary>
    public void Missed() { }

    public void OnDead()
    {
        Figure.Play(PuppetAct.Death);
        (shadowObject.On, _aura.On) = (false, false);
        Tweens.Call(PuppetAct.Landing, Land).For(this);
        Fallen?.Invoke();
    }

    /// <summary>Starts the attack and returns the seconds until the hit, or 0 if it attacks from its place.</summary>
    public double MoveForward()
    {
        if (!On || IsFarFighter) return Gesture();
        Figure.Play(PuppetAct.Attack);
        return movingModule.MoveForward();
    }

    /// <summary>Sends a streak of light from its bow or hand, which takes so many seconds.</summary>
    public void ShootAt(UnitFeedbackManager target, double seconds)
    {
        if (On && IsFarFighter) (Parent ?? this).Add(new LightStreak(ShotPlace, target.Place + target.particlePivot.Place, seconds) { Anchor = Anchor });
    }

    /// <inheritdoc cref="MoveForward"/>
    public double Gesture()
    {
        if (!On) return 0;
        // When many effects are waiting, shots leave earlier.
        float haste = UnitFeedbackJobManager.instance.Haste;
        var act = IsFarFighter ? Figure.Puppet!.Attack : Cast;
        Figure.Play(haste > 1 ? act with { Seconds = act.Seconds / haste, Blend = act.Blend / haste } : act);
        return 0;
    }

    public void MoveBackward()
    {
        if (On) movingModule.MoveBackward();
    }

    /// <summary>Pauses the movement when a hit lands.</summary>
    public void PauseForHit(double seconds)
    {
        Figure.Frozen = true;
        movingModule.Pause();
        _pause?.Kill();
        _pause = Tweens.Call(seconds, () =>
        {
            Figure.Frozen = false;
            movingModule.Resume();
        }).For(this).OnRealTime();
    }

    /// <summary>Plays a sound from the unit's side of the stage.</summary>
    public void Say(string cue, double from = 0) => AudioController.instance.PlayAudioCue(cue, _settings, from);

    /// <summary>Above the hero's head. The enemy's next cards are there, so his texts are before his face.</summary>
    Vector2 PlaceOfTexts(Puppet puppet)
    {
        if (_isHero) return new(0, Math.Min(Top + AboveHead, HighestOfHero));
        float scale = puppet.Scale * FigureScale;
        return new(-(puppet.Face.X + puppet.FaceRadius) * scale - BesideFace, Math.Clamp((puppet.Lift - puppet.Face.Y) * scale, LowestOfEnemy, HighestOfEnemy));
    }

    /// <summary>The numbers of a series stand in reading order: the hero's in a line above the head, the enemy's below each other before the body.</summary>
    Vector2 PlaceInSeries(string style, string number)
    {
        int place = _hitsBefore % SeriesPlaces;
        if (!_isHero) return new(0, place == 0 ? 0 : -FirstLine - (place - 1) * NextLine);
        float half = FloatingText.instance.WidthOf(style, number) / 2, x = place == 0 ? 0 : _endOfLine + BesideNumber + half;
        _endOfLine = x + half;
        return new(x, 0);
    }

    /// <summary>Whether the bars show the hit. A fraction of a point often changes none of their numbers; an attack without any damage still says so.</summary>
    bool IsSeen(DamageTable damage) => damage.blocked > 0 || damage.strength <= 0 || ShownPoints.Lost(Health, damage.strength) > 0;

    /// <summary>The lost Health, and what Block has taken, each with its sign.</summary>
    string NumberOf(DamageTable damage)
    {
        string blocked = $"{BigNumberVisualizer.Convert(ShownPoints.Lost(Block, damage.blocked))}<sprite name=\"Blocked\">";
        if (damage.IsFullyBlocked) return blocked;
        float points = ShownPoints.Lost(Health, damage.strength - damage.blocked);
        string lost = BigNumberVisualizer.Convert(points);
        if (damage.elementType != DamageElemental.NotFound) lost += $"<sprite name=\"{damage.elementType}\">";
        return damage.blocked <= 0 ? lost
            : points == 0 ? $"{BlockedColour}{blocked}</color>"
            : $"{lost} <size=60%>{BlockedColour}{blocked}</color></size>";
    }

    void FollowPuppet()
    {
        Figure.Puppet!.PrepareIdle(FigureScale);
        Top = -Figure.Puppet.Bounds(Figure.Puppet.NewPose()).Top * FigureScale;
        _textPlace = PlaceOfTexts(Figure.Puppet);
        Reach = Figure.Puppet.Bounds(Figure.Puppet.Pose(PuppetAct.Attack.Pose)).Right * FigureScale + movingModule.Data.Lunge;
    }

    protected override void OnUpdate()
    {
        if (_walk.IsWaiting && !IsDark()) _walk.Come();
    }

    void ShowHit(DamageTable damage, bool isHeavy)
    {
        Figure.Play(damage.IsFullyBlocked ? PuppetAct.Braced : PuppetAct.Hurt);
        if (damage.IsFullyBlocked)
        {
            Strike("blocked");
            return;
        }
        if (damage.blocked > 0) Strike("shield_breaks");
        if (isHeavy) Strike("splinters");
        Say("hurt");

        void Strike(string effect) => Figure.Play(StageEffects.Find(effect), fromRight: _isHero);
    }

    /// <summary>The body has fallen to the floor.</summary>
    void Land()
    {
        Say("death");
        Shaken?.Invoke(18);
        var (left, right) = (Figure.Drawn.BottomLeft.X * FigureScale, Figure.Drawn.TopRight.X * FigureScale);
        Add(new LandingDust(right - left) { Place = new((left + right) / 2, 0) });
    }

    /// <param name="offset">From the usual place of a text.</param>
    /// <param name="spread">Radius of the circle in which the text appears at random.</param>
    void Write(string style, string message, Vector2 offset = default, float spread = 0) => FloatingText.instance.InitializeScriptableText(style,
        ScreenPlace + (_textPlace + offset + Chance.Looks.InsideUnitCircle() * spread) * Layers.CanvasScale, message);
}
