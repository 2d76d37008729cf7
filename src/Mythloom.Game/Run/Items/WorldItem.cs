using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>A relic or quest item that the hero has, and its number.</summary>
public sealed class WorldItem(WorldItemDataSO definition, int stack)
{
    RelicEffect? _effect;

    public WorldItemDataSO worldItemDataSO { get; } = definition;

    public int Stack { get; private set; } = stack;

    public string Key => worldItemDataSO.key;

    public void AddStack(int amount) => Stack += amount;

    public WorldItemData ToData() => new(Key, Stack);

    /// <summary>Called when the hero receives it. Relics act in battles until they are removed.</summary>
    internal void Registering()
    {
        if (worldItemDataSO.effect.Count > 0) WorldInformation.AddEffect(_effect = new(worldItemDataSO));
    }

    internal void UnRegistering()
    {
        if (_effect is not null) WorldInformation.RemoveEffect(_effect);
    }
}

/// <summary>A number of relics or quest items, as rewards and shops show them.</summary>
public sealed class WorldItemStack(WorldItemDataSO data, int stack) : IWorldItemShower
{
    public readonly WorldItemDataSO data = data;
    public readonly int stack = stack;
}
