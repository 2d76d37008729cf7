namespace Mythloom.Engine;

/// <summary>What the upper edge of a sheet of land looks like. None leaves only the things on it.</summary>
enum RidgeKind { None, Hills, Peaks, Pillars, Cliffs, Floes, Teeth, Boughs, Waves, Still }

/// <summary>Outlines of land: how high each kind of ridge rises at a place, from 0 to about 1. One unit is about a hill.</summary>
static class Ridges
{
    public static float Height(RidgeKind kind, float x, int seed) => kind switch
    {
        RidgeKind.Peaks => Peaks(x, seed),
        RidgeKind.Pillars => Pillars(x, seed),
        RidgeKind.Cliffs => Cliffs(x * 1.3f, seed),
        RidgeKind.Floes => Floes(x * 1.5f + 1.1f * Noise(x * 1.3f, seed + 7), seed),
        RidgeKind.Teeth => Teeth(x * 2.2f + 1.6f * Noise(x * 1.1f, seed + 7), seed),
        RidgeKind.Boughs => Boughs(x * 1.7f, seed),
        RidgeKind.Hills => Noise(x * .8f, seed) * .75f + Noise(x * 2.1f, seed + 5) * .25f,
        _ => 0,
    };

    /// <summary>Low and high corners in turn.</summary>
    static float Peaks(float x, int seed)
    {
        var (cell, along) = Cell(x);
        return float.Lerp(Corner(cell), Corner(cell + 1), along) + .05f * Noise(x * 9, seed);

        float Corner(int i) => i % 2 == 0 ? .05f + .25f * Noise(i * 7.3f, seed) : .55f + .45f * Noise(i * 3.7f, seed);
    }

    /// <summary>Flat tops, steep walls.</summary>
    static float Cliffs(float x, int seed)
    {
        var (cell, along) = Cell(x);
        float wall = Smooth(Math.Clamp((along - .72f) / .28f, 0, 1));
        return float.Lerp(OfCell(cell, seed), OfCell(cell + 1, seed), wall) + .05f * Noise(x * 11, seed) - .06f * along;
    }

    /// <summary>Low hills with rocks in front of them that have round tops and steep sides: a few large ones, and small ones at their feet.</summary>
    static float Pillars(float x, int seed) =>
        MathF.Max(.1f + .22f * Noise(x * .7f, seed + 1), MathF.Max(Rock(x * 1.25f, seed), .5f * Rock(x * 2.3f, seed + 4))) + .03f * Noise(x * 9, seed);

    /// <summary>One rock in most cells, of any height, that may touch the next.</summary>
    static float Rock(float x, int seed)
    {
        int cell = Cell(x).Cell;
        float height = 0;
        for (int i = cell - 1; i <= cell + 1; i++)
        {
            float middle = i + .25f + .5f * OfCell(i, seed + 2), width = .26f + .24f * OfCell(i, seed + 3), aside = Math.Abs(x - middle) / width;
            if (aside < 1) height = Math.Max(height, OfCell(i, seed) * MathF.Pow(1 - MathF.Pow(aside, 3), .6f));
        }
        return height;
    }

    /// <summary>Tilted slabs with gaps between them.</summary>
    static float Floes(float x, int seed)
    {
        var (cell, along) = Cell(x);
        float tilt = (Noise(cell * 3.1f + .5f, seed + 3) - .5f) * 1.1f;
        return Math.Abs(along - .5f) > .46f ? 0 : .25f + OfCell(cell, seed) * .45f + tilt * (along - .5f);
    }

    static float Teeth(float x, int seed)
    {
        var (cell, along) = Cell(x);
        float tip = 1 - Math.Abs(2 * along - 1);
        return (.2f + .8f * OfCell(cell, seed)) * tip * tip * (1.4f - .4f * tip) + .12f * Noise(x * .5f, seed + 1);
    }

    /// <summary>Flat fans of needles that overlap.</summary>
    static float Boughs(float x, int seed)
    {
        var (cell, along) = Cell(x);
        float fan = 1 - MathF.Pow(Math.Abs(2 * along - 1), 3);
        return (.35f + .65f * OfCell(cell, seed)) * fan + .1f * fan * Math.Abs(MathF.Sin(along * 22));
    }

    static (int Cell, float Along) Cell(float x)
    {
        float cell = MathF.Floor(x);
        return ((int)cell, x - cell);
    }

    static float OfCell(int cell, int seed) => Noise(cell * 5.3f + .5f, seed);

    static float Noise(float x, int seed)
    {
        var (cell, along) = Cell(x);
        return float.Lerp(Value(cell), Value(cell + 1), Smooth(along));

        float Value(int i) => (Scatter.Hash(i, seed) & 0xFFFF) / 65535f;
    }

    static float Smooth(float x) => x * x * (3 - 2 * x);
}

/// <summary>Pseudo-random numbers that depend only on the position.</summary>
static class Scatter
{
    public static uint Hash(int place, int seed)
    {
        uint hash = unchecked((uint)(place * 374761393 + seed * 668265263));
        hash = unchecked((hash ^ (hash >> 13)) * 1274126177);
        return hash ^ (hash >> 16);
    }
}
