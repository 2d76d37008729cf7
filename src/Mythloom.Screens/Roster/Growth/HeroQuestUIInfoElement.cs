using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A quest of a hero with its progress.</summary>
sealed class HeroQuestUIInfoElement : QuestLine
{
    readonly Bar _progress = new(Colour.Flame) { Anchor = Anchor.Right, Size = new(170, 30) };

    public HeroQuestUIInfoElement(float width) : base(width, 76)
    {
        Add(_progress);
        Reserved = _progress.Width + Space.Large;
    }

    public void Init(HeroQuest quest)
    {
        Show(quest.ToString(), quest.IsCompleted() ? SealKind.Done : SealKind.Open, Texts.Quest("quest_point", quest.PointReward));
        _progress.Place = new(-EndRoom, 0);
        var (done, goal) = QuestUltility.ToUIProgress(quest.task.TaskType, quest.task.Progress, quest.task.GoalValue);
        _progress.On = !quest.IsCompleted();
        _progress.Value = done / goal;
        _progress.Text = $"{done}/{goal}";
    }
}
