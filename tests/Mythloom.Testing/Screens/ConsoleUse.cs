using Mythloom.Screens.Console;

namespace Mythloom.Tests.Screens;

public static class ConsoleUse
{
    /// <summary>Runs console commands such as "unlock-map 3" without the console window. The test fails if one is refused.</summary>
    public static void Command(this StartedGame game, params string[] lines)
    {
        foreach (string line in lines)
        {
            Assert.DoesNotMatch("^Unknown command| failed: | Use: ", DebugConsole.Commands.Run(line));
            game.Stage.Step();
        }
    }
}
