using Mythloom.Game.Debugging;
using Mythloom.Spare;

namespace Mythloom.Tests.Debugging;

public class CommandLineTests
{
    readonly CommandLine _line = new([typeof(Sample)]);

    public CommandLineTests() => (Sample.Calls, Sample.Flag) = (0, false);

    [Theory]
    [InlineData("typed 3 true Diamonds \"two words\"", "3 True Diamonds two words")]
    [InlineData("  TYPED -1 0 1 x", "-1 False Gold x")]
    [InlineData("list 1,2,3", "6")]
    [InlineData("list", "0")]
    [InlineData("item 3~17~5", "Shard 17 5")]
    [InlineData("flag", "False")]
    [InlineData("flag true", "True")]
    [InlineData("help li", "list [numbers]")]
    [InlineData("", "")]
    public void Arguments_are_read_as_the_command_declares_them(string typed, string answer) => Assert.Equal(answer, _line.Run(typed));

    [Theory]
    [InlineData("nothing 1", "Unknown command")]
    [InlineData("typed 3 true", "Wrong number")]
    [InlineData("typed 3 true Gold x y", "Wrong number")]
    [InlineData("typed three true Gold x", "not a valid Int32")]
    [InlineData("typed 99999999999 true Gold x", "not a valid Int32")]
    [InlineData("typed 3 true 4711 x", "not a valid CurrencyType")]
    [InlineData("list 1,x", "not a valid Int32")]
    [InlineData("item 3~", "not a valid Item")]
    [InlineData("flag perhaps", "not a valid Boolean")]
    public void A_wrong_line_gets_one_line_back_and_calls_nothing(string typed, string answer)
    {
        Assert.Contains(answer, Assert.Single(_line.Run(typed).Split('\n')));
        Assert.Equal((0, false), (Sample.Calls, Sample.Flag));
    }

    [Fact]
    public void Of_two_commands_with_one_name_the_first_holds()
    {
        using LogLines log = new();
        CommandLine line = new([typeof(Sample), typeof(Rival)]);
        Assert.Equal("6", line.Run("list 1,2,3"));
        Assert.Equal(LogLevel.Warning, Assert.Single(log.Lines).Level);
    }

    [Fact]
    public void A_command_record_announces_itself_and_passes_its_values_on()
    {
        (string, string) announced = default;
        DebugCommandBase.onInit = (format, help) => announced = (format, help);
        int sum = 0;
        new DebugCommand<int, int, int>("sum", "adds", "sum a b c", (a, b, c) => sum = a * 100 + b * 10 + c).Invoke(1, 2, 3);
        DebugCommandBase.onInit = null;
        Assert.Equal((("sum a b c", "sum a b c - adds"), 123), (announced, sum));
    }

    static class Sample
    {
        public static int Calls;
        [Command("flag")] public static bool Flag;

        [Command("typed")]
        static string Typed(int number, bool flag, CurrencyType type, string text) => Counted($"{number} {flag} {type} {text}");

        [Command("list")]
        static int Sum(params int[] numbers) => Counted(numbers.Sum());

        [Command("item")]
        static string Describe(Item item) => Counted($"{item.itemType} {item.id} {item.amount}");

        static T Counted<T>(T answer)
        {
            Calls++;
            return answer;
        }
    }

    static class Rival
    {
        [Command("list")]
        static int Count(int[] numbers) => numbers.Length;
    }
}
