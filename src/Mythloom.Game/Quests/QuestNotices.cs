using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A line on a board of quests.</summary>
public interface IQuestBoardElement
{
    string GetLocalizeDes();

    bool IsCompleted();
}

/// <summary>Something that a banner tells the player.</summary>
public interface IQuestNoti
{
    /// <summary>A quest also shows whether it was completed or failed.</summary>
    bool IsQuest { get; }

    QuestStatus QuestStatus { get; }

    /// <summary>The words may come later.</summary>
    void ToStringAsync(Action<string>? callback);
}

/// <summary>A banner with words only.</summary>
public sealed class QuestNotiParam(string content) : IQuestNoti
{
    public bool IsQuest => false;

    public QuestStatus QuestStatus => QuestStatus.Active;

    public void ToStringAsync(Action<string>? callback) => callback?.Invoke(content);
}

/// <summary>Tells the player that a quest was completed or failed. Whoever shows the banners listens.</summary>
public static class QuestNotices
{
    public static event Action<IQuestNoti>? OnPush;

    public static void Push(IQuestNoti quest) => OnPush?.Invoke(quest);
}
