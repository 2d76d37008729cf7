using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A quest with a text about its first task. It only notifies listeners of its end, or when a lost battle undoes that.</summary>
public abstract class WordedQuest : Quest
{
    protected const string Done = "<#6ca450>", Open = "<#c95618>", End = "</color>";

    /// <summary>Its first task. Further tasks only delay its completion.</summary>
    public Task task => Tasks[0];

    /// <summary>The number of its text.</summary>
    protected abstract int TextNumber { get; }

    /// <summary>Added to the sentence if the text has a placeholder for it.</summary>
    protected virtual string? Addition => null;

    protected virtual bool IsProgressInText => true;

    public virtual string? GetProgress() => $"{(IsCompleted() ? Done : Open)}{Of(task.Progress)}{End}";

    public override string ToString() => Describe(IsProgressInText ? GetProgress() : null, Addition);

    /// <summary>The sentence; without arguments it has no progress, for rows that show progress and points separately.</summary>
    public string Describe(string? progress = null, string? addition = null) =>
        QuestUltility.GetFullDescription(LocalizeConfig.TASK_LOCALIZE_KEY[TextNumber], task.ID, task.GoalValue, progress, addition);

    protected override void DoNotifyQuestStatusChanged(QuestStatus before)
    {
        if (QuestStatus is QuestStatus.Completed or QuestStatus.Cancelled || before is QuestStatus.Completed or QuestStatus.Cancelled)
            base.DoNotifyQuestStatusChanged(before);
    }

    /// <summary>The progress in relation to the goal.</summary>
    protected string Of(float progress) => string.Create(CultureInfo.InvariantCulture, $"({progress}/{task.GoalValue})");

    /// <summary>For quests that continue to count after their end: shows at most the goal.</summary>
    protected string ProgressUpToGoal() => IsCompleted() ? Done + Of(task.GoalValue) : Open + Of(task.Progress) + End;

    protected static string PointText(int points) => LocalizeUtility.GetFormatedCacheLocalizeString("quest_point", points);
}
