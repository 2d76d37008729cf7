using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The display of changes that work the same on both sides.</summary>
public partial class UnitIngame
{
    protected const string PoisonKey = PassiveBehavior.POISON_PASSIVE_KEY;

    /// <summary>The next change of block is the work of the hit that was shown last.</summary>
    bool _isBlockHit;

    /// <summary>Returns false if the panel does not show this kind of entry.</summary>
    protected bool ShowOnPanel(ExecutingLogData.Log data, IUnitPanel panel)
    {
        var icons = passiveManager.effectUIContainer;
        switch (data.type)
        {
            case ExecutingJobType.ReceiveDamage:
                var hit = UnitChange.ReceiveDamage(data);
                _isBlockHit = hit.blocked > 0;
                feedbackManager.OnGetHit(hit);
                return true;
            case ExecutingJobType.OverHealing:
                feedbackManager.OverHealing(UnitChange.OverHealing(data));
                return true;
            case ExecutingJobType.ChangeArmor:
                panel.OnChangeShield(UnitChange.ChangeArmor(data));
                RefreshCosts(CardCostType.Block);
                return true;
            case ExecutingJobType.SetArmor:
                panel.OnSetShield(UnitChange.SetArmor(data), _isBlockHit);
                _isBlockHit = false;
                RefreshCosts(CardCostType.Block);
                return true;
            case ExecutingJobType.SetMaxHealth:
                var (maximum, health) = UnitChange.SetMaxHealth(data);
                panel.SetMaxHP(maximum, health);
                RefreshCosts(CardCostType.HP);
                return true;
            case ExecutingJobType.SetCurrentHealth:
                feedbackManager.OnHealthSet(UnitChange.SetCurrentHealth(data));
                panel.SetCurrentHP(UnitChange.SetCurrentHealth(data));
                RefreshCosts(CardCostType.HP);
                return true;
            case ExecutingJobType.RemoveEffect:
                icons.Remove(UnitChange.RemoveEffect(data));
                if (UnitChange.RemoveEffect(data) == PoisonKey) RefreshCosts(CardCostType.Posion);
                return true;
            case ExecutingJobType.SetEffectStack:
                var (effect, stack) = UnitChange.SetEffectStack(data);
                icons.UpdateStack(effect, stack);
                if (effect.EffectID == PoisonKey) RefreshCosts(CardCostType.Posion);
                return true;
            case ExecutingJobType.UpdateEffectCooldown:
                passiveManager.ShowCount(UnitChange.UpdateEffectCooldown(data));
                return true;
            case ExecutingJobType.UpdateEffectIcon:
                icons.UpdateIcon(UnitChange.UpdateEffectIcon(data));
                return true;
            case ExecutingJobType.SetActiveEffectIcon:
                icons.SetActiveIcon(UnitChange.SetActiveEffectIcon(data));
                return true;
            default:
                return false;
        }
    }

    /// <summary>Updates whether cards and skills with this kind of cost are shown as affordable.</summary>
    protected virtual void RefreshCosts(CardCostType type) { }
}
