using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Checks the conditions of effect steps, passives and card modifiers against the current battle.</summary>
public static class CheckCondition
{
    /// <param name="owner">The side whose effect has the condition.</param>
    /// <inheritdoc cref="CheckConditionExecuter(IUnit, IExecuterSourceData?, ConfigConditionExecuterRecord, bool, bool, int)"/>
    public static bool CheckConditionExecuter(TargetType owner, IExecuterSourceData? sourceData, ConfigConditionExecuterRecord data, bool isEdge,
        bool isForetell, int diceRolled) =>
        CheckConditionExecuter(CombatController.instance.GetUnitSelf(owner), sourceData, data, isEdge, isForetell, diceRolled);

    /// <param name="unit">The unit whose effect has the condition, in a real battle or in a forecast.</param>
    /// <param name="sourceData">The card that the effect belongs to, if any.</param>
    /// <param name="isEdge">Whether the card was the first or last in hand.</param>
    /// <param name="diceRolled">The rolled number, -1 if none was rolled.</param>
    public static bool CheckConditionExecuter(IUnit unit, IExecuterSourceData? sourceData, ConfigConditionExecuterRecord data, bool isEdge,
        bool isForetell, int diceRolled)
    {
        var owner = unit.self;
        var range = data.rangeCondition;
        int Hand() => unit.GetUnitSelfOf(TargetType.Self).drawManager.CardNumber;
        return data.type switch
        {
            // Only the player has a hand. If the condition's target isn't the owner, these conditions hold.
            ExecuterConditionType.CheckCardInHand => data.target != owner || IsIn(Hand(), range),
            ExecuterConditionType.CheckHandOdd => data.target != owner || int.IsEvenInteger(Hand()),
            ExecuterConditionType.CheckDiscardedCard => data.target != owner || IsIn(CombatController.instance.playerUnit.GetUnqueDiscardableCard(), range),
            ExecuterConditionType.CheckDiscardableCard => data.target != owner || IsIn(CombatController.instance.playerUnit.GetDiscardableCard(), range),
            ExecuterConditionType.CheckCardEdge => isEdge,
            ExecuterConditionType.CheckSourceModifyStack => sourceData is not null && IsIn(sourceData.GetModStack(data.idEffect), range),
            ExecuterConditionType.CheckUniqueCard => sourceData is CardBehaviorData card && unit.CardCount(card.id) == 0,
            ExecuterConditionType.CheckForetell => isForetell,
            ExecuterConditionType.CheckDice => IsIn(diceRolled, range),
            ExecuterConditionType.CheckCardColorCount => IsIn(Count(unit.GetHand(), data.idEffect), range),
            _ => Check(owner, data, unit.GetUnitTarget(data.target), unit.GetUnitSelfOf),
        };
    }

    /// <param name="unit">The unit that the condition is about.</param>
    /// <param name="side">Returns the unit of a side.</param>
    static bool Check(TargetType owner, ConfigConditionExecuterRecord data, IUnit unit, Func<TargetType, IUnit> side)
    {
        var range = data.rangeCondition;
        int id = data.idEffect;
        return data.type switch
        {
            ExecuterConditionType.CheckHP => IsIn(unit.unitHealthManager.CurrentHP, range),
            ExecuterConditionType.CheckHPPercent => IsIn(unit.unitHealthManager.IsFull ? 100 : unit.unitHealthManager.GetCurrentHPPercent(), range),
            ExecuterConditionType.CheckMana => IsIn(unit.GetEnergy(CardCostType.Mana), range),
            ExecuterConditionType.CheckPassiveStack => IsIn(unit.GetStackPassive(StringUtility.ToPassiveKey(id)), range),
            ExecuterConditionType.CheckBuffStack => IsIn(unit.GetStackBuff(StringUtility.ToBuffKey(id)), range),
            ExecuterConditionType.CheckCardPlayed => IsIn(unit.CardActivedInTurn, range),
            ExecuterConditionType.CheckArmor => IsIn(unit.armorManager.CurrentBlock, range),
            ExecuterConditionType.ComparePassive =>
                side(owner).GetStackPassive(StringUtility.ToPassiveKey(id)) > side(data.target).GetStackPassive(StringUtility.ToPassiveKey(id)),
            ExecuterConditionType.CompareBuff =>
                side(owner).GetStackBuff(StringUtility.ToBuffKey(id)) > side(data.target).GetStackBuff(StringUtility.ToBuffKey(id)),
            ExecuterConditionType.CompareStat => Compare(side(owner), side(data.target), id),
            ExecuterConditionType.CheckSpiritStack => data.target == TargetType.Both
                ? IsIn(Spirit(side(TargetType.Self), id), range) || IsIn(Spirit(side(TargetType.Enemy), id), range)
                : IsIn(Spirit(unit, id), range),
            ExecuterConditionType.CheckHandColor => IsIn(unit.GetColorInHand(), range),
            ExecuterConditionType.CheckDeckColor => GameManager.CurrentGameMode == GameMode.Challenge || IsIn(unit.GetColorInDeck(), range),
            ExecuterConditionType.CheckDeckCard => owner == TargetType.Enemy ||
                IsIn(DataAPIController.GetRefData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER).Count, range),
            ExecuterConditionType.CheckTargetID => id == (owner == TargetType.Self ? BattleHost.Run.EnemyID : BattleHost.Run.IdCharacter),
            ExecuterConditionType.DeckKeywordCount => IsIn(side(owner).drawManager.GetDeckKeywordCount((CardEffect)id), range),
            ExecuterConditionType.ComboTypeAddedInTurn => IsIn(side(owner).ComboTypeAddedInTurn(), range),
            _ => true,
        };
    }

    static bool IsIn(float value, Int2 range) => UtilitiesFunction.IsInRange(value, range);

    /// <summary>Above 0 the owner's stat must be the higher one, below 0 the lower one.</summary>
    static bool Compare(IUnit own, IUnit other, int stat)
    {
        float difference = own.GetStatValue((StatType)Math.Abs(stat)) - other.GetStatValue((StatType)Math.Abs(stat));
        return stat > 0 ? difference > 0 : difference < 0;
    }

    static int Spirit(IUnit unit, int element) => unit.GetResistanceStat((DamageElemental)element);

    static int Count(List<CardBehaviorData>? hand, int colour) => hand?.Count(card => ConfigCardData.ColourOf(card.id) == colour) ?? 0;
}
