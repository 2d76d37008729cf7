using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The display of changes that work the same on both sides.</summary>
public partial class UnitIngame
{
    protected static readonly string PoisonKey = StringUtility.ToPassiveKey(PoisonPassive);

    /// <summary>The next change of block is the work of the hit that was shown last.</summary>
    bool _isBlockHit;

    /// <summary>Returns false if the panel does not show this kind of entry.</summary>
    protected bool ShowOnPanel(ExecutingLogData.Log data, IUnitPanel panel)
    {
        var icons = passiveManager.effectUIContainer;
        switch (data.type)
        {
            case ExecutingJobType.ReceiveDamage:
                var hit = (DamageTable)data.param[0]!;
                _isBlockHit = hit.blocked > 0;
                feedbackManager.OnGetHit(hit);
                return true;
            case ExecutingJobType.OverHealing:
                feedbackManager.OverHealing((float)data.param[0]!);
                return true;
            case ExecutingJobType.ChangeArmor:
                panel.OnChangeShield((float)data.param[0]!);
                RefreshCosts(CardCostType.Block);
                return true;
            case ExecutingJobType.SetArmor:
                panel.OnSetShield((float)data.param[0]!, _isBlockHit);
                _isBlockHit = false;
                RefreshCosts(CardCostType.Block);
                return true;
            case ExecutingJobType.SetMaxHealth:
                panel.SetMaxHP((float)data.param[0]!, (float)data.param[1]!);
                RefreshCosts(CardCostType.HP);
                return true;
            case ExecutingJobType.SetCurrentHealth:
                panel.SetCurrentHP((float)data.param[0]!);
                RefreshCosts(CardCostType.HP);
                return true;
            case ExecutingJobType.RemoveEffect:
                icons.Remove((string)data.param[0]!);
                if ((string)data.param[0]! == PoisonKey) RefreshCosts(CardCostType.Posion);
                return true;
            case ExecutingJobType.SetEffectStack:
                var effect = (IEffect)data.param[0]!;
                icons.UpdateStack(effect, (int)data.param[1]!);
                if (effect.EffectID == PoisonKey) RefreshCosts(CardCostType.Posion);
                return true;
            case ExecutingJobType.UpdateEffectCooldown:
                icons.UpdateCooldown((IEffect)data.param[0]!);
                return true;
            case ExecutingJobType.UpdateEffectIcon:
                icons.UpdateIcon((IEffect)data.param[0]!);
                return true;
            case ExecutingJobType.SetActiveEffectIcon:
                icons.SetActiveIcon((IEffect)data.param[0]!);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Updates whether cards and skills with this kind of cost are shown as affordable.</summary>
    protected virtual void RefreshCosts(CardCostType type)
    {
    }
}
