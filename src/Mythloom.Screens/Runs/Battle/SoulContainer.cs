using System.Numerics;
using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.App;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>The hero's souls as a flame, with one segment for each soul up to the next threshold.</summary>
public sealed class SoulContainer : Node, ISoulContainer
{
    /// <summary>Seconds after the sound of the played card, so that each can be heard by itself.</summary>
    const double SoulDelay = .1, MilestoneDelay = .2;

    /// <summary>Half tones from one soul to the next: the chord with which the threshold answers.</summary>
    static readonly int[] Steps = [0, 3, 7, 10];

    readonly Surface _flame;
    readonly Surface _niche;
    readonly Label txtSoulAmount;
    readonly SoulProgress soulProgress;
    readonly Node _fire;
    int _value;

    public SoulContainer()
    {
        Size = new(340, 110);
        Add(soulProgress = new SoulProgress { Anchor = Anchor.Bottom });
        Add(_niche = new Surface(static size => new NicheFace(size)) { Fill = false, Anchor = Anchor.Top, Size = new(60), Place = new(0, -28) });
        Add(_fire = new Node { Anchor = Anchor.Top, Size = new(76, 92), Pivot = Anchor.Bottom, On = false });
        _fire.Place = new(0, -92);
        _fire.Add(_flame = new Surface(static size => new FlameFace(size, Soul.None)));
        _fire.Add(txtSoulAmount = new Label(Theme.Type.Number(42)) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 30), Wraps = false });
        Add(new LinkKeywordTooltipTrigger { delay = .3f, anchor = Anchor.BottomLeft, Ask = Explain });
    }

    public ComboType currentSoulType { get; private set; } = ComboType.None;

    public Vector2 Position => Layers.PixelsToWorld(_fire.ScreenPlace);

    [UnusedByGame]
    public string Text => txtSoulAmount.Text;

    public void Init(ComboType comboType, ComboType convertedCombo, int amount, int max)
    {
        soulProgress.SetMilestone(max);
        SetSoulType(comboType, convertedCombo);
        Write(amount);
    }

    public void SetMilestone(int milestone) => soulProgress.SetMilestone(milestone);

    public void SetValue(int value)
    {
        bool isGained = value > _value;
        if (isGained) soulProgress.Gain(value);
        Write(value);
        if (!isGained || !_fire.On) return;
        Say(currentSoulType switch
        {
            ComboType.GreenCombo => "soul_green",
            ComboType.RedCombo => "soul_red",
            ComboType.BlueCombo => "soul_blue",
            _ => "soul_yellow",
        }, SoulDelay, Pitch(soulProgress.Step));
        Tweens.Complete(_fire);
        _fire.PunchScale(new(.18f, .3f), .3, 2);
    }

    public void SetSoulType(ComboType soulType, ComboType convertedCombo)
    {
        currentSoulType = soulType;
        bool isLit = soulType != ComboType.None;
        (_fire.On, _niche.On) = (isLit, !isLit);
        var soul = Soul.Of(soulType);
        soulProgress.SetType(soul);
        if (isLit) _flame.Show(size => new FlameFace(size, soul));
    }

    public void OnTriggerSoul()
    {
        Say("milestone", MilestoneDelay);
        // Follows the moment in which the full row shines.
        Tweens.Call(SoulProgress.FullSeconds, Burst).For(this);
    }

    protected override void OnUpdate()
    {
        if (!Ambience.IsMoving) return;
        float time = (float)Clock.Time;
        _flame.Alpha = .93f + .07f * MathF.Sin(time * 9) * MathF.Sin(time * 3.7f);
    }

    List<TooltipData> Explain() => currentSoulType == ComboType.None ? [] : [SoulTexts.RewardsOf(currentSoulType)];

    void Burst()
    {
        var burst = _fire.Add(new Picture(new BurstArt(Soul.Of(currentSoulType)))
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 36), Scale = new(.3f),
        });
        burst.TweenScale(1.5f, .5).Ease(Eases.OutCubic);
        burst.TweenAlpha(0, .5).Ease(Eases.InQuad).OnCompleted(burst.Destroy);
    }

    void Say(string cue, double delay, float pitch = 1) =>
        Tweens.Call(delay, () => AudioController.instance.PlayAudioCue(cue, new AudioConfigurationSO(SoundGroup.Effects, Pitch: pitch))).For(this);

    /// <summary>Playback speed of the sound.</summary>
    static float Pitch(int step) => MathF.Pow(2, step / Steps.Length + Steps[step % Steps.Length] / 12f);

    void Write(int value)
    {
        _value = value;
        soulProgress.SetValue(value);
        txtSoulAmount.Text = BigNumberVisualizer.Convert(value);
    }

    sealed record NicheFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 3;

        public override void Paint(SKCanvas canvas)
        {
            float r = Size.X / 2;
            using var hole = Outlines.Star(r, r, r, 8, 1, 22.5f);
            canvas.FillPath(hole, Brush.Ball(r, r * 1.4f, r * 1.2f, Colour.Night, Colour.Ink));
            canvas.StrokePath(hole, Colour.Haze.Fade(.65f), 1.8f);
            using var unlit = Icons.Outline(MaterialIconKind.Fire, r, r, r * 1.2f);
            canvas.FillPath(unlit, Colour.Haze);
        }
    }

    sealed record FlameFace(Vector2 Size, Soul Soul) : Ornament(Size)
    {
        protected override float Reach => 60;

        public override void Paint(SKCanvas canvas)
        {
            canvas.Translate(Size.X / 2, 58);
            using var flame = ShapeText.Cut("0,-58! 16,-30 34,-24! 38,8 0,34 -38,8 -32,-26! -14,-24");
            canvas.DrawGlow(flame, Soul.Key, 40, .9f);
            canvas.StrokePath(flame, Colour.Ink, 6);
            canvas.FillPath(flame, Brush.Ball(0, 8, 60, Colour.Glow, Soul.Key.Hot, Soul.Key, Soul.Key.Deep));
        }
    }

    sealed record BurstArt(Soul Soul) : Artwork
    {
        public override SKRect Bounds => new(-200, -200, 200, 200);

        public override void Paint(SKCanvas canvas)
        {
            using var star = Outlines.Star(0, 0, 150, 12, .62f);
            canvas.DrawGlow(star, Soul.Key, 50, .9f);
            canvas.FillPath(star, Brush.Ball(0, 0, 150, Colour.Glow, Soul.Key.Hot.Fade(.8f), Soul.Key.Fade(0)));
        }
    }
}
