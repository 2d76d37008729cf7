/*
 * Records in one list, _happened, both what effects do and what is shown of them, so that a test
 * can compare the order of the two. Effects go through a CombatUnitManager built for the arena's
 * hero and monster, and what is shown of them comes back through Pictures, which the constructor
 * puts into the shared UnitFeedbackJobManager.instance. The arena has to begin before the queue is
 * built from its units. The later tests hand lists straight to that shared player and, with IsSlow
 * set, decide themselves when a picture ends.
 */
using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

/// <summary>The order in which effects run and are shown.</summary>
public sealed class QueueTests : IDisposable
{
    readonly Arena _arena = new();
    readonly CombatUnitManager _queue;
    readonly List<string> _happened = [];
    readonly Pictures _pictures;

    public QueueTests()
    {
        _arena.Begin();
        _queue = new(_arena.Hero, _arena.Monster);
        _pictures = new(_happened);
        // The player is one shared instance, so every test puts in its own recorder, tied to its
        // own list.
        UnitFeedbackJobManager.instance.Pictures = _pictures;
    }

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void Inserted_effects_go_ahead_of_those_that_wait_and_keep_their_order()
    {
        // The four effects are queued while the card still runs, so "card is done" has to come
        // before all of them.
        Add("card", () =>
        {
            Add("next card");
            Insert("passive");
            Insert("second passive");
            Add("last card");
            _happened.Add("card is done");
        });
        _queue.MiniBlock(() => _happened.Add("all is seen"));
        // If only inserted effects are waiting, the latest runs first. With an appended effect behind them, they run in order.
        Assert.Equal(["card", "card is done", "passive", "second passive", "next card", "last card"],
            _happened.Where(line => !line.StartsWith("see") && line != "all is seen"));
        Assert.Equal("all is seen", _happened[^1]);
    }

    [Fact]
    public void What_happens_before_a_pause_is_seen_before_it()
    {
        // The pause inside the card splits its story: "hit" is shown before the pause's callback
        // runs. An effect added after the pause runs on the spot, ahead of "card is done", unlike
        // in the test above.
        Add("card", () =>
        {
            Note("hit");
            _queue.MiniBlock(() => _happened.Add("pause"));
            Note("after");
            Add("at once");
            _happened.Add("card is done");
        });
        _queue.MiniBlock(null);
        Assert.Equal(["card", "see card: hit", "pause", "at once", "card is done", "see at once:", "see card:"], _happened);
    }

    [Fact]
    public void A_broken_effect_does_not_hold_up_the_battle()
    {
        // The exception has to end up in the arena's errors and not in the test, and the callback
        // of the block below proves that the queue still came to its end.
        Add("broken", () => throw new InvalidOperationException("broken"));
        Add("next");
        bool isSeen = false;
        _queue.MiniBlock(() => isSeen = true);
        Assert.True(isSeen);
        Assert.Contains("next", _happened);
        Assert.Contains(_arena.Errors, line => line.Contains("broken"));
    }

    [Theory]
    [InlineData(XCostPower.MultiplierStrength, 2, 3)]
    [InlineData(XCostPower.MultipilerUseTime, 3, 1)]
    [InlineData(XCostPower.XTimeMultipilerUseTime, 3, 1)]
    public void Energy_that_was_spent_counts_as_strength_or_as_repetition(XCostPower power, int times, float strength)
    {
        // The power fills the fifth place of the step. With 3 energy, MultiplierStrength gives 2
        // times strength 3, so 6 units of block, while the two others give 3 times strength 1, so
        // 3. Dividing by AmplifyBlock takes the hero's own scaling out again.
        ExecuterTargetData step = new($"1,2,1,,{(int)power},0,2");
        _arena.Hero.armorManager.SetBlock(0);
        _queue.ApplyExecuter(null, [new(step, 3, isUsingXCost: true)], TargetType.Self, default, Vector2.Zero);
        Assert.Equal(times * strength, _arena.Hero.armorManager.CurrentBlock / _arena.Hero.GetStatValue(StatType.AmplifyBlock));
    }

    [Fact]
    public void An_inserted_effect_keeps_its_strength_however_often_it_is_repeated()
    {
        // The expected block counts MAX_REPETITIVE_TIME repetitions at strength 2, and 50 in all
        // for the 50 above that limit. It is compared without dividing by AmplifyBlock, since this
        // kind of step does not scale.
        const int addsBlock = (int)ExecuterType.AddArmorWithoutScaling, strength = 2, atOnce = 50;
        _arena.Hero.armorManager.SetBlock(0);
        ExecuterTargetData step = new($"1,{addsBlock},1");
        // If only inserted effects are waiting, what is done at once comes before the separate repetitions.
        InvokeCallbackExecuter passive = new(_ => _arena.Hero.OnActiveExecuteEffect(step, default, MultipleExcuter.MAX_REPETITIVE_TIME + atOnce, strength,
            EffectSource.General), _arena.Hero, _arena.Hero, 1);
        _arena.Hero.AddJob("", passive, default, Vector2.Zero);
        Assert.Equal(MultipleExcuter.MAX_REPETITIVE_TIME * strength + atOnce, _arena.Hero.armorManager.CurrentBlock);
    }

    [Fact]
    public void The_battle_waits_for_pictures_and_shows_lists_in_order()
    {
        // The first Finish shows "fast". The second ends the first list, whose callback queues
        // "third" behind the waiting "second". The third Finish ends the second list and shows
        // "third", and the fourth leaves the player idle.
        var player = UnitFeedbackJobManager.instance;
        _pictures.IsSlow = true;
        player.Execute([Seen("slow"), Seen("fast")], () =>
        {
            _happened.Add("first list");
            player.Execute([Seen("third")], null);
        });
        player.Execute([Seen("second")], () => _happened.Add("second list"));
        Assert.Equal(["see slow:"], _happened);
        for (int i = 0; i < 4; i++) _pictures.Finish();
        Assert.Equal(["see slow:", "see fast:", "first list", "see second:", "second list", "see third:"], _happened);
        Assert.False(player.IsExecuting);
    }

    [Fact]
    public void Nothing_is_seen_after_the_end_and_an_old_battle_does_not_disturb_the_next()
    {
        // Between Dispose and Init a list is neither shown nor answered. The first Finish below
        // ends the picture of the old battle, which must not count as the end of "new"; the second
        // one does.
        var player = UnitFeedbackJobManager.instance;
        _pictures.IsSlow = true;
        player.Execute([Seen("old")], () => _happened.Add("old list"));
        player.Dispose();
        player.Execute([Seen("too late")], () => _happened.Add("never"));
        player.Init();
        player.Execute([Seen("new")], () => _happened.Add("new list"));
        _pictures.Finish();
        Assert.Equal(["see old:", "see new:"], _happened);
        _pictures.Finish();
        Assert.Equal(["see old:", "see new:", "new list"], _happened);
    }

    [Fact]
    public void A_battle_that_is_stopped_during_a_feedback_does_not_go_on_after_it()
    {
        // The picture is still playing when the battle stops, so its end arrives late and must not
        // start the next turn.
        _pictures.IsSlow = true;
        UnitFeedbackJobManager.instance.Execute([Seen("blow")], () => _happened.Add("next turn"));
        CombatController.instance.OnStopCombat();
        _pictures.Finish();
        Assert.Equal(["see blow:"], _happened);
    }

    [Fact]
    public void A_forced_feedback_without_a_picture_is_reported_only_in_a_watched_battle()
    {
        // Pictures refuses the unknown name, yet the callback has to run in both cases.
        // Assert.Single shows that the second call, made with the unseen stage, added no error.
        var player = UnitFeedbackJobManager.instance;
        player.ForceExecute([Seen(Pictures.Unknown)], () => _happened.Add("watched"));
        player.Pictures = IFeedbackStage.Unseen;
        player.ForceExecute([Seen(Pictures.Unknown)], () => _happened.Add("unseen"));
        Assert.Equal(["watched", "unseen"], _happened);
        Assert.Contains("Cant find job name: unknown", Assert.Single(_arena.Errors));
    }

    void Add(string name, Action? effect = null) => _queue.AddJob(name, Effect(name, effect), default, Vector2.Zero);

    void Insert(string name) => _queue.InsertJob(name, Effect(name, null), default, Vector2.Zero);

    /// <summary>
    /// The text becomes param[0] of the log, which is what Pictures prints after the name.
    /// </summary>
    void Note(string what) => _queue.AddLog(ExecutingJobType.None, _arena.Hero, [what]);

    /// <summary>
    /// The name is noted before the inner action runs, so whatever that action records stands
    /// behind it.
    /// </summary>
    InvokeCallbackExecuter Effect(string name, Action? effect) => new(_ =>
    {
        _happened.Add(name);
        effect?.Invoke();
    }, _arena.Hero, _arena.Monster, 1);

    ExecutingLogData Seen(string name) => new(name, _arena.Hero, _arena.Monster);

    /// <summary>Records what is shown. In slow mode, each animation lasts until the test ends it.</summary>
    sealed class Pictures(List<string> seen) : IFeedbackStage
    {
        public const string Unknown = "unknown";

        /// <summary>
        /// End callbacks of slow pictures, oldest first, so Finish ends them in the order in which
        /// they were shown.
        /// </summary>
        readonly Queue<Action?> _playing = new();

        public bool IsSlow { get; set; }

        /// <summary>
        /// For the unknown name it returns false without recording anything or calling done, so the
        /// caller has to go on by itself. In fast mode done runs before this returns, so further
        /// pictures can be recorded within the call. TrimEnd turns a picture without logs into "see
        /// slow:" with no space behind it.
        /// </summary>
        public bool TryPlay(string jobID, IUnit owner, IUnit target, List<ExecutingLogData.Log> logs, Action? done)
        {
            if (jobID == Unknown) return false;
            seen.Add($"see {jobID}: {string.Join(", ", logs.Select(log => log.param[0]))}".TrimEnd());
            if (IsSlow) _playing.Enqueue(done);
            else done?.Invoke();
            return true;
        }

        /// <summary>
        /// An empty queue throws, so a test fails if it ends more pictures than were shown. A null
        /// callback is skipped.
        /// </summary>
        public void Finish() => _playing.Dequeue()?.Invoke();
    }
}
