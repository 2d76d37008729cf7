using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A scrolling progress track, filled as far as the points reach, with up to three lanes of rewards next to it. Claimable rewards glow. It only
/// displays: the owner claims rewards, then calls <see cref="Refresh"/>.
/// </summary>
public class RewardTrack : Node, IRecyclingListOwner
{
    /// <summary>Distance from the track to the centre of a lane. The first lane is above or left of the track.</summary>
    public const float LaneOffset = 122;

    const float ShortestStep = 156;

    readonly WovenRibbon _ribbon;
    readonly bool _runsRight;
    IReadOnlyList<TrackStep> _steps = [];
    bool _mustOpen;

    /// <summary>Requires a width across the track of 250 units for one lane, 400 for two and 560 for three.</summary>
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

    /// <summary>Called with step and lane when a claimable reward is clicked.</summary>
    public Action<int, int>? Claim { get; set; }

    /// <summary>Called with step and lane when any other reward is clicked.</summary>
    public Action<int, int>? Explain { get; set; }

    /// <summary>Whether the track opens at its beginning if nothing can be claimed. Otherwise it opens at the next reward to reach.</summary>
    public bool OpensAtBeginning { get; set; }

    public int Points { get; private set; }

    public bool HasClaimable => _steps.Any(IsClaimable);

    /// <summary>The filled length in steps. The mark of step i is at i + 0.5.</summary>
    [UnusedByGame]
    public float Woven => _ribbon.Woven;

    float Length => _runsRight ? List.Width : List.Height;

    /// <summary>A short track is stretched to the full length.</summary>
    float StepLength => Math.Max(ShortestStep, Length / Math.Max(1, _steps.Count));

    /// <summary>Shows a track, scrolled to the first claimable reward. Without one, see <see cref="OpensAtBeginning"/>.</summary>
    /// <param name="steps">Ordered by points.</param>
    public void Show(IReadOnlyList<TrackStep> steps, int points)
    {
        SetSteps(steps, points);
        _ribbon.Woven = WovenAt(points);
        List.Reload();
        Open();
    }

    /// <summary>Keeps the scroll position and animates the fill to the new points.</summary>
    public void Refresh(IReadOnlyList<TrackStep> steps, int points)
    {
        SetSteps(steps, points);
        Tweens.To(_ribbon, static ribbon => ribbon.Woven, static (ribbon, to) => ribbon.Woven = to, WovenAt(points), Timing.Slide.Seconds).OnRealTime();
        List.Reload(keepPlace: true);
    }

    /// <summary>Scrolls to the first claimable reward, or else to the next one to reach.</summary>
    public void JumpToClaimIndex(double seconds = 0) =>
        List.JumpTo(_steps.TakeWhile(step => step.Points <= Points && !IsClaimable(step)).Count(), .5f, .4f, seconds: seconds);

    int IRecyclingListOwner.GetNumberOfCells(RecyclingList scroller) => _steps.Count;

    float IRecyclingListOwner.GetCellViewSize(RecyclingList scroller, int dataIndex) => StepLength;

    CellView IRecyclingListOwner.GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        var row = scroller.Take(() => new PassItemControl(_runsRight, this));
        row.Show(_steps[dataIndex], _steps[dataIndex].Points <= Points, _ribbon.Aside, isLast: dataIndex == _steps.Count - 1);
        return row;
    }

    bool IsClaimable(TrackStep step) => step.Points <= Points && step.Lanes.Any(static reward => reward.IsOpen);

    void SetSteps(IReadOnlyList<TrackStep> steps, int points)
    {
        Tweens.Kill(_ribbon);
        (_steps, Points) = (steps, points);
        (_ribbon.StepLength, _ribbon.Steps) = (StepLength, steps.Count);
        _ribbon.Aside = LaneOffset * (steps.Select(static step => step.Lanes.Length).DefaultIfEmpty().Max() switch { < 2 => .6f, 2 => 0, _ => -.5f });
    }

    /// <summary>Sets the initial scroll position once the track has a size.</summary>
    void Open()
    {
        _mustOpen = Length <= 0;
        if (_mustOpen) return;
        if (OpensAtBeginning && !HasClaimable) List.JumpTo(0);
        else JumpToClaimIndex();
    }

    float WovenAt(int points)
    {
        int next = _steps.TakeWhile(step => step.Points <= points).Count();
        if (next == _steps.Count) return next;
        if (next == 0) return points <= 0 ? 0 : .5f * points / _steps[0].Points;
        return next - .5f + (float)(points - _steps[next - 1].Points) / (_steps[next].Points - _steps[next - 1].Points);
    }
}
