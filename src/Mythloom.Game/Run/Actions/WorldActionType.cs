namespace Mythloom.Game.Run;

/// <summary>The kinds of action that tables can name, as the first parameter.</summary>
public enum WorldActionType
{
    InsertCardToDeck = 1,
    AddAdditionalSkill = 2,
    ActiveNPCModifier = 3,
    AddCardByCondition = 4,
    AddConsumableItem = 5,
    AddUniqueConsumableItem = 6,
}
