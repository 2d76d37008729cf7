namespace Mythloom.Engine;

/// <summary>Degrees per bone and a shift of the whole puppet, both away from rest.</summary>
public sealed class PuppetPose(int bones)
{
    public float[] Turns { get; } = new float[bones];

    public float X { get; set; }

    public float Y { get; set; }

    /// <summary>How far the puppet has leapt from its place, at scale 1. What stands on the floor beside it is left behind.</summary>
    public float Leapt { get; set; }

    /// <summary>Whether the arrow has left the bow.</summary>
    public bool IsShotAway { get; set; }

    public void Clear()
    {
        Array.Clear(Turns);
        (X, Y, Leapt) = (0, 0, 0);
        IsShotAway = false;
    }

    /// <summary>Adds a share of another pose. Negative shares wind up for a movement; every pose still looks right with a little of that.</summary>
    public void Add(PuppetPose other, float share)
    {
        if (share == 0) return;
        for (int i = 0; i < Turns.Length; i++) Turns[i] += other.Turns[i] * share;
        X += other.X * share;
        Y += other.Y * share;
    }

    /// <summary>Moves towards another pose; at a share of 1 it is that pose.</summary>
    public void Near(PuppetPose other, float share)
    {
        for (int i = 0; i < Turns.Length; i++) Turns[i] = float.Lerp(Turns[i], other.Turns[i], share);
        (X, Y) = (float.Lerp(X, other.X, share), float.Lerp(Y, other.Y, share));
    }
}
