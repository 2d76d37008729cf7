namespace Mythloom.Game.Run;

/// <summary>What the first number of an action in the tables says.</summary>
public enum WorldActionType
{
    InsertCardToDeck = 1,
    AddAdditionalSkill = 2,
    ActiveNPCModifier = 3,
    AddCardByCondition = 4,
    AddConsumableItem = 5,
    AddUniqueConsumableItem = 6,
}
