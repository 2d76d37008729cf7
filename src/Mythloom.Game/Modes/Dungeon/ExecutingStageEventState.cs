using Mythloom.Game.Config;
using Mythloom.Game.Events;
using static Mythloom.Game.Combat.MonsterGenerator;

namespace Mythloom.Game.Modes;

/// <summary>Passes a dungeon's data to the events of its rooms: its monsters, and rewards that grow with the tier.</summary>
public sealed class ExecutingStageEventState : ExecuteEventState
{
    DungeonGameplayMode _parent = null!;

    ConfigDungeonTierRecord Tier => _parent.Dungeon.tierRecord;

    /// <summary>The factors are the coefficients of a quadratic polynomial in the tier, the highest power first.</summary>
    public static int GetRewardAmount(CurrencyRewardData data, int tier) =>
        (int)MathF.Ceiling(data.Factors[0] * tier * tier + data.Factors[1] * tier + data.Factors[2]);

    public override void Initialize(FSMSystem parent) => _parent = (DungeonGameplayMode)parent;

    public override void OnEnter()
    {
        _parent.HideMap();
        base.OnEnter();
    }

    protected override EventSetup SetupParameters(StageEventType type, int specialId) => new(type, specialId)
    {
        Monster = type.ToEnemyTier() is { } tier ? new DungeonMonster(DungeonMonster.Id.FromCompositeId(specialId), tier, Tier) : null,
        Reward = RewardOf(type),
    };

    protected override EventEntry EntryParameters(StageEventType type) => new(type)
    {
        StagesLeft = _parent.Dungeon.DepthQuantity - 1 - _parent.Dungeon.currentNodeCoordinate.y,
        Reward = RewardOf(type),
    };

    EventRewardSetting? RewardOf(StageEventType type)
    {
        var rewards = ConfigController.DungeonConfig.ConfigDungeonStageEventReward;
        var data = type switch
        {
            StageEventType.Treasure => rewards.treasureEventReward,
            StageEventType.Gambler => rewards.gamblerEventReward,
            StageEventType.BloodyGoblet => rewards.bloodyGobletEventReward,
            StageEventType.Trap => rewards.trapEventReward,
            StageEventType.ForgottenLake => rewards.forgottenLakeEventReward,
            _ => null,
        };
        return data is null ? null : new(data.currencyType, () => GetRewardAmount(data, Tier.tier));
    }
}
