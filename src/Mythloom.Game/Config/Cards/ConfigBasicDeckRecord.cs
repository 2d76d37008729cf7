namespace Mythloom.Game.Config;

/// <summary>A ready-made list of cards.</summary>
public sealed class ConfigBasicDeckRecord
{
    public int id;
    [Refers(typeof(ConfigCardData))] public List<Int2> initCardPool = [];
}
