using Xunit.Sdk;

namespace Mythloom.Tests.Engine;

public class ComparisonTests
{
    readonly Dictionary<string, int> _purse = new() { ["gold, old"] = 3, ["coins"] = 8 };

    (int Coins, string? Lamp) Room => (_purse["coins"], null);

    [Fact]
    public void A_failure_names_each_value_that_differs()
    {
        string lamp = "oil";
        Assert.Equal((3, "oil", 2), (_purse["gold, old"], lamp, _purse.Count));
        Assert.Equal(
            "_purse[\"gold, old\"]: Values differ\nExpected: 4\nActual:   3\n"
            + "new Dictionary<string, int>(_purse).Count: Values differ\nExpected: 1\nActual:   2",
            Failure(() => Assert.Equal((4, "oil", true, 1), (_purse["gold, old"], lamp, lamp.Length < 4, new Dictionary<string, int>(_purse).Count))));
        Assert.Equal("value 2 of Room: Strings differ\nExpected: \"gas\"\nActual:   null", Failure(() => Assert.Equal((8, "gas"), Room)));
    }

    static string Failure(Action comparison) => Assert.Throws<XunitException>(comparison).Message.ReplaceLineEndings("\n");
}
