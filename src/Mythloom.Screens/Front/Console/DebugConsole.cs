using Mythloom.Game.App;
using Mythloom.Game.Debugging;
using Mythloom.Game.Server;

namespace Mythloom.Screens.Console;

/// <summary>The developer's console. It opens only after the access code of the local settings was entered; without a code there it never does.</summary>
public sealed class DebugConsole : Node
{
    static readonly Lazy<CommandLine> AllCommands = new(static () => new(typeof(CommandLine).Assembly, typeof(DebugConsole).Assembly));

    /// <summary>Exists from the arming until the stage closes.</summary>
    static DebugConsole? _armed;

    readonly ConsoleWindow _window;

    DebugConsole()
    {
        (Fill, Kept) = (true, true);
        Add(_window = new(Commands) { On = false });
    }

    /// <summary>All commands of the game, found when they are first asked for. Tests run them here without the window.</summary>
    public static CommandLine Commands => AllCommands.Value;

    public static bool IsArmed => _armed is { Alive: true };

    /// <summary>Stays false until the console is armed.</summary>
    public static bool IsOpen
    {
        get => IsArmed && _armed!._window.On;
        set
        {
            if (IsArmed) _armed!._window.On = value;
        }
    }

    /// <summary>True if this is the access code; spaces are ignored, and so is case, because the field for it writes capitals.</summary>
    public static bool TryArm(string code)
    {
        string expected = HTTPControl.ServerDefine.consoleCode;
        if (expected.Length == 0 || !expected.Equals(code.Replace(" ", ""), StringComparison.OrdinalIgnoreCase)) return false;
        if (!IsArmed) _armed = Layers.Canvas(LayerOrder.Console).Add(new DebugConsole());
        return true;
    }
}
