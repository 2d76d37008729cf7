using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Config;
using Mythloom.Tests.Deck;
using static Mythloom.Tests.Config.ChangedTables;

namespace Mythloom.Tests.Combat;

/// <summary>The state of a battle when effects are added, removed, swapped or restored.</summary>
public sealed class BattleStateTests : IDisposable
{
    const int Attack = 1004, Loop = 1033, Mark = 4;

    readonly Arena _arena;
    readonly ChangedTables _tables = new();

    public BattleStateTests()
    {
        _arena = new(hero: 19, mainClass: 0);
        _arena.Begin(monster: 1, deck: [.. Enumerable.Repeat(new Int2(Attack, 0), 12)]);
    }

    PlayerUnit Hero => _arena.Hero;

    public void Dispose()
    {
        _arena.Dispose();
        _tables.Dispose();
    }

    [Fact]
    public void Two_loops_copy_the_card_before_them_and_not_each_other()
    {
        Hero.drawManager.RemoveHand();
        foreach (int card in new[] { Attack, Loop, Loop }) Hero.AddCardById(new(card, 0), false, null);
        for (int i = 0; i < 3; i++) Assert.True(_arena.Play(0));
        Assert.Equal([Attack, Attack], Hero.GetHand()!.Select(card => card.id.x));
    }

    [Fact]
    public void A_battle_record_without_skill_slots_takes_those_of_the_run()
    {
        DataAPIController.SetData<ClassData?[]>([new(111), null, new(121)], DataPath.CLASS_DATA_CHARACTER);
        DataAPIController.SetData(new ClassData?[4], DataPath.COMBAT_CLASS_DATA_CHARACTER);
        Hero.skillManager.Init(Hero, Hero.passiveManager);
        Assert.Equal([111, -1, 121], Hero.skillManager.skillBehaviors.Select(skill => skill.id));
    }

    [Fact]
    public void Every_card_of_the_player_can_be_queued_ahead_of_the_draw_pile()
    {
        Hero.drawManager.RemoveHand();
        Hero.playerDeckManager.AddManyIntoQueue();
        Hero.OnDraw(3, null);
        Assert.Equal([1, 2, 3], Hero.GetHand()!.Select(card => card.id.x));
    }

    [Fact]
    public void Copies_of_given_cards_are_shuffled_into_the_draw_pile()
    {
        int before = Hero.GetCardNumberByCardType(CardType.Attack, DeckIndex.InDrawPipe);
        Hero.drawManager.AddCardToDrawPile([TestCards.Card(Hero, Attack, DeckIndex.InHand)], 2);
        Assert.Equal(before + 2, Hero.GetCardNumberByCardType(CardType.Attack, DeckIndex.InDrawPipe));
    }

    [Theory]
    [InlineData("swapped")]
    [InlineData("transformed")]
    public void Skills_are_free_again_when_silence_goes(string how)
    {
        Button button = new();
        Hero.skillManager.skillBehaviors[0].uiContainer = button;
        _arena.Skills = [ConfigController.ConfigAdditionalSkill.Records.First(skill => skill.skillType == SkillType.Active).id];
        _arena.Begin(monster: 1, deck: [new(Attack, 0)]);
        Hero.passiveManager.InitBuff(BuffBehavior.SILENT_BUFF_ID, 1, EffectSource.General);
        Assert.True(button.IsSilent);
        if (how == "swapped") Hero.passiveManager.SwapBuffStack(BuffBehavior.SILENT_BUFF_ID, Mark);
        else Hero.passiveManager.OnTransformBuff(BuffBehavior.SILENT_BUFF_ID, Mark, null);
        Assert.False(button.IsSilent);
    }

    [Fact]
    public void A_card_that_costs_more_with_each_play_has_its_own_price_again_in_the_next_turn()
    {
        const int DoubleBack = 1030;
        _arena.Begin(monster: 1, deck: [.. Enumerable.Repeat(new Int2(DoubleBack, 0), 20)]);
        for (int i = 0; i < 2; i++) Assert.True(_arena.Play(0));
        _arena.EndTurn();
        Assert.Equal([1], Hero.playerDeckManager.GetPile(DeckIndex.InDiscardPipe).Select(card => card.Cost).Distinct());
    }

    [Fact]
    public void Effects_keep_their_order_over_a_restart()
    {
        const int Poison = 1, Burn = 1501, Cloak = 12;
        foreach (int passive in new[] { Poison, Burn }) Hero.passiveManager.InitPassive(Hero, passive, 1, EffectSource.General);
        foreach (int buff in new[] { Mark, 5 }) Hero.passiveManager.InitBuff(buff, 1, EffectSource.General);
        Hero.passiveManager.DeactivePassive(Poison, 1);
        Hero.passiveManager.DeactiveBuff(Mark, 1);
        Hero.passiveManager.InitPassive(Hero, Cloak, 1, EffectSource.General);
        Hero.passiveManager.InitBuff(6, 1, EffectSource.General);
        var (passives, buffs) = Hero.passiveManager.GetCurrent();
        var saved = Hero.Ledger.Effects!;
        Assert.Equal([.. passives.Keys, .. buffs.Keys], [.. saved.passiveData.Keys, .. saved.buffData.Keys]);
    }

    [Fact]
    public void A_hero_whose_unique_skill_went_with_his_form_has_no_button_for_it()
    {
        const int Maui = 67, SkillOfForm = 70671, Form = 22;
        using Arena arena = new(Maui, mainClass: 0) { Skills = [-1, -1, -1, SkillOfForm] };
        Button button = new();
        arena.Hero.skillManager.uniqueSkillBehavior.uiContainer = button;
        arena.Begin(monster: 1, deck: [new(Attack, 0)], form: Form);
        Assert.True(button.IsVisible);
        arena.Hero.passiveManager.InitBuff(BuffBehavior.DECEPTIVE_REANIMATION_ID, 1, EffectSource.General);
        arena.Hero.SetHP(1, default);
        arena.EndTurn();
        Assert.Equal((-1, false), (arena.Hero.currentForm, button.IsVisible));
    }

    [Fact]
    public void Souls_outlast_a_restart_beside_a_buff_that_converts_odd_plays()
    {
        Give(BuffType.ComboConvertBaseOnEvenCardPlayed, [1, (int)ComboType.RedCombo, 0, 0], EffectSource.General);
        _arena.Play(0);
        _arena.Play(0);
        _arena.EndTurn();
        Assert.Equal((ComboType.GreenCombo, 1), Hero.GetCurrentCombo());
        _arena.Restart();
        Assert.Equal((ComboType.GreenCombo, 1), Hero.GetCurrentCombo());
    }

    [Fact]
    public void Leaving_a_won_battle_rolls_no_other_treasure()
    {
        using Arena arena = new();
        for (int seed = 1; !arena.Fight(seed: seed); seed++) { }
        double rolled = arena.Battle.combatRNG.NextDouble();
        arena.Restart();
        Assert.Equal(rolled, arena.Battle.combatRNG.NextDouble());
    }

    /// <summary>
    /// Earlier versions laid Ordeal on the hero in every battle against a boss of the endless mode. Now these bosses hit harder by themselves.
    /// </summary>
    [Fact]
    public void A_battle_that_was_saved_with_ordeal_goes_on_without_it()
    {
        const int trait = 9001;
        foreach (var effect in ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(trait)!.activeEffectData)
            _arena.Monster.OnActiveEffect(effect, default, EffectSource.CharacterEffect, 1);
        _arena.EndTurn();
        _arena.Restart();
        Hero.armorManager.SetBlock(100);
        float before = Hero.unitHealthManager.CurrentHP;
        _arena.EndTurn();
        Assert.Equal(before, Hero.unitHealthManager.CurrentHP);
    }

    /// <summary>Nidhogg has gained a passive for Defence cards. The other one goes when it has saved its bearer.</summary>
    [Fact]
    public void A_saved_enemy_gets_what_its_trait_has_gained_but_not_what_it_has_used_up()
    {
        const int nidhogg = 5623, trait = 6231;
        string[] parts = [StringUtility.ToPassiveKey(6232), StringUtility.ToPassiveKey(6061)];
        _tables.Extend(ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(trait)!.activeEffectData,
            PassiveActiveEffectData.FromString("ActivePassive~Self~6061~1"));
        _arena.Begin(nidhogg, deck: [.. Enumerable.Repeat(new Int2(Attack, 0), 12)]);
        Assert.All(parts, part => Assert.True(_arena.Monster.passiveManager.ContainPassive(part)));
        foreach (string part in parts) _arena.Monster.RemovePassive(part);
        _arena.EndTurn();
        _arena.Restart();
        Assert.Equal([true, false], parts.Select(_arena.Monster.passiveManager.ContainPassive));
    }

    [Fact]
    public void A_special_form_that_goes_with_its_source_takes_its_aura_along()
    {
        Figure figure = new();
        Hero.feedbackManager = figure;
        Give(BuffType.SpecialForm, [78], EffectSource.UniqueForm);
        Assert.True(figure.HasAura);
        Hero.passiveManager.ClearEffectFromSource(EffectSource.UniqueForm);
        _arena.Battle.BlockJob(null);
        Assert.False(figure.HasAura);
    }

    [Fact]
    public void Whole_health_is_saved_and_taken_out_of_the_battle_exactly()
    {
        for (int health = 1; health <= Hero.unitHealthManager.MaxHp; health++)
        {
            Hero.SetHP(health, default);
            Assert.Equal((health, health), (Hero.Ledger.Health, Hero.unitHealthManager.GetCurrentHpNonMod()));
        }
    }

    void Give(BuffType type, List<float> numbers, EffectSource source)
    {
        _tables.Add(ConfigController.ConfigBuffData, new() { id = NewId, buffType = type, parameter = numbers, lifeTimeType = StatModLifeTimeType.None });
        Hero.passiveManager.InitBuff(NewId, 1, source);
        _arena.Battle.BlockJob(null);
    }

    sealed class Button : UnseenSkillUIContainer
    {
        public bool IsSilent { get; private set; }

        public bool IsVisible { get; private set; }

        public override void SetVisible(bool isVisible) => IsVisible = isVisible;

        public override void SetSilent(bool isSilent) => IsSilent = isSilent;
    }

    sealed class Figure : UnseenUnitFeedback
    {
        public bool HasAura { get; private set; }

        public override void ShowSpecialForm(bool isShown) => HasAura = isShown;
    }
}
