/*
 * Tests how singletons, notification badges and event channels behave as nodes come, go, and are
 * switched on or off. Most tests open their own Headless game, because the managers and badges
 * live on its stage. Badges get their news from the static DataNotiTrigger or directly through
 * CheckNoti, and listeners from the channel they were built with. Order matters throughout: what
 * was raised before a badge existed, or while a listener was off, is not made up for later.
 */
using System.Runtime.CompilerServices;
namespace Mythloom.Tests.Foundation;

public class ManagerAndBadgeTests
{
    sealed class Audio : Singleton<Audio>
    {
        /// <summary>
        /// Collects the hooks in the order they run, so one comparison shows both which ran and
        /// when.
        /// </summary>
        public string Told = "";

        protected override void OnAwake() => Told += "awake ";

        protected override void InitNewInstance() => Told += "new";
    }

    [Fact]
    public void There_is_always_one_living_manager()
    {
        using Headless game = new();
        var made = Audio.instance;
        Assert.Same(made, Audio.instance);
        Assert.Equal((typeof(Audio).FullName, "awake new"), (made.Name, made.Told));

        // A manager added by hand takes over from the one made on demand. It hears only OnAwake,
        // since InitNewInstance is kept for instances that the property creates itself.
        var brought = Stage.Root.Add(new Audio());
        Assert.Same(brought, Audio.instance);
        Assert.Equal("awake ", brought.Told);

        brought.Destroy();
        Assert.NotSame(brought, Audio.instance);
    }

    [Fact]
    public void A_destroyed_manager_leaves_the_memory()
    {
        using Headless game = new();
        var manager = MakeAndDestroy();
        game.Run(1);
        GC.Collect();
        Assert.False(manager.IsAlive);

        // Without this the method could be merged into its caller, whose frame might then keep the
        // manager alive through the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference MakeAndDestroy()
        {
            var made = Audio.instance;
            made.Destroy();
            return new(made);
        }
    }

    sealed class PassReader : INotiParamReader
    {
        public NotiType NotiType => NotiType.LimitedPassEventRewardNoti;

        /// <summary>
        /// Null, another type of data, or a pass without a reward all read as false.
        /// </summary>
        public bool Read(object? rawData) => rawData is RewardPassEventNotiData { IsHasReward: true };
    }

    [Fact]
    public void A_badge_shows_while_any_of_its_topics_has_something()
    {
        using Headless game = new();
        // Raised before the badge exists, and not replayed to it.
        DataNotiTrigger.TriggerEventData(NotiType.DailyQuestFinish, true);
        var badge = Stage.Root.Add(new NotiObject([NotiType.DailyQuestFinish, NotiType.DailyRewardClaimable], [new PassReader()]));
        Assert.False(badge.On);

        bool After(NotiType type, object? data)
        {
            DataNotiTrigger.TriggerEventData(type, data);
            return badge.On;
        }
        Assert.True(After(NotiType.DailyQuestFinish, true));
        // Each topic is remembered on its own: false for one does not hide the badge while another
        // is still true. Null, in the next line, counts as nothing to show.
        Assert.True(After(NotiType.DailyRewardClaimable, false));
        Assert.False(After(NotiType.DailyQuestFinish, null));
        Assert.True(After(NotiType.LimitedPassEventRewardNoti, new RewardPassEventNotiData(EventType.MiniGame, true)));
        Assert.False(After(NotiType.LimitedPassEventRewardNoti, new RewardPassEventNotiData(EventType.MiniGame, false)));

        badge.Destroy();
        // Nothing is asserted here; the call must simply not throw once the badge is gone.
        DataNotiTrigger.TriggerEventData(NotiType.DailyQuestFinish, true);
    }

    [Fact]
    public void A_badge_on_a_closed_screen_keeps_what_it_is_told()
    {
        using Headless game = new();
        var screen = Stage.Root.Add(new Node { On = false });
        NotiObject news = new([NotiType.DailyQuestFinish, NotiType.DailyRewardClaimable]), quiet = new([NotiType.DailyQuestFinish]);
        // The badges join a screen that is off and are told their news there; the result must show
        // once the screen is on.
        screen.With(news, quiet);
        news.CheckNoti(NotiType.DailyRewardClaimable, true);
        quiet.CheckNoti(NotiType.DailyQuestFinish, false);
        screen.On = true;
        Assert.Equal((true, false), (news.On, quiet.On));
        DataNotiTrigger.TriggerEventData(NotiType.DailyQuestFinish, true);
        Assert.True(quiet.On);
    }

    [Fact]
    public void A_receiver_hears_its_channel_only_while_it_is_on()
    {
        using Headless game = new();
        StringEventChannel channel = new();
        List<string> heard = [];
        var listener = Stage.Root.Add(new StringEventListener(channel, heard.Add));
        channel.RaiseEvent("one");
        listener.On = false;
        channel.RaiseEvent("two");
        listener.On = true;
        channel.RaiseEvent("three");
        Assert.Equal(["one", "three"], heard);
    }

    [Fact]
    public void A_last_call_reaches_nobody_twice()
    {
        VoidEventChannel turnEnd = new();
        int calls = 0;
        // Subscribes another handler while the event is being raised. That handler misses the
        // current round but is not cleared with it: the first raise gives 1, the second 1 + 10 =
        // 11, and the third finds nobody.
        void Again()
        {
            calls++;
            turnEnd.OnEventRaised += () => calls += 10;
        }
        turnEnd.OnEventRaised += Again;
        turnEnd.RaiseEventAndClear();
        Assert.Equal(1, calls);
        turnEnd.RaiseEventAndClear();
        turnEnd.RaiseEvent();
        Assert.Equal(11, calls);
    }
}
