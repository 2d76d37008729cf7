/*
 * Keeps a list of short-lived particles and draws them straight onto the canvas. Scraps, Sparks,
 * Fire and Ring describe particles, and Emit adds the birth time and a random angle. From then on
 * a particle does not change: Draw computes position, size and opacity from its age, and OnUpdate
 * removes expired ones and requests the next picture. Places are relative to the centre with y
 * pointing up, as on the board.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Quarry;

/// <summary>Paper scraps, sparks, flames and rings above the board. They are drawn directly, so nothing has to be painted in advance.</summary>
sealed class QuarryParticles : Node
{
    const float Gravity = 1500;

    /// <summary>
    /// The shapes have a radius of about 1, since Draw scales them to the size of the particle.
    /// </summary>
    static readonly SKPath Scrap = ShapeText.Cut("-1,-.6! .7,-1! 1,.5! -.3,.9!"), Star = Outlines.Star(0, 0, 1, 4, .34f);
    static readonly SKPath Flame = Outlines.Star(0, 0, 1, 11, .66f), Circle = Outlines.Circle(0, 0, 1);

    readonly List<Particle> _particles = [];
    /// <summary>
    /// Both paints are shared, so Draw sets the colour before each use. The line width is scaled
    /// together with the circle and is 7% of its current radius.
    /// </summary>
    readonly SKPaint _fill = Brush.Fill(Colour.Glow), _line = Brush.Line(Colour.Glow, .07f);

    public QuarryParticles() => (Fill, Blocks) = (true, false);

    public void Clear()
    {
        _particles.Clear();
        LookChanged();
    }

    public void Scraps(Vector2 place, SKColor dye, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // The added 300 throws most scraps upwards before gravity pulls them down.
            var speed = Around(330) + new Vector2(0, 300);
            Emit(new(Scrap, dye.Nearer(Random(0, .4f)), place, Random(6, 13), 4, Random(.45f, .75f)) { Speed = speed, Falls = true });
        }
    }

    public void Sparks(Vector2 place, SKColor dye, int count, float speed)
    {
        for (int i = 0; i < count; i++) Emit(new(Star, dye, place, Random(12, 26), 2, Random(.3f, .55f)) { Speed = Around(speed) });
    }

    /// <summary>Three nested bursts of fire.</summary>
    public void Fire(Vector2 place, float radius, float seconds = .42f)
    {
        // The largest burst is added first, so the smaller and brighter ones are drawn over it.
        // They also end earlier, after 90% and 80% of the time.
        Emit(new(Flame, Colour.Ember, place, radius * .4f, radius, seconds));
        Emit(new(Flame, Colour.Flame, place, radius * .3f, radius * .76f, seconds * .9f));
        Emit(new(Flame, Colour.Glow, place, radius * .2f, radius * .5f, seconds * .8f));
    }

    public void Ring(Vector2 place, SKColor dye, float radius, float seconds = .5f) =>
        Emit(new(Circle, dye, place, radius * .2f, radius, seconds) { IsHollow = true });

    protected override void OnUpdate()
    {
        // A redraw is also needed when the last particle has just been removed, or its final
        // picture would stay on the screen.
        if (_particles.RemoveAll(static old => Clock.Time - old.Born >= old.Seconds) > 0 || _particles.Count > 0) LookChanged();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        foreach (var particle in _particles)
        {
            float age = (float)(Clock.Time - particle.Born), share = age / particle.Seconds;
            // A particle can expire between the update and the drawing, and its opacity would then
            // be negative.
            if (share >= 1) continue;
            // Uses the formula for a throw, so the path does not depend on the frame rate. After
            // .4 seconds a scrap has dropped 1500 * .16 / 2 = 120 units below its straight line.
            var place = particle.Place + particle.Speed * age - new Vector2(0, particle.Falls ? Gravity * age * age / 2 : 0);
            var paint = particle.IsHollow ? _line : _fill;
            // Stays at full opacity for the first 60% of the lifetime, then fades evenly; at 80%
            // it is 2.5 * .2 = .5.
            paint.Color = particle.Dye.Fade(DrawnAlpha * Math.Min(1, 2.5f * (1 - share)));
            int saved = canvas.Save();
            canvas.Translate(size.X / 2 + place.X, size.Y / 2 - place.Y);
            canvas.RotateRadians(particle.Turn * (1 + (particle.Falls ? 3 : .15f) * share));
            canvas.Scale(float.Lerp(particle.FromRadius, particle.ToRadius, particle.Falls ? share : Eases.OutCubic(share)));
            canvas.DrawPath(particle.Shape, paint);
            canvas.RestoreToCount(saved);
        }
    }

    static float Random(float from, float to) => float.Lerp(from, to, Chance.Looks.NextSingle());

    static Vector2 Around(float speed) => Chance.Looks.InsideUnitCircle() * speed;

    void Emit(Particle particle)
    {
        _particles.Add(particle with { Born = Clock.Time, Turn = Random(-MathF.PI, MathF.PI) });
    }

    readonly record struct Particle(SKPath Shape, SKColor Dye, Vector2 Place, float FromRadius, float ToRadius, float Seconds)
    {
        public Vector2 Speed { get; init; }
        public bool Falls { get; init; }
        public bool IsHollow { get; init; }
        public double Born { get; init; }
        public float Turn { get; init; }
    }
}
