using System.Globalization;
using Mythloom.Engine;
using Mythloom.Game.App;
using Mythloom.Screens.Lessons;

namespace Mythloom;

/// <summary>
/// A short run without a player, for machines that check the game: taps, drags and saves pictures in the order in which it is told, and ends.
/// <code>--wait 3 --tap Play --tap Anywhere --drag CardInHand_1 --picture out/first-battle [--headless] [--opengl]</code>
/// </summary>
sealed class Trial
{
    public const string Help = """
        Without options, you play. With these, the game plays by itself, one step after the other, and ends:
          --wait SECONDS   the time before the first step and after each; otherwise 1
          --tap NAME       clicks what has this name or caption
          --drag NAME      drags it to the middle, which plays a card
          --picture FILE   saves what is on the screen as a PNG
          --headless       opens no window
          --opengl         paints with OpenGL even without a graphics card
        """;

    const double Glance = .5;

    /// <summary>In glances, before a popup is closed that nobody asked for, and before a place counts as missing.</summary>
    const int Reading = 10, Patience = 120;

    readonly List<Func<Host, Task>> _steps = [];
    double _seconds = 1;

    /// <summary>Without any option the player plays.</summary>
    public bool IsAsked { get; private init; }

    public bool IsHeadless { get; private set; }

    /// <summary>Paints with OpenGL even where only the processor stands behind it.</summary>
    public bool ForcesOpenGl { get; private set; }

    /// <exception cref="ArgumentException">An option is unknown, or its value is missing or wrong.</exception>
    public static Trial Read(string[] options)
    {
        var trial = new Trial { IsAsked = options.Length > 0 };
        for (int i = 0; i < options.Length; i++)
        {
            if (options[i] is "--headless" or "--opengl")
            {
                trial.IsHeadless |= options[i] == "--headless";
                trial.ForcesOpenGl |= options[i] == "--opengl";
                continue;
            }
            string value = options.ElementAtOrDefault(i + 1) ?? "";
            switch (options[i++])
            {
                case "--wait" or "--tap" or "--drag" or "--picture" when i == options.Length:
                    throw new ArgumentException($"{options[i - 1]} needs a value.");
                case "--wait":
                    if (!double.TryParse(value, CultureInfo.InvariantCulture, out trial._seconds) || !double.IsFinite(trial._seconds) || trial._seconds < 0)
                        throw new ArgumentException($"--wait needs a number of seconds, not \"{value}\".");
                    break;
                case "--tap":
                    trial._steps.Add(_ => Reach(() =>
                    {
                        Pointer.Tap(value);
                        return Task.CompletedTask;
                    }));
                    break;
                case "--drag":
                    trial._steps.Add(_ => Reach(() => Pointer.Drag(value, Stage.PixelSize / 2)));
                    break;
                case "--picture":
                    trial._steps.Add(async host =>
                    {
                        host.Picture(Path.GetFullPath(value));
                        await Wait.NextFrame;
                    });
                    break;
                default:
                    throw new ArgumentException($"{options[i - 1]} is unknown.\n{Help}");
            }
        }
        return trial;
    }

    public void Play(Host host)
    {
        if (IsAsked) PlayAlone(host).Forget();
    }

    /// <summary>Repeats the gesture until a player could make it. What home has to say on its day is closed if it lies over the place.</summary>
    static async Task Reach(Func<Task> gesture)
    {
        for (int glances = 1; ; glances++)
        {
            try
            {
                if (TutorialOverlayDemo.Open is { IsReady: false }) throw new InvalidOperationException("The lesson accepts no clicks yet.");
                await gesture();
                return;
            }
            catch (InvalidOperationException) when (glances < Patience)
            {
                if (glances % Reading == 0 && PopupController.instance.TopPopup is not null) EscapeHandler.GoBack();
            }
            await Wait.RealSeconds(Glance);
        }
    }

    async Task PlayAlone(Host host)
    {
        try
        {
            await Wait.RealSeconds(_seconds);
            foreach (var step in _steps)
            {
                await step(host);
                await Wait.RealSeconds(_seconds);
            }
        }
        finally
        {
            Window.Quit();
        }
    }
}
