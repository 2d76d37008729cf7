namespace Mythloom.Game.Config;

/// <summary>The cards that a map gives.</summary>
public sealed class ConfigCardRewardRecord
{
    public int id;

    /// <summary>Ascending, since they are looked up in one walk through the card table.</summary>
    [Refers(typeof(ConfigCardData))] public List<Int2> cardPool = [];
}
