using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>The hero's second form, which can save the hero from death, and reports on the effects that the hero inflicts.</summary>
public sealed partial class PlayerUnit
{
    public const int COST_TO_TRANSFORM = 2;

    const int SpecialForm = 78, SecondLifeBuff = BuffBehavior.DECEPTIVE_REANIMATION_ID, StepAsideBuff = BuffBehavior.DODGE_BUFF_ID, ExhaustionBuff = 303,
        ExhaustionStacks = 5;

    /// <summary>The hero whose unique skill depends on the form.</summary>
    const int FormBoundHero = 67;

    static readonly string SecondLife = StringUtility.ToBuffKey(SecondLifeBuff);

    /// <summary>The character whose figure and passives the hero can use; -1 for none.</summary>
    public int currentForm { get; private set; } = -1;

    public bool isUsingForm { get; private set; } = true;

    public bool isAllowToSwapForm { get; private set; } = true;

    public void SetChangeFormable(bool isAllowed) => isAllowToSwapForm = isAllowed;

    /// <summary>Called when the player switches between the hero and the second form. Returns false if that is not possible now.</summary>
    public bool SwapFormSkin(out bool isUsingForm)
    {
        isUsingForm = this.isUsingForm;
        if (Battle.TurnOwner != TargetType.Self || !isAllowToSwapForm || Battle.IsExecutionStopped()) return false;
        int cost = CostSwitchForm;
        if (!DataAdventureAPI.IsHasEnoughMana(cost))
        {
            FlashNoti.OnShow("not_enough_mana");
            return false;
        }
        isAllowToSwapForm = false;
        uiManager.SetActiveChangeForm(false);
        isUsingForm = this.isUsingForm = !this.isUsingForm;
        passiveManager.ClearEffectFromSource(EffectSource.UniqueForm);
        ApplyCost(CardCostType.Mana, cost, isAuto: false, isUseSpecialCost: false, isMissed: false);
        uiManager.SetCostSwitchForm(CostSwitchForm);
        AddJob("purify", OnFormSwapped);
        Battle.BlockJob(null);
        return true;
    }

    public override bool IsOutOfCombat() => !isUsingForm || currentForm <= 0 || GetStackBuff(SecondLife) < 1;

    /// <summary>Saves the hero from death by removing the second form. Returns false if the hero has no such form.</summary>
    public bool TrySwitchForm()
    {
        if (IsOutOfCombat()) return false;
        var secondLife = ConfigController.ConfigBuffData.GetRecordByKeySearch(SecondLifeBuff)!;
        isDispose = false;
        DataAdventureAPI.RemoveForm();
        uiManager.RemoveForm();
        currentForm = -1;
        // After the deadly hit, no others were shown.
        AddLog(UnitChange.SetCurrentHealth(this, unitHealthManager.CurrentHP));
        SetHPByPercent(secondLife.strength, default);
        AddLog(UnitChange.SetForm(this, ID));
        AddJob("purify", () =>
        {
            passiveManager.DeactiveBuff(SecondLifeBuff, 1);
            if (ID == FormBoundHero)
            {
                ChangeSkill(PlayerUnitSkillManager.UniqueSlot, -1);
                DataAPIController.SetDataArray(new ClassData(DataAdventureAPI.LOKI_UNIQUE_SKILL) { cooldown = secondLife.initCooldown },
                    DataPath.COMBAT_CLASS_DATA_CHARACTER, PlayerUnitSkillManager.UniqueSlot);
            }
            ClearForm(this);
        });
        return true;
    }

    /// <summary>Does to a simulated hero what <see cref="TrySwitchForm"/> does to the real one.</summary>
    internal static void SwitchSimulatedForm(UnitIngame hero)
    {
        hero.SetHPByPercent(ConfigController.ConfigBuffData.GetRecordByKeySearch(SecondLifeBuff)!.strength, default);
        hero.passiveManager.DeactiveBuff(SecondLifeBuff, 1);
        ClearForm(hero);
    }

    static void ClearForm(UnitIngame hero)
    {
        hero.passiveManager.ClearEffectFromSource(EffectSource.FormEffect);
        hero.passiveManager.ClearEffectFromSource(EffectSource.UniqueForm);
        hero.GetUnitTarget(TargetType.Enemy).passiveManager.ClearEffectFromSource(EffectSource.FormEffect);
    }

    /// <summary>Shows the figure of a form.</summary>
    public void SwitchForm(int form)
    {
        if (form == SpecialForm) feedbackManager.ShowSpecialForm(true);
        else SetupGraphics(form);
    }

    public override void OnAddedPassive(int id, int currentStack, EffectSide effectSide) =>
        ReportReceived(id, currentStack, effectSide, TaskType.ReceiveBattlePassive, TaskType.ReceiveBattleBuffPassiveInRun);

    public override void OnAddedBuff(int id, int currentStack, EffectSide effectSide) =>
        ReportReceived(id, currentStack, effectSide, TaskType.ReceiveBattleBuff, TaskType.ReceiveBattleBuffInRun);

    public override void AddNegativeEffectOnEnemy(int idEffect, int stack, PassiveActiveEffect activePassive, bool isSelfInflicted)
    {
        if (stack < 1) return;
        bool isBuff = activePassive == PassiveActiveEffect.ActiveBuff;
        if (isSelfInflicted)
        {
            var side = activePassive == PassiveActiveEffect.ActivePassive
                ? ConfigController.ConfigPassiveData.GetRecordByKeySearch(idEffect)?.effectSide
                : ConfigController.ConfigBuffData.GetRecordByKeySearch(idEffect)?.effectSide;
            if (side == EffectSide.Negative) AddCounter(isBuff ? UnitCounterType.SelfInflictBuff : UnitCounterType.SelfInflictPassive, idEffect, stack);
            return;
        }
        Battle.AddNegativeEffectOnEnemy(idEffect, stack, activePassive, out int effectSide);
        if (effectSide != (int)EffectSide.Negative) return;
        AddCounter(UnitCounterType.InflictNegativeEffect, 0, stack);
        AddCounter(isBuff ? UnitCounterType.InflictNegativeBuff : UnitCounterType.InflictNegativePassive, idEffect, stack);
    }

    /// <summary>Switching to the second form costs mana; switching back is free.</summary>
    int CostSwitchForm => isUsingForm ? 0 : COST_TO_TRANSFORM;

    int EquippedSkin() => DataAPIController.GetEquippedSkinId(isUsingForm && currentForm >= 1 ? currentForm : ID);

    void OnFormSwapped()
    {
        AddLog(UnitChange.SetForm(this, isUsingForm && currentForm >= 1 ? currentForm : ID));
        TriggerPassiveCondition(PassiveConditionType.SwapForm, default, isUsingForm);
        if (isUsingForm)
        {
            passiveManager.InitBuff(StepAsideBuff, 1, EffectSource.General);
            return;
        }
        GetUnitTarget(TargetType.Enemy).passiveManager.InitBuff(ExhaustionBuff, ExhaustionStacks, EffectSource.General);
        passiveManager.InitBuff(ExhaustionBuff, ExhaustionStacks, EffectSource.General);
    }

    static void ReportReceived(int id, int stack, EffectSide side, TaskType received, TaskType inRun)
    {
        var quests = QuestnAchievementController.instance;
        quests.AddNonDC(TaskType.ActiveEffectBySide, stack, (int)side);
        quests.AddNonDC(received, stack, id);
        DataAdventureAPI.ChangeTaskDataRun(stack, inRun, id);
    }
}
