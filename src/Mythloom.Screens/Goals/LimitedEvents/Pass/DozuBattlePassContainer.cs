using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The pass of an event: its level, and tabs for daily quests, main quests and the rewards on two or three tracks.</summary>
public class DozuBattlePassContainer : LimitedEventContainer
{
    const int RewardsPage = 2;
    const float BoardWidth = 1130, PageWidth = BoardWidth - Space.Huge, PageHeight = 610;

    readonly EventScene _scene;
    readonly PassLevelHeader _header = new() { Anchor = new(EventScene.PictureSide, 0), Pivot = Anchor.Bottom, Place = new(0, 22) };
    readonly Tabs _pages = new(350, "", "", "") { Anchor = Anchor.Top, Pivot = Anchor.Bottom, Place = new(0, -2) };
    readonly DozuBattlePassQuestContainer _questContainer;
    readonly DozuBattlePassRewardContainer _rewardContainer;
    readonly ClaimAllButton _claimAll;
    readonly TimerCountdown dailyTimerCountdown = new(Theme.Type.Strong with { Size = 24 })
    {
        Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -46), Wraps = false,
    };

    readonly Label _about = new(Theme.Type.Strong with { Size = 24, Colour = Colour.Brass })
    {
        Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -46), Wraps = false,
    };

    readonly Label _note = new(Theme.Type.Body with { Colour = Colour.Muted })
    {
        Anchor = Anchor.BottomLeft, Place = new(48, 30), Size = new(700, 70), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 22),
    };

    public DozuBattlePassContainer(EventType eventType, EventScene scene) : base(eventType)
    {
        _scene = scene;
        _questContainer = new(PageWidth, Claim) { Anchor = Anchor.Top, Place = new(0, -76), Height = PageHeight };
        _rewardContainer = new(Claim) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -76 - PageHeight / 2) };
        _claimAll = new("Claim all", OnClickClaimAll) { Anchor = Anchor.BottomRight, Place = new(-Space.Huge, 30), Size = new(300, 74) };
        Board = new Panel { Anchor = new(EventScene.BoardSide, .5f), Pivot = Anchor.Centre, Place = new(0, -114), Size = new(BoardWidth, 806) };
        Add(scene, _header, Board.With(_pages, _questContainer, _rewardContainer, dailyTimerCountdown, _about, _note, _claimAll));
        _pages.Changed = _ => Show(keepPlace: false);
    }

    public override MaterialIconKind Sign => MaterialIconKind.TicketConfirmation;
    public override bool IsNeedToShowInfo => true;

    /// <summary>Contains the tabs. The area at its lower left is free in an event without a hero.</summary>
    protected Node Board { get; }

    protected override bool HasReward => Enumerable.Range(0, _pages.Count).Any(page => IsWaitingOn(EventAPI!, page));

    public override string TabEventName() => Texts.General("event_pass_name", CharacterNameLocalizer.GetCharacterNameLocalized(EventAPI!.MainCharacter));

    public override Task ReadAhead() => _scene.ReadAhead(EventAPI!);

    public override void OnSetup(int[] indexes)
    {
        var running = EventAPI!;
        _scene.Show(running);
        _header.OnSetup(TabEventName(), running.Pass);
        _note.Text = running.MainCharacter == 0
            ? ""
            : Texts.General("event_hero_lent", CharacterNameLocalizer.GetCharacterNameLocalized(running.MainCharacter),
                CharacterNameLocalizer.GetCharacterNameLocalized(running.SubCharacter));
        // Two tracks can be shown larger than three.
        float scale = running.Pass.Table.Tracks.Count > 2 ? 1 : 1.25f;
        (_rewardContainer.Scale, _rewardContainer.Size) = (new(scale), new(PageWidth / scale, PageHeight / scale));
        _pages.Select(indexes[0]);
    }

    public override void OnHide() => dailyTimerCountdown.StopTime();

    public override void Refresh() => Show(keepPlace: true);

    public override void ShowInfo() => PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam("pass_help"));

    /// <summary>Claims everything on the selected tab.</summary>
    public void OnClickClaimAll()
    {
        if (_pages.Selected != RewardsPage)
        {
            _questContainer.OnClickClaimAll();
            return;
        }
        Claim(static running => running.ClaimALlBattlePassReward());
        _rewardContainer.JumpToClaimIndex(Timing.Slide.Seconds);
    }

    static bool IsWaitingOn(NorseEventAPI running, int page) => page switch
    {
        BattlePassHandler.DailyMissions => running.IsAnyDailyQuestLeftToClaim(),
        BattlePassHandler.MainMissions => running.IsAnyMainQuestLeftToClaim(),
        _ => running.ClosestAvailableRewardIndex != running.PassLevel,
    };

    void Claim(Func<NorseEventAPI, bool> claim)
    {
        if (EventAPI is not { } running || !claim(running)) return;
        Sounds.Play("claim");
        Refresh();
        container?.RefreshBadges();
    }

    void Show(bool keepPlace)
    {
        if (EventAPI is not { } running) return;
        int page = _pages.Selected;
        (_questContainer.On, _rewardContainer.On) = (page != RewardsPage, page == RewardsPage);
        if (page == RewardsPage) _rewardContainer.Show(running.Pass, keepPlace);
        else _questContainer.Show(running, page, keepPlace);
        (dailyTimerCountdown.On, _about.On) = (page == BattlePassHandler.DailyMissions, page != BattlePassHandler.DailyMissions);
        _about.Text = Texts.General(page == RewardsPage ? "pass_rewards_des" : "main_mission_des");
        TimerUtility.DailyCounting(dailyTimerCountdown, Tinted.Text(Texts.General("reset_in"), Colour.Brass));
        _pages[BattlePassHandler.DailyMissions].Caption = Counted("daily_mission", running.Pass.GetClaimed(BattlePassHandler.DailyMissions));
        _pages[BattlePassHandler.MainMissions].Caption = Counted("main_mission", running.Pass.GetClaimed(BattlePassHandler.MainMissions));
        _pages[RewardsPage].Caption = Texts.General("pass_rewards");
        for (int i = 0; i < _pages.Count; i++) _pages[i].HasDot = IsWaitingOn(running, i);
        _claimAll.Show(IsWaitingOn(running, page));
        _header.UpdateEXP(running.Pass.Exp);

        static string Counted(string entry, bool[] claimed) => Texts.General(entry, claimed.Count(static flag => flag), claimed.Length);
    }
}
