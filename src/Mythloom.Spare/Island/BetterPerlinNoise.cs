namespace Mythloom.Spare;

/// <summary>Smooth gradient noise from 0 to 1, in octaves.</summary>
public static class BetterPerlinNoise
{
    public static float SamplePoint(float x, float y, int octaves, float persistence, float lacunarity)
    {
        float sum = 0, total = 0, frequency = 1, amplitude = 1;
        for (int i = 0; i < octaves; i++)
        {
            (sum, total) = (sum + amplitude * Noise(frequency * x, frequency * y), total + amplitude);
            (frequency, amplitude) = (frequency * lacunarity, amplitude * Math.Clamp(persistence, 0, 1));
        }
        return sum / total;
    }

    static float Noise(float x, float y)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        return .5f + float.Lerp(Row(low), Row(low + 1), Smooth(y - low)) / MathF.Sqrt(2);

        float Row(int row) => float.Lerp(Slope(left, row), Slope(left + 1, row), Smooth(x - left));

        float Slope(int column, int row)
        {
            float angle = new SeededRandom(unchecked(column * 73856093 ^ row * 19349663)).NextSingle() * MathF.Tau;
            return MathF.Cos(angle) * (x - column) + MathF.Sin(angle) * (y - row);
        }

        static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);
    }
}
