/*
 * Carries out one activity at a time for PlayNext and charges its minutes through Spend. Mirages,
 * challenges and dungeons are finished in one go, while a campaign or endless run can last several
 * days: _run, _way, _fate and _stages keep it until Finish. Begin takes the run from the plan and
 * may draw its result from Records, PlayOn steps the player through the stages, and Finish reports
 * the result to the plan, the records and the diary.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Months;

// Plays the runs and counts the minutes they take.
public sealed partial class MonthsPlayer
{
    const float EarlyStage = 3.3f, LateStage = 2, LoopStage = 1.5f, DungeonAttempt = 20, Challenge = 5, Mirage = 6;
    /// <summary>
    /// One kind for all difficulties in Records, so loops are told apart only by their margin.
    /// </summary>
    const string Loops = "loops";
    const int LastEarlyMap = 3, DungeonSlot = 0, MostLevelsWeaker = 3;

    readonly SensibleMind _thinking, _certain = new CertainMind();

    PlannedRun? _run;
    /// <summary>
    /// Kept because a dungeon or mirage played in between replaces the itinerary of the player.
    /// </summary>
    Itinerary? _way;

    /// <summary>The predetermined result of the run; null if it is played out.</summary>
    Outcome? _fate;

    /// <summary>
    /// _stages carries the count of an unfinished run into the next day; _mirage is the last one
    /// played, which PlayNext does not repeat.
    /// </summary>
    int _stages, _mirage;

    /// <summary>How many rewards of its map had been paid when the run began.</summary>
    int _rewardsBefore;

    void PlayMirage(int id)
    {
        _mirage = id;
        _player.Itinerary = new MirageItinerary();
        // Needed because the previous activity may have left the mind for predetermined results in
        // place.
        Decide(fate: null);
        _player.Begin(id, 0, health: null);
        _player.PlayToTheEnd();
        Diary.Count("mirages");
        Spend(Mirage);
    }

    /// <summary>
    /// Records the first unlocked level as cleared without playing it. If there is none, it costs
    /// no time and PlayNext goes on to its next choice.
    /// </summary>
    bool TrySolveChallenge()
    {
        foreach (var challenge in DataChallengeModeAPI.Challenges.Where(challenge => challenge.state == ChallengeModeState.Unlocked))
        {
            if (challenge.challengeLevelDatas.Find(level => level.state == ChallengeLevelState.Unlocked) is not { } next) continue;
            ChallengeClear.Record(challenge, ConfigController.ConfigChallengeLevel.GetRecordByKeySearch(next.levelID)!);
            Diary.Count(Challenges);
            Spend(Challenge, Challenges);
            return true;
        }
        return false;
    }

    /// <summary>Attempts the dungeon in the slot, or a new one if there is a key.</summary>
    bool TryPlayDungeon()
    {
        if (DungeonRuns.At(DungeonSlot) is null && !TryOpenDungeon()) return false;
        var dungeon = DungeonRuns.At(DungeonSlot)!;
        var banned = DungeonRuns.BannedClassesOf(dungeon);
        // If the strongest hero has strength 20, those from 17 upwards may go.
        int least = Roster.StrengthOf(Roster.Heroes[0]) - MostLevelsWeaker;
        var strong = Roster.Heroes.Where(hero => Roster.StrengthOf(hero) >= least);
        // The list is still sorted by strength, so this finds the strongest hero whose main class
        // is allowed.
        if (strong.FirstOrDefault(hero => !banned.Contains(ConfigInitCardDeckRecord.RootOf(hero.MainClass))) is not { id: var hero })
        {
            // Much weaker heroes would only lose, so the player prefers another dungeon.
            DungeonRuns.Close(DungeonSlot);
            Diary.Count("dungeons closed");
            // Relies on the slot being empty now, so each repetition must open another dungeon; it
            // ends when none can be opened.
            return TryPlayDungeon();
        }
        int tier = dungeon.mapConfigData.tier, margin = Plan.Margin(hero, tier);
        string kind = $"tier {tier}";
        // A tier that was never cleared is always fought out, so its first clear is never a drawn
        // one.
        var fate = DungeonModeDataAPI.IsTierCleared(tier) ? Records.Draw(kind, margin) : null;
        Prepare(hero, banned);
        Decide(fate);
        _player.Itinerary = new DungeonItinerary { Slot = DungeonSlot, Equip = fate is null ? null : EndlessItinerary.MakeMighty };
        _player.Begin(tier, hero, health: null);
        // Never tires, so the attempt ends with a result even if the day's minutes run out; the
        // excess is taken from the next day.
        int stages = PlayOn(fate, 0, static _ => true);
        bool isWon = _player.Result!.Value.IsWon;
        // Drawn results stay out, otherwise the records would feed on themselves.
        if (fate is null) Records.Add(kind, margin, new(isWon, stages));
        DungeonRuns.Collect(_player.DungeonResult!);
        _plan.Learn(tier, isWon);
        Diary.Count($"{kind} {(isWon ? "won" : "lost")}");
        Spend(DungeonAttempt, Dungeons);
        return true;
    }

    /// <summary>
    /// NextTier returns 0 if no tier suits, and then no attempt is made to open one.
    /// </summary>
    bool TryOpenDungeon() =>
        _plan.NextTier() is > 0 and var tier && DungeonRuns.Open(DungeonGenerateKeyAPI.CURRENT_KEY_ID, tier, DungeonSlot) == DungeonRefusal.None;

    /// <summary>Continues yesterday's run, or starts a new one.</summary>
    void PlayRun()
    {
        if (_run is null) Begin(_plan.Next());
        else
        {
            _player.Itinerary = _way!;
            Decide(_fate);
            _player.Return();
        }
        float perStage = _run!.IsEndless ? LoopStage : _run.Id > LastEarlyMap ? LateStage : EarlyStage;
        // Entering a stage pays for the one before, so the first costs nothing yet and the last is
        // paid after the result.
        _stages = PlayOn(_fate, _stages, stage =>
        {
            if (stage > 1) Spend(perStage);
            return _left > 0;
        });
        // No result means that the player left; _run stays set, and the next call resumes it.
        if (_player.Result is not { IsWon: var isWon }) return;
        Spend(perStage);
        Finish(isWon);
    }

    /// <summary>Plays until the run ends or the player stops and leaves.</summary>
    /// <param name="stages">The number of stages played so far.</param>
    /// <param name="goesOn">Called with the number of each new stage; returns whether to continue.</param>
    int PlayOn(Outcome? fate, int stages, Func<int, bool> goesOn)
    {
        bool isTired = false;
        // Starting at -1 makes the current stage count as new, also in a resumed run. That is why
        // leaving returns one less: left in stage 5, it returns 4, and the next day counts to 5
        // again.
        for (int last = -1; _player.Result is null;)
        {
            if (WorldInformation.instance?.CurrentStage is { } now && now != last)
            {
                last = now;
                isTired = !goesOn(++stages);
            }
            // Tiredness only takes effect at an offer, so a run that ends before one is still
            // finished.
            if (_player.Offer.Count > 0 && isTired)
            {
                _player.Leave();
                return stages - 1;
            }
            // A drawn defeat is brought about by abandoning the run at the first offer after the
            // drawn number of stages is reached.
            if (_player.Offer.Count > 0 && fate is { IsWon: false } && stages >= fate.Stages)
            {
                _player.ForgetOffer();
                _player.AnyMode.OnAbandon();
                _player.WaitForPlayer();
            }
            else _player.Step();
        }
        return stages;
    }

    /// <summary>If the result is predetermined, the player makes no plans in battles.</summary>
    void Decide(Outcome? fate)
    {
        var mind = fate is null ? _thinking : _certain;
        (_player.Mind, _player.Shopping) = (mind, mind.Shop);
    }

    void Begin(PlannedRun run)
    {
        (_run, _stages) = (run, 0);
        // Campaign maps and first attempts at the next difficulty are always played out.
        _fate = run is { IsEndless: true, Purpose: not Purpose.Progress } ? Records.Draw(Loops, Plan.Margin(run)) : null;
        Decide(_fate);
        Prepare(run.Hero, []);
        Diary.Count($"runs for {run.Purpose}");
        if (!run.IsEndless)
        {
            _rewardsBefore = RewardsOf(run.Id);
            _player.Itinerary = _way = new();
            _player.Begin(run.Id, run.Hero, health: null);
            return;
        }
        // Must come before the entry, which is told whether the offer is running.
        if (TimedOffer.FreeStamina.CanStart) TimedOffer.FreeStamina.Start(static () => { });
        EndlessRunStart start = new() { idCharacter = run.Hero, startStage = EndlessEntry.FirstStageOf(run.Id - 1) };
        var entry = EndlessEntry.TryCreateRun(start, TimedOffer.FreeStamina.IsRunning);
        if (entry != EndlessEntryResult.Started) throw new InvalidOperationException($"{run} cannot begin: {entry}.");
        if (_fate is not null) EndlessItinerary.MakeMighty();
        _player.Itinerary = _way = new EndlessItinerary { Claim = TakeBoth };
        _player.Return();
    }

    void Finish(bool isWon)
    {
        var run = _run!;
        // Cleared so that the next PlayRun asks the plan for a new run.
        _run = null;
        _plan.Learn(run, isWon);
        if (!run.IsEndless) Attempts.Add(new(run.Id, isWon, _stages, RewardsOf(run.Id) > _rewardsBefore, OwnedHeroes.Find(run.Hero)!.level));
        if (_fate is null && run.IsEndless) Records.Add(Loops, Plan.Margin(run), new(isWon, _stages));
        Diary.Count($"{(run.IsEndless ? "difficulty" : "map")} {run.Id} {(isWon ? "won" : "lost")}");
        if (_way is EndlessItinerary { Summary: { } summary } && EndlessSettlement.TryDoubleDiamonds(summary) is not null) Diary.Count("Diamonds doubled");
    }

    static int RewardsOf(int map) => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map).rewardCompleted.Count(isPaid => isPaid);

    /// <summary>
    /// The main class is equipped without a look at the banned ones, so the caller must choose a
    /// hero whose main class is allowed.
    /// </summary>
    static void Prepare(int hero, IReadOnlyCollection<int> banned)
    {
        Roster.EquipClasses(hero, banned);
        OwnDeck.Build(hero);
    }

    /// <summary>The second reward costs feathers.</summary>
    static void TakeBoth(EndLoopRewards rewards)
    {
        // The order decides which reward is the second and has to be paid for.
        rewards.TryClaim(EndloopRewardType.SpecialSummon);
        rewards.TryClaim(EndloopRewardType.ConsumableItem);
    }
}
