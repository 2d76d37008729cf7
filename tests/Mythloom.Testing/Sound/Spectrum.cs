using System.Numerics;
using SkiaSharp;

namespace Mythloom.Tests.Sound;

/// <summary>The pitches in a sound over time.</summary>
public sealed class Spectrum
{
    const int Window = 4096, Columns = 1400, Height = 480;

    /// <summary>The picture goes from this pitch up to the highest.</summary>
    const double Lowest = 40, Range = 400;

    /// <summary>Power by frequency at equal steps of time.</summary>
    readonly double[][] _columns = new double[Columns][];

    /// <param name="pairs">Left and right samples in turn, from -1 to 1.</param>
    public Spectrum(IReadOnlyList<float> pairs) =>
        Parallel.For(0, Columns, new ParallelOptions { MaxDegreeOfParallelism = 2 }, x =>
        {
            int start = (int)((long)x * pairs.Count / 2 / Columns) - Window / 2;
            var wave = new Complex[Window];
            for (int i = Math.Max(0, -start); i < Window && 2 * (start + i) + 1 < pairs.Count; i++)
            {
                double bell = .5 - .5 * Math.Cos(2 * Math.PI * i / Window);
                wave[i] = bell * (pairs[2 * (start + i)] + pairs[2 * (start + i) + 1]) / 2;
            }
            Transform(wave);
            _columns[x] = [.. wave.Take(Window / 2).Select(static one => 16 * Math.Pow(one.Magnitude / Window, 2))];
        });

    /// <summary>The part of the whole power between two frequencies, in percent.</summary>
    public double Share(double from, double to) =>
        100 * _columns.Sum(column => column[Place(from)..Place(to)].Sum()) / _columns.Sum(static column => column.Sum());

    /// <summary>Time goes to the right, pitch upwards from 40 Hz to 16 kHz; a line marks each octave of A.</summary>
    public void Save(string path)
    {
        using SKBitmap picture = new(Columns, Height);
        for (int x = 0; x < Columns; x++)
            for (int y = 0; y < Height; y++)
            {
                double low = Lowest * Math.Pow(Range, 1 - (y + 1.0) / Height), high = Lowest * Math.Pow(Range, 1 - (double)y / Height);
                double power = _columns[x][Place(low)..Math.Max(Place(low) + 1, Place(high))].Max();
                byte light = (byte)Math.Clamp((10 * Math.Log10(power + 1e-12) + 90) * 3.2, 0, 255);
                bool isOctave = Math.Floor(Math.Log2(low / 55)) != Math.Floor(Math.Log2(high / 55));
                picture.SetPixel(x, y, new(light, light, isOctave ? (byte)Math.Max(light, (byte)110) : light));
            }
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, quality: 100);
    }

    static int Place(double hertz) => (int)(hertz * Window / SoundRecorder.Rate);

    /// <summary>The fast Fourier transform, in place.</summary>
    static void Transform(Span<Complex> wave)
    {
        for (int i = 1, j = 0; i < wave.Length; i++)
        {
            int bit = wave.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (wave[i], wave[j]) = (wave[j], wave[i]);
        }
        for (int length = 2; length <= wave.Length; length *= 2)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / length);
            for (int start = 0; start < wave.Length; start += length)
            {
                var angle = Complex.One;
                for (int i = start; i < start + length / 2; i++, angle *= turn)
                {
                    var odd = wave[i + length / 2] * angle;
                    (wave[i], wave[i + length / 2]) = (wave[i] + odd, wave[i] - odd);
                }
            }
        }
    }
}
