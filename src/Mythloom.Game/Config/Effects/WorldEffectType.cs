namespace Mythloom.Game.Config;

/// <summary>The kinds of effects that a hero, a class or a curse has on a whole run.</summary>
public enum WorldEffectType
{
    ProvideBattleEffect = 0,
    InsertCombatReward = 1,
    ActiveWorldAcion = 2,
    InsertCombatRewardByRate = 3,
    ActiveNPCModifier = 4,
    IncreaseConsumableMaxStack = 5,
    InsertCombatTierBaseReward = 6,
    InsertCombatRewardInEnemyTurnProvider = 7,
    InsertCombatTierBaseWthCapRewardProvider = 8,
    InsertCombatRewardInEnemyTurnWthCapProvider = 9,
    IncreaseConsumableMaxStackGainByKey = 10,
    AddUniqueConsumableItemByTurn = 11,
    IncreaseMaxGodBlessingSkill = 12,
}
