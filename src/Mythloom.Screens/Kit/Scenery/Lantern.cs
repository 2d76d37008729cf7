namespace Mythloom.Screens.Scenery;

/// <summary>The beams of the lamp, which flickers a little.</summary>
sealed class Lantern : Node
{
    public Lantern() => Add(new Picture(new BeamsArt(1100, 15, .14f) { IsBackground = true }));

    protected override void OnUpdate()
    {
        if (Ambience.IsMoving) Alpha = .95f + .05f * MathF.Sin((float)Clock.Time * 7) * MathF.Sin((float)Clock.Time * 2.3f);
    }
}
