using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A bar of quest points with the marks that pay something. The node is the bar: the points stand to its left, the rewards above it. A click on
/// a reward shows all that its mark pays.
/// </summary>
public class PointsRoad : Node
{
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

    /// <summary>May count through the points between two whole ones.</summary>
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

    /// <param name="rewards">By ascending points; the last one stands at the end of the bar.</param>
    /// <param name="claimed">Which of them were paid.</param>
    public void Show(IReadOnlyList<CampaignQuestReward> rewards, IReadOnlyList<bool> claimed, float points)
    {
        _preview.Hide();
        foreach (var mark in _marks) mark.Destroy();
        _marks.Clear();
        _highest = rewards.Count > 0 ? Math.Max(1, rewards[^1].requiredPoint) : 1;
        foreach (var (i, reward) in rewards.Index())
        {
            var mark = Add(new RoadMark(reward, Height) { Anchor = new((float)reward.requiredPoint / _highest, .5f), Pivot = Anchor.Centre, Place = default });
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
