using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Classes;

public class MixedClassTests
{
    /// <summary>The benchmark "mixed" plays thousands of battles.</summary>
    [Fact]
    public void Any_three_classes_fight_any_monster_to_the_end_without_error_or_lost_card() => Assert.Equal("", string.Join('\n', MixedBattles.Fight(150)));
}
