using System.Diagnostics;
using System.Globalization;
using Mythloom.Benchmarks;
using Mythloom.Tests.Balance;

Dictionary<string, Func<bool>> groups = new()
{
    ["tables"] = Reported(ConfigFigures.Run),
    ["engine"] = Reported(EngineFigures.Run),
    ["save"] = Reported(SaveFigures.Run),
    ["battle"] = BattleFigures.Run,
    ["mixed"] = ClassFigures.RunMixed,
    ["popups"] = Reported(PopupFigures.Run),
    ["events"] = Reported(EventFigures.Run),
    ["quests"] = Reported(QuestFigures.Run),
    ["shops"] = Reported(ShopFigures.Run),
    ["expeditions"] = Reported(ExpeditionFigures.Run),
    ["dungeon-lobby"] = Reported(DungeonLobbyFigures.Run),
    ["library"] = Reported(LibraryFigures.Run),
    ["summons"] = Reported(SummonFigures.Run),
    ["puzzles"] = Reported(() => PuzzleFigures.Run([])),
    ["runs"] = Reported(RunFigures.Run),
    ["drawn-runs"] = Reported(RunFigures.RunDrawn),
    ["endless"] = EndlessFigures.Run,
    ["dungeons"] = DungeonFigures.Run,
    ["islands"] = Reported(IslandFigures.Run),
    ["start"] = InWindow(WindowFigures.MeasureStart),
    ["languages"] = InWindow(WindowFigures.MeasureLanguages),
    ["opengl"] = InWindow(WindowFigures.MeasureOpenGl),
    ["hand"] = InWindow(HandFigures.Run),
    ["seen-battle"] = InWindow(SeenBattleFigures.Run),
    ["seen-events"] = InWindow(SeenEventFigures.Run),
    ["seen-library"] = InWindow(LibraryFigures.RunInWindow),
    ["seen-modes"] = InWindow(SmallModeFigures.Run),
    ["seen-menus"] = InWindow(SeenMenuFigures.Run),
    ["seen-dungeon"] = InWindow(DungeonFigures.RunInWindow),
    ["seen-island"] = InWindow(IslandFigures.RunInWindow),
    ["road"] = InWindow(RoadFigures.Run),
    ["idle"] = InWindow(IdleFigures.Run),
};

string[] simulations = ["balance", "battle", "choices", "classes", "dungeons", "endless", "heroes", "mirages", "mixed", "months", "openings", "puzzles",
    "takes", "turns"];
if (args.Length > 0 && simulations.Contains(args[0])) QuickRuntime.Take(args);

switch (args)
{
    case []:
        return groups.Keys.Count(name => !RunAlone(name)) == 0 ? 0 : 1;
    case [WindowFigures.BareWindow]:
        WindowFigures.OpenBareWindow();
        return 0;
    case [WindowFigures.Game, var language]:
        WindowFigures.OpenGame(language);
        return 0;
    case [WindowFigures.GrownGame, var language]:
        WindowFigures.OpenGame(language, isGrown: true);
        return 0;
    case [FirstUseFigures.Name]:
        FirstUseFigures.Write();
        return 0;
    case [FirstUseFigures.Name, FirstUseFigures.Title, var path]:
        FirstUseFigures.Record(WindowFigures.OpenTitle, path);
        return 0;
    case [FirstUseFigures.Name, var way, var path]:
        FirstUseFigures.Record(() => groups[way](), path);
        return 0;
    case ["balance", "thorough", .. var choice]:
        return BalanceFigures.Run(choice, PlayStyle.Thorough) ? 0 : 1;
    case ["balance", .. var choice]:
        return BalanceFigures.Run(choice, style: null) ? 0 : 1;
    case ["captions"]:
        return CaptionFigures.Run() ? 0 : 1;
    case ["choices", .. var choice]:
        return ChoiceFigures.Run(choice) ? 0 : 1;
    case ["announced", .. var choice]:
        return AnnouncementFigures.Run(choice) ? 0 : 1;
    case ["classes", "plain" or "hasty", .. var choice]:
        ClassFigures.RunBalance(choice, Enum.Parse<PlayStyle>(args[1], ignoreCase: true));
        return 0;
    case ["classes", "dungeons", "round", var round, .. var choice]:
        return ClassFigures.RunDungeons(choice, int.Parse(round, CultureInfo.InvariantCulture)) ? 0 : 1;
    case ["classes", "dungeons", .. var choice]:
        return ClassFigures.RunDungeons(choice) ? 0 : 1;
    case ["classes", "late", .. var choice]:
        return ClassFigures.RunLate(choice) ? 0 : 1;
    case ["classes", .. var choice]:
        return ClassFigures.RunBalance(choice, PlayStyle.Thorough) ? 0 : 1;
    case ["dungeons", "hero", _, _, ..]:
        return DungeonFigures.RunHero(args[2..]) ? 0 : 1;
    case ["dungeons", _, ..]:
        return DungeonFigures.RunBalance(args[1..]) ? 0 : 1;
    case ["endless", "gate", .. var choice]:
        return EndlessFigures.RunGate(choice) ? 0 : 1;
    case ["endless", "hero", _, _, ..]:
        return EndlessFigures.RunHero(args[2..]) ? 0 : 1;
    case ["endless", _, ..]:
        return EndlessFigures.RunBalance(args[1..]) ? 0 : 1;
    case ["modes", .. var choice]:
        return ModeFigures.Run(choice) ? 0 : 1;
    case ["months", "beginners", .. var choice]:
        return BeginnerFigures.Run(choice, isBeginner: true) ? 0 : 1;
    case ["months", "starters", .. var choice]:
        return BeginnerFigures.Run(choice, isBeginner: false) ? 0 : 1;
    case ["months", .. var choice]:
        return MonthsFigures.Run(choice) ? 0 : 1;
    case ["openings", .. var choice]:
        return ClassFigures.RunOpenings(choice) ? 0 : 1;
    case ["film", .. var choice]:
        return FilmMoments.Run(choice) ? 0 : 1;
    case ["heroes", "everywhere", "round", var round, .. var choice]:
        return HeroFigures.RunEverywhere(choice, int.Parse(round, CultureInfo.InvariantCulture)) ? 0 : 1;
    case ["heroes", "everywhere", .. var choice]:
        return HeroFigures.RunEverywhere(choice) ? 0 : 1;
    case ["heroes", "loops", .. var choice]:
        return HeroFigures.RunLoops(choice) ? 0 : 1;
    case ["heroes", .. var choice]:
        return HeroFigures.RunMaps(choice) ? 0 : 1;
    case ["mirages", .. var choice]:
        return Reported(() => MirageFigures.Run(choice))() ? 0 : 1;
    case ["pictures"]:
        return Showcase.Write() ? 0 : 1;
    case ["puzzles", .. var choice]:
        return Reported(() => PuzzleFigures.Run(choice))() ? 0 : 1;
    case ["random", .. var choice]:
        return RandomFigures.Run(choice) ? 0 : 1;
    case ["road", var cores] when OperatingSystem.IsLinux() || OperatingSystem.IsWindows():
        // The process that plays inherits them, and the runtime counts them when it starts.
        Process.GetCurrentProcess().ProcessorAffinity = (1 << int.Parse(cores, CultureInfo.InvariantCulture)) - 1;
        return RunAlone("road") ? 0 : 1;
    case ["sound", .. var choice]:
        return SoundFigures.Run(choice) ? 0 : 1;
    case ["takes", "planned", .. var choice]:
        return ClassFigures.RunPlannedTakes(choice) ? 0 : 1;
    case ["takes", .. var choice]:
        return ClassFigures.RunTakes(choice) ? 0 : 1;
    case ["translated", .. var choice]:
        return LanguagePictures.Run(choice) ? 0 : 1;
    case ["turns", .. var choice]:
        ClassFigures.PrintTurns(choice);
        return 0;
    case [var name] when groups.TryGetValue(name, out var group):
        return group() ? 0 : 1;
    default:
        Console.Error.WriteLine("Known are announced, balance, captions, choices, classes, film, first-use, heroes, mirages, modes, months, openings, "
            + $"pictures, random, sound, takes, translated, turns, {string.Join(", ", groups.Keys)}.");
        return 2;
}

// Runs a group in a process of its own, so that compiled code, cached pictures and memory of other groups don't affect it.
static bool RunAlone(string group)
{
    using var process = Process.Start(Environment.ProcessPath!, group);
    process.WaitForExit();
    return process.ExitCode == 0;
}

static Func<bool> Reported(Action measure) => () =>
{
    measure();
    return !Report.IsAnyMissed;
};

static Func<bool> InWindow(Action measure) => Reported(() =>
{
    try
    {
        measure();
    }
    catch (NoWindowException)
    {
        Console.WriteLine("There is no display for the figures of a window.");
    }
});
