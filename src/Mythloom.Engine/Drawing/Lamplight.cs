using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// The colours of the stage's light: a single lamp behind dyed paper and leather. Colours never become grey or white; they get closer to the lamp or further
/// into the dark.
/// </summary>
public static class Lamplight
{
    public static readonly SKColor Ink = new(0x15, 0x0D, 0x20);
    public static readonly SKColor Glow = new(0xFF, 0xF3, 0xCF);
    public static readonly SKColor Lamp = new(0xFF, 0xD9, 0x8C);
    public static readonly SKColor Flame = new(0xFF, 0xA5, 0x3A);

    extension(SKColor colour)
    {
        public SKColor Nearer(float share) => colour.Mix(Glow, share);

        public SKColor Farther(float share) => colour.Mix(Ink, share);

        /// <summary>A dye close to the lamp: lighter, with its hue shifted towards yellow or cyan.</summary>
        public SKColor Hot
        {
            get
            {
                colour.ToHsl(out float hue, out float saturation, out float lightness);
                hue += hue switch { < 55 => 13, > 330 => 16, > 190 and < 290 => -20, > 290 => 12, _ => -8 };
                return SKColor.FromHsl((hue + 360) % 360, Math.Min(100, saturation * 1.12f), lightness + (100 - lightness) * .4f);
            }
        }

        /// <summary>A dye where the leather is thick: darker, and towards plum.</summary>
        public SKColor Deep => new((byte)(colour.Red * .5f + 12), (byte)(colour.Green * .34f + 6), (byte)(colour.Blue * .52f + 24));
    }
}
