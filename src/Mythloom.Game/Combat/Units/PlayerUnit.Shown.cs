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
                uiManager.ChangeCurrentHP(-(float)data.param[0]!);
                RefreshCosts(CardCostType.HP);
                break;
            case ExecutingJobType.Heal:
                float healed = (float)data.param[0]!;
                if (healed <= 0) break;
                feedbackManager.OnHealing(healed);
                uiManager.ChangeCurrentHP(healed);
                RefreshCosts(CardCostType.HP);
                break;
            case ExecutingJobType.AddMana:
                uiManager.ChangeMana((int)data.param[0]!);
                RefreshCosts(CardCostType.Mana);
                break;
            case ExecutingJobType.SetMana:
                uiManager.SetMana((int)data.param[0]!);
                RefreshCosts(CardCostType.Mana);
                break;
            case ExecutingJobType.AddMaxMana:
                uiManager.ChangeMaxMana((int)data.param[0]!);
                break;
            case ExecutingJobType.SetMaxMana:
                uiManager.SetMaxMana((int)data.param[0]!);
                break;
            case ExecutingJobType.TransformEffect:
                passiveManager.effectUIContainer.Transform((string)data.param[0]!);
                if ((string)data.param[0]! == PoisonKey) RefreshCosts(CardCostType.Posion);
                break;
            case ExecutingJobType.SetSkillCooldown:
                skillManager.UpdateCooldownUI((int)data.param[0]!, (int)data.param[1]!);
                break;
            case ExecutingJobType.SetDrawPileState:
                Battle.Shown.View.SetDrawPileStat((bool)data.param[0]!);
                break;
            case ExecutingJobType.ChangeEarthEssense:
                uiManager.ChangeEarth((int)data.param[0]!);
                RefreshCosts(CardCostType.EarthEssence);
                break;
            case ExecutingJobType.SetMaxEarthEssense:
                uiManager.ChangeMaxEarth((int)data.param[0]!);
                RefreshCosts(CardCostType.EarthEssence);
                break;
            case ExecutingJobType.SetForm:
                SetupGraphics(Save.DataAPIController.GetEquippedSkinId((int)data.param[0]!));
                break;
            case ExecutingJobType.SetSpecialForm:
                ShowPurified();
                SwitchForm((int)data.param[0]!);
                break;
            case ExecutingJobType.ReturnToNormalForm:
                feedbackManager.ShowSpecialForm(false);
                ShowPurified();
                SetupGraphics(EquippedSkin());
                break;
            case ExecutingJobType.RefreshSkill:
                skillManager.RefreshSkillIndex((int)data.param[0]!);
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
