using Newtonsoft.Json;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A place as its author writes it. Shares are of the picture's width or height. See <see cref="ShapeText"/> for shapes.</summary>
sealed class BackdropFile
{
    /// <summary>Seed for the shapes of the clouds and the positions of the sparks.</summary>
    public int Seed { get; set; }

    /// <summary>Position of the lamp: "share,share".</summary>
    public string Lamp { get; set; } = ".5,.42";

    /// <summary>Colours of the sky's papers, ordered from the lamp to the edge.</summary>
    [JsonProperty(Required = Required.Always)]
    public SKColor[] Sky { get; set; } = [];

    /// <summary>What is cut into each paper; the last one repeats. Named in "parts/windows.json", or "cloud".</summary>
    public string[] Windows { get; set; } = ["cloud"];

    /// <summary>What is punched into the outer papers.</summary>
    public BackdropSparks Sparks { get; set; } = BackdropSparks.Star;

    /// <summary>Tints the floor of a stage that stands before the place.</summary>
    [JsonProperty(Required = Required.Always)]
    public SKColor Floor { get; set; }

    /// <summary>Sheets of land, from far to near.</summary>
    public List<Sheet> Land { get; set; } = [];

    public sealed class Sheet
    {
        public RidgeKind Ridge { get; set; }

        /// <summary>Height of its upper edge, as a share of the picture's height.</summary>
        public float Top { get; set; }

        /// <summary>How far the ridge rises above that, as a share of the height.</summary>
        public float Rise { get; set; }

        public SKColor Colour { get; set; }

        public int Seed { get; set; } = 1;

        /// <summary>Hangs from the top of the picture instead of rising from its bottom.</summary>
        public bool Hang { get; set; }

        /// <summary>
        /// "kind x size", parted by '|': things of "parts/things.json" that stand on the ridge. A negative size mirrors; a fourth number is the height.
        /// </summary>
        public string Things { get; set; } = "";
    }

    /// <summary>Something that stands on a sheet, feet at 0,0.</summary>
    public sealed class Thing
    {
        [JsonProperty(Required = Required.Always)]
        public string Paper { get; set; } = "";

        /// <summary>Outline of a hole in the paper, which shows what lies behind.</summary>
        public string? Hole { get; set; }

        /// <summary>Outline of a window through which the lamp shines.</summary>
        public string? Lit { get; set; }
    }
}

enum BackdropSparks { None, Star, Dot }
