namespace Mythloom.Game.Effects;

/// <summary>What effects ask of the run around the battle.</summary>
public interface IEffectWorld
{
    int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory);

    /// <summary>The name under which the run counts how many of an item effects have given; empty when it doesn't.</summary>
    string GetUniqueKey(UsableConsumableItemType itemType);

    int GetMaxUsabbleItemStackGainableByEffect(string key);
}

/// <summary>The run that is on. Whoever runs it sets it; a battle without a run holds nothing and limits nothing.</summary>
public static class EffectWorld
{
    public static IEffectWorld Current { get; set; } = new NoRun();

    sealed class NoRun : IEffectWorld
    {
        public int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory) => 0;

        public string GetUniqueKey(UsableConsumableItemType itemType) => "";

        public int GetMaxUsabbleItemStackGainableByEffect(string key) => int.MaxValue;
    }
}
