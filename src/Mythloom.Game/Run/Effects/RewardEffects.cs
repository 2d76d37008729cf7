using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Adds a fixed reward to every battle.</summary>
/// <param name="param">Kind, id and amount. If missing, one gem with id 1.</param>
class InsertCombatRewardProvider(IReadOnlyList<float> param) : IInsertRewardTreasure
{
    readonly (ConsumableItemType Kind, int Id, int Stack) _reward =
        param.Count < 3 ? (ConsumableItemType.AttachmentGem, 1, 1) : ((ConsumableItemType)(int)param[0], (int)param[1], (int)param[2]);

    public WorldEffectType type => WorldEffectType.InsertCombatReward;

    public virtual bool IsAllowToActive() => _reward.Id > 0;

    public void CreateReward(InsertCombatTreasureData data) => data.Add(_reward.Kind, _reward.Id, NumberOf(_reward.Stack));

    protected virtual int NumberOf(int stack) => stack;
}

/// <summary>Like <see cref="InsertCombatRewardProvider"/>, only for battles won in the enemy's turn.</summary>
class InsertCombatRewardInEnemyTurnProvider(IReadOnlyList<float> param) : InsertCombatRewardProvider(param)
{
    public override bool IsAllowToActive() => base.IsAllowToActive() && CombatController.instance.TurnOwner == TargetType.Enemy;
}

/// <summary>The same, up to a limit for the whole run.</summary>
/// <param name="param">The fourth is the key of the limit, which other effects set.</param>
sealed class InsertCombatRewardInEnemyTurnWthCapProvider(IReadOnlyList<float> param, EffectSource source) : InsertCombatRewardInEnemyTurnProvider(param)
{
    readonly string keyCap = param.Count > 3 ? CappedGrant.KeyOf(source, param[3]) : "";

    public override bool IsAllowToActive() => keyCap != "" && base.IsAllowToActive();

    protected override int NumberOf(int stack) => CappedGrant.Reserve(keyCap, stack);
}

/// <summary>Adds a reward that depends on the enemy's tier.</summary>
/// <param name="param">Kind, id, and the amounts after a normal battle, an elite and a boss.</param>
class InsertCombatTierBaseRewardProvider(IReadOnlyList<float> param) : IInsertRewardTreasure
{
    public WorldEffectType type => WorldEffectType.InsertCombatReward;

    public virtual bool IsAllowToActive() => param.Count > 4;

    public void CreateReward(InsertCombatTreasureData data)
    {
        float stack = DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER).Choose(param[2], param[3], param[4]);
        data.Add((ConsumableItemType)(int)param[0], (int)param[1], NumberOf((int)stack));
    }

    protected virtual int NumberOf(int stack) => stack;
}

/// <summary>
/// The same, up to a limit for the whole run, and tripled in dungeons. Its two further parameters are the key of the limit and the limit.
/// </summary>
sealed class InsertCombatTierBaseWthCapRewardProvider : InsertCombatTierBaseRewardProvider, IEffectProvider
{
    const int DungeonFactor = 3;

    readonly string keyCap = "";
    readonly UsableConsumableItemType _thing;

    public InsertCombatTierBaseWthCapRewardProvider(IReadOnlyList<float> param, EffectSource source) : base(param)
    {
        if (param.Count < 7) return;
        (keyCap, _thing) = (CappedGrant.KeyOf(source, param[5]), (UsableConsumableItemType)(int)param[1]);
        CappedGrant.Limit(_thing, keyCap, (int)param[6]);
    }

    public override bool IsAllowToActive() => keyCap != "";

    public void OnDispose() => CappedGrant.Unlimit(_thing, keyCap);

    protected override int NumberOf(int stack) =>
        CappedGrant.Reserve(keyCap, GameManager.CurrentGameMode == GameMode.Dungeon ? stack * DungeonFactor : stack);
}

/// <summary>Adds one of several rewards with a certain chance; always after a boss.</summary>
/// <param name="param">The chance, then kind, id, amount and weight of each reward.</param>
sealed class InsertCombatRewardByRateProvider(IReadOnlyList<float> param) : IInsertRewardTreasure
{
    readonly List<(InsertCombatRewardProvider Reward, float Weight)> _providers =
        [.. param.Skip(1).Chunk(4).Where(group => group.Length == 4).Select(group => (new InsertCombatRewardProvider(group), group[3]))];

    public WorldEffectType type => WorldEffectType.InsertCombatReward;

    public bool IsAllowToActive() => _providers.Count > 0;

    public void CreateReward(InsertCombatTreasureData data)
    {
        var chance = CombatController.instance.combatRNG;
        // Drawn in any case, so that the enemy's tier doesn't change later random numbers.
        double draw = chance.NextDouble();
        if (draw > param[0] && DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER) != EnemyTier.Boss) return;
        int chosen = RandomFromWeight<int>.GetRandomIndexFromListRate(chance, _providers, static group => group.Weight);
        _providers[chosen].Reward.CreateReward(data);
    }
}
