using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A jointed puppet of dyed leather, lit from behind. It is drawn at rest, facing right, with its feet at 0,0; bones turn its pieces.
/// </summary>
public sealed class Puppet
{
    readonly record struct Bone(string Name, int Parent, SKPoint Pivot, bool IsGrounded);

    readonly Bone[] _bones;
    readonly Dictionary<string, PuppetPose> _poses = [];
    readonly PuppetPiece[] _pieces;
    readonly PuppetPose _stance;
    readonly PuppetHalo _halo;
    readonly PuppetGlow _glow;

    /// <summary>Where shots leave, at rest, and the bone that moves this place.</summary>
    readonly (int Bone, SKPoint Place)? _shot;

    /// <summary>Number of the bone with the arrow, or -1.</summary>
    readonly int _arrow;

    /// <summary>All that has to be painted before the puppet can be drawn.</summary>
    readonly Artwork[] _artworks, _inks;

    readonly SKPaint _haloPaint = new(), _inkPaint = Brush.Fill(Lamplight.Ink);
    readonly Dictionary<string, Puppet> _skins = [], _standing = [];

    // Working memory for drawing, which only the main thread does.
    readonly SKMatrix[] _turned;
    bool _isWhole;
    SKRect? _restingArea;

    internal Puppet(string id, PuppetFile file, string? skin = null)
    {
        Id = id;
        Scale = file.Scale;
        Lift = file.Lift;
        float[] face = ShapeText.Numbers(file.Face ?? throw new FormatException("a puppet needs a face"), 3);
        (Face, FaceRadius) = (new(face[0], face[1]), face[2]);
        _bones = ReadBones(file.Bones, file.Grounded);
        _turned = new SKMatrix[_bones.Length];
        if (file.Shot is { } shot) _shot = ReadShot(shot);
        _arrow = FindBone("arrow");
        Hanging = [.. file.Hanging.Select(HangingBone).Order()];
        _stance = ReadPose("stance", file.Stance);
        foreach (var (name, turns) in file.Poses) _poses[name] = ReadPose(name, turns);
        _pieces = ReadPieces(file, Dyes(file, skin));
        (_halo, _glow) = (new(this), new(this));
        _artworks = [_halo, .. _pieces.Select(piece => piece.Body)];
        _inks = [.. _pieces.Select(piece => piece.Ink)];
        if (skin != null) return;
        foreach (string name in file.Skins.Keys) _skins[name] = new(id, file, name);
    }

    /// <summary>Another puppet in a stance of its own. They share their pieces.</summary>
    Puppet(Puppet other, PuppetPose stance)
    {
        (Id, Scale, Lift, Face, FaceRadius, Hanging) = (other.Id, other.Scale, other.Lift, other.Face, other.FaceRadius, other.Hanging);
        (_bones, _poses, _pieces, _inks, _shot, _arrow) = (other._bones, other._poses, other._pieces, other._inks, other._shot, other._arrow);
        _turned = new SKMatrix[_bones.Length];
        _stance = stance;
        (_halo, _glow) = (new(this), new(this));
        _artworks = [_halo, .. _pieces.Select(piece => piece.Body)];
    }

    public string Id { get; }

    /// <summary>Size relative to other puppets.</summary>
    public float Scale { get; }

    /// <summary>How far it floats above the ground, at scale 1.</summary>
    public float Lift { get; }

    /// <summary>Attacks from its place instead of leaping at its opponent.</summary>
    public bool FromAfar => _shot != null;

    /// <summary>Archers shoot, others who fight from afar cast or throw, and the rest leap.</summary>
    public PuppetAct Attack => !FromAfar ? PuppetAct.Attack : HasPose(PuppetAct.Shot.Pose) ? PuppetAct.Shot : PuppetAct.Spell;

    /// <summary>Middle of the head at rest.</summary>
    public SKPoint Face { get; }

    /// <summary>Of the circle that a portrait shows.</summary>
    public float FaceRadius { get; }

    /// <summary>The bones that swing, parents first.</summary>
    internal IReadOnlyList<int> Hanging { get; }

    internal IReadOnlyList<PuppetPiece> Pieces => _pieces;

    /// <summary>Whether something stands on the floor beside it.</summary>
    internal bool HasGrounded => Array.Exists(_bones, static bone => bone.IsGrounded);

    /// <summary>The same puppet in other dyes, or this one when it has no such skin.</summary>
    public Puppet InSkin(string skin) => _skins.GetValueOrDefault(skin, this);

    /// <summary>The same puppet with one of its poses as its rest, or this one when it has no such pose.</summary>
    public Puppet Standing(string pose)
    {
        if (!_poses.TryGetValue(pose, out var turns)) return this;
        if (_standing.TryGetValue(pose, out var known)) return known;
        var stance = NewPose();
        stance.Add(_stance, 1);
        stance.Add(turns, 1);
        return _standing[pose] = new(this, stance);
    }

    public PuppetPose NewPose() => new(_bones.Length);

    public bool HasPose(string name) => _poses.ContainsKey(name);

    /// <summary>A pose of this puppet; rest for a name that it does not know.</summary>
    public PuppetPose Pose(string name) => _poses.GetValueOrDefault(name) ?? NewPose();

    /// <summary>Degrees by which a pose turns a bone together with all that it hangs on.</summary>
    internal float AngleOf(int bone, PuppetPose pose)
    {
        float angle = 0;
        for (; bone >= 0; bone = _bones[bone].Parent) angle += pose.Turns[bone];
        return angle;
    }

    /// <summary>How far a bone with all that hangs on it reaches down from its pivot at rest: 1 is straight down, -1 straight up.</summary>
    internal float Droop(int bone)
    {
        var turned = new SKMatrix[_bones.Length];
        Turn(NewPose(), turned);
        var pivot = turned[bone].MapPoint(_bones[bone].Pivot);
        var box = _pieces.Where(piece => HangsOn(piece.Bone)).Select(piece => turned[piece.Bone].MapRect(piece.Box)).DefaultIfEmpty().Aggregate(SKRect.Union);
        var way = new SKPoint(box.MidX, box.MidY) - pivot;
        return way.Y / Math.Max(1, way.Length);

        bool HangsOn(int other)
        {
            while (other >= 0 && other != bone) other = _bones[other].Parent;
            return other == bone;
        }
    }

    int HangingBone(string name) => FindBone(name) is >= 0 and var bone ? bone : throw new FormatException($"hanging: there is no bone {name}");

    /// <summary>The bone's number, or -1.</summary>
    int FindBone(string name) => Array.FindIndex(_bones, bone => bone.Name == name);

    /// <summary>The pictures from which it is drawn. Only a graphics card is faster with one than with a plain outline.</summary>
    IEnumerable<Artwork> Needed => Host.Current.HasGraphicsCard ? _artworks.Concat(_inks) : _artworks;

    /// <summary>Paints everything that it needs for a scale before it is shown.</summary>
    public Task Prepare(float scale = 1) => Task.WhenAll(Needed.Select(artwork => artwork.Prepare(scale * Scale)));

    /// <summary>Also starts to paint the idle motion as whole pictures, where those are faster to draw than the pieces.</summary>
    public void PrepareIdle(float scale = 1)
    {
        if (!Host.Current.HasGraphicsCard) new PuppetFilm(this, Pose("idle")).Prepare(scale);
    }

    public bool IsReady(float scale = 1)
    {
        bool isReady = true;
        // Asking an artwork starts its painting, so all of them are asked.
        foreach (var artwork in Needed) isReady &= artwork.IsReady(scale * Scale);
        return isReady;
    }

    /// <summary>Keeps the pieces ready to be drawn on this canvas.</summary>
    public void Keep(SKCanvas canvas)
    {
        float scale = ScaleOf(canvas.TotalMatrix) * Scale;
        foreach (var artwork in Needed) artwork.Prepare(scale);
    }

    /// <summary>
    /// Draws the puppet with its feet at 0,0, from pieces that were painted before. Nothing is drawn until all of them are there.
    /// </summary>
    /// <param name="canvas">Moved to the feet, and mirrored for a puppet that looks left.</param>
    /// <param name="pose">Away from rest.</param>
    /// <param name="light">Colours everything. The glow behind only takes its tint, because filtering so many pixels takes as long as a frame.</param>
    /// <param name="halo">Strength of the glow behind. It has the shape of the puppet at rest, so it should fade in poses that differ much.</param>
    public void Draw(SKCanvas canvas, PuppetPose pose, LightPaint? light = null, float halo = 1)
    {
        // Once complete, the puppet can be drawn at any scale: images of another scale serve until the right ones are painted.
        _isWhole = _isWhole || IsReady(ScaleOf(canvas.TotalMatrix));
        if (!_isWhole) return;
        Turn(pose, _turned);
        _haloPaint.Color = SKColors.White.Fade(halo);
        _inkPaint.ColorFilter = light?.ColorFilter;
        _haloPaint.ColorFilter = light is { IsTinted: true } ? light.ColorFilter : null;
        _inkPaint.Color = Lamplight.Ink.Fade((light?.Color.Alpha ?? 255) / 255f);
        canvas.Save();
        canvas.Translate(pose.X * Scale, pose.Y * Scale);
        bool hasGlow = canvas.Context == null && _glow.Find(canvas.TotalMatrix) is { } glow && Artwork.CopyExactly(canvas, glow, _haloPaint);
        canvas.Scale(Scale);
        canvas.Translate(0, -Lift);
        // Images that were not drawn for long are released, and then the pieces are missing too.
        if (hasGlow) _halo.Keep();
        else _isWhole = _halo.Draw(canvas, _haloPaint);
        foreach (var piece in _pieces) DrawPiece(piece, isInk: true);
        foreach (var piece in _pieces) DrawPiece(piece, isInk: false);
        canvas.Restore();

        void DrawPiece(PuppetPiece piece, bool isInk)
        {
            if (pose.IsShotAway && piece.Bone == _arrow) return;
            canvas.Save();
            canvas.Concat(_turned[piece.Bone]);
            if (isInk && canvas.Context == null) canvas.DrawPath(piece.InkOfFrames.Path, _inkPaint);
            else (isInk ? piece.Ink : piece.Body).Draw(canvas, light);
            canvas.Restore();
        }
    }

    /// <summary>Paints the puppet directly instead of from prepared pieces. Slow; for pictures that are kept. Any thread may call it.</summary>
    public void Paint(SKCanvas canvas, PuppetPose pose)
    {
        PaintGlow(canvas, pose);
        PaintBody(canvas, pose);
    }

    /// <summary>The light behind the puppet.</summary>
    internal void PaintGlow(SKCanvas canvas, PuppetPose pose)
    {
        canvas.Save();
        var turned = Stand(canvas, pose);
        using (var outline = Silhouette(turned)) PuppetHalo.Paint(canvas, outline);
        canvas.Restore();
    }

    /// <summary>The puppet without the light behind it.</summary>
    internal void PaintBody(SKCanvas canvas, PuppetPose pose)
    {
        canvas.Save();
        var turned = Stand(canvas, pose);
        foreach (var piece in _pieces) PaintPiece(piece, piece.Ink);
        foreach (var piece in _pieces) PaintPiece(piece, piece.Body);
        canvas.Restore();

        void PaintPiece(PuppetPiece piece, Artwork picture)
        {
            canvas.Save();
            canvas.Concat(turned[piece.Bone]);
            picture.Paint(canvas);
            canvas.Restore();
        }
    }

    /// <summary>Moves the canvas from the feet to the puppet, and turns the bones.</summary>
    SKMatrix[] Stand(SKCanvas canvas, PuppetPose pose)
    {
        var turned = new SKMatrix[_bones.Length];
        Turn(pose, turned);
        canvas.Scale(Scale);
        canvas.Translate(pose.X, pose.Y - Lift);
        return turned;
    }

    /// <summary>Where its shots leave in a pose, with the feet at 0,0. Only for puppets that attack from afar.</summary>
    internal SKPoint ShotPlace(PuppetPose pose)
    {
        var (bone, rest) = _shot!.Value;
        Turn(pose, _turned);
        var place = _turned[bone].MapPoint(rest);
        return new((place.X + pose.X) * Scale, (place.Y + pose.Y - Lift) * Scale);
    }

    /// <summary>The box around everything that is drawn, the ink line included, with the feet at 0,0.</summary>
    public SKRect Bounds(PuppetPose pose)
    {
        var turned = new SKMatrix[_bones.Length];
        Turn(pose, turned);
        var box = SKRect.Empty;
        foreach (var piece in _pieces)
        {
            using var outline = piece.Outline.Moved(turned[piece.Bone]);
            box = box.IsEmpty ? outline.TightBounds : SKRect.Union(box, outline.TightBounds);
        }
        box.Inflate(PuppetInk.Width / 2, PuppetInk.Width / 2);
        box.Offset(pose.X, pose.Y - Lift);
        return new(box.Left * Scale, box.Top * Scale, box.Right * Scale, box.Bottom * Scale);
    }

    /// <summary>An area that contains everything <see cref="Draw"/> paints, with space to spare. Unlike the exact box, it is quick to find.</summary>
    internal SKRect DrawnArea(PuppetPose pose)
    {
        const float Spare = 30;
        // The glow behind has the shape of the puppet at rest.
        _restingArea ??= AreaOf(NewPose());
        var area = SKRect.Union(_restingArea.Value, AreaOf(pose));
        area.Inflate(PuppetHalo.Reach + Spare, PuppetHalo.Reach + Spare);
        area.Offset(pose.X, pose.Y - Lift);
        return new(area.Left * Scale, area.Top * Scale, area.Right * Scale, area.Bottom * Scale);
    }

    SKRect AreaOf(PuppetPose pose)
    {
        Turn(pose, _turned);
        return _pieces.Select(piece => _turned[piece.Bone].MapRect(piece.Box)).Aggregate(SKRect.Union);
    }

    /// <summary>The whole puppet as one outline at rest.</summary>
    public SKPath Silhouette()
    {
        var turned = new SKMatrix[_bones.Length];
        Turn(NewPose(), turned);
        return Silhouette(turned);
    }

    SKPath Silhouette(SKMatrix[] turned) => Outlines.Join(_pieces.Select(piece => piece.Outline.Moved(turned[piece.Bone])));

    /// <summary>Rotates each bone about its pivot, together with all bones attached to it.</summary>
    void Turn(PuppetPose pose, SKMatrix[] turned)
    {
        for (int i = 0; i < _bones.Length; i++)
        {
            var bone = _bones[i];
            var own = SKMatrix.CreateRotationDegrees(pose.Turns[i] + _stance.Turns[i], bone.Pivot.X, bone.Pivot.Y);
            turned[i] = own.PostConcat(
                bone.Parent < 0 ? SKMatrix.CreateTranslation(_stance.X - (bone.IsGrounded ? pose.Leapt : 0), _stance.Y) : turned[bone.Parent]);
        }
    }

    static float ScaleOf(SKMatrix matrix) =>
        MathF.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY)) / Artworks.PixelsPerUnit;

    static Bone[] ReadBones(Dictionary<string, string> texts, List<string> grounded)
    {
        if (grounded.Find(name => !texts.GetValueOrDefault(name, "").StartsWith('-')) is { } wrong)
            throw new FormatException($"grounded: {wrong} is no bone without a parent");
        var bones = new List<Bone>();
        foreach (var (name, text) in texts)
        {
            string[] words = text.Split(' ');
            int parent = bones.FindIndex(bone => bone.Name == words[0]);
            if (words.Length != 2 || parent < 0 && words[0] != "-")
                throw new FormatException($"bone {name}: “{text}” is not an earlier bone and a place");
            bones.Add(new(name, parent, ShapeText.Place(words[1]), grounded.Contains(name)));
        }
        return [.. bones];
    }

    (int Bone, SKPoint Place) ReadShot(string text)
    {
        string[] words = text.Split(' ');
        int bone = FindBone(words[0]);
        return words.Length == 2 && bone >= 0 ? (bone, ShapeText.Place(words[1])) : throw new FormatException($"shot: “{text}” is not a bone and a place");
    }

    PuppetPose ReadPose(string name, Dictionary<string, float> turns)
    {
        var pose = NewPose();
        foreach (var (bone, value) in turns)
        {
            if (bone == "x") pose.X = value;
            else if (bone == "y") pose.Y = value;
            else if (FindBone(bone) is >= 0 and var index) pose.Turns[index] = value;
            else throw new FormatException($"pose {name}: there is no bone {bone}");
        }
        return pose;
    }

    static Dictionary<string, SKColor> Dyes(PuppetFile file, string? skin)
    {
        if (skin == null) return file.Dyes;
        var dyes = new Dictionary<string, SKColor>(file.Dyes);
        foreach (var (name, dye) in file.Skins[skin]) dyes[name] = dye;
        return dyes;
    }

    PuppetPiece[] ReadPieces(PuppetFile file, Dictionary<string, SKColor> dyes)
    {
        var pieces = new List<PuppetPiece>();
        var run = new List<PuppetPart>();
        int moving = -1;
        for (int i = 0; i < file.Parts.Count; i++)
        {
            try
            {
                var part = file.Parts[i];
                if (part.Use is { } name)
                {
                    part = part.Over(file.Shared.GetValueOrDefault(name) ?? throw new FormatException($"there is no shared part {name}"));
                }
                int bone = FindBone(part.Bone ?? "root");
                if (bone < 0) throw new FormatException($"there is no bone {part.Bone}");
                if (bone != moving) Close();
                moving = bone;
                run.Add(new(part, dyes));
            }
            catch (FormatException failure)
            {
                throw new FormatException($"parts[{i}]: {failure.Message}", failure);
            }
        }
        Close();
        return [.. pieces];

        void Close()
        {
            if (run.Count > 0) pieces.Add(new(this, pieces.Count, moving, [.. run]));
            run.Clear();
        }
    }
}
