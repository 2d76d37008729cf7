using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Config.Content;

/// <summary>
/// What the numbers of effects mean. One sign for each: n a number, i the number of something that isn't looked up, C a card, V its variant, M a card modifier, G a gem, P a passive, B a buff, K whether the
/// E that follows is one (1) or the other, S an executer with all that follows as its own numbers, Z the same or 0 for none. Behind ? they may
/// be missing, and * repeats the sign before it.
/// </summary>
static class EffectShapes
{
    /// <summary>Valid numbers for a shape: 1 wherever any number will do.</summary>
    public static List<float> Example(string shape) => [.. shape.Where(sign => sign is not ('?' or '*')).SelectMany<char, float>(sign => sign switch
    {
        'C' => [1005],
        'V' => [0],
        'M' => [CardBehaviorData.LIGHTNING_CHARGE_ID],
        'P' or 'E' => [PassiveBehavior.BURN_ID],
        'B' => [4],
        'S' or 'Z' => [1, 0.1f, 0],
        _ => [1],
    })];

    public static string Of(ExecuterType type) => type switch
    {
        ExecuterType.DealDamage or ExecuterType.DealDamangeBasedOnTargetStat or ExecuterType.DealDamageBasedOnRemainingMana => "n?nn",
        ExecuterType.DealDamageWithoutScaling or ExecuterType.AddArmor or ExecuterType.Heal or ExecuterType.OverloadedHealArmor => "n?n",
        ExecuterType.CreatePassive or ExecuterType.RemovePassive or ExecuterType.MultiplyStackPassive => "Pn",
        ExecuterType.CreateBuff or ExecuterType.RemoveBuff or ExecuterType.MultiplyStackBuff => "Bn",
        ExecuterType.DrawCardById or ExecuterType.AddCardToDrawPool => "C?Vn",
        ExecuterType.DiscardAllHand or ExecuterType.DiscardAllHandMul => "Z",
        ExecuterType.TransformCardEverywhere or ExecuterType.DiscardByIdThenAddCard => "CC",
        ExecuterType.TransformSubCardSource => "C",
        ExecuterType.TransformCardFromACatToBCard => "nC?n*",
        ExecuterType.ChooseCard or ExecuterType.ChooseCardToActive => "nC*",
        ExecuterType.DrawCardThatNotId => "Cn",
        ExecuterType.BurnCardByID => "nnC",
        ExecuterType.UsingCounterAsStrength => "nninS",
        ExecuterType.MultiplyExecuterTimeByCounter or ExecuterType.UsingResistanceStackAsStrength or ExecuterType.UsingCardTypeCountAsMultiplyStrength =>
            "nnnS",
        ExecuterType.MultiplyExecuteTimeByCardType or ExecuterType.UsingCardLifeTimeAsStrength or ExecuterType.UsingCardColorInDeckAsStrength or
            ExecuterType.UsingCurrentTurnAsStrengthMul or ExecuterType.BurnCardThenCheckCardType or ExecuterType.UsingHandCountAsCouter or
            ExecuterType.UsingAffectivityEffectStackAsStrengthMul or ExecuterType.UsingDiceAsStrengthMul or ExecuterType.ConsumeComboAndUseAsStrength => "nnS",
        ExecuterType.UsingSavedHealthValueAsStrengthMul or ExecuterType.UsingLostHPValueAsStrengthMul or ExecuterType.UsingMissingHealthAsStrength or
            ExecuterType.UsingComboAsStrengthMul or ExecuterType.SubtractManaUsed => "nS",
        ExecuterType.UsingRemainingManaAsStrengthMul or ExecuterType.BurnHandThenExecute or ExecuterType.BurnHandThenExecuteByCount or
            ExecuterType.UsingSubSourceCountAsStrengthMul => "S",
        ExecuterType.UsingEffectStackAsExcuteTime => "nKEnS",
        ExecuterType.ConsumeEffectAndUseAsStrengthMul => "nKES",
        ExecuterType.ConsumeEffectForNextExecuter => "nKE*",
        ExecuterType.TransformSomeEffect => "KEnS",
        ExecuterType.SwapEffectStack => "KE",
        ExecuterType.SwapOwnerEffectStackExecuter => "KEE",
        ExecuterType.UsingModifierStackAsStrengthMul or ExecuterType.ConsumeThenUseModifierStackAsStrengthMul => "MnnS",
        ExecuterType.AddGlobalCardModifier or ExecuterType.AddModToSource => "Mn",
        ExecuterType.AddModifierToHandWithCostCondition => "Mnnn",
        ExecuterType.AddModToSourceDependOnCardEffect => "nMM",
        ExecuterType.AddModifierToCardAtEdge => "nMn",
        ExecuterType.AddModifierToAllCard or ExecuterType.MultiplyModStackForAllCard => "nnMn",
        ExecuterType.AddModifierToRandomCard or ExecuterType.MultiplyModStackForRandomCard or ExecuterType.AddModifierToRandomCardMultipleStack => "nnMnn",
        ExecuterType.AddGemToRandomCard => "Gn",
        ExecuterType.AddRandomGemToRandomCard => "G*",
        ExecuterType.DealDamageUsingCounter => "nnnnn",
        ExecuterType.SwapDeckIndex => "inn",
        ExecuterType.ChangeSourceSkillExecuter => "?i",
        ExecuterType.DealDamageByArmor or ExecuterType.DealDamageByGeometricSequence or ExecuterType.DrawCardByCostCondition or
            ExecuterType.AddCardByCostCondition or ExecuterType.InsertTreasure => "nnn",
        ExecuterType.AddCombo or ExecuterType.AddRandomCardByCardType or ExecuterType.DrawThenDiscard or ExecuterType.MultiplyStackEffectByAffectivity or
            ExecuterType.ChangeSkillCooldown or ExecuterType.DrawCardByCardType or ExecuterType.DeactiveStackEffectByAffectivity or ExecuterType.Conviction or
            ExecuterType.DrawCardWithoutCardEffect or ExecuterType.AddRandomCardToDrawPipeByCardType or ExecuterType.CastRandomCardByCardType or
            ExecuterType.IncreaseLifeTimeRandomCard or ExecuterType.DealDamageUsingMissingHealth or ExecuterType.AddConsumedCardIntoPile or
            ExecuterType.DrawAndExecuteUntilCardTypeNotMatch or ExecuterType.TransformCardFromACatToBCat or ExecuterType.AddCardRandomByCardColor => "nn",
        // A cell without parameters is read as a single 0, so their absence can't be detected.
        _ => "?n",
    };

    public static string Of(BuffType type) => type switch
    {
        BuffType.Stat or BuffType.DamageOutput or BuffType.DamageInput or BuffType.ComboMilestone or BuffType.Resistance or BuffType.ResistanceCap or
            BuffType.EnergyCap => "n",
        BuffType.Rage => "n?n",
        BuffType.OutputDamageTypeConverBuff or BuffType.DamageInputStackable or BuffType.AddExecuterTimeForCardType or BuffType.ComboTriggerExtenderBuff or
            BuffType.SetMaxEffectStack => "nn",
        BuffType.ComboConvertBuff => "nn?n",
        BuffType.OuputDamageElementalTypeConvertBuff or BuffType.SpecialForm => "nn*",
        BuffType.AddGlobalMod => "M",
        BuffType.ComboConvertBaseOnEvenCardPlayed => "nnnn",
        _ => "?n",
    };

    /// <summary>The shape of a passive's <c>strength</c> parameters.</summary>
    public static string Of(PassiveType type) => type switch
    {
        PassiveType.Reflect or PassiveType.LifeSteal or PassiveType.Poison or PassiveType.LeechSeed or PassiveType.ActiveEffectByChance or
            PassiveType.CloneCardByChance or PassiveType.ActiveEffectByChanceMultipleTime or PassiveType.PlayEffectMultipleTime or
            PassiveType.ActiveEffectIncreaseStack or PassiveType.AddExtraCombo or PassiveType.PlaySourceCard => "n",
        PassiveType.DealDamageAfterAttacking or PassiveType.LastEmbrace => "nn",
        PassiveType.DealDamage or PassiveType.UsingUsableConsumableItemStackAsStrength or PassiveType.ReflectAllDamageReceive => "nnn",
        PassiveType.ActiveEffectUsingCardModStack => "Mn",
        PassiveType.ReduceSourceCardByChance or PassiveType.AddCardModifyToTarget => "nMn",
        PassiveType.HpReachThreshold => "n*",
        _ => "?n*",
    };

    /// <summary>The shape of the parameters of a passive's condition.</summary>
    public static string Of(PassiveConditionType type) => type switch
    {
        PassiveConditionType.PlayspecificCard or PassiveConditionType.ExecuteSpecificCard => "C",
        PassiveConditionType.PlayCardByType or PassiveConditionType.ActiveCardByType or PassiveConditionType.ReceiveEffectWithSide => "n",
        PassiveConditionType.ActiveEffect or PassiveConditionType.ReceiveEffect => "nKE",
        PassiveConditionType.LosingAmountHP => "nnn",
        _ => "?n*",
    };

    public static string Of(CardBehaviorModifierType type) => type switch
    {
        CardBehaviorModifierType.ChangeManaCost or CardBehaviorModifierType.MultiplyManaCost or CardBehaviorModifierType.SetManaCost or
            CardBehaviorModifierType.AddCardEffect or CardBehaviorModifierType.AddCardType or CardBehaviorModifierType.RemoveCardEffect or
            CardBehaviorModifierType.ChangeCardConsumeType or CardBehaviorModifierType.UseArmorInsteadOfHealth => "n",
        CardBehaviorModifierType.LightingMaster or CardBehaviorModifierType.DynamicCost or CardBehaviorModifierType.DynamicValue or
            CardBehaviorModifierType.ChangeManaCostByPercent or CardBehaviorModifierType.ConditionalEffect or
            CardBehaviorModifierType.TransformIntoOther => "nn*",
        CardBehaviorModifierType.ChangeCardCostType => "nnnn",
        _ => "?n*",
    };

    public static string Of(ModifierGemType type) => type switch
    {
        ModifierGemType.MultiplyCost or ModifierGemType.ChangeCostType => "nn",
        ModifierGemType.AddExecuter or ModifierGemType.AddExecuterTimeWhenPlay => "?n*",
        _ => "n",
    };
}
