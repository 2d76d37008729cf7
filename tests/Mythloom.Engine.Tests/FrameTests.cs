/*
 * Pins down the timing rules of the engine's frame: the order of work within it, when waits,
 * tweens, timers, routines, tasks and jobs end, and how scenes replace one another. Each test
 * makes its own Headless game, sets work going and moves time by hand, with Step for a number of
 * frames or Run for a number of seconds. Callbacks mostly write words into a shared list, whose
 * exact content and order is then compared. The node classes at the end are the recorders that the
 * tests for frame order and scenes put on the stage.
 */
using R3;

namespace Mythloom.Tests.Engine;

public class FrameTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so the list starts empty every time
    /// and tests can't mix their words.
    /// </summary>
    readonly List<string> _told = [];

    [Fact]
    public void Every_kind_of_work_has_its_place_in_the_frame()
    {
        using var game = new Headless();
        Stage.Root.Add(new Worker(this));
        // Two frames let everything the worker starts get into its stride; clearing the list then
        // leaves exactly one settled frame to compare.
        game.Step(2);
        _told.Clear();
        game.Step();
        Assert.Equal(["fixed", "update", "routine", "task", "tween", "timer", "late", "end of frame"], _told);
    }

    /// <summary>
    /// A frame lasts a sixtieth of a second here, so half a second must end 30 frames after the
    /// start, whichever mechanism measures it. A rounding error in one of them would show as 29 or
    /// 31.
    /// </summary>
    [Fact]
    public void Spans_end_in_the_first_frame_at_their_end()
    {
        using var game = new Headless();
        var node = Stage.Root.Add(new Node());
        game.Step();
        long start = Clock.Frame;
        var ends = new Dictionary<string, long>();
        // TryAdd keeps the first frame told under a name, counted from the start and not from the
        // beginning of the game.
        void Tell(string what) => ends.TryAdd(what, Clock.Frame - start);

        IEnumerator<Wait> Routine(Wait wait, string what)
        {
            yield return wait;
            Tell(what);
        }
        async Task Task()
        {
            await Wait.Seconds(.5);
            Tell("task");
        }
        node.StartRoutine(Routine(Wait.Seconds(.5), "routine"));
        node.StartRoutine(Routine(Wait.RealSeconds(.5), "real routine"));
        // A wait of zero seconds still costs a frame: the expected count is 1, not 0.
        node.StartRoutine(Routine(Wait.Seconds(0), "at once"));
        node.TweenAlpha(0, .5).OnCompleted(() => Tell("tween"));
        Observable.Timer(TimeSpan.FromSeconds(.5)).Subscribe(_ => Tell("timer"));
        Task().Forget();
        game.Run(1);
        Assert.Equal(new Dictionary<string, long>
        {
            ["at once"] = 1, ["routine"] = 30, ["real routine"] = 30, ["task"] = 30, ["tween"] = 30, ["timer"] = 30,
        }, ends);
    }

    /// <summary>
    /// Run counts real seconds, so it moves on even at scale zero. The first run brings 10 real
    /// ticks and no game ticks. The second, at scale 2, adds 10 real ticks and 2 / 0.1 = 20 game
    /// ticks, which makes both counts 20.
    /// </summary>
    [Fact]
    public void At_time_scale_zero_only_game_time_stands_still()
    {
        using var game = new Headless();
        var node = Stage.Root.Add(new Node());
        Clock.TimeScale = 0;
        int realTicks = 0, gameTicks = 0;
        Observable.Interval(TimeSpan.FromSeconds(.1), Timers.RealTime).Subscribe(_ => realTicks++);
        Observable.Interval(TimeSpan.FromSeconds(.1)).Subscribe(_ => gameTicks++);
        var still = node.TweenAlpha(0, .1);
        var moving = node.TweenScale(2, .1).OnRealTime();
        game.Run(1);
        Assert.Equal(10, realTicks);
        Assert.Equal(0, gameTicks);
        Assert.False(still.IsOver);
        Assert.True(moving.IsOver);
        Clock.TimeScale = 2;
        game.Run(1);
        Assert.Equal((20, 20), (realTicks, gameTicks));
    }

    [Fact]
    public void A_routine_that_awaits_another_goes_on_in_the_frame_in_which_that_ends()
    {
        using var game = new Headless();
        var node = Stage.Root.Add(new Node());
        IEnumerator<Wait> Inner()
        {
            yield return Wait.NextFrame;
            _told.Add("inner ends " + Clock.Frame);
            // The failure comes after the word is told. It must end the routine like a normal
            // return, so that the one waiting goes on, and leave exactly one line in the log.
            throw new InvalidOperationException("and fails");
        }
        IEnumerator<Wait> Outer(Routine inner)
        {
            yield return inner;
            _told.Add("outer goes on " + Clock.Frame);
            // Waiting for a routine that is already over costs no frame, which is why both words
            // of the outer routine carry frame 1.
            yield return inner;
            _told.Add("and at once " + Clock.Frame);
        }
        node.StartRoutine(Outer(node.StartRoutine(Inner())));
        game.Step(3);
        Assert.Equal(["inner ends 1", "outer goes on 1", "and at once 1"], _told);
        Assert.Single(game.Lines);
    }

    [Fact]
    public void Routines_take_turns_in_the_order_of_their_start_and_stop_from_within()
    {
        using var game = new Headless();
        var node = Stage.Root.Add(new Node());
        // The part before the first yield runs within StartRoutine itself, so the action given as
        // first can start or stop routines while this one is still being started.
        IEnumerator<Wait> Tell(string what, Action? first = null)
        {
            first?.Invoke();
            while (true)
            {
                yield return Wait.NextFrame;
                _told.Add(what);
            }
        }

        // The inner routine is started from inside the outer one's start, yet has to take its turn
        // after it.
        node.StartRoutine(Tell("outer", () => node.StartRoutine(Tell("inner"))));
        game.Step();
        Assert.Equal(["outer", "inner"], _told);
        // This routine stops all routines of its node, itself included, before its first yield.
        // The count stays at 2 because the outer and inner ones tell nothing more either.
        var stopped = node.StartRoutine(Tell("stopped", node.StopRoutines));
        game.Step();
        Assert.Equal((true, 2), (stopped.IsOver, _told.Count));

        // A routine that waits for another one continues even if that one hides its node at the end.
        IEnumerator<Wait> Hide()
        {
            yield return Wait.NextFrame;
            node.On = false;
        }
        IEnumerator<Wait> Follow(Routine other)
        {
            yield return other;
            _told.Add("hidden " + Clock.Frame);
        }
        // The follower belongs to the root, so hiding the node doesn't stop it. Two frames have
        // passed before, so the other routine ends in frame 3 and the follower must go on in that
        // same frame.
        Stage.Root.StartRoutine(Follow(node.StartRoutine(Hide())));
        game.Step(2);
        Assert.Equal("hidden 3", _told[^1]);
    }

    [Fact]
    public void What_a_node_started_ends_with_it()
    {
        using var game = new Headless();
        var node = Stage.Root.Add(new Node());
        IEnumerator<Wait> Routine()
        {
            try
            {
                yield return Wait.NextFrame;
                _told.Add("routine");
            }
            finally
            {
                _told.Add("finally");
            }
        }
        async Task Task()
        {
            await Wait.Seconds(1).With(node.Token);
            _told.Add("task");
        }
        var routine = node.StartRoutine(Routine());
        // Switching the node off ends its routine for good; switching it on again doesn't revive
        // it.
        node.On = false;
        node.On = true;
        Assert.True(routine.IsOver);

        Task().Forget();
        node.TweenAlpha(0, 1).OnCompleted(() => _told.Add("tween"));
        Observable.Timer(TimeSpan.FromSeconds(1)).Subscribe(_ => _told.Add("timer")).AddTo(node);
        game.Run(.5);
        // Destroyed after half a second, before the task, tween and timer reach their full second.
        // The run that follows goes well past that point to show that none of them still fires.
        // The list must be empty altogether, so the finally block of the stopped routine adds
        // nothing either.
        node.Destroy();
        game.Run(2);
        Assert.Empty(_told);
        Assert.Empty(game.Lines);

        // Starting a routine on a destroyed node doesn't throw but leaves one line in the log.
        node.StartRoutine(Routine());
        Assert.Single(game.Lines);
    }

    [Fact]
    public void A_task_waits_for_all_or_for_the_first()
    {
        using var game = new Headless();
        async Task Show()
        {
            // 0.05 seconds are 3 frames, so the shorter wait decides and the long one is simply
            // left behind. The longer of the next two then adds 4 frames, which gives 7.
            await Task.WhenAny(Wait.Seconds(9).AsTask(), Wait.Seconds(.05).AsTask());
            _told.Add("any " + Clock.Frame);
            await Task.WhenAll(Wait.Frames(2).AsTask(), Wait.Frames(4).AsTask());
            _told.Add("all " + Clock.Frame);
        }

        Show().Forget();
        game.Step(10);
        Assert.Equal(["any 3", "all 7"], _told);
    }

    [Fact]
    public void Jobs_come_back_to_the_main_thread_in_the_next_frame()
    {
        using var game = new Headless();
        int thread = Environment.CurrentManagedThreadId, worker = 0, back = 0;
        async Task Work()
        {
            worker = await Jobs.Run(() =>
            {
                // The sleep keeps the job unfinished when it is awaited. Were it already done, the
                // code after the await would run straight on in the calling thread and prove
                // nothing about the way back.
                Thread.Sleep(20);
                return Environment.CurrentManagedThreadId;
            });
            back = Environment.CurrentManagedThreadId;
        }
        Work().Forget();
        game.Step();
        Assert.Equal(thread, back);
        Assert.NotEqual(thread, worker);
    }

    /// <summary>
    /// The barrier opens only when all 8 jobs stand at it at once, so each needs a thread of its
    /// own. With fewer threads the wait would time out after a minute, return false and fail the
    /// job.
    /// </summary>
    [Fact]
    public void Jobs_that_wait_for_one_another_all_run_and_leave_their_threads_to_later_ones()
    {
        using var game = new Headless();
        const int Some = 8;
        HashSet<int> threads = [];
        using Barrier all = new(Some);

        void Work(bool waits)
        {
            // Jobs add to the set from several threads at once, and HashSet doesn't allow that
            // without a lock.
            lock (threads) threads.Add(Environment.CurrentManagedThreadId);
            if (waits) Assert.True(all.SignalAndWait(TimeSpan.FromMinutes(1)));
        }

        var jobs = Enumerable.Range(0, Some).Select(_ => Jobs.Run(() => Work(waits: true))).ToList();
        game.Step();
        Assert.All(jobs, static job => Assert.True(job.IsCompletedSuccessfully));
        // 40 short jobs, one per frame. With a new thread for each, the count would reach 48; the
        // upper bound of 16 holds only if threads are used again.
        for (int i = 0; i < 5 * Some; i++)
        {
            Jobs.Run(() => Work(waits: false));
            game.Step();
        }
        // One more waits for the next job, and the frame has to start none.
        Assert.InRange(threads.Count, Some, 2 * Some);
    }

    [Fact]
    public void A_change_of_scene_ends_the_old_one_first()
    {
        using var game = new Headless();
        Scenes.Unloaded.Add(name => _told.Add("left " + name));
        Scenes.Define(1, "home", () => Layers.Canvas().Add(new Actor(_told, "home")));
        Scenes.Define(2, "run", () => Layers.Canvas().Add(new Actor(_told, "run")));
        var curtain = Layers.Canvas(5).Add(new Node { Kept = true });
        Scenes.Load(1);
        game.Step();
        // Asks for the current scene again, with a newer request following before the next frame.
        // It must leave no trace: home starts and ends just once.
        Scenes.Load(1);
        async Task Go()
        {
            await Scenes.Load(2);
            _told.Add("done");
        }
        Go().Forget();
        game.Step(2);
        Assert.Equal(["home starts", "home ends", "left home", "run starts", "done"], _told);
        Assert.True(curtain.Active);
    }

    [Fact]
    public void A_late_frame_leaves_the_rest_of_a_change_of_scene_to_the_next_one()
    {
        using var game = new Headless();
        Scenes.Unloaded.Add(name =>
        {
            _told.Add("left " + name);
            // Being late from here on splits the change in the middle: the old scene is gone, but
            // the new one may not be built in this frame.
            game.PretendsToBeLate = true;
        });
        Scenes.Define(1, "home", () => Layers.Canvas().Add(new Actor(_told, "home")));
        Scenes.Define(2, "run", () => Layers.Canvas().Add(new Actor(_told, "run")));
        Scenes.Load(1);
        game.Step();
        var change = Scenes.Load(2);
        // Late before the change has begun, so the whole frame passes without touching the old
        // scene.
        game.PretendsToBeLate = true;
        game.Step();
        Assert.Equal(["home starts"], _told);
        game.PretendsToBeLate = false;
        game.Step();
        Assert.Equal(["home starts", "home ends", "left home"], _told);
        game.PretendsToBeLate = false;
        game.Step();
        Assert.Equal((true, "run starts"), (change.IsDone, _told[^1]));
        Assert.Equal(4, _told.Count);
    }

    [Fact]
    public void A_newer_scene_takes_the_place_of_the_one_that_is_being_built()
    {
        using var game = new Headless();
        Scenes.Unloaded.Add(name => _told.Add("left " + name));
        SceneChange? second = null;
        // The builder itself asks for another scene, so the first change is cancelled while it is
        // still under way. The second one waits for a later frame instead of running inside the
        // first.
        Scenes.Define(1, "home", () => second = Scenes.Load(2));
        // A builder that throws still completes its change: the scene becomes the current one, and
        // the failure shows as a single log line.
        Scenes.Define(2, "run", () => throw new InvalidOperationException("torn"));
        var first = Scenes.Load(1);
        game.Step();
        Assert.Equal((true, false), (first.IsCancelled, second!.IsDone));
        game.Step(2);
        Assert.Equal((false, true, "run"), (first.IsDone, second.IsDone, Scenes.Current));
        Assert.Equal(["left home"], _told);
        Assert.Equal("run", Assert.Single(game.Lines).Text);
    }

    /// <summary>
    /// The spans of 1000 seconds far outlast the 120 frames, or 2 seconds, of this test. So it
    /// measures running and waiting, not ending; only the interval fires, every 6 frames.
    /// </summary>
    [Fact]
    public void Whatever_runs_or_waits_allocates_nothing()
    {
        using var game = new Headless();
        var node = Layers.Canvas().Add(new Node { Size = new(100), Catches = true });
        static IEnumerator<Wait> Routine(Wait wait)
        {
            while (true) yield return wait;
        }
        static async Task Task(Wait wait) => await wait;

        node.StartRoutine(Routine(Wait.NextFrame));
        node.StartRoutine(Routine(Wait.EndOfFrame));
        Task(Wait.Seconds(1000)).Forget();
        Task(Wait.Until(() => false)).Forget();
        node.TweenAngle(9999, 1000, fullAngle: true);
        new Sequence().Then(node.TweenScale(2, 1000));
        Observable.EveryUpdate().Subscribe(_ => { });
        Observable.Interval(TimeSpan.FromSeconds(.1)).Subscribe(_ => { });
        game.Hover(node);
        // Whatever is allocated once at the start, such as growing buffers, has to happen before
        // the counting begins. The counter covers the current thread alone.
        game.Step(20);
        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Tells its start and end under its scene's name, into the list handed over by the test.
    /// </summary>
    sealed class Actor(List<string> told, string name) : Node
    {
        protected override void OnStart() => told.Add(name + " starts");

        protected override void OnDestroyed() => told.Add(name + " ends");
    }

    sealed class Worker(FrameTests test) : Node
    {
        /// <summary>
        /// Starts one piece of work for each place in the frame that has no method to override. The
        /// tween lasts 9 seconds, so it is still moving in the frame that is compared.
        /// </summary>
        protected override void OnEnabled()
        {
            Observable.EveryUpdate().Subscribe(_ => test._told.Add("timer")).AddTo(this);
            Tweens.Number(0, 1, 9, _ => test._told.Add("tween"));
            StartRoutine(Routine());
            StartRoutine(AtEnd());
            Task().Forget();
        }

        protected override void OnFixedStep() => test._told.Add("fixed");

        protected override void OnUpdate() => test._told.Add("update");

        protected override void OnLateUpdate() => test._told.Add("late");

        IEnumerator<Wait> Routine()
        {
            while (true)
            {
                yield return Wait.NextFrame;
                test._told.Add("routine");
            }
        }

        IEnumerator<Wait> AtEnd()
        {
            while (true)
            {
                yield return Wait.EndOfFrame;
                test._told.Add("end of frame");
            }
        }

        async Task Task()
        {
            while (Alive)
            {
                // Waiting with the node's token ends the task together with the node, even in the
                // middle of a wait, where the loop's condition alone isn't looked at.
                await Wait.NextFrame.With(Token);
                test._told.Add("task");
            }
        }
    }
}
