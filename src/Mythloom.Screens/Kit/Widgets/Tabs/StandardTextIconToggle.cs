using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A tab with caption and optional icon, lit while selected, with a red dot for news.</summary>
public class StandardTextIconToggle : Toggle, IWithWords
{
    const float LetterSize = 24, Margins = 76;

    readonly Surface _face;
    readonly Row _words = new() { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Small };
    readonly Label txtTarget;
    readonly Icon? iconTarget;
    readonly Node _corner = new() { Anchor = Anchor.TopRight, Place = new(-30, -4) };
    readonly NewsMark _dot = new() { On = false };
    readonly MaterialIconKind enableIcon, disableIcon;

    /// <param name="iconWhenOn">Replaces the icon while the tab is on.</param>
    public StandardTextIconToggle(string caption, MaterialIconKind? icon = null, MaterialIconKind? iconWhenOn = null)
    {
        Size = new(200, 58);
        ClickSound = "tab";
        disableIcon = icon ?? default;
        enableIcon = iconWhenOn ?? icon ?? default;
        Add(_face = new Surface(Face), _words, _corner.With(_dot));
        if (icon != null) _words.Add(iconTarget = new Icon(disableIcon, 30, Colour.Muted));
        _words.Add(txtTarget = new Label(Theme.Type.Label, caption) { Wraps = false });
        _words.SizeChanged += () => this.FitWithNeighbours();
        SizeChanged += () => this.FitWithNeighbours();
        Repaint();
    }

    public Action? TurnedOn { get; set; }
    public Action? TurnedOff { get; set; }
    public string Caption { get => txtTarget.Text; set => txtTarget.Text = value; }
    public bool HasDot { get => _dot.On; set => _dot.On = value; }

    /// <summary>False if the dot tells of something new instead of a reward.</summary>
    public bool IsDotOfReward { set => _dot.IsReward = value; }

    /// <summary>For a tab in a column.</summary>
    public bool IsPennant { get; init; }

    float IWithWords.FittingScale => Math.Clamp((Width - Margins) / Math.Max(1, _words.Width), Theme.Type.Smallest / LetterSize, 1);

    float IWithWords.WordScale { set => _words.Scale = new(value); }

    protected bool IsGrey
    {
        get;
        set
        {
            field = value;
            Repaint();
        }
    }

    /// <summary>Shows a dot while there is news on any of the topics.</summary>
    public void FollowNews(params NotiType[] topics) => _corner.Add(NewsMark.Of(topics));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.FitWithNeighbours();
    }

    protected override void OnSwitched(bool isOn)
    {
        Repaint();
        (isOn ? TurnedOn : TurnedOff)?.Invoke();
    }

    protected override void OnStateChanged(ControlState state) => _face.Show(Face);

    void Repaint()
    {
        var ink = IsOn ? Colour.OnFlame : IsGrey ? Colour.Haze : Colour.Muted;
        _face.Show(Face);
        txtTarget.Style = Theme.Type.Carved(LetterSize, ink, drop: !IsOn);
        if (iconTarget != null) (iconTarget.Kind, iconTarget.Colour) = (IsOn ? enableIcon : disableIcon, ink);
    }

    TabFace Face(Vector2 size) => new(size, IsOn, State is ControlState.Hovered or ControlState.Pressed, IsGrey, IsPennant);
}
