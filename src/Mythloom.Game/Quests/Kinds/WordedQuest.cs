using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A quest that says in words what its first task asks for. It tells only of its end, and when a lost battle takes that back.</summary>
public abstract class WordedQuest : Quest
{
    protected const string Done = "<#6ca450>", Open = "<#c95618>", End = "</color>";

    /// <summary>Its first task. Any other only holds it back.</summary>
    public Task task => Tasks[0];

    /// <summary>Which of the quest texts it shows.</summary>
    protected abstract int TextNumber { get; }

    /// <summary>Stands behind the sentence where the text has a place for it.</summary>
    protected virtual string? Addition => null;

    protected virtual bool IsProgressInText => true;

    public virtual string? GetProgress() => $"{(IsCompleted() ? Done : Open)}{Of(task.Progress)}{End}";

    public override string ToString() => Describe(IsProgressInText ? GetProgress() : null, Addition);

    /// <summary>The sentence; without arguments it is bare, for rows that show progress and points themselves.</summary>
    public string Describe(string? progress = null, string? addition = null) =>
        QuestUltility.GetFullDescription(LocalizeConfig.TASK_LOCALIZE_KEY[TextNumber], task.ID, task.GoalValue, progress, addition);

    protected override void DoNotifyQuestStatusChanged(QuestStatus before)
    {
        if (QuestStatus is QuestStatus.Completed or QuestStatus.Cancelled || before is QuestStatus.Completed or QuestStatus.Cancelled)
            base.DoNotifyQuestStatusChanged(before);
    }

    /// <summary>The progress out of the goal.</summary>
    protected string Of(float progress) => string.Create(CultureInfo.InvariantCulture, $"({progress}/{task.GoalValue})");

    /// <summary>For quests that count on after their end: they stay at their goal.</summary>
    protected string ProgressUpToGoal() => IsCompleted() ? Done + Of(task.GoalValue) : Open + Of(task.Progress) + End;

    protected static string PointText(int points) => LocalizeUtility.GetFormatedCacheLocalizeString("quest_point", points);
}
