using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// How a buff grows old.
public partial class BuffBehavior
{
    public void OnEndTurn()
    {
        if (!IsAlive()) return;
        bool isDue = dataConfig.lifeTimeType switch
        {
            StatModLifeTimeType.EndPhase => true,
            StatModLifeTimeType.ItsEndPhase => CombatController.instance.IsItsTurn(parent),
            StatModLifeTimeType.EnemmyEndPhase => CombatController.instance.IsEnemyTurn(parent),
            _ => false,
        };
        if (isDue) OnUpdate();
    }

    public void OnStartTurn()
    {
        if (IsAlive() && dataConfig.lifeTimeType is StatModLifeTimeType.ItsStartPhase or StatModLifeTimeType.StartPhase) OnUpdate();
    }

    /// <summary>The opponent's turn begins. That counts even before the buff's own life does.</summary>
    public void OnStartTurnTarget()
    {
        if (dataConfig.lifeTimeType == StatModLifeTimeType.StartPhase) OnUpdate();
    }

    /// <summary>One step of the buff's life.</summary>
    public virtual void OnUpdate()
    {
        if (--currentDelayTimer < 0)
        {
            if (dataConfig.lifeTimeType != StatModLifeTimeType.None) RemoveStack(1, false);
            currentDelayTimer = dataConfig.timer;
        }
        if (CurrentStack >= 1)
        {
            IsDirty = true;
            return;
        }
        if (dataConfig.lifeTimeType == StatModLifeTimeType.UseTime) parent.RemoveBuff(EffectID);
        OnRemoveBuff();
    }

    /// <summary>While the first cooldown runs, the turn only counts it down.</summary>
    bool IsAlive()
    {
        if (isInited) return true;
        if (--currentCooldown <= 0)
        {
            isInited = true;
            RecalculateBuff();
        }
        IsDirty = false;
        parent.SetDataBuff(Data, EffectID);
        return false;
    }
}
