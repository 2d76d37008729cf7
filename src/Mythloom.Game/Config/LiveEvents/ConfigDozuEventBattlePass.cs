namespace Mythloom.Game.Config;

/// <summary>An event's heroes and currency, and what its pass gives for every level beyond the last.</summary>
public sealed class ConfigDozuEventBattlePass : SingleDataCreator<ConfigDozuEventBattlePass>
{
    [Refers(typeof(ConfigCharacter), None = [0])] public int mainCharacter;
    [Refers(typeof(ConfigCharacter), None = [0])] public int subCharacter;
    [MembersOf(typeof(CurrencyType), None = [0])] public int currencyId;
    public List<ItemWeight> poolFreeLoopReward = [];
    public int quantityFreeLoopReward;
    public List<ItemWeight> poolPremiumLoopReward = [];
    public int quantityPremiumLoopReward;
    public int expPerLoopLevel;
    public List<ItemWeight> poolDeluxeLoopReward = [];
    public int quantityDeluxeLoopReward;
}
