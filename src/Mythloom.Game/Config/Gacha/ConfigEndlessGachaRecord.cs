namespace Mythloom.Game.Config;

/// <summary>What an endless run summons from a stage on.</summary>
public sealed class ConfigEndlessGachaRecord
{
    public int id;
    public int stageRange;
    [MembersOf(typeof(ItemType))] public List<WeightElement> itemTypeWeight = [];
    [MembersOf(typeof(CharacterTier))] public List<WeightElement> tierWeightPool = [];

    /// <summary>By how much the number of shards can vary.</summary>
    public int error;
}
