using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>The banner for quest notices.</summary>
public sealed class QuestNotiPopup : NotiBanner<IQuestNoti>
{
    readonly Seal iconStatus;

    public QuestNotiPopup() : this(new(24))
    {
    }

    QuestNotiPopup(Seal icon) : base(icon, shownY: -6) => iconStatus = icon;

    protected override void OnWake() => QuestNotices.OnPush += Push;

    protected override void OnDestroyed() => QuestNotices.OnPush -= Push;

    /// <summary>Daily quests, runes and passes share tasks and would report the same one several times.</summary>
    protected override bool IsRepeat(IQuestNoti earlier, IQuestNoti notice) =>
        earlier is WordedQuest first && notice is WordedQuest second && first != second && first.task.ID == second.task.ID;

    protected override void ShowNotice(IQuestNoti news)
    {
        iconStatus.On = news.IsQuest;
        iconStatus.Kind = news.QuestStatus == QuestStatus.Completed ? SealKind.Done : SealKind.Failed;

        // Quests of a map that the player has left are skipped, because the result screen has listed them.
        if (news is CampaignQuest && GameManager.CurrentGameMode == GameMode.None) Finish();
        else news.ToStringAsync(Show);
    }
}
