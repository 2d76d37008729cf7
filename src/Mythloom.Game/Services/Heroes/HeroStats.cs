using Mythloom.Game.Config;

namespace Mythloom.Game.Services;

/// <summary>The stats of a hero outside a run, in the order in which they are listed.</summary>
public static class HeroStats
{
    const float WellAbove = 1.15f;

    public static IReadOnlyList<StatType> Powers { get; } =
        [StatType.PhysicalPower, StatType.MagicalPower, StatType.ElementalPower, StatType.MaxHP, StatType.AmplifyHealing, StatType.AmplifyBlock];

    public static IReadOnlyList<DamageElemental> Elements { get; } =
        [DamageElemental.Water, DamageElemental.Fire, DamageElemental.Nature, DamageElemental.Earth];

    public static IReadOnlyList<StatType> Armour { get; } = [StatType.PhysicalResistance, StatType.MagicalResistance];

    extension(ConfigCharacterRecord hero)
    {
        public float StatAt(StatType kind, int level) => GameConfig.GetCharacterStat(hero.statData[(int)kind - 1], level, 1);

        /// <summary>Whether the stat is well above the average of the hero's tier. Health never counts as a strength.</summary>
        public bool IsStrongIn(StatType kind, int level, int levelsAhead = 0)
        {
            if (kind == StatType.MaxHP) return false;
            var usual = GameConfig.instance.GetRecommenedStat((int)hero.tier)[(int)kind - 1];
            return hero.StatAt(kind, level + levelsAhead) / GameConfig.GetCharacterStat(usual, level, 1) > WellAbove;
        }

        /// <summary>Whether any card of the hero's classes works with the stat. Their texts mark each stat that they use.</summary>
        public bool HasCardsFor(StatType kind)
        {
            string mark = $"<style={LocalizeConfig.GetStatLocalizer(kind)}>";
            var classes = OwnedHeroes.Find(hero.id)?.currentEquipedClass.Where(ConfigInitCardDeckRecord.IsValid) ?? hero.recommendClass.Take(1);
            return classes.Select(static id => ClassBooks.Record(ClassBooks.Record(id).RootId))
                .SelectMany(static record => record.initCardPool.Concat(record.baseCard))
                .Any(card => Texts.Card($"description_card_{card.x:00}_0").Contains(mark, StringComparison.Ordinal));
        }
    }
}
