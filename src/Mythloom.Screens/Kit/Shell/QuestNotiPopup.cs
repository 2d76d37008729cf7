using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A banner over the header that tells of quests, one at a time. It takes no presses, and waits while a scene changes or a result is shown.</summary>
public sealed class QuestNotiPopup : Node
{
    const float Rest = 70, Shown = -6, SealRadius = 24;
    const double Fading = .2, Sliding = .3, Holding = 1.8;

    readonly Queue<IQuestNoti> waitingQueue = new();
    readonly Seal iconStatus = new(SealRadius);

    /// <summary>Off until there is something to tell: the first frame of all must not wait for the fonts.</summary>
    readonly Label txtContent = new(Theme.Type.Strong with { Size = 26 }) { Wraps = false, On = false };

    IQuestNoti? currentQuest;

    public QuestNotiPopup()
    {
        (Kept, Blocks, Anchor, Height, Alpha) = (true, false, Anchor.Top, 76, 0);
        Add(new Surface(static size => new PanelFace(size, Bite.Button)));
        var row = Add(new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Large, Padding = new(Space.Huge, 0) }.With(iconStatus,
            txtContent));
        row.SizeChanged += () => Width = row.Width;
    }

    /// <summary>What is being told; empty while nothing is.</summary>
    public string Text => currentQuest is null ? "" : txtContent.Text;

    static bool IsResultShown => IngameViewUIManager.instance.currentViewIndex == ViewIndex.CampaignModeOverView;

    public void Push(IQuestNoti item) => waitingQueue.Enqueue(item);

    protected override void OnWake() => QuestNotices.OnPush += Push;

    protected override void OnDestroyed() => QuestNotices.OnPush -= Push;

    protected override void OnUpdate()
    {
        if (LoadingController.IsCovered || IsResultShown) Pause();
        else if (currentQuest is null && waitingQueue.TryDequeue(out currentQuest)) currentQuest.ToStringAsync(Show);
    }

    /// <summary>What was cut off is told again later.</summary>
    void Pause()
    {
        if (currentQuest is null) return;
        Tweens.Kill(this);
        waitingQueue.Enqueue(currentQuest);
        (currentQuest, Alpha) = (null, 0);
    }

    void Show(string text)
    {
        // The quests of a map that was left are old news: its result has listed them.
        if (currentQuest is CampaignQuest && GameManager.CurrentGameMode == GameMode.None) currentQuest = null;
        if (currentQuest is not { } news) return;
        (txtContent.Text, txtContent.On, Place, iconStatus.On) = (text, true, new(0, Rest), news.IsQuest);
        iconStatus.Kind = news.QuestStatus == QuestStatus.Completed ? SealKind.Done : SealKind.Failed;
        Sounds.Play("notice");
        new Sequence(this)
            .Then(this.TweenPlaceY(Shown, Sliding).Ease(Eases.OutBack))
            .Together(this.TweenAlpha(1, Fading))
            .Interval(Holding)
            .Then(this.TweenAlpha(0, Sliding))
            .OnRealTime()
            .OnCompleted(() => currentQuest = null);
    }
}
