using System.Numerics;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Home;
using Mythloom.Screens.Island;
using Mythloom.Screens.Run;
using Mythloom.Tests.Config;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Tests.RandomPlay;

/// <summary>
/// One session of seeded random input; the seed also picks its <see cref="SessionStart"/>. In a run a <see cref="PointerPlayer"/> makes
/// some of the moves, so that the later screens are reached too.
/// </summary>
public sealed partial class RandomPlayer : IDisposable
{
    /// <summary>
    /// After the first number of actions without progress, the player only tries to make progress; after the second, the game is considered stuck.
    /// </summary>
    const int Restless = 120, Stuck = 600;

    /// <summary>Seconds after which the player has settled in a run. Before, he often leaves it again.</summary>
    const double Arrival = 3;

    /// <summary>The roots of the save that a run changes.</summary>
    static readonly string[] RunRoots =
    [
        nameof(PlayerData.campaignData), nameof(PlayerData.endlessData), nameof(PlayerData.endlessInfoData), nameof(PlayerData.dungeonModeData),
        nameof(PlayerData.dungeonPassData), nameof(PlayerData.dataAchivement), nameof(PlayerData.dataCollection), nameof(PlayerData.playerInfo),
        nameof(PlayerData.playerInventory),
    ];

    static readonly SKSizeI[] Sizes = [new(1920, 1080), new(1280, 720), new(2560, 1080), new(1024, 768)];
    static readonly double[] HoursAway = [.02, .5, 3, 13, 25, 25, 24 * 8, 24 * 32, -2, -30];
    static readonly string[] LaterLessons =
    [
        "go_to_endless", "go_to_challenge", "go_to_mirage", "select_class", "quarry_bell",
        "buy_card_tutorial", "control_deck_tutorial", "random_event_tutorial", "check_enemy_tutorial", "pile_tutorial",
    ];

    static readonly string[] Typed = ["a", "12", "-5", "99999999999", " ", "Zeus", "<b>", "é漢"];

    static readonly Gate[] Favourites =
    [
        Gates.Dungeon, Gates.Dungeon, Gates.Endless, Gates.Mirage, Gates.Challenge, Gates.Expedition, Gates.Event, Gates.Event,
        Gates.Cards, Gates.Heroes, Gates.Shop, Gates.Summon,
    ];

    static readonly Gate Account = MenuWalk.SettingsGate;

    /// <summary>Asks about the stored run.</summary>
    static readonly Gate CampaignRun = new(null, static () => GotoViewUltility.TryGotoCampaign());

    /// <summary>Buttons that are needed to enter a dungeon, change a deck's classes, or open a chest of the quarry.</summary>
    static readonly string[] WaysIn = ["GreyStart", "Enter dungeon", "Select door", "EquipClass", "Block 22"];

    readonly int _seed;
    readonly IDisposable? _tutorials;
    readonly OnlineGame? _online;
    readonly StartedGame _game;
    readonly SeededRandom _random;
    readonly Compass _compass;
    readonly PointerPlayer _guide;
    readonly Coverage _coverage;
    readonly Inspector _inspector = new();
    readonly HastyHand? _haste;
    readonly List<string> _deeds = [];

    /// <summary>True for a hero who wins every battle, so that the ends of runs are reached.</summary>
    readonly bool _isMighty;

    /// <summary>True if the session started with a run. Whenever it is left, the player soon goes on with it.</summary>
    readonly bool _isTravelling;

    /// <summary>The places that a player with an advanced save visits repeatedly from home, to get far in a few of them.</summary>
    readonly Gate[] _favourites;

    object? _progress;
    int _sinceProgress;

    /// <summary>The last moment outside of a run.</summary>
    double _arrival;

    /// <summary>The date and time then; null if the clock was changed since.</summary>
    DateTime? _arrivalDate;

    /// <param name="isHasty">Whether each press is followed by a second one, which must cost nothing that the player didn't choose.</param>
    public RandomPlayer(int seed, Coverage coverage, bool isHasty = false)
    {
        _seed = seed;
        _coverage = coverage;
        _random = new(seed);
        _compass = new(_random);
        _haste = isHasty ? new(_random) : null;
        var start = (SessionStart)(seed % Enum.GetValues<SessionStart>().Length);
        _tutorials = start == SessionStart.NewSave ? Tutorials.SwitchOn()
            : start != SessionStart.EndlessGate && _random.Next(3) == 0 ? Tutorials.SwitchOn(LaterLessons) : null;
        if (start == SessionStart.Online) _online = new(seed: seed);
        _game = _online?.Game ?? new(seed: seed);
        _game.Begin(start, _random);
        if (_online is not null)
        {
            _online.Link();
            _game.SkipAnnouncements();
            // Set as after a lucky summon, so that the popup can appear.
            DataAPIController.SetData(true, DataPath.CACHE_BOOL_FLAG, nameof(PopupIndex.RateUsPopup));
        }
        (_isMighty, _isTravelling) = (start != SessionStart.Losing && _random.Next(3) > 0, start.IsInRun || start == SessionStart.EarlierBuild);
        _favourites = start switch
        {
            SessionStart.NewSave => [],
            SessionStart.Online => [Account],
            SessionStart.Refused => Refusals.Places,
            SessionStart.Campaign or SessionStart.Losing => [CampaignRun],
            SessionStart.Dungeon => [Gates.Dungeon],
            SessionStart.Endless or SessionStart.EndlessGate => [Gates.Endless],
            SessionStart.EarlierBuild => [CampaignRun, Gates.Endless, Gates.Dungeon],
            _ => [AnyOf(Favourites)],
        };
        _guide = new(_game, seed) { Doing = Note };
        _guide.WaysOn.InsertRange(0, ["Travel", "Enter room", "First clear", "Leave rewards"]);
        _guide.WaysOn.Add("Loop consumables");
        _guide.Habits.Add(ChooseRegion);
        _guide.Habits.Add(_ => DungeonOnScreen.ChooseRoom(_guide, Hands));
    }

    public int Actions { get; private set; }

    Headless Hands => _game.Stage;

    /// <summary>Plays until the first fault and returns it with the actions that led to it; null if there was none.</summary>
    public string? Play(int actions)
    {
        try
        {
            for (; Actions < actions; Actions++)
            {
                Sight sight = new(Hands);
                sight.Screens.ForEach(_coverage.Note);
                if (_inspector.Check(Hands, sight).FirstOrDefault() is { } fault) return Describe(fault);
                if (CountWithoutProgress() > Stuck) return Describe($"No way on from {Sight.Screen} in {Sight.View}");
                if (Hands.IsOver || _sinceProgress < Restless && _random.Next(_isTravelling ? 1500 : 400) == 0)
                {
                    var ended = Hands;
                    int daysAway = _random.Next(4) / 3 * (_online is null ? 1 : 4);
                    Do("Restart", () => _game.Restart(_online is null ? null : ComeFromAnotherDevice, daysAway));
                    if (_inspector.Complaints(ended).FirstOrDefault() is { } complaint) return Describe(complaint);
                }
                else if (ActInHaste(sight) is { } loss) return Describe(loss);
                Hands.Step(_random.Next(3) == 0 ? _random.Next(4) : _random.Next(8, 30));
                _compass.Arrive(Sight.Screen);
            }
            return _inspector.Check(Hands, new(Hands)).Select(Describe).FirstOrDefault();
        }
        catch (Exception failure)
        {
            return Describe($"{_inspector.Complaints(Hands).FirstOrDefault()}{failure}");
        }
    }

    public void Dispose()
    {
        if (_online is null) _game.Dispose();
        _online?.Dispose();
        _tutorials?.Dispose();
    }

    /// <summary>Every second time, another device has saved something newer.</summary>
    void ComeFromAnotherDevice()
    {
        if (_random.Next(2) == 0 && _online!.Server.Accounts.All.Any()) _online.TouchCloud();
    }

    /// <summary>Opening a popup doesn't count as progress, because the settings still open when a run is stuck.</summary>
    int CountWithoutProgress()
    {
        var battle = Sight.View == ViewIndex.CombatView ? CombatController.instance : null;
        object progress = (Sight.View, Pupil.Shown, WorldInformation.instance?.CurrentStage,
            battle?.playerUnit?.unitHealthManager.CurrentHP, battle?.enemyUnit?.unitHealthManager.CurrentHP);
        _sinceProgress = progress.Equals(_progress) ? _sinceProgress + 1 : 0;
        _progress = progress;
        return _sinceProgress;
    }

    string? ActInHaste(Sight sight)
    {
        _haste?.Watch();
        Act(sight);
        return _haste?.PressAgain(Hands);
    }

    void Act(Sight sight)
    {
        bool isRestless = _sinceProgress >= Restless, isInRun = RunScene.Current is not null, isInPopup = PopupController.instance.TopPopup is not null;
        bool isEager = isRestless || _isTravelling;
        if (!isInRun || LoadingController.IsCovered) (_arrival, _arrivalDate) = (Clock.RealTime, Hands.UtcNow);
        bool hasJustCome = Clock.RealTime - _arrival < Arrival;
        if (LoadingController.IsCovered && _random.Next(4) > 0) Hands.Run(.5);
        if (isInRun) Strengthen();
        if (Pupil.Shown is { } step && _random.Next(isRestless ? 2 : 4) == 0) Do($"Lesson {step}", FollowLesson);
        else if (isInRun && PopupController.instance.GetTopPopupIndex() == PopupIndex.SettingPopup && (isEager || _random.Next(3) > 0))
        {
            if ((hasJustCome || _random.Next(2) == 0) && CanLeave(sight)) Do("Leave run", LeaveRun);
            else Escape();
        }
        else if (isInRun && _random.Next(hasJustCome ? 5 : 30) == 0) Escape();
        else if (_favourites.Length > 0 && IsAtHome(sight) && _random.Next(_isTravelling ? 2 : 4) == 0)
            Do("Favourite place", () => AnyOf(_favourites).TryEnter());
        else if ((isInRun || _isTravelling) && !TutorialManager.IsTutorialRunning && _random.Next(10) < (isEager ? 7 : 5) && _guide.Act(idle: 0))
        {
            if (_haste is null) Hands.Run(.3);
        }
        else if (_random.Next(isRestless || isInRun && isInPopup ? 4 : 25) == 0) Escape();
        else if (_random.Next(8) == 0 && sight.Targets.Find(static target => WaysIn.Contains(target.Name)) is { } wayIn)
            Do(wayIn.Name, () => Hands.Tap(Sight.MiddleOf(wayIn)));
        else if (_random.Next(60) == 0) Disturb();
        else Point(sight);
    }

    /// <summary>Whether the settings show the way out of a run that waits for the player.</summary>
    static bool CanLeave(Sight sight) =>
        !PopupController.instance.IsClosing && sight.Labels.Exists(static label => label.Text == Texts.General("return_to_main_menu"));

    static bool IsAtHome(Sight sight) => Sight.Screen == nameof(ViewIndex.HomeView) && sight.Targets.Exists(static target => target.Name == "settings");

    bool ChooseRegion(List<Button> pressable) =>
        pressable.Find(static button => button is WorldMapElement { RegionState: RegionState.Open }) is { } region && _guide.PressNamed(pressable, region.Name);

    void Strengthen()
    {
        if (_isMighty && Sight.View == ViewIndex.StageEventSelectingView && WorldInformation.instance is not null && !LoadingController.IsCovered)
            EndlessItinerary.MakeMighty();
    }

    /// <summary>Leaves the run as the settings do. What is stored then must be what closing the window would have left.</summary>
    void LeaveRun()
    {
        string closed = "";
        PopupController.instance.HidePopup(PopupIndex.SettingPopup, () =>
        {
            closed = Stored();
            BaseGameplayMode.instance!.OnExitToMainMenu();
        });
        Hands.RunUntil(static () => RunScene.Current is null);
        // Days and weeks that end during a run are settled at home.
        if (Hands.UtcNow.Date == _arrivalDate?.Date) Assert.Equal(closed, Stored());
    }

    /// <summary>What the next start of the game would find.</summary>
    static string Stored()
    {
        DataAPIController.SaveIntoDeviceIfDirty();
        return Incidental.Replace(string.Join('\n', RunRoots.Select(static root => Preferences.GetText("DATA/" + root))), "");
    }

    void FollowLesson()
    {
        var (from, to) = Pupil.Gesture;
        Hands.Drag(from, to);
    }

    void Escape() => Do("Escape", () => Hands.Press(Key.Escape));

    /// <summary>Random changes to the window and the clock.</summary>
    void Disturb()
    {
        var (size, hours) = (AnyOf(Sizes), AnyOf(HoursAway));
        switch (_random.Next(5))
        {
            case < 2:
                Do($"Resize to {size.Width}", () => Window.Resize(size));
                break;
            case < 4:
                Do($"Clock {hours} h", () => Hands.UtcNow += TimeSpan.FromHours(hours));
                _arrivalDate = null;
                break;
            default:
                Note("Focus lost while pressing");
                Hands.Press(Anywhere());
                Hands.Focus(false);
                Hands.Step(5);
                Hands.Focus(true);
                Hands.Release();
                break;
        }
    }

    void Point(Sight sight)
    {
        var target = sight.Targets.Count == 0 || _random.Next(20) == 0 ? null : _compass.Choose(Sight.Screen, sight.Targets);
        var (place, name) = target is null ? (Anywhere(), "anywhere") : (Sight.MiddleOf(target), target.Name);
        switch (_random.Next(target is IDragHandler ? 130 : 100))
        {
            case < 72:
                Do($"Click {name}", () => Hands.Tap(place));
                if (target is TextField) Do("Type", () => Hands.Type(AnyOf(Typed)));
                break;
            case < 85:
                Do($"Double click {name}", () => Hands.DoubleClick(place, apart: _random.Next(12) * Host.StepSeconds, pause: 0));
                break;
            case < 88:
                Do($"Hold {name}", () => Hands.Tap(place, hold: .9));
                break;
            case < 91:
                Do($"Hover {name}", () => Hands.Hover(place));
                break;
            case < 95:
                Do($"Wheel {name}", () => Hands.Wheel(place, _random.Next(-12, 6)));
                break;
            case < 96:
                Note($"Escape while pressing {name}");
                Hands.Press(place);
                Hands.Press(Key.Escape);
                Hands.Release();
                break;
            default:
                var end = sight.Targets.Count > 0 && _random.Next(3) == 0 ? Sight.MiddleOf(AnyOf(sight.Targets)) : Anywhere();
                Do($"Drag {name}", () => Hands.Drag(place, end, .1));
                break;
        }
    }

    Vector2 Anywhere() => new(_random.Next((int)Stage.PixelSize.X), _random.Next((int)Stage.PixelSize.Y));

    T AnyOf<T>(IReadOnlyList<T> choices) => choices[_random.Next(choices.Count)];

    void Do(string deed, Action act)
    {
        Note(deed);
        act();
    }

    void Note(string deed) => _deeds.Add($"{Sight.Screen}: {deed}");

    /// <summary>Saves a screenshot with a list of all actions.</summary>
    string Describe(string fault)
    {
        string picture = Hands.Picture($"random {_seed}");
        File.WriteAllLines(Path.ChangeExtension(picture, "txt"), _deeds);
        return $"{fault}\n  seed {_seed}, action {Actions}, after {string.Join("; ", _deeds.TakeLast(10))}\n  {picture}";
    }

    /// <summary>
    /// What may differ: whether a quest or task is stored as begun or completed, because loading begins all of them and completes those whose number is
    /// reached; the numbers of the task that is always done, because they are never read; and Energy, because it regrows.
    /// </summary>
    [GeneratedRegex("""
        "status":[0-2]|{"id":-1.*?}|"K_Energy":\d+
        """)]
    private static partial Regex Incidental { get; }
}
