namespace Mythloom.Game.Save;

/// <summary>Rewards that were granted at the end of a period. They are kept until the player has seen them, also while the game is closed.</summary>
public sealed class UnshownRewards : SaveRecord<UnshownRewards>
{
    public List<Item> items = [];

    /// <summary>The same rewards before heroes and shards were converted.</summary>
    public List<GachaResultData> results = [];

    /// <summary>These rewards together with more of them.</summary>
    public UnshownRewards With((List<Item> Items, List<GachaResultData> Results) granted) =>
        new() { items = [.. items, .. granted.Items], results = [.. results, .. granted.Results] };
}
