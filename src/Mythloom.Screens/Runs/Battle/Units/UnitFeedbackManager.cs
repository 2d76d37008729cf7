using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>A unit in a battle: its figure and the animations of what happens to it. The node's position is at its feet.</summary>
public sealed class UnitFeedbackManager : Node, IUnitFeedback
{
    public const float FigureScale = .94f;

    /// <summary>The attack animation without a step forward.</summary>
    static readonly PuppetAct Cast = PuppetAct.Attack with { Seconds = .45f, Ahead = CurveText.Read("0") };

    /// <summary>A hit that takes at least this share of full health shakes the stage.</summary>
    const float HeavyShare = .12f;

    /// <summary>How far from the middle the unit is heard.</summary>
    const float Pan = .3f;

    const string overHealingFloatingTextKey = "OverHealing", healingFloatingTextKey = "Healing";

    const string WukongForm = "wukong_form";

    readonly bool _isHero;
    readonly AudioConfigurationSO _settings;
    readonly Node _body;
    readonly FootShadow shadowObject;
    readonly Picture _aura;
    readonly UnitMovingManager movingModule;
    readonly UnitWalk _walk;

    public UnitFeedbackManager(bool isHero)
    {
        _isHero = isHero;
        _settings = new(SoundGroup.Effects, PanStereo: isHero ? -Pan : Pan);
        Size = Vector2.Zero;
        Add(shadowObject = new FootShadow { Place = new(0, -2) });
        Add(_body = new Node { Size = Vector2.Zero });
        _body.Add(_aura = new Picture(new BeamsArt(330, 13, .5f)) { Place = new(0, 230), On = false });
        _body.Add(Figure = new Figure { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = Vector2.Zero, Scale = new(FigureScale), LooksLeft = !isHero });
        _body.Add(particlePivot = new Node { Size = Vector2.Zero, Place = new(0, StageEffect.Height * FigureScale) });
        movingModule = new(_body, UnitMovingData.Usual) { Direction = isHero ? 1 : -1 };
        _walk = new(Figure, shadowObject, isHero ? 1 : -1);
    }

    public Figure Figure { get; }

    /// <summary>The middle of the body, where texts and effects appear.</summary>
    public Node particlePivot { get; }

    /// <summary>The unit's maximum health, used to recognise heavy hits.</summary>
    public float MostHealth { get; set; } = 1;

    public bool IsActive => On;

    /// <summary>Whether the unit has fallen in this battle.</summary>
    public bool IsDead => !shadowObject.On;

    public Vector2 CenterPos => Layers.PixelsToWorld(particlePivot.ScreenPlace);

    /// <summary>Height of the drawn figure above its feet.</summary>
    public float Top => Figure.Puppet is null ? 480 * FigureScale : Figure.Drawn.TopRight.Y * FigureScale;

    /// <summary>Called with the strength of a shake in canvas units, when the unit dies or takes a heavy hit.</summary>
    public Action<float>? Shaken { get; set; }

    /// <summary>While this returns true, the stage is dark, and a unit of a new battle waits beside it.</summary>
    public Func<bool> IsDark { get; init; } = static () => false;

    public void SetActive(bool isActive) => On = isActive;

    public void SetPosition()
    {
        movingModule.SetPosition();
        _walk.Wait();
        (On, shadowObject.On) = (true, true);
    }

    public void SetupGraphics(int skinId)
    {
        if (!Figure.SetupGraphic(skinId)) return;
        Figure.Puppet!.PrepareIdle(FigureScale);
        shadowObject.On = true;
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
        if (isShown && Figure.Show("default", "idle", Puppets.Find(WukongForm))) Figure.Puppet!.PrepareIdle(FigureScale);
    }

    public void OnGetHit(DamageTable damage)
    {
        bool isHeavy = damage.strength >= MostHealth * HeavyShare;
        Figure.Play(PuppetAct.Hurt);
        if (!damage.IsFullyBlocked) Say("hurt");
        Shaken?.Invoke(isHeavy ? 14 : 5);
        string number = BigNumberVisualizer.Convert(damage.strength);
        bool isScattered = damage.elementType == DamageElemental.NotFound;
        if (!isScattered) number += $"<sprite name=\"{damage.elementType}\">";
        Write(_isHero ? "PlayerGetHit" : "EnemyGetHit", number, isScattered ? 90 : 30);
    }

    public void OnHealing(float amount)
    {
        if (!On) return;
        Say("heal");
        Write(healingFloatingTextKey, BigNumberVisualizer.Convert(amount));
    }

    public void OverHealing(float amount)
    {
        if (On) Write(overHealingFloatingTextKey, Texts.Compose($"{Texts.Keyword("overhealing")} {BigNumberVisualizer.Convert(amount)}"));
    }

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

    /// <summary>Plays the gesture only; the card itself shows that it missed.</summary>
    public void Missed() => Gesture();

    public void OnDead()
    {
        Figure.Play(PuppetAct.Death);
        (shadowObject.On, _aura.On) = (false, false);
        Say("death");
        Shaken?.Invoke(18);
    }

    /// <summary>Starts the attack and returns the seconds until the hit.</summary>
    public double MoveForward()
    {
        if (!On) return 0;
        Figure.Play(PuppetAct.Attack);
        return movingModule.MoveForward();
    }

    /// <inheritdoc cref="MoveForward"/>
    public double Gesture()
    {
        if (On) Figure.Play(Cast);
        return 0;
    }

    public void MoveBackward()
    {
        if (On) movingModule.MoveBackward();
    }

    /// <summary>Pauses the movement when a hit lands.</summary>
    public void PauseForHit()
    {
        Figure.Frozen = true;
        Tweens.Call(Timing.HitStop, () => Figure.Frozen = false).For(this).OnRealTime();
    }

    /// <summary>Plays a sound from the unit's side of the stage.</summary>
    public void Say(string cue) => AudioController.instance.PlayAudioCue(cue, _settings);

    protected override void OnUpdate()
    {
        if (_walk.IsWaiting && !IsDark()) _walk.Come();
    }

    void Write(string style, string message, float spread = 0)
    {
        var place = particlePivot.ScreenPlace + (Chance.Looks.InsideUnitCircle() * spread + new Vector2(0, 90)) * Layers.CanvasScale;
        FloatingText.instance.InitializeScriptableText(style, place, message);
    }

}
