using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>
/// The health bar of a unit. The number changes at once, the bar follows with an animation. A loss stays highlighted for a moment, and the effect of a
/// selected card is shown in advance.
/// </summary>
public sealed class FancyHealthBar : Node
{
    const double decreaseDelayTime = .22, decreaseFadeTime = .12, decreaseWidthTime = .4, increaseDelayTime = .12, increaseWidthTime = .3, FadeTime = .2;

    const string Normal = "{0}/{1} ({2:0%})", Healed = "<#d6ff72>{0}/</color>{1} <#d6ff72>({2:0%})", Lost = "<#ffa79f>{0}/</color>{1} <#ffa79f>({2:0%})",
        Losing = "{0}/{1}  <#ffa79f>-{2}", Gaining = "{0}/{1}  <#d6ff72>+{2}";

    readonly Bar _bar;
    readonly BarStrip _strip;
    readonly Surface _flash;
    Tween? sequence;
    float? _preview, _expected;

    public FancyHealthBar()
    {
        Size = new(280, 34);
        Add(_bar = new Bar(Colour.Health) { Fill = true });
        _bar.Insert(_strip = new BarStrip(), _bar.Children.Count - 2);
        _bar.Insert(_flash = new Surface(static size => new BarFlash(size)) { Alpha = 0 }, _bar.Children.Count - 1);
    }

    public float maxValue { get; private set; } = 1;

    public float minValue { get; private set; }

    public float currentValue { get; private set; }

    /// <summary>Whether the bar is still moving to the current value.</summary>
    public bool isSettingHP => sequence is { IsOver: false };

    [UnusedByGame]
    public bool isPreview => _preview is not null;

    /// <summary>The displayed text.</summary>
    [UnusedByGame]
    public string Text => _bar.Text;

    /// <summary>The displayed share of full health, 0 to 1.</summary>
    [UnusedByGame]
    public float Share => _bar.Value;

    /// <summary>Shows a value without an animation.</summary>
    public void OnInit(float currentValue, float maxValue, float minValue = 0)
    {
        sequence?.Kill();
        InitValue(maxValue, minValue);
        (this.currentValue, _preview) = (currentValue, null);
        Rest();
    }

    public void InitValue(float maxValue, float minValue) => (this.maxValue, this.minValue) = (maxValue, minValue);

    public void OnUpdateValue(float value)
    {
        float last = currentValue;
        currentValue = value;
        sequence?.Kill();
        Write(Normal, value);
        if (last == value)
        {
            Rest();
            return;
        }
        _strip.Hide();
        sequence = (last > value ? ShowLoss(last) : ShowGain(last)).OnRealTime().OnCompleted(Rest);
    }

    /// <summary>Shows the value a card would lead to. While the bar is moving, this waits until it has stopped.</summary>
    public void SetPreviewHP(float value)
    {
        _preview = value;
        if (!isSettingHP) DrawPreview(value);
    }

    public void UnPreview()
    {
        _preview = null;
        if (!isSettingHP) Rest();
    }

    /// <summary>Shows to which Health the turn will lead, in whole points, while no card is previewed. Null if it stays as it is.</summary>
    public void SetExpected(float? value)
    {
        if (_expected == value) return;
        _expected = value;
        if (!isSettingHP) Rest();
    }

    float ShareOf(float value) => maxValue > 0 ? Math.Clamp(value / maxValue, 0, 1) : 0;

    Sequence ShowLoss(float last)
    {
        _bar.Before = Math.Max(_bar.Before, ShareOf(last));
        _bar.Value = ShareOf(currentValue);
        _flash.Alpha = .8f;
        var fading = Tweens.To(_bar, static bar => bar.Before, static (bar, share) => bar.Before = share, ShareOf(currentValue), decreaseWidthTime);
        return new Sequence(this).Then(_flash.TweenAlpha(0, decreaseFadeTime)).At(decreaseDelayTime, fading.Ease(Eases.InOutQuad));
    }

    Sequence ShowGain(float last)
    {
        float from = ShareOf(last), to = ShareOf(currentValue);
        (_bar.Value, _bar.Before) = (from, from);
        return new Sequence(this)
            .Then(Tweens.Number(from, to, increaseWidthTime, share => _strip.Show(from, share, isLoss: false)).For(this).Ease(Eases.OutCubic))
            .Interval(increaseDelayTime)
            .Then(() =>
            {
                _bar.Value = to;
                _bar.Before = to;
                _flash.Alpha = .6f;
            })
            .Then(_flash.TweenAlpha(0, FadeTime));
    }

    void Rest()
    {
        _bar.Value = ShareOf(currentValue);
        _bar.Before = ShareOf(currentValue);
        _flash.Alpha = 0;
        _strip.Hide();
        if (_preview is { } value) DrawPreview(value);
        else
        {
            Write(Normal, currentValue);
            if (_expected is { } expected) ShowExpected(expected);
        }
    }

    void ShowExpected(float value)
    {
        MarkChangeTo(value);
        float now = ShownPoints.Of(currentValue), change = value - now;
        _bar.Text = Texts.Fill(change < 0 ? Losing : Gaining, now, ShownPoints.Of(maxValue), MathF.Abs(change));
    }

    void DrawPreview(float value)
    {
        MarkChangeTo(value);
        Write(value <= currentValue ? Lost : Healed, value);
    }

    void MarkChangeTo(float value)
    {
        float now = ShareOf(currentValue), then = ShareOf(value);
        _bar.Value = Math.Min(now, then);
        _strip.Show(Math.Min(now, then), Math.Max(now, then), isLoss: value <= currentValue);
    }

    void Write(string pattern, float value)
    {
        float percent = maxValue > 0 ? UtilitiesFunction.CapFloor(value / maxValue * 100) / 100 : 0;
        _bar.Text = Texts.Fill(pattern, ShownPoints.Of(value), ShownPoints.Of(maxValue), percent);
    }

    /// <summary>The part of the bar that is about to change. It is striped, so that it can be recognised without relying on colour.</summary>
    sealed class BarStrip : Node
    {
        readonly SKPaint _paint = new();
        StripOil? _oil;
        float _from, _to;
        bool _isLoss;

        public BarStrip() => Fill = true;

        public void Show(float from, float to, bool isLoss)
        {
            _from = from;
            _to = to;
            _isLoss = isLoss;
            LookChanged();
        }

        public void Hide() => Show(0, 0, false);

        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            if (_to <= _from) return;
            if (_oil?.Size != size || _oil.IsLoss != _isLoss) _oil = new(size, _isLoss);
            _paint.Color = SKColors.White.Fade(DrawnAlpha);
            _oil.DrawPart(canvas, new(size.X * _from, 0, size.X * _to, size.Y), _paint);
        }
    }

    sealed record StripOil(Vector2 Size, bool IsLoss) : Ornament(Size)
    {
        const float Step = 15;

        protected override float Reach => 0;

        public override void Paint(SKCanvas canvas)
        {
            using var tube = Outlines.Pill(Box);
            if (!IsLoss)
            {
                canvas.FillPath(tube, Brush.Down(Box, Colour.Good.Hot, Colour.Good));
                return;
            }
            canvas.FillPath(tube, new SKColor(0xFF4C0D22));
            canvas.ClipPath(tube, SKClipOperation.Intersect, true);
            using var line = Brush.Line(new SKColor(0xFFC23A48), 6);
            for (float x = -Size.Y * 1.2f; x < Size.X; x += Step) canvas.DrawLine(x, Size.Y + 4, x + Size.Y * 1.2f, -4, line);
        }
    }

    sealed record BarFlash(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var tube = Outlines.Pill(Box);
            canvas.DrawGlow(tube, Colour.Glow, 18);
            canvas.FillPath(tube, SKColors.White.Fade(.7f));
        }
    }
}
