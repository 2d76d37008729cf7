using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Tests.RandomPlay;
using Mythloom.Tests.Save;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>
/// Saves a picture of every main screen in a language, and names the labels that fit worse than their English ones: they reach over their button,
/// the window or another label, or their letters have shrunk.
/// </summary>
static class LanguagePictures
{
    /// <summary>In units, of which a window is 1080 high.</summary>
    const float SmallestLetters = 15, WindowHeight = 1080;

    /// <summary>Boxes of letters may reach so far into each other, because few letters fill them.</summary>
    const float Tolerance = 4;

    static readonly (int Width, int Height)[] Windows = [(1280, 720), (1920, 1080)];

    static readonly Gate[] Menus =
    [
        MenuWalk.SettingsGate, Gates.Modes, Gates.Campaign, Gates.Heroes, Gates.Cards, Gates.Storage, Gates.Shop, Gates.Merchant, Gates.Summon,
        Gates.Gifts, Gates.DailyQuests, Gates.Achievements, Gates.Event, Gates.Endless, Gates.Challenge, Gates.Mirage, Gates.Expedition, Gates.Dungeon,
        Gates.Help,
    ];

    public static bool Run(string[] languages)
    {
        var english = Look(Texts.English);
        foreach (string language in languages)
        {
            string[] faults = [.. Look(language).Where(fault => !english.ContainsKey(fault.Key)).Select(static fault => $"  {fault.Key}: {fault.Value}")];
            Console.WriteLine($"{language}: {faults.Length} labels do not fit\n{string.Join('\n', faults)}");
        }
        Console.WriteLine($"The pictures lie in {Host.PictureFolder}.");
        return true;
    }

    static SortedDictionary<string, string> Look(string language)
    {
        SortedDictionary<string, string> faults = [];
        foreach (var (width, height) in Windows)
        {
            LookAtMenus(new(language, width, height, faults));
            LookAtRun(new(language, width, height, faults));
        }
        return faults;
    }

    static void LookAtMenus(Visit visit)
    {
        using var game = visit.Begin(SessionStart.Veteran);
        game.SkipAnnouncements();
        game.Stage.ClosePopups();
        visit.Look(game);
        foreach (var gate in Menus)
        {
            gate.TryEnter();
            game.Stage.Run(2);
            visit.Look(game);
            // A screen that opens for the first time can announce something over itself.
            game.Stage.ClosePopups();
            visit.Look(game);
            ViewController.instance.OnSwitchView(ViewIndex.HomeView);
            game.Stage.Run(1);
            game.Stage.ClosePopups();
        }
    }

    /// <summary>Each screen of a run when it is first met, and its result.</summary>
    static void LookAtRun(Visit visit)
    {
        using var game = visit.Begin(SessionStart.NewSave);
        PointerPlayer player = new(game);
        player.GrowHeroes();
        player.PlayUntil(() =>
        {
            if (PointerPlayer.IsAtResult) return true;
            if (RunScene.Current is { IsSettled: true } && !LoadingController.IsCovered) visit.Look(game);
            return false;
        });
        game.Stage.Run(6);
        visit.Look(game);
        game.CloseRewards();
        game.Stage.Run(2);
        visit.Look(game);
    }

    sealed class Visit(string language, int width, int height, SortedDictionary<string, string> faults)
    {
        readonly HashSet<string> _seen = [];

        float Room => Tolerance * height / WindowHeight;

        public StartedGame Begin(SessionStart start)
        {
            StartedGame game = new(width, height);
            game.Begin(start, new(1));
            return game;
        }

        public void Look(StartedGame game)
        {
            bool isMyTurn = RunScene.Current?.Views.currentView is CombatView { playerDeck: { IsPlayable: true, isExecuting: false } };
            string screen = Sight.Screen + (isMyTurn ? "-hand" : "");
            if (!_seen.Add(screen)) return;
            // The player finds its way by English captions, so the game speaks the language only for the picture.
            Texts.Language = language;
            game.Stage.Run(.5);
            game.Stage.Picture($"{language}/{height}-{screen}");
            CheckLabels();
            Texts.Language = Texts.English;
            game.Stage.Step(2);
        }

        void CheckLabels()
        {
            List<(Label Label, Box Box, Node? Screen)> seen = [];
            foreach (var label in InSight.Seen<Label>().Where(static label => !string.IsNullOrWhiteSpace(label.Text) && label.Length > 0))
            {
                var box = BoxOf(label, out float letters);
                if (letters is > 1 and < SmallestLetters) Note(label, "small", $"letters of {letters:0.0}");
                var button = Above<Button>(label);
                var (low, _, high, _) = (button ?? Stage.Root).ScreenCorners;
                if (box.Low.X < low.X - Room || box.High.X > high.X + Room) Note(label, "wide", button == null ? "leaves the window" : "wider than its button");
                var screen = Above<BasePopup>(label) ?? Above<BaseView>(label) as Node;
                if (seen.Find(other => other.Screen == screen && other.Box.Meets(box, Room)) is { Label: { } met })
                    Note(label, "touching", $"touches \"{met.Text}\"");
                seen.Add((label, box, screen));
            }
        }

        /// <param name="letters">The height of the largest letters in units.</param>
        Box BoxOf(Label label, out float letters)
        {
            var matrix = label.ToScreenMatrix;
            var boxes = Enumerable.Range(0, label.Length).Select(label.LetterAt).ToList();
            letters = boxes.Max(static box => box.TopRight.Y - box.BottomLeft.Y) / TextMeasure.LineHeight
                * new Vector2(matrix.M21, matrix.M22).Length() * WindowHeight / height;
            return new(Vector2.Transform(boxes.Select(static box => box.BottomLeft).Aggregate(Vector2.Min), matrix),
                Vector2.Transform(boxes.Select(static box => box.TopRight).Aggregate(Vector2.Max), matrix));
        }

        void Note(Label label, string kind, string fault) =>
            faults.TryAdd($"{kind}: {string.Concat(label.Path.Where(static letter => !char.IsDigit(letter)))}",
                $"{fault} at {height}: {label.Text.ReplaceLineEndings(" ")}");

        static T? Above<T>(Node node) where T : Node
        {
            var above = node.Parent;
            while (above is not (null or T)) above = above.Parent;
            return (T?)above;
        }
    }

    readonly record struct Box(Vector2 Low, Vector2 High)
    {
        public bool Meets(Box other, float room) =>
            Low.X + room < other.High.X && other.Low.X + room < High.X && Low.Y + room < other.High.Y && other.Low.Y + room < High.Y;
    }
}
