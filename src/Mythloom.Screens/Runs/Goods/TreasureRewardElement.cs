using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Goods;

/// <summary>A reward of an opened treasure, as a tile that is face down until it is turned over.</summary>
public sealed class TreasureRewardElement : Button
{
    const double HalfTurn = .13;
    static readonly Vector2 IconPlace = new(0, 34);

    readonly Node _turning = new() { Fill = true };
    readonly Node content = new() { Fill = true };
    readonly Surface foreground = new(static size => new TileFace(size, 0, IsLit: false, IsCovered: true)), background;
    readonly Picture icon = new() { Place = IconPlace, Size = new(150), Mode = PictureMode.Whole };
    readonly Label txtTitle = new(Theme.Type.Body with { Size = 28 })
    {
        Anchor = Anchor.Bottom, Place = new(0, 14), Size = new(228, 78), Align = Anchor.Centre, AutoSize = (18, 28),
    };
    readonly Tag _remark = new() { Anchor = Anchor.TopRight, Place = new(-14, -20) };
    readonly LinkKeywordTooltipTrigger _tooltip = new() { anchor = Anchor.Top, tooltipFixedData = TooltipFixedData.Below, delay = .1f };
    readonly PickMark _mark = new();
    readonly TextButton _refuse = new("")
    {
        Name = "Leave relic", Anchor = Anchor.Bottom, Pivot = Anchor.Top, Place = new(0, -Space.Wide), Size = new(200, 60),
    };
    int _rarity;

    public TreasureRewardElement()
    {
        (Size, HoverSound) = (new(256, 320), "SFX_HOVER_PAPER");
        (_tooltip.rectAnchor.Anchor, _tooltip.rectAnchor.Place) = (Anchor.Bottom, new(0, -Space.Wide));
        var body = Add(new Node { Fill = true }.With(_turning));
        Motion = new AdvanceButtonMotion(body);
        content.Add(background = new Surface(Face), icon, txtTitle, _remark, _mark);
        _turning.Add(foreground, content);
        Add(_tooltip, _refuse);
    }

    /// <summary>Called when the player leaves a relic that also does harm.</summary>
    public required Action Refused { init => _refuse.Clicked = value; }

    /// <summary>Start of the animation in which the reward is collected, in pixels.</summary>
    public Vector2 IconPosition => icon.ScreenPlace;

    /// <summary>Whether it is selected.</summary>
    public bool IsChosen
    {
        get => _mark.On;
        set
        {
            _mark.On = value;
            background.Show(Face);
        }
    }

    public void Init(OpenRewardData data, bool isCovered)
    {
        var look = TreasureLook.Of(data);
        _rarity = (int)look.Rarity;
        icon.Art = look.Picture;
        txtTitle.Text = look.Title;
        txtTitle.Colour = look.Rarity == ItemRarity.Common ? null : Metal.Of(look.Rarity)[0];
        bool isBonus = data.data is (CurrencyType.Diamonds, int) && RewardController.instance?.IsBonusCurrencyReward == true;
        _remark.On = isBonus || data.CanBeRefused;
        _remark.Text = Texts.General(data.CanBeRefused ? "relic_at_a_price" : "treasure_bonus");
        _tooltip.InitData(look.Tooltip);
        (_refuse.On, _refuse.Caption.Text) = (data.CanBeRefused, Texts.General("leave_relic"));
        foreground.On = isCovered;
        content.Alpha = isCovered ? 0 : 1;
        _turning.Scale = Vector2.One;
        IsChosen = false;
    }

    public Tween TurnOver() => new Sequence(this).Then(_turning.TweenScaleX(0, HalfTurn).Ease(Eases.InQuad)).Then(() =>
    {
        (foreground.On, content.Alpha) = (false, 1);
        AudioController.SPlayAudioCue("card_draw");
    }).Then(_turning.TweenScaleX(1, HalfTurn));

    protected override void OnStateChanged(ControlState state) => background.Show(Face);

    TileFace Face(Vector2 size) => new(size, _rarity, IsChosen || State is ControlState.Hovered or ControlState.Pressed, IsCovered: false);

    sealed record TileFace(Vector2 Size, int Rarity, bool IsLit, bool IsCovered) : Ornament(Size)
    {
        protected override float Reach => 80;

        public override void Paint(SKCanvas canvas)
        {
            var metal = IsCovered ? Metals.Gold : Metal.Of((ItemRarity)Rarity);
            var (dye, y) = IsCovered ? (Colour.Dusk, Middle.Y) : (metal[1], Middle.Y - IconPlace.Y);
            using var tile = Outlines.Plate(Box, 20);
            canvas.DrawShadow(tile, 26, 10, .7f);
            if (IsLit) canvas.DrawGlow(tile, Colour.Lamp, 50, 1);
            canvas.FillPath(tile, Brush.Ball(Middle.X, y, 260, dye.Mix(Colour.Plum, .15f).Nearer(.45f), dye.Mix(Colour.Plum, .5f), Colour.Plum, Colour.Night));
            canvas.DrawLinen(tile);
            canvas.DrawMetal(tile, metal, 5);
            using var sun = Outlines.Star(Middle.X, y, IsCovered ? 70 : 96, IsCovered ? 4 : 16, IsCovered ? .4f : .84f);
            canvas.FillPath(sun, Brush.Ball(Middle.X, y, 96, Colour.Glow.Fade(.9f), Colour.Lamp.Fade(.25f)));
            if (!IsCovered) PaintStars(canvas, new(Middle.X, 0), Rarity + 1, 26, 13, metal);
        }
    }
}
