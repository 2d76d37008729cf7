using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>Hides the description of an achievement until it is completed. Not used by the game's lists.</summary>
public sealed class HiddenAchievementItemControl(float width) : QuestLine(width)
{
    AchievementQuest? quest;

    public void OnSetup(AchievementQuest shown)
    {
        quest?.OnQuestStatusChanged -= OnQuestStatusChangeHandle;
        quest = shown;
        shown.OnQuestStatusChanged += OnQuestStatusChangeHandle;
        OnQuestStatusChangeHandle(shown.QuestStatus, shown);
    }

    protected override void OnDestroyed() => quest?.OnQuestStatusChanged -= OnQuestStatusChangeHandle;

    void OnQuestStatusChangeHandle(QuestStatus before, Quest changed)
    {
        if (changed.IsCompleted()) Show(quest!.Describe(), SealKind.Done);
        else Show(Texts.General("achievement_hidden"), SealKind.Locked);
    }
}
