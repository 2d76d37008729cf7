using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Campaign;

/// <summary>A map in the list: picture with the boss, name and progress. A locked map is dark.</summary>
public sealed class MapCampaignUIElement : Button
{
    public static readonly Vector2 CardSize = new(474, 760);

    const float Foot = 200, NameSize = 44;

    const double ShakeSeconds = .5, LightingSeconds = .6;

    static readonly Vector2 LockPlace = new(0, 80);

    readonly SelectMapCampaignContainer parent;
    readonly ConfigCampaignMapRecord data;
    readonly Surface bg, shadow;
    readonly Node arrow;
    readonly Label txtTitle;
    readonly Tag _advice, progressTxt;
    readonly Seal _lock;
    readonly Sparks _sparks;
    Tween? _opening;

    public MapCampaignUIElement(SelectMapCampaignContainer parent, ConfigCampaignMapRecord data)
    {
        (this.parent, this.data) = (parent, data);
        Name = $"Map {data.idMap}";
        Size = CardSize;
        Clicked = OnChooseMap;
        HoverSound = "hover";
        var mainRect = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(mainRect) { scaleAmount = 1.03f };
        mainRect.Add(bg = new Surface(_ => Face(isLit: false, isLocked: false)));
        mainRect.Add(shadow = new Surface(_ => Face(isLit: false, isLocked: true)));
        mainRect.Add(txtTitle = new Label(Theme.Type.Carved(NameSize, Colour.Text))
        {
            Place = new(0, 132 - CardSize.Y / 2), Size = new(430, 60), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, NameSize),
        });
        mainRect.Add(_advice = new Tag(size: 22, icon: MaterialIconKind.ArrowUpCircle) { Place = new(0, Foot + 4 - CardSize.Y / 2) });
        mainRect.Add(progressTxt = new Tag(size: 26) { Anchor = Anchor.Bottom, Place = new(0, 36) });
        mainRect.Add(_lock = new Seal(58, SealKind.Locked), _sparks = new Sparks(26) { Place = LockPlace, Size = new(760) });
        mainRect.Add(new RoundButton(MaterialIconKind.InformationVariant, 28)
        {
            Name = $"About map {data.idMap}", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-44, -44), Clicked = OnMoreInfo,
        });
        mainRect.Add(arrow = new NewestLamp { Anchor = Anchor.Top, Pivot = Anchor.Bottom, Place = new(0, -20) });
    }

    public int MapID => data.idMap;

    public bool IsUnlocked { get; private set; }

    /// <summary>Paints the picture in advance, because it takes longer than a frame.</summary>
    public void Prepare(bool isHighestChapter)
    {
        InitData(isHighestChapter);
        Face(isHighestChapter && IsUnlocked, isLocked: !IsUnlocked).Prepare().Forget();
    }

    public void InitData(bool isHighestChapter)
    {
        _opening?.Kill();
        var saved = data.Saved;
        IsUnlocked = saved.isUnlocked;
        int percent = (int)MathF.Floor(saved.progress * 100);
        (txtTitle.Text, txtTitle.Colour) = (data.Name, IsUnlocked ? data.NameColour : Colour.Muted);
        (_advice.Text, _advice.On) = (data.Advice, data.Advice.Length > 0);
        (progressTxt.Text, progressTxt.TextColour) = (Texts.CampaignMode("map_progress", percent), percent >= 100 ? Colour.Good : Colour.Text);
        bg.On = IsUnlocked;
        progressTxt.On = IsUnlocked;
        shadow.On = !IsUnlocked;
        _lock.On = !IsUnlocked;
        arrow.On = isHighestChapter;
        shadow.Alpha = 1;
        progressTxt.Alpha = 1;
        arrow.Alpha = 1;
        _lock.Alpha = 1;
        _lock.Scale = Vector2.One;
        _lock.Place = LockPlace;
        bg.Show(_ => Face(isHighestChapter, isLocked: false));
    }

    /// <summary>Plays the unlock animation of a map that the player last saw locked.</summary>
    public void Open(double delay)
    {
        shadow.On = true;
        _lock.On = true;
        progressTxt.Alpha = 0;
        arrow.Alpha = 0;
        txtTitle.Colour = Colour.Muted;
        _opening = new Sequence(this).Interval(delay).Then(_lock.Shake(new(9, 3), ShakeSeconds, jolts: 14))
            .Then(() =>
            {
                AudioController.SPlayAudioCue("unlock");
                _sparks.Burst();
                txtTitle.Colour = data.NameColour;
            })
            .Then(shadow.TweenAlpha(0, LightingSeconds)).Together(_lock.TweenScale(1.8f, LightingSeconds / 2))
            .Together(_lock.TweenAlpha(0, LightingSeconds / 2))
            .Together(progressTxt.TweenAlpha(1, LightingSeconds)).Together(arrow.TweenAlpha(1, LightingSeconds))
            .OnCompleted(() => (shadow.On, _lock.On) = (false, false));
    }

    public void OnChooseMap()
    {
        if (IsUnlocked) parent.OnSelect(MapID);
    }

    public void OnMoreInfo() => parent.OnClickInfo(MapID, IsUnlocked);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _opening?.Kill();
    }

    LightBoxFace Face(bool isLit, bool isLocked) => new(CardSize, data.Picture(CardSize, Foot), isLit ? Metals.Gold : Metals.Copper, isLit, isLocked);

    /// <summary>A lamp that marks the newest map.</summary>
    sealed class NewestLamp : Node
    {
        readonly Node _lamp;

        public NewestLamp()
        {
            (Size, Blocks) = (new(68, 86), false);
            Add(_lamp = new Node { Size = Size }.With(new Surface(static size => new LampFace(size))));
        }

        protected override void OnUpdate() => _lamp.Place = new(0, 5 + 5 * MathF.Sin((float)Clock.Time * 2.4f));
    }

    sealed record LampFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 60;

        public override void Paint(SKCanvas canvas)
        {
            using var drop = Outlines.Smooth([new(Middle.X, Size.Y), new(0, Middle.Y), new(Middle.X, 0), new(Size.X, Middle.Y)], [true, false, false, false]);
            canvas.DrawGlow(drop, Colour.Flame, 40, 1);
            canvas.FillPath(drop, Brush.Ball(Middle.X, Middle.Y, Middle.Y, SKColors.White, Colour.Lamp, Colour.Flame));
            canvas.DrawMetal(drop, Metals.Gold);
            using var flame = Icons.Outline(MaterialIconKind.Fire, Middle.X, Middle.Y - 3, 42);
            canvas.FillPath(flame, Colour.Ember);
        }
    }
}
