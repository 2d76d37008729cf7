using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Run;

public sealed class OpeningEffectTests
{
    const int StrawMan = 1, Jab = 8001, Balm = 141;

    /// <summary>
    /// What a relic (by its key) or a hardship (by its number) changes in each of the hero's first turns, compared with a battle without it. Mana, cards and
    /// Block are those at the start of a turn, skills those that can be used in it, and wounds what the enemy does afterwards.
    /// </summary>
    [Theory]
    [InlineData("first_warp", "block", "4 4 4 4 4 0")]
    [InlineData("the_epoch_shard", "mana", "1 0")]
    [InlineData("the_epoch_shard", "cards", "1 0")]
    [InlineData("i_eternal_tezcat_artifact", "mana", "1 0")]
    [InlineData("stone_monkeys_heart", "mana", "1 0")]
    [InlineData("helping_hand", "mana", "1 0")]
    [InlineData("brisingamen", "mana", "1 0")]
    [InlineData("brisingamen", "cards", "1 0")]
    [InlineData("bottomless_cup", "cards", "1 0")]
    [InlineData("jin_gu_quan", "cards", "2 1 0")]
    [InlineData("loose_end", "cards", "3 2 1 0")]
    [InlineData("late_ferry", "wounds", "-5 0")]
    [InlineData("spare_night", "wounds", "-5 0")]
    [InlineData("41", "cards", "-1 0")]
    [InlineData("42", "cards", "-2 -1 0")]
    [InlineData("51", "mana", "-1 0")]
    [InlineData("121", "skills", "-1 0")]
    [InlineData("122", "skills", "-1 -1 0")]
    [InlineData("123", "skills", "-1 -1 -1 0")]
    [InlineData("441", "wounds", "1.25 1.25 0")]
    [InlineData("442", "wounds", "1.25 1.25 1.25 0")]
    [InlineData("443", "wounds", "1.25 1.25 1.25 1.25 0")]
    public void An_effect_lasts_for_as_many_turns_as_its_text_says(string source, string what, string changes)
    {
        var effects = int.TryParse(source, out int hardship)
            ? ConfigController.ConfigMapCurse.GetRecordByKeySearch(hardship)!.activeEffectData
            : ConfigController.ConfigWorldItem.GetItems(source)!.effect;
        int turns = changes.Split(' ').Length;
        var seen = Turns(effects, what, turns).Zip(Turns([], what, turns), (changed, usual) => MathF.Round(changed - usual, 2));
        Assert.Equal(changes, string.Join(' ', seen));
    }

    static List<float> Turns(List<PassiveActiveEffectData> effects, string what, int count)
    {
        using Arena arena = new(isSaved: false)
        {
            Skills = [Balm], Stats = new() { [StatType.AmplifyBlock] = 8 }, MakeWorld = () => BattleHost.Run = new RunWithEffects(effects),
        };
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(1, 0), 60)]);
        arena.Monster.SetFixActionQueue([new([new(new(Jab, 0), [])])], 0, isOverrideQueueIndex: true);
        List<float> seen = [];
        for (int turn = 0; turn < count; turn++)
        {
            var hero = arena.Hero;
            float atStart = what switch
            {
                "mana" => hero.GetEnergy(CardCostType.Mana),
                "cards" => hero.CardNumber,
                "block" => hero.armorManager.CurrentBlock,
                "skills" => hero.skillManager.skillBehaviors[0].OnActiveSkill() ? 1 : 0,
                _ => 0,
            };
            arena.WaitForPlayer();
            DataAPIController.UpdateDataByGenericPath(0, $"{DataPath.COMBAT_CLASS_DATA_CHARACTER}/0/{nameof(ClassData.cooldown)}");
            hero.drawManager.RemoveHand();
            hero.armorManager.SetBlock(0);
            hero.SetHP(hero.unitHealthManager.MaxHp, default);
            arena.EndTurn();
            seen.Add(what == "wounds" ? hero.unitHealthManager.MaxHp - hero.unitHealthManager.CurrentHP : atStart);
        }
        Assert.Empty(arena.Errors);
        return seen;
    }

    /// <summary>A run that only has these effects.</summary>
    sealed class RunWithEffects(List<PassiveActiveEffectData> effects) : PlainRun
    {
        public override void ActiveWorldBattleItem(PlayerUnit unit)
        {
            foreach (var effect in effects) unit.OnActiveEffect(effect, default, EffectSource.General, 1);
        }
    }
}
