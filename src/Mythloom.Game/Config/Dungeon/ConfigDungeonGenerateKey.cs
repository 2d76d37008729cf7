namespace Mythloom.Game.Config;

/// <summary>How dungeon keys come back.</summary>
public sealed class ConfigDungeonGenerateKey : SingleDataCreator<ConfigDungeonGenerateKey>
{
    /// <summary>Given once, when the dungeon opens.</summary>
    public int maxKeyNoProfit;

    /// <summary>Up to this number, keys regrow by themselves.</summary>
    public int maxKeyHasProfit;

    /// <summary>Seconds for one key.</summary>
    public int timeToRefill;
}
