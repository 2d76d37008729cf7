using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Months;

/// <summary>
/// Starts a new save and plays it for some minutes every day: whole runs, and everything a player does between them. Once enough runs of a kind were
/// played, <see cref="Records"/> determines the results of further ones. The puzzles of the challenges count as solved.
/// </summary>
public sealed partial class MonthsPlayer : IDisposable
{
    /// <summary>Days of a month in <see cref="Records"/>.</summary>
    public const int Month = 30;

    const float ChallengeShare = 1 / 5f, DungeonShare = 1 / 3f;
    const string Dungeons = "dungeons", Challenges = "challenges";

    static readonly DateTime FirstEvening = new(2026, 1, 5, 18, 0, 0, DateTimeKind.Utc);

    readonly int _minutesADay;
    readonly Traveller _player = new();
    readonly Plan _plan;

    /// <summary>Minutes played in each mode, and in all modes since that one was unlocked.</summary>
    readonly Dictionary<string, (double Own, double All)> _shares = [];

    double _left;

    /// <param name="isBeginner">Plays one good card after another instead of planning a turn.</param>
    /// <param name="firstHero"><inheritdoc cref="Plan" path="/param[@name='firstHero']"/></param>
    public MonthsPlayer(int minutesADay, int seed, bool isBeginner = false, int firstHero = 0)
    {
        _plan = new(firstHero);
        Roster.ChooseFavourites(seed, firstHero);
        _minutesADay = minutesADay;
        // A lost loop costs days, so the player makes no detours for quests there.
        _thinking = new ThoroughMind { IsHasty = isBeginner, IsAskedFor = task => _run is { IsEndless: false } && DayQuests.AskFor(task) };
        DialogueUIController.instance = new SensibleMind.Talk();
        Chance.Restart(seed);
        SavedGame.StopWriting();
        _player.Date = FirstEvening;
        AdsController.instance.SetupTime();
        HeroQuestController.instance.Load();
        QuestnAchievementController.instance.Load();
        TimerUtility.SetupGlobalTimer();
    }

    public Diary Diary { get; } = new();

    public Records Records { get; } = new();

    /// <summary>The finished runs of the campaign, in order.</summary>
    public List<MapAttempt> Attempts { get; } = [];

    public IEnumerable<string> Errors => _player.Errors;

    static bool IsAskedForPuzzle =>
        FeatureUnlockAPI.IS_UNLOCK_CHALLENGE && MainQuestAPI.GetCurrentQuest() is { task.TaskType: TaskType.MaxChallengeLevelClear } quest
            && !quest.IsCompleted();

    double MenuMinutes => FeatureUnlockAPI.IS_UNLOCK_GACHA ? 7 + 5 * (_minutesADay - 45) / 135.0 : 0;

    public void PlayDay()
    {
        if (Diary.Day > 0 && Diary.Day % Month == 0) Records.BeginMonth();
        Diary.Day++;
        _player.Date = FirstEvening.AddDays(Diary.Day - 1);
        _plan.Sleep();
        FreeGifts.StartEvents();
        FreeGifts.ArriveAtHome();
        _left += _minutesADay;
        Spend(MenuMinutes);
        TidyUp();
        while (_left > 0)
        {
            double before = Diary.Minutes;
            PlayNext();
            // The simulation takes almost no real time, but expeditions and keys depend on the clock, so the date is set forward.
            _player.Date = _player.Date.AddMinutes(Diary.Minutes - before);
            TidyUp();
        }
    }

    public void Dispose()
    {
        DialogueUIController.instance = IDialogueUI.Unseen;
        _player.Dispose();
    }

    /// <summary>Everything the player does between two runs.</summary>
    void TidyUp()
    {
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        _player.Run(1);
        // Otherwise each summon would write the whole save to disk.
        DataAPIController.IsSaveData = false;
        Diary.Look();
        FreeGifts.TakeGifts();
        Diary.Look();
        FreeGifts.Claim(Diary);
        Diary.Look();
        Expeditions.Run(Diary);
        Festivals.Visit(Diary);
        Roster.Grow();
        Market.Spend(Diary);
        Roster.Grow();
        Diary.Look();
        DataAPIController.IsSaveData = true;
        Milestones.Note(Diary);
    }

    void PlayNext()
    {
        if (FeatureUnlockAPI.IS_UNLOCK_MIRAGE && DataMirageModeAPI.Current is { id: var mirage } && mirage != _mirage) PlayMirage(mirage);
        else if (IsDue(Dungeons, DungeonShare, FeatureUnlockAPI.IS_UNLOCK_DUNGEON) && TryPlayDungeon()) { }
        else if (IsAskedForPuzzle && TrySolveChallenge()) { }
        // Before the third map is won, the next map is more tempting than puzzles.
        else if (IsDue(Challenges, ChallengeShare, FeatureUnlockAPI.IS_UNLOCK_ENDLESS) && TrySolveChallenge()) { }
        else PlayRun();
    }

    void Spend(double minutes, string kind = "")
    {
        _left -= minutes;
        Diary.Minutes += minutes;
        foreach (var (other, (own, all)) in _shares) _shares[other] = (own + (other == kind ? minutes : 0), all + minutes);
    }

    bool IsDue(string kind, float share, bool isOpen)
    {
        if (isOpen) _shares.TryAdd(kind, default);
        return isOpen && _shares[kind].Own <= _shares[kind].All * share;
    }
}
