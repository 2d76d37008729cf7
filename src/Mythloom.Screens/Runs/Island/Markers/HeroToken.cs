using System.Numerics;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>The hero's portrait on the island. It is on the marker of his region and moves to the next one.</summary>
public sealed class HeroToken : Node
{
    const float Radius = 54, WalkingScale = .62f, Speed = 300, StepLength = 46;

    readonly Node _body = new() { Size = new(2 * Radius) };
    readonly CharacterIconView _head = new(Radius);

    public HeroToken()
    {
        Anchor = Anchor.BottomLeft;
        Pivot = Anchor.Centre;
        Size = _body.Size;
        Blocks = false;
        Add(_body.With(new Surface(static size => new HaloFace(size)), _head));
    }

    /// <param name="isArrived">False before the camp has been entered; the hero then waits at the coast.</param>
    public void Stand(Vector2 place, bool isArrived)
    {
        Tweens.Kill(this);
        On = WorldInformation.instance is not null;
        Place = place;
        Scale = new(isArrived ? 1 : WalkingScale);
        _body.Place = default;
        _body.Angle = 0;
        if (On) _head.Init(WorldInformation.instance!.IdCharacter);
    }

    /// <summary>Moves through the points. If it is switched off on the way, the callback is not called.</summary>
    public void Walk(IEnumerable<Vector2> points, Action arrived)
    {
        var way = WayPath.Through([Place, .. points]);
        double seconds = Math.Clamp(way.Length / Speed, .6, 1.5);
        int steps = Math.Max(2, (int)(way.Length / StepLength)), taken = 0;
        var walk = Tweens.Number(0, 1, seconds, progress =>
        {
            float swing = MathF.Sin(progress * steps * MathF.PI);
            Place = way.At(progress);
            _body.Place = new(0, 14 * Math.Abs(swing));
            _body.Angle = 7 * swing;
            if ((int)(progress * steps) > taken && taken++ % 2 == 0) Sounds.Play("map_step");
        }).Ease(Eases.InOutSine);
        new Sequence(this).Then(walk).Together(this.TweenScale(WalkingScale, Timing.Panel.Seconds))
            .Then(this.TweenScale(1, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease)).OnCompleted(arrived);
    }

    protected override void OnDisabled() => Tweens.Kill(this);

    sealed record HaloFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 56;

        public override void Paint(SKCanvas canvas)
        {
            using var rays = Outlines.Star(Middle.X, Middle.Y, Size.X / 2 + 20, 12, .8f);
            canvas.DrawShadow(rays, 16, 7, .7f);
            canvas.StrokePath(rays, Colour.Ink, 5);
            canvas.FillPath(rays, Brush.Ball(Middle.X, Middle.Y, Size.X * .7f, Colour.Lamp, Colour.Lamp, Colour.Flame, MapVisualShapeParams.Travelled));
        }
    }
}
