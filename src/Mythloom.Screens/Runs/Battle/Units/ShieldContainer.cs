using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>The Block of a unit, with a preview of the effect of a card. Hidden without Block.</summary>
public sealed class ShieldContainer : Node
{
    const double frameTime = .4, fadingTime = .35, BreakTime = .3;

    /// <summary>How long the preview of new Block stays after its card was let go. If the card was played, the Block itself arrives in that time.</summary>
    const double PreviewRest = .3;

    const float scaleAmount = 1.3f, Radius = 31;

    const string Less = "<#FF9981>", More = "<#ACFF28>";

    readonly BlockShield _shield;
    readonly Surface _crack;
    Tween? sequence, _jolt;
    bool _isGainShown;

    public ShieldContainer()
    {
        Size = new(Radius * 2);
        On = false;
        Add(_shield = new BlockShield(Radius));
        _shield.Insert(_crack = new Surface(static size => new ShieldCrack(size)) { On = false }, 1);
    }

    public float CurrentShield { get; private set; }

    [UnusedByGame]
    public string Text => _shield.Text;

    public void Set(float value)
    {
        CurrentShield = value;
        Rest();
    }

    [UnusedByGame]
    public void Change(float delta) => ChangeTo(CurrentShield + delta);

    /// <summary>Unlike <see cref="Set"/>, shows that something has happened to the block.</summary>
    public void ChangeTo(float value)
    {
        float before = CurrentShield;
        CurrentShield = value;
        if (CurrentShield <= 0 && before > 0)
        {
            Break();
            return;
        }
        Rest();
        if (!On) return;
        _jolt = value > before ? _shield.PunchScale(new(.35f), .3, 3) : _shield.Shake(new(9, 5), .25);
    }

    /// <summary>The points that a card would add; below 0 for a loss.</summary>
    public void SetPredict(float amount)
    {
        Rest();
        if (amount == 0 || CurrentShield <= 0 && amount < 0) return;
        On = true;
        _isGainShown = amount > 0;
        float left = ShownPoints.Of(CurrentShield) + amount;
        if (left > 0)
        {
            _shield.Text = (amount > 0 ? More : Less) + BigNumberVisualizer.Convert(left);
            return;
        }
        _shield.Text = Less + "0";
        _crack.On = true;
        sequence = new Sequence(this).Interval(frameTime)
            .Then(_shield.TweenScale(scaleAmount, fadingTime)).Together(_shield.TweenAlpha(.15f, fadingTime))
            .Loops(-1);
    }

    public void UnPredict()
    {
        if (!_isGainShown)
        {
            Rest();
            return;
        }
        sequence?.Kill();
        sequence = Tweens.Call(PreviewRest, Rest).For(this);
    }

    protected override void OnDisabled() => Stop();

    void Stop()
    {
        _isGainShown = false;
        sequence?.Kill();
        _jolt?.Kill();
        _shield.Scale = Vector2.One;
        _shield.Alpha = 1;
        _shield.Place = Vector2.Zero;
        _crack.On = false;
    }

    void Rest()
    {
        Stop();
        On = CurrentShield > 0;
        _shield.Text = BigNumberVisualizer.Convert(ShownPoints.Of(CurrentShield));
    }

    void Break()
    {
        Stop();
        _shield.Text = "0";
        _crack.On = true;
        sequence =
            new Sequence(this).Then(_shield.TweenScale(scaleAmount, BreakTime)).Together(_shield.TweenAlpha(0, BreakTime).Ease(Eases.InQuad)).OnCompleted(Rest);
    }

    sealed record ShieldCrack(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            float r = Size.X / 2;
            canvas.Translate(r, r);
            using var way = new SKPathBuilder();
            way.MoveTo(-r * .1f, -r);
            way.LineTo(-r * .38f, -r * .3f);
            way.LineTo(r * .3f, r * .2f);
            way.LineTo(0, r * 1.05f);
            using var crack = way.Detach();
            canvas.StrokePath(crack, Colour.Ink, 5);
            canvas.StrokePath(crack, SKColors.White, 1.6f);
        }
    }
}
