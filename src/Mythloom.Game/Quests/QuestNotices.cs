using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A line on a board of quests.</summary>
public interface IQuestBoardElement
{
    string GetLocalizeDes();

    bool IsCompleted();
}

/// <summary>The content of a banner that informs the player.</summary>
public interface IQuestNoti
{
    /// <summary>True for a quest, whose banner also shows whether it was completed or failed.</summary>
    bool IsQuest { get; }

    QuestStatus QuestStatus { get; }

    /// <summary>Calls back with the text, possibly later.</summary>
    void ToStringAsync(Action<string>? callback);
}

/// <summary>A banner that only has a text.</summary>
public sealed class QuestNotiParam(string content) : IQuestNoti
{
    public bool IsQuest => false;

    public QuestStatus QuestStatus => QuestStatus.Active;

    public void ToStringAsync(Action<string>? callback) => callback?.Invoke(content);
}

/// <summary>Notifies the player that a quest was completed or failed. The screen with the banners listens.</summary>
public static class QuestNotices
{
    public static event Action<IQuestNoti>? OnPush;

    public static void Push(IQuestNoti quest) => OnPush?.Invoke(quest);
}
