namespace Mythloom.Tests.Balance;

/// <summary>A rough check. The benchmark "dungeons" gives exact results.</summary>
public sealed class DungeonBalanceTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void The_advised_hero_wins_a_fair_share_of_attempts(int tier) => Assert.True(DungeonSurvey.Of(tier, attempts: 12).Won >= 25);
}
