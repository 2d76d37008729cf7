using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>The hero in a battle: a unit with mana, souls, piles, skills and possibly a second form.</summary>
public sealed partial class PlayerUnit : UnitIngame
{
    public readonly UnitIdleState idleState = new();
    readonly PlayerUnitAttackState attackState = new();
    readonly PlayerUnitDamagedState damagedState = new();

    /// <summary>Counters for the whole run.</summary>
    CounterTable runCombatCounter = new();

    public PlayerUnit(PassiveConditionEventChannel channel) : base(unit => new(unit, channel)) => playerComboManager = new(this);

    public IPlayerPanel uiManager { get; set; } = IPlayerPanel.Unseen;

    public PlayerComboManager playerComboManager { get; }

    public PlayerUnitSkillManager skillManager { get; } = new();

    public PlayerUnitDrawManager playerDeckManager { get; private set; } = null!;

    public override UnitDrawManager drawManager => playerDeckManager;

    /// <summary>Determines which of the hero's passives are unlocked.</summary>
    public int levelEnhance { get; private set; }

    public int NumberOfCardsPlayedInBattle
    {
        get;
        private set
        {
            field = value;
            OnNumberOfCardsPlayedInBattleChanged?.Invoke(value);
        }
    }

    public event Action<int>? OnNumberOfCardsPlayedInBattleChanged;

    public override void Init()
    {
        feedbackManager.ShowSpecialForm(false);
        OnNumberOfCardsPlayedInBattleChanged = null;
        NumberOfCardsPlayedInBattle = 0;
        comboAddedInTurn = [];
        levelEnhance = (Battle.CombatListerner as IFixCombatListener)?.LevelEnhance ?? BattleHost.Mode.GetPlayerLevelEnhance();
        EnterStage();
        SetActiveEarthEssence(false);
        LoadEnergy();
        playerComboManager.Init();
        playerComboManager.IsRestoring = true;
        base.Init();
        playerComboManager.IsRestoring = false;
        uiManager.Init(unitHealthManager.CurrentHP, GetStatValue(StatType.MaxHP), (int)GetEnergy(CardCostType.EarthEssence),
            GetMaxEnergy(CardCostType.EarthEssence));
        uiManager.SetMaxMana(GetMaxEnergy(CardCostType.Mana));
        skillManager.Init(this, passiveManager);
        currentComboFirstTurn = 0;
        isAllowToSwapForm = Battle.TurnOwner != TargetType.Self;
        uiManager.SetCostSwitchForm(CostSwitchForm);
        uiManager.ChangeFormDes(isUsingForm);
        RegisterState(idleState);
        RegisterState(attackState);
        RegisterState(damagedState);
        Initialize();
    }

    /// <summary>Shows the hero in the form in which he was saved.</summary>
    public void EnterStage()
    {
        ID = DataAPIController.GetData<int>(DataPath.PLAYER_INGAME_ID);
        currentForm = DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT);
        isUsingForm = DataAPIController.GetData<bool>(DataPath.IS_USING_FORM_IN_COMBAT);
        feedbackManager.SetPosition();
        SetupGraphics(EquippedSkin());
    }

    public override void InitCharacterPassive()
    {
        AddCounter(UnitCounterType.SavedHealthValue, 0, GetCurrentHPPercent());
        if (Battle.CombatListerner is IFixCombatListener)
        {
            ActiveHeroPassives();
            return;
        }
        levelEnhance = BattleHost.Mode.GetPlayerLevelEnhance();
        ActiveHeroPassives();
        HashSet<int> ofForm = [];
        if (currentForm > 0 && ConfigController.ConfigCharacter.GetRecordByKeySearch(currentForm) is { } form)
        {
            foreach (var passive in form.lsPassiveData)
            {
                ActivePassive(passive.id, EffectSource.FormEffect);
                ofForm.Add(passive.id);
            }
        }
        foreach (int id in DataAPIController.GetData<List<int>?>(DataPath.GOD_BLESSING_SKILL) ?? [])
        {
            if (ofForm.Contains(id)) TagPassive(id, EffectSource.AdditionalEffect);
            else ActivePassive(id, EffectSource.AdditionalEffect);
        }
        BattleHost.Run.ActiveWorldBattleItem(this);
        BattleHost.Run.SaveIfDirty();
    }

    public override void OnSetupNewTurn()
    {
        int[] cooldowns = skillManager.UpdateCooldown();
        for (int slot = 0; slot < cooldowns.Length; slot++) AddLog(UnitChange.SetSkillCooldown(this, slot, cooldowns[slot]));
    }

    public override void ResetTurnCounter()
    {
        comboAddedInTurn.Clear();
        playerComboManager.Reset();
        base.ResetTurnCounter();
        // Cards that cost more with each play of the turn also lie in the piles.
        playerDeckManager.RefreshDeckMod();
    }

    public override void OnActiveTurn(bool isSuccess)
    {
        if (isSuccess)
        {
            Battle.SetButtonEndTurn(true);
            uiManager.SetActiveChangeForm(true);
        }
        else
        {
            Battle.Shown.Banner.ShowClock(Battle.InThisBattle(() => Battle.OnPlayerEndTurn()));
        }
    }

    /// <summary>The hero can always end the turn.</summary>
    [UnusedByGame]
    public bool TryEndTurn() => true;

    public override void EndItsTurn()
    {
        base.EndItsTurn();
        uiManager.SetActiveChangeForm(false);
        playerDeckManager.TickDeckEndTurn();
        AddHandExecuteJob(HandChange.UpdateTimeLife());
    }

    public void SaveDeckData() => playerDeckManager.Save();

    public override void AddCounter(UnitCounterType counterIndex, int index, float value)
    {
        base.AddCounter(counterIndex, index, value);
        runCombatCounter.Add(CounterType.Run, counterIndex, index, value);
    }

    /// <summary>Changes only the counter for this turn, and does not save it.</summary>
    public void AddTurnCounterOnly(UnitCounterType counterIndex, int index, int value) => AddCounter(CounterType.Turn, counterIndex, index, value);

    public override float GetCounter(CounterType type, UnitCounterType counterIndex, int index) =>
        type == CounterType.Run ? runCombatCounter.Get(type, counterIndex, index) : base.GetCounter(type, counterIndex, index);

    public override bool GetFixedCounter(string key, CounterType type, out object? value) => FindFixedCounter(key, type, out value);

    /// <summary>Reports the results of the last turn and of the battle so far to the quests.</summary>
    public void CollectAchievementData()
    {
        const int Wet = BuffBehavior.WET_BUFF_ID, Burn = PassiveBehavior.BURN_ID, Poison = PassiveBehavior.POISON_PASSIVE_ID;
        DataAdventureAPI.SetTaskDataRun((int)GetCounter(CounterType.Combat, UnitCounterType.InflictNegativeEffect, 0),
            TaskType.ActiveNegativeEffectOnEnemyBySideIn1Combat);
        var quests = QuestnAchievementController.instance;
        quests.SetNonDC(TaskType.GainEarthEssenceIn1Turn, InTurn(UnitCounterType.EnergyAdded, (int)CardCostType.EarthEssence));
        quests.SetNonDC(TaskType.InflictOnEnemyBuffIn1Turn, InTurn(UnitCounterType.InflictNegativeBuff, Wet), Wet);
        quests.SetNonDC(TaskType.SelfInflictPassiveIn1Turn, InTurn(UnitCounterType.SelfInflictPassive, Burn), Burn);
        quests.SetNonDC(TaskType.SelfInflictPassiveIn1Turn, InTurn(UnitCounterType.SelfInflictPassive, Poison), Poison);

        int InTurn(UnitCounterType counter, int index) => (int)GetCounter(CounterType.Turn, counter, index);
    }

    public override void OnDead()
    {
        feedbackManager.ShowSpecialForm(false);
        base.OnDead();
    }

    public override void Dispose(bool isAutoDisposed)
    {
        StopRoutines();
        if (isDispose) return;
        base.Dispose(isAutoDisposed);
        if (isAutoDisposed) return;
        unitHealthManager.ResetStat();
        Battle.Shown.View.ResetHPBar(unitHealthManager.MaxHp);
        uiManager.OnHide();
    }

    public override void SaveCounters()
    {
        DataAPIController.SetData(combatCounters, DataPath.COMBAT_COUNTERS_DATA_CHARACTER_IN_COMBAT);
        DataAPIController.SetData(combatFixedCounter, DataPath.COMBAT_FIXED_COUNTERS_DATA_CHARACTER_IN_COMBAT);
        DataAPIController.SetData(runCombatCounter, DataPath.COMBAT_COUNTER);
    }

    protected override void SetupBaseStat()
    {
        Level = BattleHost.Mode.GetPlayerLevel();
        runCombatCounter = DataAPIController.GetData<CounterTable?>(DataPath.COMBAT_COUNTER) ?? new();
        SetStats(DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.PLAYER_INGAME_STATS)
            ?? DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.CHARACTER_SOUL_STAT));
    }

    protected override void OnInitManaAndDrawStat()
    {
        LoadEnergyCaps();
        playerDeckManager = new(this, DataAPIController.GetData<int>(DataPath.INIT_DRAW_STAT));
        playerDeckManager.Initialize();
    }

    void ActiveHeroPassives()
    {
        foreach (var passive in ConfigController.ConfigCharacter.GetRecordByKeySearch(ID)!.lsPassiveData)
        {
            if (passive.unlockLevel <= levelEnhance) ActivePassive(passive.id, EffectSource.CharacterEffect);
        }
    }

    /// <summary>Adds another source to a passive that the hero already has.</summary>
    void TagPassive(int id, EffectSource source)
    {
        foreach (var effect in ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(id)!.activeEffectData)
        {
            if (effect.type == PassiveActiveEffect.ActivePassive) passiveManager.AddPassiveEffectSourceTag(effect.idEffect, source);
            else if (effect.type == PassiveActiveEffect.ActiveBuff) passiveManager.AddBuffEffectSourceTag(effect.idEffect, source);
        }
    }
}
