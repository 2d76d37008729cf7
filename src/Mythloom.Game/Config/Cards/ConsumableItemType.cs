namespace Mythloom.Game.Config;

/// <summary>How the consumables of a run are used: set into a card, or on their own.</summary>
public enum ConsumableItemType
{
    AttachmentGem = 0,
    UsableConsumableItem = 1,
}
