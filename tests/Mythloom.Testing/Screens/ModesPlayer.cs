using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Challenges;
using Mythloom.Screens.Mirages;
using Mythloom.Screens.Run;
using Mythloom.Tests.Challenges;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Modes;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Screens;

/// <summary>
/// Plays whole runs of every mode by pointer, each from the home screen through the mode's lobby to the result and back. The hero wins every battle.
/// </summary>
public sealed class ModesPlayer
{
    /// <summary>Enough for an endless run with a class whose cards each ask for a prediction and a roll of dice.</summary>
    const int MostDeedsOfRun = 20_000;

    /// <summary>The buttons from the home screen into a run. The first one that can be pressed is used, so those of the last screen come first.</summary>
    static readonly Dictionary<GameMode, string[]> WaysIn = new()
    {
        [GameMode.Campaign] = ["Yes", "Start", "Choose a hero", "campaign", "Play"],
        [GameMode.Endless] = ["Yes", "Right", "Confirm", "Start", "Choose", "endless", "Play"],
        [GameMode.Dungeon] = ["Right", "Start", "Open dungeon", "Enter dungeon", "Leave result", "Select door", "dungeon", "Play"],
        [GameMode.Mirage] = ["Step in", "memory_mirage", "Play"],
        [GameMode.Challenge] = ["Play level", "Challenge 101", "challenge_mode", "Play"],
    };

    readonly StartedGame _game;
    readonly SeededRandom _random;
    readonly int _seed, _whims;
    GameMode _mode;
    bool _hasLeft;

    /// <summary>The battle of a challenge, and how many moves of its solution were made.</summary>
    (CombatController? Battle, int Moves) _puzzle;

    /// <param name="whims">
    /// In how many of 1000 moments the player does something else than to play on: clicks twice or beside, presses Escape, leaves the run, closes the game.
    /// </param>
    public ModesPlayer(StartedGame game, int seed = 1, int whims = 0)
    {
        _game = game;
        _random = new(seed);
        _seed = seed;
        _whims = whims;
        Hands = new EndlessPointerPlayer(game, seed).Hands;
        Hands.ChooseCard = ChooseCard;
        Hands.IsHasty = () => _random.Next(1000) < _whims;
        Hands.Habits.InsertRange(0, [Digress, Strengthen, GoIn, LeaveResult]);
        Hands.Habits.Add(_ => DungeonOnScreen.ChooseRoom(Hands, game.Stage));
    }

    public static IEnumerable<GameMode> Modes => WaysIn.Keys;

    public PointerPlayer Hands { get; }

    static bool IsInRun => RunScene.Current is not null;

    /// <summary>Goes from the title screen to the home screen of a save in which every mode is open.</summary>
    public void Begin()
    {
        _game.Begin(SessionStart.Veteran, new SeededRandom(_seed));
        _game.SkipAnnouncements();
    }

    public void Play(GameMode mode)
    {
        _mode = mode;
        do
        {
            _hasLeft = false;
            Hands.PlayUntil(static () => IsInRun && !LoadingController.IsCovered);
            Hands.PlayUntil(static () => !IsInRun && !LoadingController.IsCovered, MostDeedsOfRun);
        }
        while (_hasLeft);
        _game.GoHome();
    }

    bool GoIn(List<Button> pressable)
    {
        if (IsInRun) return false;
        if (PopupController.instance.GetTopPopupIndex() == PopupIndex.ExitGamePopup) return Hands.Do("Stay", () => _game.Stage.Press(Key.Escape));
        // Another hero after each refusal, such as that of a class that is banned in this dungeon.
        if (pressable.Exists(static button => button.Name is "Start" or "GreyStart" or "LockedStart") && !Hands.Deeds[^1].StartsWith("Hero ")
            && Hands.PickAny(pressable, "Hero ")) return true;
        // A level is selected before it can be started, and another one after a refusal, because it may need a class that no hero has yet.
        if (_mode == GameMode.Challenge && (Hands.Deeds is [.., "Play level"] || !pressable.Exists(static button => button.Name == "Play level"))
            && Hands.PickAny(pressable, "Level ")) return true;
        return Hands.PickAny(pressable, "Map ") || WaysIn[_mode].Any(way => Hands.PressNamed(pressable, way));
    }

    bool LeaveResult(List<Button> pressable) => RunScene.Current?.Views.currentView switch
    {
        MirageClearedView => Hands.PressNamed(pressable, "Return"),
        // After a refusal, because the next level needs a class that no hero has, the player goes back.
        ChallengeModeOverView => Hands.Deeds[^1] != "Close CommonPopup" && Hands.PressNamed(pressable, "Next level") || Hands.PressNamed(pressable, "Back"),
        _ => false,
    };

    /// <summary>The battles of mirages and challenges are played with what they lend.</summary>
    bool Strengthen(List<Button> pressable)
    {
        if (Hands.Deeds is [.., "Offer" or "Enter room"] && _mode is GameMode.Campaign or GameMode.Endless or GameMode.Dungeon
            && RunScene.Current is { IsSettled: true }) EndlessItinerary.MakeMighty();
        return false;
    }

    int ChooseCard()
    {
        var battle = CombatController.instance;
        if (BaseGameplayMode.instance is not GameplayChallengeMode { levelRecord: var level }) return SimplePlayer.Choose(battle.playerUnit, battle.enemyUnit);
        if (_puzzle.Battle != battle) _puzzle = (battle, 0);
        string move = PuzzleSolutions.ByLevel[level.id].Split(' ').ElementAtOrDefault(_puzzle.Moves++) ?? PuzzlePlayer.End;
        return battle.playerUnit.GetHand()!.FindIndex(card => $"{card.id.x}" == move);
    }

    bool Digress(List<Button> pressable)
    {
        if (_random.Next(1000) >= _whims) return false;
        switch (_random.Next(12))
        {
            case < 4:
                return Hands.Do("Escape", () => _game.Stage.Press(Key.Escape));
            case < 7:
                return Hands.Do("Click again", () => _game.Stage.Tap(Pointer.Place));
            case < 9:
                return Hands.Do("Click beside", () => _game.Stage.Tap(Stage.PixelSize * new Vector2(.02f, .6f)));
            // The chest of a cleared dungeon has to be opened first.
            case < 11 when pressable.Exists(static button => button.Name == "Menu"):
                _hasLeft = true;
                return Hands.Do("Leave run", _game.LeaveRun);
            default:
                _hasLeft = IsInRun;
                return Hands.Do("Close game", () => _game.Restart());
        }
    }
}
