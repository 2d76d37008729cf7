using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Prices of skills and classes on which the rules depend.</summary>
public class GrowthPriceTests
{
    public GrowthPriceTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    /// <summary>Learning the root costs no points, but a reset would refund its price each time.</summary>
    [Fact]
    public void The_root_of_a_skill_tree_costs_no_points()
    {
        var skills = ConfigController.ConfigAdditionalSkill.Records;
        var branches = skills.SelectMany(skill => skill.nextLevel).ToHashSet();
        Assert.Empty(skills.Where(skill => !branches.Contains(skill.id) && skill.skillPointRequire != 0)
            .Select(skill => $"ConfigAdditionalSkill {skill.id}: a root needs skillPointRequire 0"));
    }

    /// <summary>The library sells books for every row with such a price, but only the first level of a class has books.</summary>
    [Fact]
    public void Only_the_first_level_of_a_class_has_a_feather_price() =>
        Assert.Empty(ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level > 1 && row.featherPrice != 0)
            .Select(row => $"ConfigInitCardDeck {row.id}: a higher level needs featherPrice 0"));
}
