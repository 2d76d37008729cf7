using Newtonsoft.Json;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A puppet as its author writes it, drawn at rest: facing right, feet at 0,0, a person about 480 high. See <see cref="ShapeText"/> for shapes.
/// </summary>
sealed class PuppetFile
{
    /// <summary>
    /// The puppet that this one is a variant of. A variant gives only what differs: dyes, further bones and parts, and the turns that its poses change.
    /// </summary>
    public string? Base { get; set; }

    /// <summary>In a variant: parts of the base that it does not have, as "bone" for all on that bone or "bone dye".</summary>
    public List<string> Without { get; set; } = [];

    /// <summary>Size relative to other puppets.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>How far it floats above the ground.</summary>
    public float Lift { get; set; }

    /// <summary>
    /// "bone x,y": where its arrows, spells or voice leave, at rest. Who has such a place attacks from afar and doesn't leap at its opponent.
    /// </summary>
    public string? Shot { get; set; }

    /// <summary>Where the head is, for portraits: "x,y,radius".</summary>
    public string? Face { get; set; }

    /// <summary>Degrees per bone that are added to every pose.</summary>
    public Dictionary<string, float> Stance { get; set; } = [];

    public Dictionary<string, SKColor> Dyes { get; set; } = [];

    /// <summary>Dyes that a skin changes, by the skin's name.</summary>
    public Dictionary<string, Dictionary<string, SKColor>> Skins { get; set; } = [];

    /// <summary>
    /// "parent x,y": a bone turns about this place. Parents stand first; "-" is no parent. What hangs on "arrow" is not seen while a shot is away.
    /// </summary>
    public Dictionary<string, string> Bones { get; set; } = [];

    /// <summary>Bones of hair, cloaks and tails, which follow the body late and swing past it.</summary>
    public List<string> Hanging { get; set; } = [];

    /// <summary>Bones of what stands on the floor beside the puppet, and stays there while it leaps.</summary>
    public List<string> Grounded { get; set; } = [];

    /// <summary>
    /// Degrees per bone, away from rest. "x" and "y" shift the whole puppet. An archer draws the bow in "attack", and shoots as it passes into "loose".
    /// Who threatens at rest lowers the weapon in "calm", the rest pose of dialogues.
    /// </summary>
    public Dictionary<string, Dictionary<string, float>> Poses { get; set; } = [];

    public Dictionary<string, PartFile> Shared { get; set; } = [];

    /// <summary>Painted in this order; neighbours on one bone move as one piece.</summary>
    public List<PartFile> Parts { get; set; } = [];

    /// <summary>
    /// Changes this file into a variant of it. Each new part is painted next to the parts that its bone has already, or next to another bone's.
    /// </summary>
    public void Apply(PuppetFile variant)
    {
        if (Base != null) throw new FormatException($"base: {variant.Base} is a variant itself");
        if (variant is not { Scale: 1, Lift: 0, Stance.Count: 0, Skins.Count: 0, Shared.Count: 0 })
            throw new FormatException("a variant takes scale, lift, stance, skins and shared parts from its base");
        Face = variant.Face ?? Face;
        Shot = variant.Shot ?? Shot;
        foreach (var (name, dye) in variant.Dyes) Dyes[name] = dye;
        foreach (var (name, place) in variant.Bones) Bones[name] = place;
        Hanging.AddRange(variant.Hanging);
        Grounded.AddRange(variant.Grounded);
        foreach (var (name, turns) in variant.Poses) ChangePose(name, turns);
        var without = variant.Without.SelectMany(PartsNamed).ToHashSet();
        foreach (var part in variant.Parts.Where(part => part.Behind).Reverse()) Parts.Insert(FirstAt(part.Place), part);
        foreach (var part in variant.Parts.Where(part => !part.Behind)) Parts.Insert(LastAt(part.Place) + 1, part);
        Parts.RemoveAll(without.Contains);

        int FirstAt(string? bone) => Found(Parts.FindIndex(part => part.Place == bone), bone);
        int LastAt(string? bone) => Found(Parts.FindLastIndex(part => part.Place == bone), bone);
        int Found(int index, string? bone) => index >= 0 ? index : throw new FormatException($"{variant.Base} has no part on the bone {bone}");
    }

    void ChangePose(string name, Dictionary<string, float> turns)
    {
        if (!Poses.TryGetValue(name, out var pose)) Poses[name] = pose = [];
        foreach (var (bone, turn) in turns) pose[bone] = turn;
    }

    List<PartFile> PartsNamed(string name)
    {
        string[] words = name.Split(' ');
        var found = Parts.FindAll(part => part.Bone == words[0] && (words.Length == 1 || part.Dye == words[1]));
        return found.Count > 0 ? found : throw new FormatException($"without: there is no part {name}");
    }

    public sealed class PartFile
    {
        /// <summary>The name of a shared part; the other fields override those of that part.</summary>
        public string? Use { get; set; }

        public string? Bone { get; set; }

        /// <summary>In a variant: painted before the other parts of its bone, not after them.</summary>
        public bool Behind { get; set; }

        /// <summary>In a variant: the bone beside whose parts it is painted, if that is not its own.</summary>
        public string? Beside { get; set; }

        [JsonIgnore]
        public string? Place => Beside ?? Bone;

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
