using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Rewards;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Summon;

/// <summary>
/// A result of a summon: first only a shadow behind paper, then revealed by a click, then converted if it is a duplicate. It reports the end of its
/// reveal and of its conversion exactly once each.
/// </summary>
abstract class GachaResultElement : Button
{
    public static readonly Vector2 CardSize = new(240, 339);

    protected const double Flight = .4, Turn = .2, Suspense = .7;

    readonly Node _body = new() { Fill = true, Blocks = false };
    readonly Surface _paper = Layer(), _lit = Layer(), _rim = Layer();
    readonly Sparks _sparks = new(16) { Anchor = Anchor.Centre, Size = new(520) };
    Sequence? _sequence;
    bool _isConverted;

    protected GachaResultElement()
    {
        Anchor = Anchor.Centre;
        Size = CardSize;
        HoverSound = "SFX_HOVER_PAPER";
        Add(_body.With(Face, _lit, _paper, _rim, Captions), _sparks);
    }

    public GachaResultView Host { get; private set; } = null!;

    public GachaResultData Data { get; private set; }

    public bool IsRevealed { get; private set; }

    /// <summary>Called at the end of the reveal instead of notifying the view.</summary>
    public Action? Revealed { get; set; }

    public ItemRarity Rarity { get; private set; }

    /// <summary>The result itself, below the paper.</summary>
    protected Node Face { get; } = new() { Fill = true };

    /// <summary>Texts above the frame, which appear together with the picture.</summary>
    protected Node Captions { get; } = new() { Fill = true };

    protected bool IsHighRarity => Rarity >= ItemRarity.Epic;

    /// <summary>Seconds from the click until the reveal is reported.</summary>
    protected abstract double RevealSeconds { get; }

    /// <summary>Seconds from the click until the paper fades.</summary>
    protected virtual double PaperSeconds => IsHighRarity ? Suspense : 2 * Turn;

    protected virtual SKColor Light => Metal.Of(Rarity)[1];

    public abstract ItemType GetElementType();

    public void OnInit(GachaResultView parent) => Host = parent;

    public void Setup(GachaResultData data)
    {
        OnReturnToPool();
        Data = data;
        IsRevealed = false;
        _isConverted = false;
        (Rarity, var puppet, var sign) = Describe(data.item);
        var (metal, light) = (Metal.Of(Rarity), Light);
        _paper.Show(size => new PaperScreen(size, puppet, sign, IsLit: false));
        _lit.Show(size => new PaperScreen(size, puppet, sign, IsLit: true));
        _rim.Show(size => new MetalRim(size, metal, light));
        Alpha = 1;
        _paper.Alpha = 1;
        _lit.Alpha = 0;
        _rim.Alpha = 0;
        Face.Alpha = 0;
        Captions.Alpha = 0;
        _body.Place = default;
        _body.Angle = 0;
        _body.Scale = Vector2.One;
        _body.Alpha = 0;
        SetupFace();
    }

    public void OnReturnToPool()
    {
        _sequence?.Kill();
        foreach (var node in (ReadOnlySpan<Node>)[this, _body, _rim]) Tweens.Kill(node);
    }

    /// <summary>Plays the dealing animation.</summary>
    /// <param name="origin">Start, relative to the final position.</param>
    public void Show(Vector2 origin)
    {
        _body.Place = origin / Scale.X;
        _body.Angle = -65;
        _body.Scale = new(.3f);
        _body.Alpha = 1;
        Begin().At(0, _body.TweenPlace(default, Flight).Ease(Eases.OutSine)).At(0, _body.TweenAngle(0, Flight).Ease(Eases.OutSine))
            .At(0, _body.TweenScale(new Vector2(.7f, .5f), Flight / 2)).At(Flight / 2, _body.TweenScale(1, Flight / 2));
    }

    /// <summary>Shows the metal of the rarity, then lights the paper, then replaces the paper with the picture.</summary>
    public void Reveal()
    {
        if (IsRevealed) return;
        IsRevealed = true;
        var reveal = Begin();
        Tweens.Kill(_body);
        Tweens.Kill(_rim);
        (_body.Scale, _body.Alpha) = (Vector2.One, 1);
        Host.OnRevealBegun(this);
        reveal.At(0, _rim.TweenAlpha(1, Turn / 2)).At(0, _body.TweenScaleX(0, Turn)).At(Turn, _body.TweenScaleX(1, Turn))
            .At(Turn, () =>
            {
                _paper.Alpha = 0;
                _lit.Alpha = 1;
                Face.Alpha = 1;
            })
            .At(PaperSeconds, _lit.TweenAlpha(0, .3)).At(PaperSeconds, OnColoursAppear).At(PaperSeconds + .1, _rim.TweenAlpha(IsHighRarity ? .85f : 0, .4))
            .At(PaperSeconds, Captions.TweenAlpha(1, .3)).At(RevealSeconds, () => (Revealed ?? Host.OnFinishReveal)());
        if (IsHighRarity) reveal.At(PaperSeconds, _body.PunchScale(new(.12f), .2, 1));
    }

    public void Convert()
    {
        if (_isConverted) return;
        _isConverted = true;
        AddConversion(Begin()).Then(Host.OnFinishConvert);
    }

    /// <summary>Finishes the current step at once, including its report.</summary>
    public void Finish() => _sequence?.Complete();

    /// <summary>On hover, the paper gives a hint of a high rarity.</summary>
    protected override void OnStateChanged(ControlState state)
    {
        if (IsRevealed || _sequence is not { IsOver: true }) return;
        bool isHovered = state is ControlState.Hovered or ControlState.Pressed;
        Tweens.Kill(_body);
        Tweens.Kill(_rim);
        _body.TweenScale(isHovered ? Timing.HoverScale : 1, Timing.Hover.Seconds);
        if (IsHighRarity) _rim.TweenAlpha(isHovered ? .6f : 0, Flight);
    }

    protected override void OnClicked()
    {
        if (IsRevealed) ShowInfo();
        else Reveal();
    }

    /// <summary>Returns the rarity, and the figure or icon for the shadow.</summary>
    protected abstract (ItemRarity Rarity, Puppet? Puppet, MaterialIconKind Sign) Describe(Item item);

    protected abstract void SetupFace();

    protected abstract Sequence AddConversion(Sequence conversion);

    protected abstract void ShowInfo();

    protected void Sparkle() => _sparks.Burst();

    protected static Surface Layer() => new(static size => new PrizeGlow(size));

    void OnColoursAppear()
    {
        Host.Play(Rarity switch { ItemRarity.Legendary => "summon_legendary", ItemRarity.Epic => "summon_epic", _ => "summon_light" });
        if (IsHighRarity) Sparkle();
    }

    /// <summary>Finishes the previous step if it is still running.</summary>
    Sequence Begin()
    {
        Finish();
        return _sequence = new(this);
    }
}
