using Mythloom.Screens.Console;

namespace Mythloom.Tests.Screens;

public static class ConsoleUse
{
    /// <summary>Runs commands of the console without its window, such as "unlock-map 3". One that is refused fails the test.</summary>
    public static void Command(this StartedGame game, params string[] lines)
    {
        foreach (string line in lines)
        {
            Assert.DoesNotMatch("^Unknown command| failed: | Use: ", DebugConsole.Commands.Run(line));
            game.Stage.Step();
        }
    }
}
