using System.Numerics;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>One step of a <see cref="RewardTrack"/> with its rewards.</summary>
sealed class PassItemControl : CellView
{
    const float BeadSide = 68, CellSide = 112, SmallCellSide = 68;

    readonly Node _seat = new() { Anchor = Anchor.Centre };
    readonly Surface _bead = new(static size => new BeadFace(size, false)) { Anchor = Anchor.Centre, Size = new(BeadSide) };
    readonly Label _caption = new(Theme.Type.Body with { Size = 26, Weight = FontWeight.ExtraBold })
    {
        Anchor = Anchor.Centre, Size = new(BeadSide - 12), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly Tag _heading = new("", 17) { Anchor = Anchor.Centre };
    readonly List<(Picture Thread, ClaimableCell Cell, ItemList More)> _lanes;
    readonly Vector2 _across;
    readonly RewardTrack _track;

    public PassItemControl(bool runsRight, RewardTrack track)
    {
        (_across, _track) = (runsRight ? -Vector2.UnitY : Vector2.UnitX, track);
        _lanes = [AddLane(-RewardTrack.LaneOffset), AddLane(RewardTrack.LaneOffset)];
        Add(_seat.With(_bead, _caption, _heading));
    }

    /// <param name="aside">Distance of the track from the middle of the view.</param>
    /// <param name="isLast">Whether the track ends here, so that a heading has room only on the left.</param>
    public void Show(TrackStep step, bool isReached, float aside, bool isLast)
    {
        if (step.Lanes.Length > _lanes.Count) _lanes.Add(AddLane(2 * RewardTrack.LaneOffset + Space.Large));
        _seat.Place = _across * aside;
        _heading.On = step.Heading != null;
        _heading.Text = step.Heading ?? "";
        (_heading.Pivot, _heading.Place) = (isLast ? Anchor.Right : Anchor.Left, new((isLast ? CellSide : -CellSide) / 2, RewardTrack.LaneOffset + 84));
        _heading.Alpha = isReached ? 1 : .7f;
        _bead.Show(size => new BeadFace(size, isReached));
        (_caption.Text, _caption.Colour) = (step.Caption ?? $"{step.Points}", isReached ? Colour.OnFlame : Colour.Text);
        foreach (var (lane, (thread, cell, more)) in _lanes.Index())
        {
            cell.On = lane < step.Lanes.Length && step.Lanes[lane].Item != Item.Free;
            // No connecting line to the third lane, because it would cross the reward in the second.
            thread.On = cell.On && lane < 2;
            more.On = cell.On && step.Lanes[lane] is { IsClaimed: false, More.Count: > 0 };
            if (more.On) more.Init(step.Lanes[lane].More!);
            if (!cell.On) continue;
            (thread.Colour, cell.Name) = (isReached ? Colour.Brass : Colour.Haze, $"Track reward {DataIndex} {lane}");
            cell.Init(step.Lanes[lane].Item, isReached, step.Lanes[lane].IsClaimed, () => _track.Claim?.Invoke(DataIndex, lane));
            cell.Passed = _track.Explain is { } explain ? () => explain(DataIndex, lane) : cell.ShowChances;
        }
    }

    (Picture, ClaimableCell, ItemList) AddLane(float offset) =>
    (
        _seat.Add(new Picture(Colour.Haze) { Size = Vector2.Abs(_across * offset) / 2 + new Vector2(3), Place = _across * offset * .3f }),
        _seat.Add(new ClaimableCell(CellSide) { Anchor = Anchor.Centre, Place = _across * offset }),
        _seat.Add(new ItemList(SmallCellSide, Space.Hair)
        {
            Pivot = Anchor.BottomRight, Place = _across * offset - new Vector2(CellSide * .4f, CellSide * .62f), On = false,
        })
    );

    sealed record BeadFace(Vector2 Size, bool IsLit) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var bead = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
            canvas.DrawShadow(bead, 10, 4, .7f);
            if (IsLit) canvas.DrawGlow(bead, Colour.Flame, 18, .7f);
            SKColor[] light = IsLit ? [SKColors.White, Colour.Lamp, Colour.Flame] : [Colour.Dusk.Nearer(.12f), Colour.Plum, Colour.Night];
            canvas.FillPath(bead, Brush.Ball(Size.X * .42f, Size.Y * .34f, Size.X * .7f, light));
            canvas.DrawMetal(bead, IsLit ? Metals.Gold : Metals.Iron, 3.4f);
        }
    }
}
