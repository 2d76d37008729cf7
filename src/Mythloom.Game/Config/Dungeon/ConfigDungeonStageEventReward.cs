namespace Mythloom.Game.Config;

/// <summary>What the simple stage events pay in the dungeon.</summary>
public sealed class ConfigDungeonStageEventReward : SingleDataCreator<ConfigDungeonStageEventReward>
{
    public CurrencyRewardData treasureEventReward = new();
    public CurrencyRewardData gamblerEventReward = new();
    public CurrencyRewardData bloodyGobletEventReward = new();
    public CurrencyRewardData trapEventReward = new();
    public CurrencyRewardData forgottenLakeEventReward = new();
}
