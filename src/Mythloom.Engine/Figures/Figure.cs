using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A puppet on the stage. It breathes by itself and performs acts on request. Its feet are at the middle of the node's lower edge.</summary>
public class Figure : Node
{
    /// <summary>Seconds of one breath: from rest to the idle pose and back.</summary>
    const float Breath = 2.8f;

    /// <summary>Distance by which a completely sunk puppet is lowered.</summary>
    const float SinkDepth = 720;

    /// <summary>Where a sinking puppet disappears, and how far below the feet a lying one may reach. What it had there sinks first.</summary>
    const float FloorEdge = 6, LowestPart = 40;

    readonly LightPaint _light = new();
    readonly SKPaint _fade = new();
    readonly List<RunningEffect> _effects = [];

    /// <summary>The pose at the beginning of the act, and how far ahead the puppet was.</summary>
    PuppetPose? _former;

    float _formerAhead;
    PuppetPose? _pose, _idle;
    PuppetFilm? _film;
    PuppetSwing? _swing;
    PuppetAct? _act;
    float _breath, _share, _actTime, _sinceTurn;
    Action? _done;

    public Figure()
    {
        Size = new(300, 480);
        Pivot = Anchor.Bottom;
    }

    public Puppet? Puppet { get; private set; }

    /// <summary>Multiplied into all colours: black shows a silhouette.</summary>
    public SKColor Tint { get; set => SetLook(ref field, value); } = SKColors.White;

    /// <summary>Puppets face right by default.</summary>
    public bool LooksLeft { get; set => SetLook(ref field, value); }

    /// <summary>How far to the right it was moved by a leap. What stands on the floor beside the puppet does not leap along.</summary>
    public Func<float> Leapt { get; init; } = static () => 0;

    /// <summary>Stops the puppet and the effects over it.</summary>
    public bool Frozen { get; set; }

    /// <summary>The puppet's bounding box in its current pose, relative to the middle of the node's lower edge, y up.</summary>
    public (Vector2 BottomLeft, Vector2 TopRight) Drawn
    {
        get
        {
            if (Puppet == null || _pose == null) return default;
            var box = Puppet.Bounds(_pose);
            return LooksLeft ? (new(-box.Right, -box.Bottom), new(-box.Left, -box.Top)) : (new(box.Left, -box.Bottom), new(box.Right, -box.Top));
        }
    }

    /// <summary>Where shots leave in the current pose, relative to the same place as <see cref="Drawn"/>. Only for puppets that attack from afar.</summary>
    public Vector2 ShotPlace
    {
        get
        {
            var place = Puppet!.ShotPlace(_pose!);
            return new((LooksLeft ? -1 : 1) * (place.X + Ahead), -place.Y);
        }
    }

    /// <summary>The middle of the puppet's face at rest, as seen from the same point, and the radius around it.</summary>
    public (Vector2 Middle, float Radius) Face => Puppet == null ? default
        : (new Vector2(LooksLeft ? -Puppet.Face.X : Puppet.Face.X, Puppet.Lift - Puppet.Face.Y) * Puppet.Scale, Puppet.FaceRadius * Puppet.Scale);

    /// <summary>Shows a puppet at rest, breathing. Without one it returns false and changes nothing.</summary>
    /// <param name="skin">A set of dyes of the puppet; its own for a name that it does not know.</param>
    /// <param name="idle">The pose that it breathes towards.</param>
    /// <param name="data">The puppet.</param>
    public bool Show(string skin, string idle, Puppet? data)
    {
        if (data == null) return false;
        Clear();
        Puppet = data.InSkin(skin);
        (_pose, _former) = (Puppet.NewPose(), Puppet.NewPose());
        _idle = Puppet.Pose(idle);
        _film = new(Puppet, _idle);
        _swing = Puppet.Hanging.Count > 0 ? new(Puppet) : null;
        // Figures side by side should not breathe in step.
        _breath = Chance.Looks.NextSingle() * Breath;
        Turn();
        return true;
    }

    public bool Show(Puppet? data) => Show("", "idle", data);

    public void Clear()
    {
        Puppet = null;
        _pose = null;
        _former = null;
        _idle = null;
        _film = null;
        _swing = null;
        _act = null;
        _done = null;
    }

    /// <summary>
    /// Performs an act once and calls back at its end, also without a puppet. It ends the act before. Killed puppets stay hidden until they are shown again.
    /// </summary>
    public void Play(PuppetAct act, Action? done = null)
    {
        Finish();
        _formerAhead = Ahead;
        if (_pose != null) _former!.Near(_pose, 1);
        _act = act;
        _actTime = 0;
        _done = done;
        Turn();
    }

    /// <summary>Performs the puppet's own attack, wherever there is no opponent.</summary>
    public void Attack() => Play(Puppet?.Attack ?? PuppetAct.Attack);

    /// <summary>Runs an effect over the figure, once.</summary>
    /// <param name="effect">None does nothing.</param>
    /// <param name="fromRight">The blow goes to the left.</param>
    /// <param name="offset">From the middle of the body, y up, for one of several that would cover each other.</param>
    public void Play(StageEffect? effect, bool fromRight = false, Vector2 offset = default)
    {
        if (effect == null) return;
        _effects.Add(new(effect, fromRight, offset, 0));
        LookChanged();
    }

    protected override void OnUpdate()
    {
        if (Frozen) return;
        if (_effects.Count > 0) RunEffects();
        _breath = (_breath + Clock.Delta) % Breath;
        _actTime += Clock.Delta;
        _sinceTurn += Clock.Delta;
        if (_act != null || IsSwinging || Ambience.IsMoving) Turn();
        if (_act == null || _actTime < _act.Seconds) return;
        if (_act.Returns) _act = null;
        Finish();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        canvas.Save();
        canvas.Translate(size.X / 2, size.Y);
        DrawEffects(canvas, behind: true);
        DrawPuppet(canvas);
        DrawEffects(canvas, behind: false);
        canvas.Restore();
    }

    void RunEffects()
    {
        for (int i = 0; i < _effects.Count; i++) _effects[i] = _effects[i] with { Time = _effects[i].Time + Clock.Delta };
        _effects.RemoveAll(static running => running.Time > running.Effect.Seconds);
        LookChanged();
    }

    void DrawEffects(SKCanvas canvas, bool behind)
    {
        foreach (var (effect, fromRight, offset, time) in _effects)
        {
            canvas.Save();
            canvas.Translate(offset.X, -StageEffect.Height - offset.Y);
            if (fromRight) canvas.Scale(-1, 1);
            effect.Draw(canvas, time, behind, DrawnAlpha);
            canvas.Restore();
        }
    }

    void DrawPuppet(SKCanvas canvas)
    {
        float sunk = Now(_act?.Sunk);
        if (Puppet == null || _pose == null || sunk >= 1) return;
        _pose.Leapt = (Ahead + (LooksLeft ? -Leapt() : Leapt())) / Puppet.Scale;
        bool isWhole = _act == null && !IsSwinging && (_pose.Leapt == 0 || !Puppet.HasGrounded);
        canvas.Save();
        if (LooksLeft) canvas.Scale(-1, 1);
        // Whatever has sunk below the floor of the stage is hidden.
        if (sunk > 0) canvas.ClipRect(new(-4000, -4000, 4000, FloorEdge + Math.Max(0, LowestPart - FloorEdge - sunk * SinkDepth)));
        canvas.Translate(Ahead, sunk * SinkDepth);
        // If each piece faded separately, the pieces behind it would show through. Without its area, the layer would be as large as the window.
        _fade.Color = SKColors.White.Fade(DrawnAlpha);
        if (DrawnAlpha < 1) canvas.SaveLayer(Puppet.DrawnArea(_pose), _fade);
        var light = _light.Mix(Tint, Now(_act?.White), Now(_act?.Dark));
        // The pieces stay in memory behind the whole pictures, because an act can begin at any time, and one of the pictures can be missing.
        if (isWhole && _film!.Draw(canvas, _share, light)) Puppet.Keep(canvas);
        else Puppet.Draw(canvas, _pose, light, halo: (1 - Math.Clamp(Now(_act?.Share) + Now(_act?.Draw), 0, 1)) * (1 - Now(_act?.Dark)));
        canvas.Restore();
        if (DrawnAlpha < 1) canvas.Restore();
    }

    bool IsSwinging => _swing is { IsMoving: true };

    void Finish()
    {
        var done = _done;
        _done = null;
        done?.Invoke();
    }

    /// <summary>How much of the pose before the act is left.</summary>
    float Former => _act is { Blend: > 0 } act ? Math.Max(0, 1 - _actTime / act.Blend) : 0;

    float Ahead => float.Lerp(Now(_act?.Ahead), _formerAhead, Former);

    float Now(Curve? curve) => curve?.At(_actTime / _act!.Seconds) ?? 0;

    void Turn()
    {
        if (Puppet == null || _pose == null) return;
        float act = Now(_act?.Share), draw = Now(_act?.Draw);
        _share = .5f - .5f * MathF.Cos(_breath / Breath * MathF.Tau);
        _pose.Clear();
        _pose.Add(_idle!, _share * (1 - Math.Clamp(act + draw, 0, 1)));
        if (_act != null) _pose.Add(Puppet.Pose(_act.Pose), act);
        if (draw > 0) _pose.Add(Puppet.Pose(PuppetAct.Attack.Pose), draw);
        _pose.IsShotAway = _act?.Draw != null && act == 1;
        if (Former > 0) _pose.Near(_former!, Former);
        if (_act is { Returns: false })
        {
            // Whoever was hit falls from that pose and doesn't stand up first.
            _pose.Near(_former!, 1);
            _pose.Near(Puppet.Pose(_act.Pose), act);
        }
        Swing(_pose);
        LookChanged();
    }

    /// <summary>At rest, a breathing puppet is drawn from whole pictures if there is no graphics card, so that nothing can swing then.</summary>
    void Swing(PuppetPose pose)
    {
        float seconds = _sinceTurn;
        _sinceTurn = 0;
        if (_act == null && !IsSwinging && !Host.Current.HasGraphicsCard)
        {
            _swing?.Rest(pose);
            return;
        }
        float x = ScreenPlace.X / Artworks.PixelsPerUnit;
        _swing?.Apply(pose, Ahead + (LooksLeft ? -x : x), seconds);
    }

    /// <param name="Time">Seconds since its start.</param>
    readonly record struct RunningEffect(StageEffect Effect, bool FromRight, Vector2 Offset, float Time);
}
