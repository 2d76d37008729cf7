using Mythloom.Game.App;
using Mythloom.Game.Debugging;
using Mythloom.Game.Server;

namespace Mythloom.Screens.Console;

/// <summary>The developer console. It can only be opened after entering the access code from the local settings; without a code there, never.</summary>
public sealed class DebugConsole : Node
{
    static readonly Lazy<CommandLine> AllCommands = new(static () => new(typeof(CommandLine).Assembly, typeof(DebugConsole).Assembly));

    /// <summary>Exists from entering the code until the stage closes.</summary>
    static DebugConsole? _armed;

    readonly ConsoleWindow _window;

    DebugConsole()
    {
        (Fill, Kept) = (true, true);
        Add(_window = new(Commands) { On = false });
    }

    /// <summary>All commands of the game, collected on first use. Tests run them without the console window.</summary>
    public static CommandLine Commands => AllCommands.Value;

    public static bool IsArmed => _armed is { Alive: true };

    /// <summary>Always false before the access code was entered.</summary>
    public static bool IsOpen
    {
        get => IsArmed && _armed!._window.On;
        set
        {
            if (IsArmed) _armed!._window.On = value;
        }
    }

    /// <summary>Returns whether this is the access code. Spaces are ignored, and so is case, because the input field writes capitals.</summary>
    public static bool TryArm(string code)
    {
        string expected = HTTPControl.ServerDefine.consoleCode;
        if (expected.Length == 0 || !expected.Equals(code.Replace(" ", ""), StringComparison.OrdinalIgnoreCase)) return false;
        if (!IsArmed) _armed = Layers.Canvas(LayerOrder.Console).Add(new DebugConsole());
        return true;
    }
}
