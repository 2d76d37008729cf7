using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Screens;

/// <summary>A short session from each start. The benchmark "random" plays long ones.</summary>
public sealed class RandomPlayTests
{
    [Theory]
    [InlineData(SessionStart.NewSave, 500)]
    [InlineData(SessionStart.Rich, 700)]
    [InlineData(SessionStart.Dungeon, 250)]
    [InlineData(SessionStart.Endless, 250)]
    public void Random_input_breaks_nothing(SessionStart start, int actions)
    {
        Coverage coverage = new();
        using RandomPlayer player = new(seed: (int)start, coverage);
        string? fault = player.Play(actions);
        Assert.True(fault is null, fault);
        Assert.True(coverage.Reached >= 5, $"Only {coverage.Reached} views and popups were reached.");
    }
}
