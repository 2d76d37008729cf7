using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A ribbon with beads, woven as far as the points reach, with up to three lanes of rewards beside it. Rewards that can be claimed glow. It
/// only shows: its owner claims, then calls <see cref="Refresh"/>.
/// </summary>
public class RewardTrack : Node, IRecyclingListOwner
{
    /// <summary>From the ribbon to the middle of a lane. The first lane lies above or left of it.</summary>
    public const float LaneOffset = 122;

    const float ShortestStep = 156;

    readonly WovenRibbon _ribbon;
    readonly bool _runsRight;
    IReadOnlyList<TrackStep> _steps = [];
    bool _mustOpen;

    /// <summary>Across the ribbon it needs 250 units for one lane, 400 for two and 560 for three.</summary>
    public RewardTrack(bool runsRight = true)
    {
        _runsRight = runsRight;
        Add(List = new(runsRight) { Fill = true, Owner = this });
        List.Content.Add(_ribbon = new(List) { Fill = true });
        List.SizeChanged += () =>
        {
            _ribbon.StepLength = StepLength;
            if (_mustOpen) Open();
        };
    }

    public RecyclingList List { get; }

    /// <summary>Hears step and lane of a claimable reward that was pressed.</summary>
    public Action<int, int>? Claim { get; set; }

    /// <summary>Hears step and lane of any other reward that was pressed.</summary>
    public Action<int, int>? Explain { get; set; }

    public int Points { get; private set; }
    public bool HasClaimable => _steps.Any(IsClaimable);

    /// <summary>How far the ribbon is woven, in steps: bead i lies at i + 0.5.</summary>
    public float Woven => _ribbon.Woven;

    float Length => _runsRight ? List.Width : List.Height;

    /// <summary>A short track is stretched over the whole length.</summary>
    float StepLength => Math.Max(ShortestStep, Length / Math.Max(1, _steps.Count));

    /// <summary>Opens at the first claimable reward, or else at the next one to reach.</summary>
    /// <param name="steps">By ascending points.</param>
    public void Show(IReadOnlyList<TrackStep> steps, int points)
    {
        Take(steps, points);
        _ribbon.Woven = WovenAt(points);
        List.Reload();
        Open();
    }

    /// <summary>Keeps the place and weaves on to the new points.</summary>
    public void Refresh(IReadOnlyList<TrackStep> steps, int points)
    {
        Take(steps, points);
        Tweens.To(_ribbon, static ribbon => ribbon.Woven, static (ribbon, to) => ribbon.Woven = to, WovenAt(points), Timing.Slide.Seconds).OnRealTime();
        List.Reload(keepPlace: true);
    }

    /// <summary>Scrolls to the first claimable reward, or else to the next one to reach.</summary>
    public void JumpToNext(double seconds = 0) =>
        List.JumpTo(_steps.TakeWhile(step => step.Points <= Points && !IsClaimable(step)).Count(), .5f, .4f, seconds: seconds);

    int IRecyclingListOwner.GetNumberOfCells(RecyclingList scroller) => _steps.Count;

    float IRecyclingListOwner.GetCellViewSize(RecyclingList scroller, int dataIndex) => StepLength;

    CellView IRecyclingListOwner.GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        var row = scroller.Take(() => new TrackStepView(_runsRight, this));
        row.Show(_steps[dataIndex], _steps[dataIndex].Points <= Points, _ribbon.Aside);
        return row;
    }

    bool IsClaimable(TrackStep step) => step.Points <= Points && step.Lanes.Any(static reward => reward.IsOpen);

    void Take(IReadOnlyList<TrackStep> steps, int points)
    {
        Tweens.Kill(_ribbon);
        (_steps, Points) = (steps, points);
        (_ribbon.StepLength, _ribbon.Steps) = (StepLength, steps.Count);
        _ribbon.Aside = LaneOffset * (steps.Select(static step => step.Lanes.Length).DefaultIfEmpty().Max() switch { < 2 => .6f, 2 => 0, _ => -.5f });
    }

    /// <summary>A track that has no size yet opens when it gets one.</summary>
    void Open()
    {
        _mustOpen = Length <= 0;
        if (!_mustOpen) JumpToNext();
    }

    float WovenAt(int points)
    {
        int next = _steps.TakeWhile(step => step.Points <= points).Count();
        if (next == _steps.Count) return next;
        if (next == 0) return points <= 0 ? 0 : .5f * points / _steps[0].Points;
        return next - .5f + (float)(points - _steps[next - 1].Points) / (_steps[next].Points - _steps[next - 1].Points);
    }
}
