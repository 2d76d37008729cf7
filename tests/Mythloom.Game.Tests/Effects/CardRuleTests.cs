using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Effects;

/// <summary>The cost and values of a card after all modifiers, and how its steps run.</summary>
public sealed class CardRuleTests : IDisposable
{
    readonly Table _table = new();

    public void Dispose() => _table.Dispose();

    /// <summary>Each modifier has the form "type:stack:parameters". Their order does not matter.</summary>
    [Theory]
    [InlineData(2, "SetManaCost:1:2", "ChangeManaCost:1:1")]
    [InlineData(2, "SetManaCost:1:2.9")]
    [InlineData(0, "ChangeManaCost:5:-1")]
    [InlineData(1.5f, "MultiplyManaCost:1:0.5")]
    [InlineData(4, "DynamicCost:5:0,9", "ChangeManaCost:1:-1")]
    [InlineData(2.25f, "ChangeManaCostByPercent:1:0,0.25")]
    public void Changes_of_the_cost_act_in_a_fixed_order(float cost, params string[] modifiers)
    {
        foreach (var order in new[] { modifiers, [.. modifiers.Reverse()] })
        {
            var card = Card(new() { cost = 3 });
            foreach (string modifier in order) card.AddMod(Modifier(modifier));
            Assert.Equal(cost, card.Cost, 0.001f);
        }
    }

    [Fact]
    public void A_card_that_comes_back_by_itself_never_becomes_free()
    {
        var card = Card(new() { cost = 3, cardEffects = [CardEffect.Echo] });
        card.AddMod(Modifier("ChangeManaCost:9:-1"));
        Assert.Equal(1, card.Cost);
    }

    [Fact]
    public void A_discount_for_this_turn_ends_with_it_and_never_turns_round()
    {
        var card = Card(new() { cost = 3 });
        var discount = Modifier("ChangeManaCost:1:-1", record => record.lifeTimeType = StatModLifeTimeType.EndPhase);
        card.AddMod(discount);
        List<float> costs = [card.Cost];
        for (int i = 0; i < 3; i++)
        {
            card.OnEndTurn();
            costs.Add(card.Cost);
        }
        Assert.Equal([2, 3, 3, 3], costs);
    }

    [Fact]
    public void Who_has_too_little_health_may_pay_with_block()
    {
        var card = _table.Hold(2009).Hero.GetHand()![0];
        card.AddMod(Modifier("UseArmorInsteadOfHealth:1:2"));
        Assert.Equal((CardCostType.HP, 3, 0), (card.CostType, card.GetCost(), card.RawCost));
        _table.Hero.SetHP(1, default);
        Assert.Equal((CardCostType.Block, 5), (card.CostType, card.GetCost()));
        _table.Hero.SetHP(40, default);
        Assert.Equal((CardCostType.HP, 3), (card.CostType, card.GetCost()));
    }

    [Fact]
    public void Charges_count_twice_on_a_wet_card_and_ten_run_it_once_more()
    {
        var card = Card(new());
        card.AddMod(CardBehaviorData.HYDRO_CHARGE_ID, 5);
        Assert.Contains(CardEffect.ActiveWhenDiscard, card.CardEffects);
        card.AddMod(CardBehaviorData.LIGHTNING_CHARGE_ID, 4);
        Assert.Equal((8, 1), (card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID), card.cardExecutingInfo.executeTime));
        card.AddMod(CardBehaviorData.LIGHTNING_CHARGE_ID, 1);
        Assert.Equal((10, 2), (card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID), card.cardExecutingInfo.executeTime));
        card.MulMod(CardBehaviorData.LIGHTNING_CHARGE_ID, 0.05f);
        Assert.Equal((0, 1), (card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID), card.cardExecutingInfo.executeTime));
    }

    [Fact]
    public void The_table_of_cards_stays_as_it_is_whatever_happens_to_a_copy()
    {
        ConfigCardDataRecord record = new() { cost = 1, cardEffects = [CardEffect.Reserve], cardType = [CardType.Attack] };
        var card = Card(record);
        foreach (string modifier in new[] { "AddCardEffect:1:6", "RemoveCardEffect:1:5", "AddCardType:1:3" }) card.AddMod(Modifier(modifier));
        Assert.Equal([CardEffect.Fleeting], card.CardEffects);
        Assert.Equal([CardType.Attack, CardType.Defense], card.CardType);
        Assert.Equal((CardEffect.Reserve, CardType.Attack), (record.cardEffects.Single(), record.cardType.Single()));
        Assert.Equal([CardEffect.Fleeting], card.Clone().CardEffects);
    }

    [Fact]
    public void A_card_turns_into_another_one_or_stays()
    {
        var card = Card(ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(1004, 0))!);
        card.AddMod(Modifier("TransformIntoOther:1:1004,0,1005,0"));
        for (int i = 0; i < 5; i++)
        {
            Assert.True(card.OnStartTurn());
            Assert.Equal(new(1005, 0), card.NeededToTransformTo);
        }
        card.Transform(new Int2(1005, 0));
        Assert.Equal([CardType.Defense], card.CardType);

        var alone = Card(ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(1004, 0))!);
        alone.AddMod(Modifier("TransformIntoOther:1:1004,0"));
        alone.OnAdded();
        Assert.Equal(Int2.Zero, alone.NeededToTransformTo);
    }

    /// <summary>The last three numbers are the cost, its type and the souls with the gem.</summary>
    [Theory]
    [InlineData(ModifierGemType.AddCost, "1", 2, CardCostType.Mana, 3, CardCostType.Mana, -1)]
    [InlineData(ModifierGemType.AddCost, "1", 10, CardCostType.HP, 15, CardCostType.HP, -1)]
    [InlineData(ModifierGemType.MultiplyCost, "1.5,1", 3, CardCostType.Mana, 5, CardCostType.Mana, -1)]
    [InlineData(ModifierGemType.MultiplyCost, "1.5,1", 0, CardCostType.Mana, 1, CardCostType.Mana, -1)]
    [InlineData(ModifierGemType.ChangeCostType, "1,1", 2, CardCostType.Mana, 10, CardCostType.HP, -1)]
    [InlineData(ModifierGemType.AddCombo, "2", 2, CardCostType.Mana, 2, CardCostType.Mana, -3)]
    public void A_gem_changes_what_a_card_costs_and_gives(ModifierGemType type, string numbers, int cost, CardCostType kind, float newCost,
        CardCostType newKind,
        int souls)
    {
        const int New = 70000;
        var (gems, behaviours) = (ConfigController.ConfigCardModifierGem.Records, ConfigController.ConfigModifierGemBehavior.Records);
        gems.Add(new() { id = New, behaviors = [New] });
        behaviours.Add(new() { id = New, modifierGemType = type, parameters = [.. numbers.Split(',').Select(float.Parse)] });
        try
        {
            var card = Card(new() { cost = cost, costType = kind, soul = -1 });
            card.AddGem(New);
            Assert.Equal((newCost, newKind, souls), (card.Cost, card.CostType, card.cardExecutingInfo.combo));
        }
        finally
        {
            gems.RemoveAt(gems.Count - 1);
            behaviours.RemoveAt(behaviours.Count - 1);
        }
    }

    [Fact]
    public void A_description_says_what_the_card_has_become()
    {
        var card = Card(new());
        card.AddGem(4);
        card.AddMod(Modifier("AddCardEffect:1:6"));
        Assert.Equal($"{Texts.Card("fleeting_key")}, {Texts.Card("top_deck_key")}\nDeal 100% Might.", Description(card, "Deal 100% Might."));
        Assert.Equal("Deal 100% Might.", Description(Card(new()), "Deal 100% Might."));

        var plain = Card(new() { cardConsumeType = CardConsumeType.Consume, cardEffects = [CardEffect.TopDeck] });
        plain.AddMod(Modifier("ChangeCardConsumeType:1:1"));
        plain.AddMod(Modifier("RemoveCardEffect:1:1"));
        Assert.Equal("Draw 1 card.", Description(plain, $"{Texts.Card("consume_key")}, {Texts.Card("top_deck_key")}\nDraw 1 card."));
    }

    [Fact]
    public void What_the_whole_hand_loses_is_missing_in_the_text_of_each_card_that_had_it()
    {
        const int curse = 6002, needle = 1, cupOfLethe = 927;
        _table.Give(TargetType.Self, PassiveActiveEffect.ActiveBuff, cupOfLethe, 1).Hold(curse, needle);
        string reserve = Texts.Card("reserve_key"), text = $"{reserve}, {Texts.Card("consume_key")}\nLose 5 Health.";
        Assert.Equal([false, true], _table.Hero.GetHand()!.Select(card => Description(card, text).Contains(reserve)));
        CardBehaviorData inPile = new(new CardInHandData(new Int2(curse, 0)), _table.Hero, DeckIndex.InDrawPipe);
        Assert.Equal(text, Description(inPile, text));
    }

    static string Description(CardBehaviorData card, string text)
    {
        card.ProcessDes(ref text);
        return text;
    }

    [Fact]
    public void Cards_that_look_the_same_are_equal_but_lists_find_the_very_card()
    {
        CardBehaviorData a = new(new CardInHandData(new Int2(1004, 0)), _table.Hero, DeckIndex.InHand), b = a.Clone();
        Assert.True(a == b);
        b.AddMod(CardBehaviorData.LIGHTNING_CHARGE_ID, 1);
        Assert.True(a == b);
        Assert.True(b != a);
        Assert.Equal(1, new List<CardBehaviorData> { a, b }.IndexOf(b));
        Assert.Equal([(CardBehaviorData.LIGHTNING_CHARGE_ID, 1)], b.ToData().mods.Select(mod => (mod.id, mod.currentStack)));
    }

    /// <summary>Each execution gives one block. The card adds 2 to the amount paid, which is three mana.</summary>
    [Theory]
    [InlineData(XCostPower.None, 1)]
    [InlineData(XCostPower.MultiplierStrength, 6)]
    [InlineData(XCostPower.MultipilerUseTime, 5)]
    [InlineData(XCostPower.XTimeMultipilerUseTime, 6)]
    public void A_card_that_takes_all_mana_counts_it(XCostPower power, int block)
    {
        _table.Hero.OnAddMana(3 - (int)_table.Hero.GetEnergy(CardCostType.Mana), default);
        Run(new() { cost = -1, additionalExecuteTime = 2, soul = -2, executerData = [Block(power: power)] });
        Assert.Equal((block, 0), (_table.Hero.armorManager.CurrentBlock, _table.Hero.GetEnergy(CardCostType.Mana)));
        Assert.Equal(4, _table.Hero.GetCurrentCombo().Item2);
    }

    /// <summary>Condition 71 requires two cards played before.</summary>
    [Theory]
    [InlineData(0, 101)]
    [InlineData(2, 11)]
    public void A_step_can_ask_that_a_condition_holds_or_fails(int played, int block)
    {
        _table.Hero.CardActivedInTurn = played;
        Run(new() { executerData = [Block(10, 71), Block(100, -71), Block()] });
        Assert.Equal(block, _table.Hero.armorManager.CurrentBlock);
    }

    [Fact]
    public void A_card_that_works_only_when_played_does_nothing_by_itself()
    {
        ConfigCardDataRecord record = new() { cardEffects = [CardEffect.OnPlay], executerData = [Block()] };
        Run(record, isAuto: true, isPlayed: false);
        Assert.Equal(0, _table.Hero.armorManager.CurrentBlock);
        Run(record);
        Assert.Equal(1, _table.Hero.armorManager.CurrentBlock);
    }

    [Theory]
    [InlineData(100, 100)]
    [InlineData(101, 101)]
    [InlineData(250, 250)]
    public void What_repeats_very_often_sums_up_the_rest(int times, int block)
    {
        _table.Hero.OnExecuted(null, Block(), default, default, times, 1);
        Assert.Equal(block, _table.Hero.armorManager.CurrentBlock);
    }

    [Theory]
    [InlineData("2,84,0.5~0~2", 4, 3.5f + 7 + 14 + 28)]
    [InlineData("2,86,5~0", 2, 10)]
    [InlineData("2,22,-0.5", 1, 4)]
    [InlineData("2,100,0.5~0", 1, 21.5f)]
    public void Other_hits_grow_in_their_own_way(string step, int times, float wounds)
    {
        _table.Hero.SetHP(40, default);
        _table.RememberState();
        _table.Hero.OnExecuted(null, new(step), default, default, times, 1);
        Assert.Equal(FormattableString.Invariant($"monster -{wounds:0.##}"), _table.Changes());
    }

    [Fact]
    public void A_step_that_names_no_executer_does_not_stop_the_others()
    {
        Run(new() { executerData = [new("2,999,1"), Block()] });
        Assert.Equal(1, _table.Hero.armorManager.CurrentBlock);
    }

    CardBehaviorData Card(ConfigCardDataRecord record) => new(record, _table.Hero, DeckIndex.InHand);

    static ExecuterTargetData Block(float amount = 1, int condition = 0, XCostPower power = XCostPower.None) =>
        new((int)ExecuterType.AddArmorWithoutScaling, TargetType.Self, new([amount], ""), "", power, condition, 1);

    static CardBehaviorModifier Modifier(string text, Action<ConfigCardBehaviorModifierRecord>? change = null)
    {
        string[] parts = text.Split(':');
        ConfigCardBehaviorModifierRecord record = new()
        {
            id = 70000 + (int)Enum.Parse<CardBehaviorModifierType>(parts[0]), modifierType = Enum.Parse<CardBehaviorModifierType>(parts[0]),
            parameter = [.. parts[2].Split(',').Select(float.Parse)],
        };
        change?.Invoke(record);
        return new(record, int.Parse(parts[1]));
    }

    void Run(ConfigCardDataRecord record, bool isAuto = false, bool isPlayed = true)
    {
        CardBehavior play = new();
        play.Init(TargetType.Self, Card(record), -1, 0, -1);
        play.OnExecute(Vector2.Zero, isAuto, isPlayed, isFirstExecute: true);
    }
}
