using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// How turns and uses wear a buff off.
public partial class BuffBehavior
{
    public void OnEndTurn()
    {
        if (IsAlive() && CombatController.WearsOffNow(dataConfig.lifeTimeType, parent)) OnUpdate();
    }

    public void OnStartTurn()
    {
        if (IsAlive() && dataConfig.lifeTimeType is StatModLifeTimeType.ItsStartPhase or StatModLifeTimeType.StartPhase) OnUpdate();
    }

    /// <summary>Called when the opponent's turn begins. Works even while the buff's first cooldown is still running.</summary>
    public void OnStartTurnTarget()
    {
        if (dataConfig.lifeTimeType == StatModLifeTimeType.StartPhase) OnUpdate();
    }

    /// <summary>Called when a turn or use that counts for this buff has passed. Removes a stack when its delay is over.</summary>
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

    /// <summary>False while the first cooldown runs; each call then counts it down by one.</summary>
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
