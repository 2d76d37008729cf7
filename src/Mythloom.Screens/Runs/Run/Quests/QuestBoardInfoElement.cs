using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>A quest on the board. The progress is part of the text for quests of events, and a bar for all others.</summary>
public sealed class QuestBoardInfoElement : QuestLine
{
    public const float LineHeight = 76;

    readonly Bar _progress = new(Colour.Flame) { Anchor = Anchor.Right, Place = new(-Space.Large, 0), Size = new(170, 30) };
    WordedQuest? _quest;

    public QuestBoardInfoElement(float width) : base(width, LineHeight)
    {
        Anchor = Anchor.Top;
        Add(_progress);
    }

    public void Init(IQuestBoardElement quest)
    {
        _quest = quest as WordedQuest;
        bool isFailed = quest is WorldQuest { QuestStatus: QuestStatus.Cancelled };
        _progress.On = _quest is not null && !quest.IsCompleted();
        Reserved = _progress.On ? _progress.Width : 0;
        Show($"{quest}", quest.IsCompleted() ? SealKind.Done : isFailed ? SealKind.Failed : SealKind.Open);
        ShowProgress();
    }

    /// <summary>The permanent counters that most quests measure don't report their changes.</summary>
    protected override void OnUpdate() => ShowProgress();

    void ShowProgress()
    {
        if (_quest is not { task: var task }) return;
        var (done, goal) = QuestUltility.ToUIProgress(task.TaskType, task.Progress, task.GoalValue);
        (_progress.Value, _progress.Text) = (done / goal, $"{done}/{goal}");
    }
}
