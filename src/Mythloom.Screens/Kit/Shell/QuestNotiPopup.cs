using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>The banner for quest notices.</summary>
public sealed class QuestNotiPopup : NotiBanner<IQuestNoti>
{
    readonly Seal iconStatus;

    public QuestNotiPopup() : this(new(24)) { }

    QuestNotiPopup(Seal icon) : base(icon, shownY: -6) => iconStatus = icon;

    protected override void OnWake() => QuestNotices.OnPush += Push;

    protected override void OnDestroyed() => QuestNotices.OnPush -= Push;

    protected override void ShowNotice(IQuestNoti news)
    {
        iconStatus.On = news.IsQuest;
        iconStatus.Kind = news.QuestStatus == QuestStatus.Completed ? SealKind.Done : SealKind.Failed;

        news.ToStringAsync(Show);
    }
}
