using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Config.Content;

public class HeroHealthTests
{
    const float LeastGrowth = 1.6f, MostDifference = 1.65f;

    /// <summary>Health is the easiest cure for a hero who wins too seldom or too often in one mode, and then spoils the others.</summary>
    [Fact]
    public void Levels_buy_Health_and_heroes_of_a_tier_have_about_the_same()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var heroes = ConfigController.ConfigCharacter.PlayableCharacter().Select(static id => ConfigController.ConfigCharacter.GetRecordByKeySearch(id)!);
        foreach (var tier in heroes.GroupBy(static hero => hero.tier))
        {
            int top = GameConfig.instance.GetMaxEnhanceLevel((int)tier.Key);
            float HealthOf(ConfigCharacterRecord hero, int level) => hero.StatAt(StatType.MaxHP, level);
            Assert.Empty(tier.Where(hero => HealthOf(hero, top) < HealthOf(hero, 1) * LeastGrowth).Select(static hero => hero.id));
            Assert.All([1, top], level =>
            {
                var (least, most) = (tier.MinBy(hero => HealthOf(hero, level))!, tier.MaxBy(hero => HealthOf(hero, level))!);
                Assert.True(HealthOf(most, level) < HealthOf(least, level) * MostDifference, $"{most.id} has far more Health than {least.id} at level {level}");
            });
        }
    }
}
