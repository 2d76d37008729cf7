using Newtonsoft.Json;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A puppet as its author writes it, drawn at rest: facing right, feet at 0,0, a person about 480 high. See <see cref="ShapeText"/> for shapes.
/// </summary>
sealed class PuppetFile
{
    /// <summary>A file in "kits" that gives bones, poses and shared parts. What stands here goes before it.</summary>
    public string? Kit { get; set; }

    /// <summary>Size beside the others.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>How far it floats above the ground.</summary>
    public float Lift { get; set; }

    /// <summary>Where the head is, for portraits: "x,y,radius".</summary>
    public string? Face { get; set; }

    /// <summary>Degrees per bone that are added to every pose.</summary>
    public Dictionary<string, float> Stance { get; set; } = [];

    public Dictionary<string, SKColor> Dyes { get; set; } = [];

    /// <summary>Dyes that a skin changes, by the skin's name.</summary>
    public Dictionary<string, Dictionary<string, SKColor>> Skins { get; set; } = [];

    /// <summary>"parent x,y": a bone turns about this place. Parents stand first; "-" is no parent.</summary>
    public Dictionary<string, string> Bones { get; set; } = [];

    /// <summary>Degrees per bone, away from rest. "x" and "y" shift the whole puppet.</summary>
    public Dictionary<string, Dictionary<string, float>> Poses { get; set; } = [];

    public Dictionary<string, PartFile> Shared { get; set; } = [];

    /// <summary>Painted in this order; neighbours on one bone move as one piece.</summary>
    public List<PartFile> Parts { get; set; } = [];

    public sealed class PartFile
    {
        /// <summary>A shared part; the other fields go before its own.</summary>
        public string? Use { get; set; }

        public string? Bone { get; set; }

        /// <summary>"x,y,scale" and, when they differ, "scale down,turn".</summary>
        public string? At { get; set; }

        public string? Dye { get; set; }

        public string? Cut { get; set; }

        public string? Rib { get; set; }

        public LeatherEdge? Edge { get; set; }

        public LeatherTexture? Texture { get; set; }

        public string? Marks { get; set; }

        [JsonIgnore]
        public bool HasShape => Cut != null || Rib != null;

        public PartFile Over(PartFile shared) => new()
        {
            Bone = Bone ?? shared.Bone,
            At = At ?? shared.At,
            Dye = Dye ?? shared.Dye,
            Cut = Cut ?? shared.Cut,
            Rib = Rib ?? shared.Rib,
            Edge = Edge ?? shared.Edge,
            Texture = Texture ?? shared.Texture,
            Marks = Marks ?? shared.Marks,
        };
    }
}
