using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>The panel of a run's result on which the points are counted up while the quests appear one by one.</summary>
public sealed class CampaignQuestUIManager : Panel
{
    /// <summary>Duration for the whole bar, and for all quests.</summary>
    const double Seconds = 2;

    const float ListWidth = 1052, ListHeight = 282, ListY = -146;

    /// <summary>Pause after the last reward lights up, before anything covers it.</summary>
    const double Afterglow = .6;

    readonly PointsRoad questProgressBarContainer;
    readonly MapQuestListInfoUIContainer campaignQuestUIContainer;

    /// <summary>Shown when earlier runs have completed all quests.</summary>
    readonly Label _noQuests = new(Theme.Type.Body with { Size = 26 }) { Place = new(0, ListY), Colour = Colour.Muted };

    Action? onFinishMotion;
    Tween? timer;
    int _points, _highest;

    public CampaignQuestUIManager()
    {
        Size = new(1140, 630);
        Add(questProgressBarContainer = new PointsRoad(880, 32) { Place = new(42, 152), IsStaggered = true });
        Add(campaignQuestUIContainer = new(ListWidth, ListHeight) { Place = new(0, ListY) });
        Add(_noQuests, new ScrollBar(campaignQuestUIContainer) { Place = new(ListWidth / 2 + 20, ListY), Size = new(24, campaignQuestUIContainer.Height) });
    }

    /// <param name="oldData">The map as it was before the run.</param>
    public void Init(ConfigCampaignMapRecord map, CampaignMapData oldData, int point, Action onFinishMotion)
    {
        _points = point;
        _highest = map.HighestRequiredPoint;
        this.onFinishMotion = onFinishMotion;
        questProgressBarContainer.Show(map.listReward, map.PaidRewards(oldData.rewardCompleted), 0);
        var quests = CampaignQuestController.instance.Quests;
        campaignQuestUIContainer.Init(quests.Select(quest => (map.listQuest[quest.index], quest.IsCompleted() ? SealKind.Done : SealKind.Failed)));
        (_noQuests.On, _noQuests.Text) = (quests.Count == 0, Texts.General("board_map_empty"));
        foreach (var line in campaignQuestUIContainer.elements) line.Alpha = 0;
    }

    public void Play()
    {
        var lines = campaignQuestUIContainer.elements;
        var motion = new Sequence(this).Then(Tweens.Number(0, _points, Math.Min(1, (double)_points / _highest) * Seconds, Count).Ease(Eases.Linear));
        foreach (var (i, line) in lines.Index())
        {
            double start = Seconds / lines.Count * i;
            line.Scale = new(.9f);
            motion.At(start, line.TweenAlpha(1, Timing.Panel.Seconds)).At(start, line.TweenScale(1, Timing.RiseNumber.Seconds).Ease(Timing.RiseNumber.Ease));
            motion.At(start, () => AudioController.SPlayAudioCue(line.State == SealKind.Done ? "milestone" : "tab"));
        }
        timer = motion.Interval(Afterglow).OnCompleted(() => onFinishMotion?.Invoke());
    }

    public void OnSkip() => timer?.Complete();

    void Count(float points)
    {
        questProgressBarContainer.Points = points;
        foreach (var mark in questProgressBarContainer.Marks)
        {
            if (!mark.IsReached || mark.IsClaimed) continue;
            mark.Celebrate();
            AudioController.SPlayAudioCue(AudioController.instance.ClaimRewardAudioCue);
        }
    }
}
