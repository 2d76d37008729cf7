using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A mark on a <see cref="PointsRoad"/>: the required points, and above or below them the first of its rewards.</summary>
public sealed class RoadMark : Node
{
    const float Unreached = .72f;

    /// <summary>Below this side, neighbours are too close for a tag that sticks out.</summary>
    const float RoomySide = 90;

    readonly Surface _stud;
    readonly Label _points;
    readonly Seal _tick;
    readonly Sparks _sparks;

    /// <param name="side">Of the cell with the reward.</param>
    internal RoadMark(CampaignQuestReward reward, float barHeight, float side, bool isBelow)
    {
        (Rewards, RequiredPoint) = (reward.rewards, reward.requiredPoint);
        Size = new(barHeight * 1.9f);
        Add(_stud = new Surface(static size => new StudFace(size, false)));
        Add(_points = new Label(Theme.Type.Body with { Size = barHeight * .78f, Weight = FontWeight.ExtraBold }, $"{RequiredPoint}") { Wraps = false });
        Add(Cell = new Cell(side, .27f)
        {
            Name = $"Reward {RequiredPoint}", Place = new(0, (barHeight + Space.Small + side / 2) * (isBelow ? -1 : 1)), Alpha = Unreached,
            ClickSound = "press", HoverSound = "hover",
        });
        if (Rewards is [var first, ..]) first.SetupUI(Cell);
        string list = Texts.Join("\n", Rewards.Select(Item.GetNameAndAmount));
        Cell.Add(new LinkKeywordTooltipTrigger())
            .InitData(new TooltipData("", Texts.General("at_points", RequiredPoint), list, TooltipData.TooltipType.NonLocalze));
        if (Rewards.Count > 1) Cell.Add(MoreThings(isInside: side < RoomySide));
        Cell.Add(_tick = new Seal(15, SealKind.Done) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-5, -4), On = false });
        Cell.Add(_sparks = new Sparks(14) { Size = new(side * 3) });
    }

    public IReadOnlyList<Item> Rewards { get; }

    public int RequiredPoint { get; }

    public Cell Cell { get; }

    /// <summary>By default, a click shows all rewards of the mark.</summary>
    public Action? Clicked { get => Cell.Clicked; set => Cell.Clicked = value; }

    public bool IsReached
    {
        get;
        internal set
        {
            if (field == value) return;
            field = value;
            _stud.Show(size => new StudFace(size, value));
            (_points.Colour, Cell.Alpha) = value ? (Colour.OnFlame, 1) : (Colour.Text, Unreached);
        }
    }

    public bool IsClaimed { get => _tick.On; set => _tick.On = value; }

    /// <summary>Plays the animation for a reward that was just claimed.</summary>
    public void Celebrate()
    {
        IsClaimed = true;
        Cell.IsLit = true;
        _tick.Scale = Vector2.Zero;
        _tick.TweenScale(1, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
        Cell.PunchScale(new(.22f), .4, swings: 2);
        _sparks.Burst();
    }

    /// <summary>Has no number: "+2" on a portrait reads as a level.</summary>
    static Tag MoreThings(bool isInside) => isInside
        ? new(size: 17, icon: MaterialIconKind.Gift) { Anchor = Anchor.BottomLeft, Pivot = Anchor.BottomLeft, Place = new(-4, -4) }
        : new(size: 18, icon: MaterialIconKind.Gift) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(-6, -26) };

    sealed record StudFace(Vector2 Size, bool IsLit) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var stud = Outlines.Star(Middle.X, Middle.Y, Size.X / 2, 8, turn: 22.5f);
            canvas.DrawShadow(stud, 8, 3, .6f);
            if (IsLit) canvas.DrawGlow(stud, Colour.Flame, 18, .8f);
            SKColor[] light = IsLit ? [Colour.Glow, Colour.Lamp, Colour.Flame] : [Colour.Dusk, Colour.Night];
            canvas.FillPath(stud, Brush.Ball(Middle.X, Middle.Y - 4, Size.X * .62f, light));
            canvas.DrawMetal(stud, IsLit ? Metals.Gold : Metals.Iron, 2.6f);
        }
    }
}
