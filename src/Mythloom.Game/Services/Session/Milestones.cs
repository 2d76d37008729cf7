namespace Mythloom.Game.Services;

/// <summary>Steps of the player that reports may name. Whoever reports them listens, and knows which of them count only once.</summary>
public static class Milestones
{
    /// <summary>Name, key and value.</summary>
    public static event Action<string, string, string>? Reached;

    internal static void Reach(string name, string key = "", object? value = null) => Reached?.Invoke(name, key, $"{value}");
}
