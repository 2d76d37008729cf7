using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The display of the hero's changes.</summary>
public sealed partial class PlayerUnit
{
    public override void InvokeLog(ExecutingLogData.Log data)
    {
        switch (data.type)
        {
            case ExecutingJobType.GetHit:
                uiManager.ChangeCurrentHP(-UnitChange.GetHit(data));
                RefreshCosts(CardCostType.HP);
                break;
            case ExecutingJobType.Heal:
                float healed = UnitChange.Heal(data);
                if (healed <= 0) break;
                feedbackManager.OnHealing(healed);
                uiManager.ChangeCurrentHP(healed);
                RefreshCosts(CardCostType.HP);
                break;
            case ExecutingJobType.AddMana:
                uiManager.ChangeMana(UnitChange.AddMana(data));
                RefreshCosts(CardCostType.Mana);
                break;
            case ExecutingJobType.SetMana:
                uiManager.SetMana(UnitChange.SetMana(data));
                RefreshCosts(CardCostType.Mana);
                break;
            case ExecutingJobType.AddMaxMana:
                uiManager.ChangeMaxMana(UnitChange.AddMaxMana(data));
                break;
            case ExecutingJobType.SetMaxMana:
                uiManager.SetMaxMana(UnitChange.SetMaxMana(data));
                break;
            case ExecutingJobType.TransformEffect:
                passiveManager.effectUIContainer.Transform(UnitChange.TransformEffect(data));
                if (UnitChange.TransformEffect(data) == PoisonKey) RefreshCosts(CardCostType.Posion);
                break;
            case ExecutingJobType.SetSkillCooldown:
                var (slot, turns) = UnitChange.SetSkillCooldown(data);
                skillManager.UpdateCooldownUI(slot, turns);
                break;
            case ExecutingJobType.SetDrawPileState:
                Battle.Shown.View.SetDrawPileStat(UnitChange.SetDrawPileState(data));
                break;
            case ExecutingJobType.ChangeEarthEssense:
                uiManager.ChangeEarth(UnitChange.ChangeEarthEssense(data));
                RefreshCosts(CardCostType.EarthEssence);
                break;
            case ExecutingJobType.SetMaxEarthEssense:
                uiManager.ChangeMaxEarth(UnitChange.SetMaxEarthEssense(data));
                RefreshCosts(CardCostType.EarthEssence);
                break;
            case ExecutingJobType.SetForm:
                SetupGraphics(Save.DataAPIController.GetEquippedSkinId(UnitChange.SetForm(data)));
                break;
            case ExecutingJobType.SetSpecialForm:
                ShowPurified();
                SwitchForm(UnitChange.SetSpecialForm(data));
                break;
            case ExecutingJobType.ReturnToNormalForm:
                feedbackManager.ShowSpecialForm(false);
                ShowPurified();
                SetupGraphics(EquippedSkin());
                break;
            case ExecutingJobType.RefreshSkill:
                skillManager.RefreshSkillIndex(UnitChange.RefreshSkill(data));
                break;
            default:
                if (!ShowOnPanel(data, uiManager)) base.InvokeLog(data);
                break;
        }
    }

    /// <summary>Shows the forecast of a card for the hero; null hides it.</summary>
    public void SetPredictData(ExecutersPredictData? data)
    {
        if (!isDispose) uiManager.SetPredictData(data);
    }

    /// <summary>Shows the forecast of the enemy's next turn for the hero.</summary>
    public void SetupEnemyPredict(ExecutersPredictData? data) => uiManager.SetEnemyPredictData(data);

    protected override void RefreshCosts(CardCostType type)
    {
        skillManager.UpdateCost(type);
        Battle.RefreshHandCost(type);
    }

    void ShowPurified() => UnitFeedbackJobManager.instance.ExecuteImmediately("purify", this, this);
}
