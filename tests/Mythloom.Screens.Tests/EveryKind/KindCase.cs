using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Tests.Config;
using Mythloom.Tests.Config.Content;
using static Mythloom.Game.Config.ExecuterType;
using static Mythloom.Tests.Config.ChangedTables;

namespace Mythloom.Tests.Screens;

/// <summary>A card with one kind of effect, and the table rows that it needs.</summary>
sealed record KindCase(string Name, Action<ConfigCardDataRecord, ChangedTables>? Build)
{
    public static readonly Int2 CardId = new(1013, 0);

    /// <summary>The card that is played: the one that is built, or a card of the tables if there is no builder.</summary>
    public Int2 Card { get; init; } = CardId;

    public bool IsForetold { get; init; } = true;

    /// <summary>Parameters for kinds that do little or nothing if every parameter is 1.</summary>
    static readonly Dictionary<ExecuterType, List<float>> Numbers = new()
    {
        [DuplicatePile] = [0], [AddConsumedCardIntoPile] = [0, 2], [CreateCopyOfSourceCard] = [0], [DrawUntil] = [8], [LookThenDraw] = [3],
        [SetHPByPercent] = [.5f], [ChangeTurnCD] = [0], [AddGlobalCardModifier] = [CardBehaviorData.LIGHTNING_CHARGE_ID, 10],
        [UsingMissingHealthAsStrength] = [.1f, 1, .1f, 0], [ChooseCard] = [2, 1004, 1005], [MultiplyStackPassive] = [PassiveBehavior.BURN_ID, 2],
        [SwapOwnerEffectStackExecuter] = [2, 4, BuffBehavior.WET_BUFF_ID], [DrawCardByCostCondition] = [1, 0, 2],
        [TransformCardFromACatToBCard] = [1, 3003, 0], [MultiplyExecuteTimeByCardType] = [(int)CardType.Support, 1, 1, .1f, 0],
    };

    /// <summary>These work on the cards that were given up for the card.</summary>
    static readonly ExecuterType[] AskingForCards =
    [
        ConsumeSubSourceCost, BurnCardThenCheckCardType, UsingSubSourceCountAsStrengthMul, AddConsumedCardIntoPile, CreateCopyOfSourceCard,
        SwapCardTypeInDrawPile, AddModToSource, AddModToSourceDependOnCardEffect, TransformSubCardSource, TransformSubCardSourceToCardType,
    ];

    public static IEnumerable<KindCase> Executers() => Enum.GetValues<ExecuterType>().Select(type => new KindCase($"{type}", (card, _) =>
    {
        var numbers = Numbers.GetValueOrDefault(type) ?? EffectExamples.Of(EffectShapes.Of(type));
        card.executerData = [Step(type, TargetType.Self, numbers), Step(type, TargetType.Enemy, numbers)];
        // The second offer would be drawn before the player answers the first, but without a screen after it.
        if (type == LookThenDraw) card.executerData.RemoveAt(1);
        if (AskingForCards.Contains(type)) (card.requiredDiscardTime, card.modifyHandType) = (1, ModifyHandType.NormalDiscard);
    }));

    /// <summary>Each is triggered by every second card that is played; those that copy cards also by every executed card.</summary>
    public static IEnumerable<KindCase> Passives() =>
    [
        .. Enum.GetValues<PassiveType>().Select(type => Passive($"{type}", type, static row => (row.isStackCondition, row.rangeCondition) = (true, new(2, 2)))),
        Passive("cooldown", PassiveType.ActiveEffect, static row => row.cooldown = 3),
        Passive("copy of whatever runs", PassiveType.ExecuteSourceCard, static row => row.passiveCondition = PassiveConditionType.ExecuteCard),
        Passive("own play of whatever is played", PassiveType.PlaySourceCard, static row => row.strength = [(int)TargetType.Self]),
    ];

    public static IEnumerable<KindCase> Buffs() => Enum.GetValues<BuffType>().Select(type => new KindCase($"{type}", (card, tables) =>
    {
        tables.Add(ConfigController.ConfigBuffData, new()
        {
            id = NewId, buffType = type, strength = 1, modType = StatModType.BasePercent, parameter = EffectExamples.Of(EffectShapes.Of(type)),
            maxStack = -1, lifeTimeType = StatModLifeTimeType.EndPhase,
        });
        card.executerData = [Step(ExecuterType.CreateBuff, TargetType.Self, [NewId, 3]), Step(ExecuterType.CreateBuff, TargetType.Enemy, [NewId, 1])];
    }));

    /// <summary>The card has the modifier itself, and adds it to the cards in hand.</summary>
    public static IEnumerable<KindCase> Modifiers() => Enum.GetValues<CardBehaviorModifierType>().Select(type => new KindCase($"{type}", (card, tables) =>
    {
        var numbers = type == CardBehaviorModifierType.TransformIntoOther ? [3003, 0] : EffectExamples.Of(EffectShapes.Of(type));
        tables.Add(ConfigController.ConfigCardBehaviorModifier, new() { id = NewId, modifierType = type, parameter = numbers, maxStack = -1 });
        card.defaultCardMod = [new(NewId, 0)];
        card.executerData = [Step(AddModifierToAllCard, TargetType.Self, [1, (int)CardType.Attack, NewId, 1])];
    }));

    /// <summary>The card asks for another one and then draws, which reuses the views of both.</summary>
    public static IEnumerable<KindCase> Requests() =>
        new[] { ModifyHandType.NormalDiscard, ModifyHandType.ConsumeDiscard, ModifyHandType.BurnToActivate, ModifyHandType.SwapCardTypeInDrawPile }
            .Select(type => new KindCase($"{type}", (card, _) =>
            {
                (card.requiredDiscardTime, card.modifyHandType) = (1, type);
                card.executerData = [Step(CreateCopyOfSourceCard, TargetType.Self, [0]), Step(Draw, TargetType.Self, [2])];
            }));

    /// <summary>Every card of the tables that the hero can have in hand, without changes.</summary>
    public static IEnumerable<KindCase> Cards() => ConfigController.ConfigCardData.Records.Where(card => card.id.x < ConfigCardData.FirstEnemyCard)
        .Select(card => new KindCase($"{card.id.x}.{card.id.y}", null) { Card = card.id, IsForetold = !DependsOnUnknown(card) });

    /// <summary>Forecasts do not include dice, guesses, choices, or cards that are triggered by a step.</summary>
    static bool DependsOnUnknown(ConfigCardDataRecord card) => card.cardEffects.Exists(keyword => keyword is CardEffect.Foretell or CardEffect.CheckDice)
        || card.executerData.Exists(step => ConfigController.ConfigExecuter.GetRecordByKeySearch(step.id)!.executerType
            is ActiveAllCardInHand or ActiveHighestCardCost or ExecuterType.CastRandomCardByCardType or ChooseCardToActive
            or DrawAndExecuteUntilCardTypeNotMatch or UsingSubSourceCountAsStrengthMul or BurnCardThenCheckCardType);

    public static ExecuterTargetData Step(ExecuterType type, TargetType target, List<float> numbers) =>
        new((int)type, target, new(numbers, ""), "", XCostPower.None, 0, 1);

    /// <summary>Adds the card and its rows to the tables.</summary>
    public ChangedTables Apply()
    {
        ChangedTables tables = new();
        if (Build is null) return tables;
        ConfigCardDataRecord card = new()
        {
            id = CardId, cardType = [CardType.Support], cardConsumeType = CardConsumeType.Normal, soul = 1, rarity = CardRarity.Common,
        };
        Build(card, tables);
        tables.Replace(card);
        return tables;
    }

    static KindCase Passive(string name, PassiveType type, Action<ConfigPassiveDataRecord> adjust) => new(name, (card, tables) =>
    {
        ConfigPassiveDataRecord row = new()
        {
            id = NewId, passiveType = type, passiveCondition = PassiveConditionType.PlayCardByType, passiveConditionParam = [-1], maxStack = -1,
            strength = EffectExamples.Of(EffectShapes.Of(type)), isStackable = true, lifeTimeType = StatModLifeTimeType.StartPhase,
            activeEffectData = [new(PassiveActiveEffect.ActiveExecter, TargetType.Enemy, 1, new([0.1f, 0], ""), 1, 0)],
        };
        adjust(row);
        tables.Add(ConfigController.ConfigPassiveData, row);
        card.executerData = [Step(ExecuterType.CreatePassive, TargetType.Self, [NewId, 3])];
    });
}
