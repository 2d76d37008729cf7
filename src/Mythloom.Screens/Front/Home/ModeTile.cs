using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The tile of a game mode. It is dark while the mode is locked, and lights up with an animation when the player first sees it unlocked.</summary>
sealed class ModeTile : Button
{
    const double Waiting = .8;

    readonly Gate _gate;
    readonly Func<Artwork> _picture;
    readonly TextStyle _style;
    readonly Surface _face;
    readonly LocalLabel _name;
    readonly Label _line;
    readonly Node _lineRow, _lock;
    readonly Sparks _sparks = new(18) { Fill = true };

    /// <param name="entry">Key of a general text; also the name of the node.</param>
    public ModeTile(string entry, Gate gate, Tableau picture, float letterSize) : this(entry, gate, picture.Size, () => picture, letterSize) { }

    /// <param name="picture">Asked anew whenever the tile is shown.</param>
    public ModeTile(string entry, Gate gate, Vector2 size, Func<Artwork> picture, float letterSize)
    {
        Name = entry;
        _gate = gate;
        _picture = picture;
        Size = size;
        HoverSound = "hover";
        _style = Theme.Type.Carved(letterSize);
        float lineSize = Math.Max(19, letterSize * .42f);
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1 + 14 / size.Length() };
        body.Add(_face = new Surface(_ => Face(isLocked: true)));
        body.Add(_name = new(_style, new(GameConfig.GENERAL_LOCALIZE_TABLE, entry))
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, letterSize * 1.85f), Size = new(Width - 36, letterSize * 1.5f),
            Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, letterSize),
        });
        body.Add(_lineRow = new Row
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, letterSize * .82f), Align = Anchor.Centre, Spacing = Space.Small,
        });
        _lineRow.Add(new Icon(MaterialIconKind.PlayCircle, lineSize * 1.3f, Colour.Lamp));
        _lineRow.Add(_line = new(Theme.Type.Strong with { Size = lineSize }) { Wraps = false });
        body.Add(_lock = new Seal(42, SealKind.Locked) { Place = new(0, Height * .1f) }, _sparks);
    }

    /// <summary>The saved flag that is set until the player has seen the unlocked mode.</summary>
    public string? FirstSeen { get; init; }

    /// <summary>Highlights the mode that should be tried first.</summary>
    public bool IsForemost { get; init; }

    /// <summary>Whether there is a stored run; null for modes without stored runs.</summary>
    public Func<bool>? HasRun { get; init; }

    /// <summary>Additional information about the mode, visible while the mode is unlocked.</summary>
    public Node? Status { get; init => field = value is null ? null : _face.Parent!.Add(value); }

    /// <summary>Position after the entry animation.</summary>
    public Vector2 Rest { get; init; }

    string FirstSeenPath => $"{DataPath.PLAYER_INFO}/{FirstSeen}";

    bool IsNew => FirstSeen != null && _gate.IsOpen && DataAPIController.GetData<bool>(FirstSeenPath);

    public void Prepare() => Face(!_gate.IsOpen).Prepare();

    public void Refresh() => Show(isLocked: !_gate.IsOpen || IsNew);

    /// <summary>The unlock animation; null if there is nothing new.</summary>
    public Tween? Reveal()
    {
        if (!IsNew) return null;
        DataAPIController.SetData(false, FirstSeenPath);
        return new Sequence().Then(_lock.PunchAngle(20, Waiting, 9)).Then(() =>
        {
            Show(isLocked: false);
            _sparks.Burst();
            Sounds.Play("unlock");
        });
    }

    protected override void OnClicked()
    {
        Tweens.Complete(_lock);
        if (_lock.On) _lock.PunchAngle(24, .4).OnRealTime();
    }

    void Show(bool isLocked)
    {
        _lock.On = isLocked;
        _lineRow.On = !isLocked && HasRun != null;
        ClickSound = isLocked ? "locked" : "press";
        _line.Text = Texts.General(HasRun?.Invoke() == true ? "continue_last_run" : "new_run");
        _name.Style = isLocked ? _style with { Gradient = null, Colour = Colour.Muted } : _style;
        Status?.On = !isLocked;
        _face.Show(_ => Face(isLocked));
    }

    LightBoxFace Face(bool isLocked) => new(Size, _picture(), IsForemost ? Metals.Gold : Metals.Copper, IsForemost && !isLocked, isLocked);
}
