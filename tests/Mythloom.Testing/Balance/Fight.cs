using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Balance;

/// <summary>What a battle of a simulated run has cost the hero.</summary>
public sealed class Fight
{
    public const int Quarters = 4;

    readonly float[] _damage = new float[Quarters];
    readonly int[] _turns = new int[Quarters];

    Fight() { }

    public EnemyTier Tier { get; } = DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER);

    /// <summary>Whether the run was won with this battle, or would have been.</summary>
    public bool IsLast { get; } = BattleHost.Mode switch
    {
        CampaignGameplayMode map => map.CurrentStage >= map.GoalStage,
        EndlessGameplayMode loop => loop.currentStateEmum == GameplayState.FightingFinalBoss,
        DungeonGameplayMode => DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER) == EnemyTier.Boss,
        _ => false,
    };

    /// <summary>The monster's character; of a boss who changes shape, the first.</summary>
    public int Monster { get; } = CombatController.instance.enemyUnit.ID;

    /// <summary>Within the map or the loop.</summary>
    public int Stage { get; } = BattleHost.Mode.GetLocalStage(WorldInformation.instance!.CurrentStage);

    /// <summary>The hero's most Health outside of battles.</summary>
    public float MaxHealth { get; } = UnitLedger.HeroMaxHealth;

    public float HealthBefore { get; } = DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER);

    /// <summary>Negative if the hero was healed.</summary>
    public float HealthLost { get; private set; }

    /// <summary>The hero's turns.</summary>
    public int Turns { get; private set; }

    public int EnemyTurns => _turns.Sum();

    /// <summary>How many of the enemy's turns cost the hero Health, counting the effects that act before the hero's next card.</summary>
    public int HurtfulTurns { get; private set; }

    public bool IsWon { get; private set; }

    /// <summary>The enemy's turns while he had this quarter of his Health left, counted from the full one; shapes of a boss share the quarters.</summary>
    public int TurnsIn(int quarter) => _turns[quarter];

    /// <summary>What the enemy dealt in these turns, blocked damage included, as a share of the hero's most Health.</summary>
    public float DamageIn(int quarter) => _damage[quarter];

    /// <summary>Plays the battle that has begun.</summary>
    public static Fight Play(Traveller player)
    {
        Fight fight = new();
        var battle = CombatController.instance;
        var (hero, enemy) = (battle.playerUnit.unitHealthManager, battle.enemyUnit);
        int shapes = DataAPIController.GetData<List<int>?>(DataPath.ENEMY_PHASES) is { Count: > 0 and var count } ? count : 1;
        int turn = battle.CurrentTurn;
        fight.Turns = 1;
        bool isHurt = false;
        battle.playerUnit.OnHPChanged += (before, after) => isHurt |= after < before;
        // Every battle creates a new health manager, so a different one means that the next battle has begun.
        while (Traveller.IsFighting && battle.playerUnit.unitHealthManager == hero)
        {
            var (counters, dealt, quarter) = (enemy.combatCounters, Dealt(), Quarter());
            isHurt = false;
            player.Step();
            bool isSameShape = enemy.combatCounters == counters;
            if (!isSameShape) quarter = Quarter();
            fight._damage[quarter] += (isSameShape ? Dealt() - dealt : Dealt()) / fight.MaxHealth;
            if (hero.CurrentHP > 0 && (battle.CurrentTurn == turn || battle.playerUnit.unitHealthManager != hero)) continue;
            fight._turns[quarter]++;
            if (isHurt) fight.HurtfulTurns++;
            if (hero.CurrentHP > 0) (fight.Turns, turn) = (fight.Turns + 1, battle.CurrentTurn);
        }
        fight.IsWon = hero.CurrentHP > 0;
        fight.HealthLost = fight.HealthBefore - Math.Max(hero.CurrentHP, 0);
        return fight;

        float Dealt() => enemy.combatCounters.Sum(CounterType.Combat, UnitCounterType.DamageDealtToEnemy);

        int Quarter()
        {
            int shape = shapes > 1 ? DataAPIController.GetData<int>(DataPath.CURRENT_ENEMY_PHASE_INDEX) : 0;
            float left = (shapes - 1 - shape + enemy.GetCurrentHPPercent() / 100) / shapes;
            return Math.Clamp((int)((1 - left) * Quarters), 0, Quarters - 1);
        }
    }
}
