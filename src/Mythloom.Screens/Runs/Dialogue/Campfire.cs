using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Dialogue;

/// <summary>A burning fire in a camp that somebody has left. Its light flickers on the floor, and sparks rise from it.</summary>
sealed class Campfire : Node
{
    /// <summary>The flame's height, and that of its foot above the floor, at the scale of figures.</summary>
    const float FlameHeight = 262, FlameFoot = 20;

    /// <summary>The flame's height changes irregularly around this share of its drawn height, by at most the second value.</summary>
    const float MeanHeight = 1.005f, Stretch = .055f;

    /// <summary>Changes per second.</summary>
    const float Flicker = 5, SlowFlicker = 3.1f;

    readonly Picture _flame, _light;
    readonly Embers _embers;

    /// <param name="size">Width of the light on each side.</param>
    /// <param name="scale">Of the camp, which is drawn like a figure.</param>
    public Campfire(float size, float scale)
    {
        (Size, Blocks) = (new(size), false);
        Add(_light = new Picture(new FireLight(size)) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, size * .09f) });
        Add(_flame = new Picture(ResourceLoader.instance.GetEventIconAvatar("campfire_flame"))
        {
            Size = new(FlameHeight * scale), Mode = PictureMode.Whole, Anchor = Anchor.Bottom, Pivot = Anchor.Bottom, Place = new(0, FlameFoot * scale),
        });
        Add(_embers = new Embers { Size = new(size * .5f, size * 1.05f), Anchor = Anchor.Bottom, Place = new(0, size * .4f) });
        var camp = Add(new Figure { Anchor = Anchor.Bottom, Pivot = Anchor.Bottom, Place = Vector2.Zero, Scale = new(scale), LooksLeft = true });
        camp.Show(Puppets.Find("scene_camp"));
    }

    protected override void OnUpdate()
    {
        if (!Ambience.IsMoving) return;
        float time = (float)Clock.Time * MathF.Tau;
        float burning = .6f * MathF.Sin(time * Flicker) + .4f * MathF.Sin(time * SlowFlicker + 1);
        _flame.Scale = new(1 - Stretch / 2 * burning, MeanHeight + Stretch * burning);
        _light.Alpha = .8f + .2f * burning;
        _embers.Time = (float)Clock.Time;
    }

    /// <summary>Small lights that rise one after the other and go out.</summary>
    sealed class Embers : Node
    {
        const int Count = 4;

        const float Rising = 1.7f, Sway = .22f, Radius = 6;

        readonly SKPaint _paint = Brush.Fill(Colour.Lamp);

        public float Time { get; set => SetLook(ref field, value); }

        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            for (int i = 0; i < Count; i++)
            {
                float age = Time / Rising + (float)i / Count, way = age % 1;
                // Each time it rises somewhere else.
                float side = MathF.Sin(i * 2.4f + MathF.Floor(age) * 1.7f);
                float x = size.X * (.5f + .3f * side + Sway * way * MathF.Sin(way * 7 + i));
                _paint.Color = Colour.Lamp.Mix(Colour.Ember, way).Fade(DrawnAlpha * MathF.Min(1, 3 * (1 - way)));
                canvas.DrawCircle(x, size.Y * (1 - way), Radius * (1 - .5f * way), _paint);
            }
        }
    }

    /// <summary>The light of the fire on the floor and around the flame.</summary>
    sealed record FireLight(float Size) : Artwork
    {
        const float Flatness = .2f;

        public override SKRect Bounds => new(-Size, -Size, Size, Size * Flatness);

        public override void Paint(SKCanvas canvas)
        {
            using var around = Outlines.Circle(0, -Size * .38f, Size * .62f);
            canvas.FillPath(around, Brush.Ball(0, -Size * .38f, Size * .62f, Colour.Flame.Fade(.75f), Colour.Flame.Fade(0)));
            canvas.Scale(1, Flatness);
            using var floor = Outlines.Circle(0, 0, Size);
            canvas.FillPath(floor, Brush.Ball(0, 0, Size, Colour.Lamp.Fade(.95f), Colour.Flame.Fade(.5f), Colour.Ember.Fade(0)));
        }
    }
}
