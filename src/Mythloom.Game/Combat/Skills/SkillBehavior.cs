using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>One skill slot of the hero in a battle.</summary>
public sealed class SkillBehavior : IUnitBuffListener
{
    static readonly string SilenceKey = StringUtility.ToBuffKey(BuffBehavior.SILENT_BUFF_ID);

    PlayerUnitSkillManager parent = null!;
    ConfigAdditionalSkillRecord? dataConfig;
    bool isSilent;

    public ISkillUIContainer uiContainer { get; set; } = ISkillUIContainer.Unseen;

    /// <summary>Negative for an empty slot.</summary>
    public int id { get; private set; } = ClassData.NOT_AVAILABLE_ID;

    public int index { get; private set; }

    /// <summary>Whether the player can use skills now.</summary>
    public bool isActive { get; set; }

    /// <summary>A skill without a cooldown of its own is never blocked, even if an effect has set one.</summary>
    public bool IsResting => dataConfig is { cooldown: > 0 } && PlayerUnitSkillManager.SavedCooldown(index) > 0;

    PlayerUnit Unit => parent.Parent;

    public void Init(int id, int cooldown, int index, PlayerUnitSkillManager parent, UnitPassiveManager unitPassiveManager)
    {
        this.parent = parent;
        this.index = index;
        SetRecord(id > 0 ? ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(id) : null);
        uiContainer.SetParent(this);
        uiContainer.Init(this.id);
        unitPassiveManager.AddBuffListener(this);
        if (dataConfig is null) return;
        UpdateCost(dataConfig.costType);
        SetCooldown(cooldown);
    }

    public void UpdateCost(CardCostType type)
    {
        if (dataConfig is { } record && record.costType == type) uiContainer.SetCost(Unit.GetEnergy(type) >= GetCost());
    }

    /// <summary>Only updates the display.</summary>
    public void SetCooldown(int cooldown)
    {
        if (dataConfig is { } record) uiContainer.SetCooldown(cooldown, record.cooldown == 0 ? 0 : (float)cooldown / record.cooldown);
    }

    /// <summary>Null empties the slot.</summary>
    public void SwapSkill(ConfigAdditionalSkillRecord? config)
    {
        if (id < 0) return;
        SetRecord(config);
        if (config is not null) UpdateCost(config.costType);
    }

    public void RefreshSkillUI()
    {
        uiContainer.Init(id);
        if (dataConfig is null) return;
        UpdateCost(dataConfig.costType);
        SetCooldown(PlayerUnitSkillManager.SavedCooldown(index));
    }

    /// <summary>A negative cost means all available energy.</summary>
    public int GetCost() => dataConfig is { } record ? GetCost(record, Unit) : 0;

    internal static int GetCost(ConfigAdditionalSkillRecord skill, IUnit unit) =>
        skill.costType is CardCostType.HP or CardCostType.Block ? (int)MathF.Ceiling(unit.unitHealthManager.MaxHp * skill.cost / 100) : skill.cost;

    /// <summary>Called when the player clicks the skill. Returns false if it cannot be used. If it requires cards, the player selects them first.</summary>
    public bool OnActiveSkill()
    {
        if (dataConfig is not { } record) return false;
        if (isSilent) return Refuse("Keyword", "silent");
        if (!isActive || !CombatController.instance.IsTurnOwner(TargetType.Self)) return Refuse("Keyword", "not_your_turn");
        if (CombatController.instance.IsExecutionStopped()) return Refuse("General", "cannot_use_at_this_time");
        if (IsResting) return Refuse("Adventure", "skill_cooldown");
        if (Unit.GetEnergy(record.costType) < GetCost())
            return Refuse("General", record.costType == CardCostType.HP ? "not_enough_health" : "not_enough_mana");
        for (int i = 0; i < record.condition.Count; i++)
            if (!IsAllowed(record.condition[i], i < record.conditionParams.Count ? record.conditionParams[i] : -1)) return false;
        if (HandRules.LackOfCards(Unit, record.requiredDiscardNumber, record.requiredDiscardType) is { } lack) return Refuse("General", lack);
        return Use(record, record.requiredDiscardType, CombatController.instance.ModifyHand);
    }

    /// <summary>The same without the checks.</summary>
    [UnusedByGame]
    public bool OnForceActiveSkill() => dataConfig is { } record && Use(record, ModifyHandType.Choose, CombatController.instance.ChooseCardToModify);

    /// <summary>Reads the hero's stacks instead of the buff's, because a silence that was converted is reported under its new id.</summary>
    public void OnBuffChanged(BuffBehavior buff) => SetSilent(CombatController.instance.playerUnit.GetStackBuff(SilenceKey) > 0);

    public void OnBuffDisposed() => SetSilent(false);

    bool Use(ConfigAdditionalSkillRecord record, ModifyHandType discardType, Action<DiscardParam> ask)
    {
        if (record.requiredDiscardNumber == 0) ExecuteSkill(record, null);
        else
        {
            ask(new()
            {
                max = record.requiredDiscardNumber,
                titleDisard = record.titleDiscard,
                btnDiscard = record.btnTitleDiscard,
                type = discardType,
                callback = cards => ExecuteSkill(record, cards),
                onCancel = uiContainer.OnForceCancel,
            });
        }
        return true;
    }

    bool IsAllowed(SkillActiveCondition condition, int parameter)
    {
        switch (condition)
        {
            case SkillActiveCondition.HandSlotAvailable when parameter > 0:
                return Unit.drawManager.CardNumber < parameter || Refuse("General", "cannot_use_at_this_time");
            case SkillActiveCondition.HandSlotAvailable:
                return Unit.drawManager.CardNumber < PlayerDeckDataManager.MAX_CARD_IN_HAND || Refuse("General", "hand_is_full");
            case SkillActiveCondition.CardConsumedInBattle:
                return Unit.GetFixedCounter(CombatConfig.LAST_COMSUMED_CARD_PLAYED_KEY, CounterType.Combat, out _)
                    || Refuse("General", "need_at_least_one_card_consumed");
            case SkillActiveCondition.CardPlayedInBattle:
                return Unit.GetFixedCounter(CombatConfig.LAST_CARD_PLAYED_KEY, CounterType.Combat, out _) || Refuse("General", "cannot_use_at_this_time");
            case SkillActiveCondition.NotReachMaxSoulEssence:
                return !IsSoulEssenceFull()
                    || Refuse("General", "soul_essence_maxed", LocalizeUtility.ConsumableName((int)UsableConsumableItemType.SoulEssence));
            case SkillActiveCondition.HasCardInDiscardPile when parameter < 0:
                return Unit.GetCardNumberByCardType(CardType.All, DeckIndex.InDiscardPipe) >= -parameter || Refuse("General", "discard_pile_too_small");
            case SkillActiveCondition.HasCardInDiscardPile:
                return parameter > 0 && Unit.drawManager.AnyCardCardIn(DeckIndex.InDiscardPipe, card => card.id.x == parameter)
                    || Refuse("General", "no_card_in_discard_pile",
                        LocalizeUtility.GetSkillLocalizeParameters(LocalizeParameterType.CardName, [parameter.ToString()]));
            default:
                return true;
        }
    }

    void ExecuteSkill(ConfigAdditionalSkillRecord record, List<ICardContainer>? subs)
    {
        var battle = CombatController.instance;
        Unit.playerDeckManager.OnDecided();
        bool isXCost = record.cost < 0;
        int paid = Unit.ApplyCost(record.costType, GetCost(), isAuto: false, isUseSpecialCost: isXCost, isMissed: false);
        SkillBehaviorData source = new(index);
        source.SetSubSource(subs);
        // A cost of -1 counts the amount paid, -2 one more, and so on.
        battle.ApplyExecuter(source, default, Steps(record, isXCost ? paid - record.cost - 1 : null), TargetType.Self, Vector2.Zero);
        if (battle.enemyUnit.unitHealthManager.CurrentHP <= 0) Unit.Ledger.Count(TaskType.DefeatEnemyBySkill, 1);

        DataAPIController.UpdateDataByGenericPath(record.cooldown, $"{DataPath.COMBAT_CLASS_DATA_CHARACTER}/{index}/{nameof(ClassData.cooldown)}");
        Unit.AddLog(UnitChange.SetSkillCooldown(Unit, index, record.cooldown));
        battle.BlockJob(null);
        // Without payment and cooldown, the skill could be used any number of times, so it does not count.
        if (isXCost && paid == 0 && record.cooldown < 1) return;
        Unit.TriggerPassiveCondition(PassiveConditionType.UseSkill, default, 1f);
        // What reacts to it may decide the battle, too.
        battle.BlockJob(null);
        Unit.Ledger.Count(TaskType.UseSkill, 1);
        Unit.AddCounter(UnitCounterType.ActivateSkill, 0, 1);
    }

    /// <summary>The steps whose conditions hold.</summary>
    List<DataToExecute> Steps(ConfigAdditionalSkillRecord record, int? paid)
    {
        List<DataToExecute> steps = [];
        EffectConditions conditions = new(Unit);
        foreach (var step in record.executerData)
        {
            if (!conditions.Holds(step.idCondition)) continue;
            steps.Add(paid is { } x && step.xCostPower != XCostPower.None ? new(step, x, true) : new(step, 1, false));
        }
        return steps;
    }

    /// <summary>Whether effects have already granted the maximum number of soul essences for this run.</summary>
    static bool IsSoulEssenceFull()
    {
        string key = BattleHost.Run.GetUniqueKey(UsableConsumableItemType.SoulEssence);
        return key.Length > 0
            && (int)DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, key) >= BattleHost.Run.GetMaxUsabbleItemStackGainableByEffect(key);
    }

    void SetRecord(ConfigAdditionalSkillRecord? record)
    {
        dataConfig = record;
        id = record?.id ?? ClassData.NOT_AVAILABLE_ID;
    }

    void SetSilent(bool isSilent)
    {
        this.isSilent = isSilent;
        uiContainer.SetSilent(isSilent);
    }

    static bool Refuse(string table, string entry, params object[] values)
    {
        FlashNoti.OnShow(table, entry, values);
        return false;
    }
}
