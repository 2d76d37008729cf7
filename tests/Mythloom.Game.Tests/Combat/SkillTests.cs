/*
 * Plays single skills of the hero against a small table of five, and reads from block, mana,
 * health and hand what a use cost and gave. The constructor puts the table in place before a test
 * calls Begin, which starts the arena with one skill in slot 0 and sets block to zero. Since each
 * skill holds the same step, Gained then tells how many steps have worked. OnActiveSkill answers
 * whether the skill was used, and a refusal must leave everything unpaid.
 */
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Combat;

/// <summary>The hero's skills: costs, refusals and cooldowns. Each skill gives block.</summary>
public sealed class SkillTests : IDisposable
{
    /// <summary>
    /// Ids of the records that the constructor builds, not slots.
    /// </summary>
    const int Guard = 1, Costly = 2, Everything = 3, OfHealth = 4, OfCards = 5;

    readonly Arena _arena = new();
    readonly SmallTables _tables = new();

    public SkillTests()
    {
        // Everything has the cost -1 and takes all mana there is. The 15 of OfHealth is a
        // percentage of the maximum health, and OfCards costs no mana but one card from the hand.
        ConfigController.ConfigAdditionalSkill = SmallTables.Of<ConfigAdditionalSkill, ConfigAdditionalSkillRecord>(
            Skill(Guard, cooldown: 2, cost: 1), Skill(Costly, cooldown: 0, cost: 9), Skill(Everything, cooldown: 0, cost: -1, xCost: 1),
            Skill(OfHealth, cooldown: 0, cost: 15, type: CardCostType.HP), Skill(OfCards, cooldown: 0, cost: 0, cards: 1));
    }

    PlayerUnit Hero => _arena.Hero;

    /// <summary>Block gained, in units of one step.</summary>
    float Gained => Hero.armorManager.CurrentBlock / Hero.GetStatValue(StatType.AmplifyBlock);

    public void Dispose()
    {
        _arena.Dispose();
        _tables.Dispose();
    }

    [Fact]
    public void A_skill_is_paid_works_and_rests_for_its_turns()
    {
        // A cooldown of 2 outlasts one EndTurn and is over after the second.
        var skill = Begin(Guard);
        float mana = Hero.GetEnergy(CardCostType.Mana);
        Assert.True(skill.OnActiveSkill());
        Assert.Equal((mana - 1, 1, true), (Hero.GetEnergy(CardCostType.Mana), Gained, skill.IsResting));
        Assert.False(skill.OnActiveSkill());
        _arena.EndTurn();
        Assert.False(skill.OnActiveSkill());
        _arena.EndTurn();
        Assert.True(skill.OnActiveSkill());
    }

    [Fact]
    public void Too_dear_silenced_or_out_of_turn_nothing_is_paid()
    {
        var skill = Begin(Costly);
        float mana = Hero.GetEnergy(CardCostType.Mana);
        Assert.False(skill.OnActiveSkill());
        // The slot's object is kept and takes on the new skill, so the variable stays valid. That
        // the last call succeeds shows that silence and inactivity alone stood in the way, and
        // that no refusal started a rest.
        Hero.skillManager.ChangeSkill(0, Guard);
        Hero.passiveManager.InitBuff(BuffBehavior.SILENT_BUFF_ID, 1, EffectSource.General);
        Assert.False(skill.OnActiveSkill());
        Hero.passiveManager.DeactiveBuff(BuffBehavior.SILENT_BUFF_ID, 1);
        Hero.skillManager.SetActive(false);
        Assert.False(skill.OnActiveSkill());
        Assert.Equal((mana, 0), (Hero.GetEnergy(CardCostType.Mana), Gained));
        Hero.skillManager.SetActive(true);
        Assert.True(skill.OnActiveSkill());
    }

    [Fact]
    public void A_skill_for_all_mana_counts_every_point_and_nothing_for_none()
    {
        // The first use turns all mana into strength. The second finds none and still returns
        // true, but adds no block and is not counted as a use. Gained is the same both times
        // because the block is not reset in between.
        var skill = Begin(Everything);
        int mana = (int)Hero.GetEnergy(CardCostType.Mana);
        Assert.True(skill.OnActiveSkill());
        Assert.Equal((0, mana, 1), (Hero.GetEnergy(CardCostType.Mana), Gained, Uses()));
        Assert.True(skill.OnActiveSkill());
        Assert.Equal((mana, 1), (Gained, Uses()));

        float Uses() => Hero.GetCounter(CounterType.Combat, UnitCounterType.ActivateSkill, 0);
    }

    [Fact]
    public void Health_is_paid_as_a_share_rounded_up()
    {
        var skill = Begin(OfHealth);
        float health = Hero.unitHealthManager.CurrentHP;
        // With a maximum of 70, 15 percent is 10.5, so the cost is 11.
        int cost = (int)MathF.Ceiling(Hero.unitHealthManager.MaxHp * 0.15f);
        Assert.Equal(cost, skill.GetCost());
        Assert.True(skill.OnActiveSkill());
        Assert.Equal(health - cost, Hero.unitHealthManager.CurrentHP);

        // One point of health cannot pay the share, and the player is told why. The handler is
        // static, so it is taken away again before the next step.
        Hero.SetHP(1, default);
        string told = "";
        FlashNoti.Shown = (text, _) => told = text;
        Assert.False(skill.OnActiveSkill());
        FlashNoti.Shown = null;
        Assert.Equal(Texts.General("not_enough_health"), told);
    }

    [Fact]
    public void Effects_shorten_the_rest_and_an_empty_slot_stays_empty()
    {
        var skill = Begin(Guard);
        // Before the first use there is no rest to shorten, hence -1. After it, slot 0 is the one
        // that can be chosen; taking 5 from a rest of 2 ends it, and then no slot qualifies.
        Assert.Equal(-1, Hero.skillManager.ChangeSkillCooldown(0, -1));
        skill.OnActiveSkill();
        Assert.Equal(0, Hero.skillManager.GetRandomValidSkillIndex());
        Assert.Equal(0, Hero.skillManager.ChangeSkillCooldown(0, -5));
        Assert.Equal(-1, Hero.skillManager.GetRandomValidSkillIndex());

        // Begin filled slot 0 alone. Changing the skill of slot 1 must alter neither the slot nor
        // the saved data.
        Hero.skillManager.ChangeSkill(1, Guard);
        Assert.Equal((-1, ClassData.NOT_AVAILABLE_ID), (Hero.skillManager.skillBehaviors[1].id, Saved(1)));

        static int Saved(int slot) => DataAPIController.GetData<ClassData[]>(DataPath.COMBAT_CLASS_DATA_CHARACTER)[slot].id;
    }

    [Fact]
    public void What_reacts_to_a_skill_can_win_the_battle_at_once()
    {
        const int MilletDumplings = 700291;
        var skill = Begin(Guard);
        Hero.passiveManager.InitPassive(Hero, MilletDumplings, 1, EffectSource.General);
        // The skill itself gives nothing but block, so with the monster at 1 health the win has to
        // come from the passive. WaitForPlayer comes before the check, so that pending feedback
        // can run out.
        _arena.Monster.SetHP(1, default);
        skill.OnActiveSkill();
        _arena.WaitForPlayer();
        Assert.True(_arena.IsWon);
    }

    [Fact]
    public void A_skill_or_card_that_takes_another_card_is_refused_without_one()
    {
        // Playing such a card takes another one from the hand. With two in hand the first may be
        // played; after the skill has taken one, the last has no other to give. The skill can
        // still take that one, and is refused when the hand is empty.
        Int2 discardingCard = new(1025, 0);
        var skill = Begin(OfCards, [discardingCard, discardingCard]);
        Assert.True(HandRules.IsAllowToPlay(Hero, Hero.GetHand()![0]));
        Assert.True(skill.OnActiveSkill());
        Assert.False(HandRules.IsAllowToPlay(Hero, Assert.Single(Hero.GetHand()!)));
        Assert.True(skill.OnActiveSkill());
        Assert.False(skill.OnActiveSkill());
        Assert.Equal(2, Gained);
    }

    /// <summary>
    /// The skills have to be set before the arena begins, and the block is cleared after it.
    /// </summary>
    SkillBehavior Begin(int skill, List<Int2>? deck = null)
    {
        _arena.Skills = [skill];
        _arena.Begin(deck: deck);
        Hero.armorManager.SetBlock(0);
        return Hero.skillManager.skillBehaviors[0];
    }

    /// <summary>
    /// The step is alike for all, so that one use of strength 1 makes Gained rise by 1; xCost fills
    /// its fifth place.
    /// </summary>
    static ConfigAdditionalSkillRecord Skill(int id, int cooldown, int cost, int xCost = 0, CardCostType type = CardCostType.Mana, int cards = 0) => new()
    {
        id = id, cooldown = cooldown, cost = cost, costType = type, executerData = [new($"1,2,1,,{xCost}")],
        requiredDiscardNumber = cards, requiredDiscardType = ModifyHandType.NormalDiscard,
    };
}
