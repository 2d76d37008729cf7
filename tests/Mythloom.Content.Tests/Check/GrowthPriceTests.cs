using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Prices of skills and classes that the rules rely on.</summary>
public class GrowthPriceTests
{
    public GrowthPriceTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    /// <summary>Learning a root takes no points, but a reset would pay its price out, again and again.</summary>
    [Fact]
    public void The_root_of_a_skill_tree_costs_no_points()
    {
        var skills = ConfigController.ConfigAdditionalSkill.Records;
        var branches = skills.SelectMany(skill => skill.nextLevel).ToHashSet();
        Assert.Empty(skills.Where(skill => !branches.Contains(skill.id) && skill.skillPointRequire != 0)
            .Select(skill => $"ConfigAdditionalSkill {skill.id}: a root needs skillPointRequire 0"));
    }

    /// <summary>The library sells books for every row with such a price, and only roots have books.</summary>
    [Fact]
    public void Only_the_first_level_of_a_class_has_a_feather_price() =>
        Assert.Empty(ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level > 1 && row.featherPrice != 0)
            .Select(row => $"ConfigInitCardDeck {row.id}: a higher level needs featherPrice 0"));
}
