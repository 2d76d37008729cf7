namespace Mythloom.Game.Events;

/// <summary>An amount of a relic or a quest item.</summary>
public readonly record struct WorldItemToAdd(string key, int amount)
{
    public static WorldItemToAdd Single(string key) => new(key, 1);
}
