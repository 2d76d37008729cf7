using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Challenges;

/// <summary>Plays challenge levels in the real mode, without screens.</summary>
/// <remarks>
/// A move is "end", a card's number, or "1025>1026" for a card with those that are given up for it. "1026'" is the second card of that number in hand.
/// </remarks>
public sealed class PuzzlePlayer : UnseenIngameViews, IDisposable
{
    public const string End = "end";

    readonly SavedGame _game = new();
    UnseenHand _hand = new();
    CombatController? _battle;
    GameplayChallengeMode? _mode;

    public PuzzlePlayer()
    {
        SavedGame.StopWriting();
        (IngameViewUIManager.instance, GameManager.CurrentGameMode) = (this, GameMode.Challenge);
        DataPath.SetupModePath(DataPath.CHALLENGE_ADVENTURE_DATA);
    }

    /// <summary>What the result view shows; null during the battle.</summary>
    public ChallengeModeOverViewData? Result { get; private set; }

    public bool? IsWon => Result?.IsWon;

    public CombatController Battle => _battle!;

    public GameplayChallengeMode Mode => _mode!;

    public IEnumerable<string> Errors => _game.Stage.Lines.Where(line => line.Level >= LogLevel.Error).Select(line => line.ToString());

    public List<CardBehaviorData> Hand => Battle.playerUnit.GetHand()!;

    public static ConfigChallangeLevelRecord Level(int id) => ConfigController.ConfigChallengeLevel.GetRecordByKeySearch(id)!;

    /// <param name="challenge">The progress that is passed to the mode; by default the saved one.</param>
    public void Begin(ConfigChallangeLevelRecord level, int seed = 1, ChallengeData? challenge = null)
    {
        Leave();
        Chance.Restart(seed);
        DataChallengeModeAPI.OnCreateNewChallengeData(level);
        (Result, _hand) = (null, new());
        _battle = Stage.Root.Add(new CombatController(new() { Hand = _hand }));
        _battle.GiveSeed(seed);
        _mode = Stage.Root.Add(new GameplayChallengeMode());
        _mode.SetChallenge(level, challenge ?? DataChallengeModeAPI.GetChallenge(DataChallengeModeAPI.ChallengeOfLevel(level.id)) ?? new());
        _mode.Init();
        WaitForPlayer();
    }

    /// <summary>Plays moves, separated by spaces, until the battle is decided. Throws if a move is impossible.</summary>
    public void Play(string moves)
    {
        foreach (string move in moves.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (Result is null && !TryPlay(move)) throw new InvalidOperationException($"{move} of {moves} cannot be played.");
    }

    /// <summary>Always plays the leftmost card that can be played, and ends the turn if there is none.</summary>
    public void PlayFromLeftToRight()
    {
        while (Result is null)
        {
            _hand.KeepValue = static _ => 0;
            if (!Enumerable.Range(0, Hand.Count).Any(_hand.TryPlay)) Battle.OnPlayerEndTurn();
            WaitForPlayer();
        }
    }

    public bool TryPlay(string move)
    {
        if (move == End) Battle.OnPlayerEndTurn();
        else
        {
            int[] places = [.. move.Split('>').Select(PlaceOf)];
            if (places.Contains(-1)) return false;
            var given = places.Skip(1).Select(place => Hand[place]).ToList();
            _hand.KeepValue = card => given.Exists(other => ReferenceEquals(other, card)) ? 0 : 1;
            if (!_hand.TryPlay(places[0])) return false;
        }
        WaitForPlayer();
        return true;
    }

    /// <summary>The name used in moves for the card at an index of the hand.</summary>
    public string NameOf(int place) => Hand[place].id.x + new string('\'', Hand.Take(place).Count(card => card.id.x == Hand[place].id.x));

    public override void OnSwitchView(ViewParam param, Action? callBack = null)
    {
        if (param is ChallengeModeOverViewData result) Result = result;
        base.OnSwitchView(param, callBack);
    }

    public void Dispose()
    {
        Leave();
        GameManager.OnExitGameMode();
        IngameViewUIManager.instance = IIngameViews.Unseen;
        _game.Dispose();
    }

    int PlaceOf(string name) => Enumerable.Range(0, Hand.Count).FirstOrDefault(place => NameOf(place) == name, -1);

    void WaitForPlayer() => _game.Stage.RunUntil(() => Result is not null || _hand.IsPlayable && !UnitFeedbackJobManager.instance.IsExecuting);

    void Leave()
    {
        _battle?.OnStopCombat();
        DataAPIController.SwitchToMainData(false);
        _mode?.Dispose(false);
        _mode?.Destroy();
        _battle?.Destroy();
    }
}
