using Mythloom.Game.Config;
using Xunit.Abstractions;

namespace Mythloom.Tests.Config.Content;

/// <summary>Run with --logger "console;verbosity=detailed" to list the unused kinds.</summary>
public class UsedKindsTests(ITestOutputHelper output)
{
    const float LeastShare = .9f;

    [Fact]
    public void Content_uses_nine_in_ten_kinds_of_rules_and_every_cost_and_keyword()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        UsedKinds used = new(TableFiles.All);
        List<Enum>[] rules =
        [
            UsedKinds.All<ExecuterType>(), UsedKinds.All<PassiveType>(), UsedKinds.All<PassiveConditionType>(), UsedKinds.All<BuffType>(),
            UsedKinds.All<CardBehaviorModifierType>(),
        ];
        string report = string.Join('\n', rules.Append(UsedKinds.All<CardCostType>()).Append(UsedKinds.All<CardEffect>())
            .Select(kinds => $"{kinds[0].GetType().Name}, {used.Unused(kinds).Count} of {kinds.Count} unused: {string.Join(", ", used.Unused(kinds))}"));
        float share = 1 - (float)rules.Sum(kinds => used.Unused(kinds).Count) / rules.Sum(kinds => kinds.Count);
        output.WriteLine($"{share:P0} are used.\n{report}");

        Assert.True(share >= LeastShare, $"Only {share:P0} are used.\n{report}");
        Assert.Empty(used.Unused([.. UsedKinds.All<CardCostType>(), .. UsedKinds.All<CardEffect>()]));
    }
}
