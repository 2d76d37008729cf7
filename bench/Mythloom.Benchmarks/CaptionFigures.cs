using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Tests.Look;
using Mythloom.Tests.RandomPlay;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>Goes through all menus, and names rows of equal buttons whose captions have different letter sizes in any language.</summary>
static class CaptionFigures
{
    public static bool Run()
    {
        HashSet<string> screens = [], faults = [];
        using StartedGame game = new();
        new MenuWalk(game, button => game.Stage.Tap(Sight.MiddleOf(button)), Look).Everywhere();
        Console.WriteLine($"{screens.Count} screens, {faults.Count} rows with letters of different sizes");
        return faults.Count == 0;

        void Look()
        {
            game.Stage.Run(.6);
            game.Stage.RunUntil(static () => !LoadingController.IsCovered, 30);
            string words = string.Concat(InSight.Words(PopupController.instance.TopPopup).Distinct().SelectMany(static word => word.Where(char.IsLetter)));
            if (!screens.Add($"{Sight.Screen} {words}")) return;
            // A button under the pointer is larger.
            game.Stage.Hover(Vector2.One);
            game.Stage.Run(.3);
            foreach (string language in GameSettingConfig.OfferedLanguages)
            {
                Texts.Language = language;
                game.Stage.Step(2);
                foreach (string row in UnevenCaptions.Find())
                    if (faults.Add($"{language} {row}"))
                        Console.WriteLine($"{language}, {Sight.Screen}: {row}");
            }
            Texts.Language = Texts.English;
            game.Stage.Step(2);
        }
    }
}
