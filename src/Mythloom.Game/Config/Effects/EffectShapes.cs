namespace Mythloom.Game.Config;

/// <summary>
/// What the numbers of each kind of effect mean. One sign for each: n a number, i a choice or the number of something that isn't looked up, C a card, V its
/// variant, M a card modifier, G a gem, P a passive, B a buff, K whether the E that follows is one (1) or the other, S an executer with all that follows as its
/// own numbers, Z the same or 0 for none. If something is counted to strengthen the S, x says how much each counts, and b where the count begins. The other
/// letters stand for members of enumerations. Behind ? they may be missing, and * repeats the sign before it.
/// </summary>
public static class EffectShapes
{
    static readonly Dictionary<char, Type> Enumerations = new()
    {
        ['a'] = typeof(StatType),
        ['c'] = typeof(CardType),
        ['d'] = typeof(DamageType),
        ['e'] = typeof(DamageElemental),
        ['f'] = typeof(CardConsumeType),
        ['g'] = typeof(UsableConsumableItemType),
        ['l'] = typeof(CounterType),
        ['o'] = typeof(ComboType),
        ['p'] = typeof(DeckIndex),
        ['r'] = typeof(ItemType),
        ['t'] = typeof(TargetType),
        ['u'] = typeof(UnitCounterType),
        ['w'] = typeof(CardEffect),
        ['y'] = typeof(CardCostType),
    };

    /// <summary>The enumeration of a sign; null if its number is no member of one.</summary>
    public static Type? EnumerationOf(char sign) => Enumerations.GetValueOrDefault(sign);

    /// <summary>The shape for a member of any enumeration that has one.</summary>
    public static string OfKind(object kind) => kind switch
    {
        ExecuterType executer => Of(executer),
        ExecuterConditionType condition => Of(condition),
        BuffType buff => Of(buff),
        PassiveType passive => Of(passive),
        PassiveConditionType moment => Of(moment),
        CardBehaviorModifierType modifier => Of(modifier),
        ModifierGemType gem => Of(gem),
        _ => "n*",
    };

    /// <summary>The shape for a row of the executer table, which has the number of its kind plus the thousands of its form.</summary>
    public static string OfExecuter(int id) => Of((ExecuterType)(id % ExecuterNames.FORM_STEP));

    public static string Of(ExecuterType type) => type switch
    {
        ExecuterType.DealDamage or ExecuterType.DealDamangeBasedOnTargetStat or ExecuterType.DealDamageBasedOnRemainingMana => "n?en",
        ExecuterType.DealDamageWithoutScaling => "n?e",
        ExecuterType.AddArmor or ExecuterType.Heal or ExecuterType.OverloadedHealArmor => "n?n",
        ExecuterType.CreatePassive or ExecuterType.RemovePassive or ExecuterType.MultiplyStackPassive => "Pn",
        ExecuterType.CreateBuff or ExecuterType.RemoveBuff or ExecuterType.MultiplyStackBuff => "Bn",
        ExecuterType.DrawCardById or ExecuterType.AddCardToDrawPool => "C?Vn",
        ExecuterType.DiscardAllHand or ExecuterType.DiscardAllHandMul => "Z",
        ExecuterType.TransformCardEverywhere or ExecuterType.DiscardByIdThenAddCard => "CC",
        ExecuterType.TransformSubCardSource => "C",
        ExecuterType.TransformCardFromACatToBCard => "nC?n*",
        ExecuterType.ChooseCard or ExecuterType.ChooseCardToActive => "nC*",
        ExecuterType.DrawCardThatNotId => "Cn",
        ExecuterType.BurnCardByID => "pnC",
        ExecuterType.UsingCounterAsStrength => "ulibS",
        ExecuterType.MultiplyExecuterTimeByCounter => "uliS",
        ExecuterType.UsingResistanceStackAsStrength => "tebS",
        ExecuterType.UsingCardTypeCountAsMultiplyStrength => "cpbS",
        ExecuterType.MultiplyExecuteTimeByCardType => "cpS",
        ExecuterType.BurnCardThenCheckCardType => "ciS",
        ExecuterType.ConsumeComboAndUseAsStrength => "oxS",
        ExecuterType.UsingCardLifeTimeAsStrength or ExecuterType.UsingCardColorInDeckAsStrength or ExecuterType.UsingCurrentTurnAsStrengthMul => "xbS",
        ExecuterType.UsingHandCountAsCouter or ExecuterType.UsingAffectivityEffectStackAsStrengthMul or ExecuterType.UsingDiceAsStrengthMul => "ibS",
        ExecuterType.UsingRemainingEnergyAsStrength => "ybS",
        ExecuterType.UsingComboAsStrengthMul => "oS",
        ExecuterType.UsingSavedHealthValueAsStrengthMul or ExecuterType.UsingLostHPValueAsStrengthMul => "iS",
        ExecuterType.UsingMissingHealthAsStrength => "xS",
        ExecuterType.SubtractManaUsed => "bS",
        ExecuterType.UsingRemainingManaAsStrengthMul or ExecuterType.BurnHandThenExecute or ExecuterType.BurnHandThenExecuteByCount or
            ExecuterType.UsingSubSourceCountAsStrengthMul => "S",
        ExecuterType.UsingEffectStackAsExcuteTime => "tKEbS",
        ExecuterType.ConsumeEffectAndUseAsStrengthMul => "tKES",
        ExecuterType.ConsumeEffectForNextExecuter => "tKE*",
        ExecuterType.TransformSomeEffect => "KExS",
        ExecuterType.SwapEffectStack => "KE",
        ExecuterType.SwapOwnerEffectStackExecuter => "KEE",
        ExecuterType.UsingModifierStackAsStrengthMul or ExecuterType.ConsumeThenUseModifierStackAsStrengthMul => "MxbS",
        ExecuterType.AddGlobalCardModifier or ExecuterType.AddModToSource => "Mn",
        ExecuterType.AddModifierToHandWithCostCondition => "Mnnn",
        ExecuterType.AddModToSourceDependOnCardEffect => "wMM",
        ExecuterType.AddModifierToCardAtEdge => "nMn",
        ExecuterType.AddModifierToAllCard or ExecuterType.MultiplyModStackForAllCard => "pcMn",
        ExecuterType.AddModifierToRandomCard or ExecuterType.MultiplyModStackForRandomCard or ExecuterType.AddModifierToRandomCardMultipleStack => "pcMnn",
        ExecuterType.AddGemToRandomCard => "Gn",
        ExecuterType.AddRandomGemToRandomCard => "G*",
        ExecuterType.DealDamageUsingCounter => "ulnne",
        ExecuterType.SwapDeckIndex => "ipp",
        ExecuterType.ChangeSourceSkillExecuter => "?i",
        ExecuterType.DealDamageByArmor => "net",
        ExecuterType.DealDamageByGeometricSequence => "nen",
        ExecuterType.DealDamageUsingMissingHealth => "ne",
        ExecuterType.InsertTreasure => "rnn",
        ExecuterType.DrawCardByCostCondition or ExecuterType.AddCardByCostCondition => "nnn",
        ExecuterType.AddCombo => "no",
        ExecuterType.DrawThenDiscard => "nc",
        ExecuterType.DrawCardWithoutCardEffect => "wn",
        ExecuterType.CloneCardByType or ExecuterType.FillHandWithCardType or ExecuterType.TransformSubCardSourceToCardType => "?c",
        ExecuterType.DuplicatePile => "?p",
        ExecuterType.AddRandomCardByCardType or ExecuterType.DrawCardByCardType or ExecuterType.AddRandomCardToDrawPipeByCardType or
            ExecuterType.CastRandomCardByCardType or ExecuterType.DrawAndExecuteUntilCardTypeNotMatch => "cn",
        ExecuterType.MultiplyStackEffectByAffectivity or ExecuterType.ChangeSkillCooldown or ExecuterType.DeactiveStackEffectByAffectivity or
            ExecuterType.Conviction or ExecuterType.IncreaseLifeTimeRandomCard or ExecuterType.AddConsumedCardIntoPile or
            ExecuterType.TransformCardFromACatToBCat or ExecuterType.AddCardRandomByCardColor => "nn",
        // A cell without parameters is read as a single 0, so their absence can't be detected.
        _ => "?n",
    };

    public static string Of(BuffType type) => type switch
    {
        BuffType.Stat => "a",
        BuffType.DamageOutput => "d",
        BuffType.DamageInput => "t",
        BuffType.ComboMilestone => "o",
        BuffType.Resistance or BuffType.ResistanceCap => "e",
        BuffType.EnergyCap => "y",
        BuffType.Rage => "n?e",
        BuffType.OutputDamageTypeConverBuff => "ed",
        BuffType.DamageInputStackable => "tn",
        BuffType.AddExecuterTimeForCardType => "cn",
        BuffType.ComboTriggerExtenderBuff => "on",
        BuffType.SetMaxEffectStack => "nn",
        BuffType.ComboConvertBuff => "oo?n",
        BuffType.OuputDamageElementalTypeConvertBuff => "ea*",
        BuffType.SpecialForm => "nn*",
        BuffType.AddGlobalMod => "M",
        BuffType.ComboConvertBaseOnEvenCardPlayed => "nonn",
        _ => "?n",
    };

    /// <summary>The shape of a passive's <c>strength</c> parameters.</summary>
    public static string Of(PassiveType type) => type switch
    {
        PassiveType.Reflect or PassiveType.LifeSteal or PassiveType.Poison or PassiveType.LeechSeed or PassiveType.ActiveEffectByChance or
            PassiveType.CloneCardByChance or PassiveType.ActiveEffectByChanceMultipleTime or PassiveType.PlayEffectMultipleTime or
            PassiveType.ActiveEffectIncreaseStack or PassiveType.AddExtraCombo => "n",
        PassiveType.PlaySourceCard => "t",
        PassiveType.DealDamageAfterAttacking => "nd",
        PassiveType.LastEmbrace => "nn",
        PassiveType.DealDamage or PassiveType.ReflectAllDamageReceive => "ned",
        PassiveType.UsingUsableConsumableItemStackAsStrength => "gnn",
        PassiveType.ActiveEffectUsingCardModStack => "Mn",
        PassiveType.ReduceSourceCardByChance or PassiveType.AddCardModifyToTarget => "nMn",
        PassiveType.HpReachThreshold => "n*",
        _ => "?n*",
    };

    /// <summary>The shape of the parameters of a passive's condition.</summary>
    public static string Of(PassiveConditionType type) => type switch
    {
        PassiveConditionType.PlayspecificCard or PassiveConditionType.ExecuteSpecificCard => "C",
        PassiveConditionType.PlayCardByType or PassiveConditionType.ActiveCardByType => "c",
        PassiveConditionType.ReceiveEffectWithSide => "n",
        PassiveConditionType.ActiveEffect => "tKE",
        PassiveConditionType.ReceiveEffect => "nKE",
        PassiveConditionType.DealDamage => "?en*",
        PassiveConditionType.LosingAmountHP => "nnn",
        _ => "?n*",
    };

    public static string Of(CardBehaviorModifierType type) => type switch
    {
        CardBehaviorModifierType.ChangeManaCost or CardBehaviorModifierType.MultiplyManaCost or CardBehaviorModifierType.SetManaCost or
            CardBehaviorModifierType.UseArmorInsteadOfHealth => "n",
        CardBehaviorModifierType.AddCardEffect or CardBehaviorModifierType.RemoveCardEffect => "w",
        CardBehaviorModifierType.AddCardType => "c",
        CardBehaviorModifierType.ChangeCardConsumeType => "f",
        CardBehaviorModifierType.ChangeManaCostByPercent => "yn*",
        CardBehaviorModifierType.LightingMaster or CardBehaviorModifierType.DynamicCost or CardBehaviorModifierType.DynamicValue or
            CardBehaviorModifierType.ConditionalEffect or CardBehaviorModifierType.TransformIntoOther => "nn*",
        CardBehaviorModifierType.ChangeCardCostType => "yynn",
        _ => "?n*",
    };

    public static string Of(ModifierGemType type) => type switch
    {
        ModifierGemType.AddCardEffect or ModifierGemType.RemoveCardEffect => "w",
        ModifierGemType.ChangeCardConsumeType => "f",
        ModifierGemType.ChangeComboType => "o",
        ModifierGemType.ChangeCostType => "yn",
        ModifierGemType.MultiplyCost => "nn",
        ModifierGemType.AddExecuter or ModifierGemType.AddExecuterTimeWhenPlay => "?n*",
        _ => "n",
    };

    /// <summary>The shape of a condition's <c>idEffect</c>.</summary>
    public static string Of(ExecuterConditionType type) => type switch
    {
        ExecuterConditionType.CompareStat => "a",
        ExecuterConditionType.CheckSpiritStack => "e",
        ExecuterConditionType.DeckKeywordCount => "w",
        _ => "n",
    };
}
