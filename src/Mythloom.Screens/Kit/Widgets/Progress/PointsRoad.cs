using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A progress bar of quest points with rewards at certain values. The node has the size of the bar; the points are on its left, the rewards above.
/// A click on a reward shows everything it contains.
/// </summary>
public class PointsRoad : Node
{
    const float MostSide = 94, MostStaggeredSide = 84;

    readonly Bar _bar;
    readonly Label _number;
    readonly List<RoadMark> _marks = [];
    readonly HeroQuestRewardPreviewContainer _preview = new();
    int _highest = 1;

    public PointsRoad(float width, float height = 28)
    {
        Size = new(width, height);
        float middle = -height * 3.2f;
        Add(_bar = new Bar(Colour.Flame) { Fill = true });
        Add(_number = new Label(Theme.Type.Number(height * 2.2f)) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(middle, 18), Wraps = false });
        Add(new LocalLabel(Theme.Type.Note, new LocalText("General", "points"))
        {
            Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(middle, -height), Wraps = false,
        });
    }

    public IReadOnlyList<RoadMark> Marks => _marks;

    /// <summary>Whether every second reward lies below the bar, so that each has twice the room.</summary>
    public bool IsStaggered { get; init; }

    /// <summary>May have fractions while the points are counted up.</summary>
    public float Points
    {
        get;
        set
        {
            field = value;
            (_bar.Value, _number.Text) = (value / _highest, $"{(int)value}");
            foreach (var mark in _marks) mark.IsReached = value >= mark.RequiredPoint;
        }
    }

    /// <param name="rewards">In any order; the one for the most points is at the end of the bar.</param>
    /// <param name="claimed">For each reward, whether it was claimed.</param>
    public void Show(IReadOnlyList<CampaignQuestReward> rewards, IReadOnlyList<bool> claimed, float points)
    {
        _preview.Hide();
        foreach (var mark in _marks) mark.Destroy();
        _marks.Clear();
        int[] steps = [.. rewards.Select(static reward => reward.requiredPoint).Order()];
        _highest = Math.Max(1, steps.LastOrDefault());
        float apart = steps.Zip(steps.Skip(1), static (one, next) => next - one).DefaultIfEmpty(_highest).Min() * Width / _highest;
        float side = IsStaggered ? Math.Min(MostStaggeredSide, apart * 2 - Space.Small) : Math.Min(MostSide, apart - Space.Small);
        foreach (var (i, reward) in rewards.Index().OrderBy(static entry => entry.Item.requiredPoint))
        {
            bool isBelow = IsStaggered && int.IsOddInteger(_marks.Count);
            var mark = Add(new RoadMark(reward, Height, side, isBelow)
            {
                Anchor = new((float)reward.requiredPoint / _highest, .5f), Pivot = Anchor.Centre, Place = default,
            });
            mark.IsClaimed = i < claimed.Count && claimed[i];
            mark.Clicked = () => Preview(mark);
            _marks.Add(mark);
        }
        Points = points;
    }

    public void Preview(RoadMark mark)
    {
        _preview.InitRewardPreview(mark.Rewards);
        _preview.Show(mark.Cell, Anchor.Bottom);
    }

    protected override void OnWake() => _preview.Init();

    protected override void OnDisabled() => _preview.Hide();

    protected override void OnDestroyed() => _preview.Destroy();
}
