namespace Mythloom.Game.Config;

/// <summary>What a run's consumables are for: a place in a card, or a use of their own.</summary>
public enum ConsumableItemType
{
    AttachmentGem = 0,
    UsableConsumableItem = 1,
}
