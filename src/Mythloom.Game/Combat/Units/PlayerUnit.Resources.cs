using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Mana, earth essence, souls and skills.</summary>
public sealed partial class PlayerUnit
{
    /// <summary>The different colours of souls gained in this turn.</summary>
    List<ComboType> comboAddedInTurn = [];

    int currentComboFirstTurn;

    /// <summary>The saved values; every change is written to the save at once. Fields, because each card in hand reads them often.</summary>
    int _mana, _earthEssence;

    public override float GetEnergy(CardCostType costType) => costType switch
    {
        CardCostType.Mana => _mana,
        // The last point of health cannot be spent.
        CardCostType.HP => unitHealthManager.CurrentHP - 1,
        CardCostType.EarthEssence => _earthEssence,
        CardCostType.Block => armorManager.CurrentBlock,
        CardCostType.Posion => GetStackPassive(PoisonKey),
        _ => 0,
    };

    [Command("add-mana")]
    public int OnAddMana(int amount) => OnAddMana(amount, default);

    /// <summary>Returns the actual change. Mana has no upper limit, but it cannot be negative.</summary>
    public override int OnAddMana(int strength, ExecuteStepData stepData)
    {
        int old = _mana, mana = Math.Max(old + strength, 0);
        ShowMana(mana);
        if (mana < old) TriggerPassiveCondition(PassiveConditionType.UseMana, stepData, (float)(old - mana));
        // The reactions may have changed the mana as well.
        SaveMana(Math.Max(_mana + mana - old, 0));
        return mana - old;
    }

    public override void ResetMana()
    {
        int mana = GetMaxEnergy(CardCostType.Mana), maxEarth = GetMaxEnergy(CardCostType.EarthEssence);
        int excess = IsEarthEssenceUnlimited ? _earthEssence - maxEarth : 0;
        if (excess > 0)
        {
            SetEarthEssence(maxEarth);
            mana += excess;
        }
        ShowMana(mana);
        SaveMana(mana);
    }

    /// <summary>Returns the new amount.</summary>
    public override int OnAddEarthEssence(int strength, ExecuteStepData stepData)
    {
        int old = _earthEssence, essence = LimitEarthEssence(old + strength);
        if (essence == old) return essence;
        if (essence > old) AddTurnCounterOnly(UnitCounterType.EnergyAdded, (int)CardCostType.EarthEssence, essence - old);
        SetEarthEssence(essence);
        return essence;
    }

    /// <summary>Earth essence is displayed once the hero has a card that needs it.</summary>
    public void SetActiveEarthEssence(bool isActive) => uiManager.SetActiveEarthEssence(isActive);

    public override void AddEnergyCap(CardCostType type, StatModifier stat)
    {
        base.AddEnergyCap(type, stat);
        if (type == CardCostType.EarthEssence) QuestnAchievementController.instance.SetNonDC(TaskType.ReachMaxEarthEssense, GetMaxEnergy(type));
    }

    public override void AddInitManaModifier(StatModifier mod) => AddEnergyCap(CardCostType.Mana, mod);

    public override void RemoveInitManaModifier(string key) => RemoveEnergyCap(CardCostType.Mana, key);

    public override void AddInitDrawModifier(StatModifier mod) => playerDeckManager.AddInitDrawModifier(mod);

    public override void RemoveInitDrawModifier(string key) => playerDeckManager.RemoveInitDrawModifier(key);

    public override void OnAddCombo(int amount, ComboType soulType)
    {
        if (amount == 0) return;
        playerComboManager.OnAddCombo(soulType, amount);
        var gained = playerComboManager.CurrentSoulType;
        if (gained != ComboType.None && !comboAddedInTurn.Contains(gained)) comboAddedInTurn.Add(gained);
        if (Battle.CurrentTurn > 1) return;
        currentComboFirstTurn += amount;
        QuestnAchievementController.instance.Register(KeyEvent.SoulsInFirstTurn, currentComboFirstTurn);
    }

    public override (ComboType, int) GetCurrentCombo() => playerComboManager.GetCurrentCombo();

    public override int ComboTypeAddedInTurn() => comboAddedInTurn.Count;

    public override void AddComboMilestoneBuff(StatModifier mod, ComboType soulType) => playerComboManager.AddMilestoneMod(soulType, mod);

    public override void RemoveComboMilestoneBuff(string key, ComboType soulType) => playerComboManager.RemoveMilestoneMod(soulType, key);

    public override void RegisterComboConverter(int index, IConverter<ComboType> converter) => playerComboManager.RegisterComboConverter(index, converter);

    public override void UnRegisterComboConverter(int index, IConverter<ComboType> converter) => playerComboManager.UnregisterComboConverter(index, converter);

    public override void RegisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) =>
        playerComboManager.RegisterComboTriggerExtender(converter);

    public override void UnregisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) =>
        playerComboManager.UnregisterComboTriggerExtender(converter);

    public override void RegisterComboBonus(IBonus bonus) => playerComboManager.RegisterComboBonus(bonus);

    public override void UnRegisterComboBonus(IBonus bonus) => playerComboManager.UnRegisterComboBonus(bonus);

    public override int GetRandomValidSkillIndex() => skillManager.GetRandomValidSkillIndex();

    public override void ResetSkillCooldown(int skillIndex)
    {
        skillManager.ResetSkillCooldown(skillIndex);
        LogSkillCooldown(skillIndex, 0);
    }

    public override void ChangeSkillCooldown(int skillIndex, int amount) => LogSkillCooldown(skillIndex, skillManager.ChangeSkillCooldown(skillIndex, amount));

    public override void ChangeAllSkillCooldown(int amount)
    {
        int[] cooldowns = skillManager.ChangeAllSkillCooldown(amount);
        for (int slot = 0; slot < cooldowns.Length; slot++) LogSkillCooldown(slot, cooldowns[slot]);
    }

    public override void ChangeSkill(int skillIndex, int idSkill)
    {
        skillManager.ChangeSkill(skillIndex, idSkill);
        AddLog(UnitChange.RefreshSkill(this, skillIndex));
    }

    /// <summary>A negative cooldown means that nothing has changed.</summary>
    void LogSkillCooldown(int slot, int cooldown)
    {
        if (cooldown >= 0) AddLog(UnitChange.SetSkillCooldown(this, slot, cooldown));
    }

    void SetEarthEssence(int amount)
    {
        AddLog(UnitChange.ChangeEarthEssense(this, amount));
        DataAPIController.SetData(_earthEssence = amount, DataPath.CURRENT_EARTH_ESSENCE_DATA_PLAYER);
    }

    void LoadEnergy()
    {
        _mana = DataAPIController.GetData<int>(DataPath.CURRENT_MANA_DATA_CHARACTER);
        _earthEssence = DataAPIController.GetData<int>(DataPath.CURRENT_EARTH_ESSENCE_DATA_PLAYER);
    }

    void SaveMana(int mana) => DataAPIController.SetData(_mana = mana, DataPath.CURRENT_MANA_DATA_CHARACTER);

    void ShowMana(int mana)
    {
        uiManager.SetCostSwitchForm(isAffordable: mana >= CostSwitchForm);
        AddLog(UnitChange.SetMana(this, mana));
    }
}
