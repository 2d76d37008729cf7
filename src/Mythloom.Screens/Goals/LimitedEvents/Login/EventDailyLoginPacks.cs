using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The seven daily login gifts in a row, used by the popup and the tab.</summary>
sealed class EventDailyLoginPacks : Node
{
    public const float Step = 200, PackHeight = 440;

    readonly PackElement[] packsElements;

    public EventDailyLoginPacks()
    {
        (Anchor, Size) = (Anchor.Centre, new(Step * EventDailyLoginAPI.MAX_DAY_LOGIN, PackHeight));
        packsElements = [.. Enumerable.Range(1, EventDailyLoginAPI.MAX_DAY_LOGIN).Select(day => Add(new PackElement(day, this)))];
    }

    /// <summary>Called when a gift was claimed.</summary>
    public Action? UpdateState { get; set; }

    public void LoadPack() => Array.ForEach(packsElements, static pack => pack.OnSetup());

    protected override void OnEnabled()
    {
        EventDailyLoginAPI.DataChangeCallback += LoadPack;
        LoadPack();
        foreach (var (i, pack) in packsElements.Index()) pack.Arrive(i);
    }

    protected override void OnDisabled() => EventDailyLoginAPI.DataChangeCallback -= LoadPack;

    void OnClickClaim()
    {
        if (EventDailyLoginAPI.ClaimDaily()) UpdateState?.Invoke();
        else FlashNoti.OnShow("already_claimed_pop_up");
        LoadPack();
    }

    sealed class PackElement : Panel
    {
        readonly int _day;
        readonly EventDailyLoginPacks _parent;
        readonly Label indexTxt = new(Theme.Type.Heading) { Anchor = Anchor.Top, Place = new(0, -Space.Wide), Wraps = false };
        readonly Column _rewards = new() { Anchor = Anchor.Centre, Place = new(0, Space.Large), Spacing = Space.Large };
        readonly List<ClaimableCell> itemElements = [];
        readonly Seal _seal = new(26) { Anchor = Anchor.Bottom, Place = new(0, 30) };
        readonly TimerCountdown timerCountdown = new(Theme.Type.Strong) { Anchor = Anchor.Bottom, Place = new(0, 40), Wraps = false };
        readonly TextButton claimGO;

        public PackElement(int day, EventDailyLoginPacks parent) : base(cornerRadius: CornerRadius.Panel)
        {
            _day = day;
            _parent = parent;
            Anchor = Anchor.Left;
            Place = new((day - 1) * Step + Space.Small, 0);
            Size = new(Step - Space.Large, PackHeight);
            claimGO = new("", isCall: true) { Anchor = Anchor.Bottom, Place = new(0, 28), Size = new(144, 60), Clicked = parent.OnClickClaim };
            Add(indexTxt, _rewards, _seal, timerCountdown, claimGO);
        }

        public void OnSetup()
        {
            var isClaimed = EventDailyLoginAPI.IsClaimed(_day);
            var isLocked = EventDailyLoginAPI.IsLocked(_day);
            var canClaim = EventDailyLoginAPI.IsCanClaim(_day);
            var rewards = ConfigController.ConfigEventDailyLogin.GetRecordByKeySearch(_day)?.rewards ?? [];
            indexTxt.Text = Texts.General("event_login_day", _day);
            claimGO.Caption.Text = Texts.General("claim_btn");
            claimGO.On = canClaim;
            (_seal.On, _seal.Kind) = (isClaimed || isLocked, isClaimed ? SealKind.Done : SealKind.Locked);
            foreach (var (i, cell) in itemElements.Use(rewards.Count, () => _rewards.Add(new ClaimableCell())))
                cell.Init(rewards[i], canClaim, isClaimed, _parent.OnClickClaim);
            timerCountdown.StopTime();
            timerCountdown.On = !isClaimed && !isLocked && EventDailyLoginAPI.GetTimeLeft() > 0;
            if (timerCountdown.On) timerCountdown.StartTime(1, EventDailyLoginAPI.GetTimeLeft() + 1, "", "", _parent.LoadPack);
        }

        protected override void OnDisabled() => timerCountdown.StopTime();
    }
}
