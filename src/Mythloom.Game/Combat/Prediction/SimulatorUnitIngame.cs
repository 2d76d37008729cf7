using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// A simulated unit for forecasts. It is created from the save for each forecast. Its effects run in the queue of the forecast, and nothing is saved, shown or
/// reported. Some data, such as the hand, is read from the real unit.
/// </summary>
public sealed partial class SimulatorUnitIngame : UnitIngame
{
    readonly PredictionManager _forecast;
    readonly PredictionComboManager _comboManager;
    int comboAddedInTurn;

    /// <summary>Energy spent during the forecast; negative if energy was gained.</summary>
    int usedMana, usedEssence;

    /// <summary>Null for the enemy.</summary>
    PredictHeroDrawManager? _cards;

    public SimulatorUnitIngame(PredictionManager forecast, TargetType side, PassiveConditionEventChannel channel)
        : base(unit => new PredictUnitPassiveManager(unit, channel))
    {
        _forecast = forecast;
        self = side;
        Ledger = new SilentLedger(side);
        unitExecuterManager = new PredictUnitExecuterManager(this);
        _comboManager = new(this);
    }

    public override TargetType self { get; }

    public override TargetType target => IsHero ? TargetType.Enemy : TargetType.Self;

    public override TargetType TurnOwner => _forecast.TurnOwner;

    public override UnitLedger Ledger { get; }

    /// <summary>The enemy's current action, which also contains the number of cards in its hand.</summary>
    public MonsterActionData? actionData { get; set; }

    public override int CardNumber => drawManager.CardNumber;

    protected override ITriggerSource Triggers => _forecast;

    bool IsHero => self == TargetType.Self;

    /// <summary>Whether the hero is dead. The rest of the enemy's turn is still foretold, but gives him nothing back.</summary>
    bool IsFallen => IsHero && _forecast.Jobs.IsHeroBeaten;

    static PlayerUnit Hero => Battle.playerUnit;

    UnitIngame Real => IsHero ? Hero : Battle.enemyUnit;

    public override void Init()
    {
        usedMana = usedEssence = 0;
        ID = Real.ID;
        if (IsHero) Hero.playerComboManager.InitSimulateCombo(_comboManager);
        base.Init();
        if (IsHero) _comboManager.EndRestoring();
        comboAddedInTurn = Hero.ComboTypeAddedInTurn();
        CardPlayedInTurn = Real.CardPlayedInTurn;
        CardActivedInTurn = Real.CardActivedInTurn;
    }

    /// <summary>Drops references to the real cards, which would keep the finished run in memory.</summary>
    public void ReleaseBattle()
    {
        _cards = null;
        drawManager = new PredictUnitDrawManager(this, _forecast);
        actionData = null;
    }

    public override int GetCurrentTurn() => _forecast.CurrentTurn;

    public override IUnit GetUnitSelfOf(TargetType owner) => _forecast.GetUnitSelfOf(owner);

    public override IUnit GetUnitEnemyOf(TargetType owner) => _forecast.GetUnitEnemyOf(owner);

    public override IUnit GetUnitTarget(TargetType target) => _forecast.GetUnitTarget(self, target);

    public override void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) =>
        _forecast.Jobs.AddJob(jobID, executer, stepData, position);

    public override void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) =>
        _forecast.Jobs.InsertJob(jobID, executer, stepData, position);

    public override uint NewStepUID() => _forecast.NewStepUID();

    public override void PlayFeedback(string vfxEntity)
    {
        if (!string.IsNullOrEmpty(vfxEntity)) _forecast.Jobs.InsertEmptyJob(vfxEntity, this);
    }

    public override void AddLog(in ExecutingLogData.Log change) => _forecast.Jobs.AddLog(change);

    public override void MiniBlockJob() => _forecast.Jobs.MiniBlock(null);

    public override void PostExecute() => _forecast.Jobs.AddBlock(null);

    public override void CheckCardModDirtyState() { }

    public override bool IsLucky(float chance)
    {
        _forecast.LeaveOpen();
        return false;
    }

    public override void WinAtOnce(ILogData sign)
    {
        var loser = GetUnitTarget(TargetType.Enemy);
        float health = loser.unitHealthManager.CurrentHP;
        _forecast.AddHit(new(health, self, DamageElemental.NotFound, DamageType.Pierce), loser.self);
        loser.unitHealthManager.ChangeHP(-health, default, EffectType.Flat, out _);
        _forecast.AddDamgeTo(health, loser.self);
    }

    public override void OnDamaged(DamageTable damageTable, TargetType owner, ExecuteStepData stepData)
    {
        _forecast.AddHit(damageTable, self);
        base.OnDamaged(damageTable, owner, stepData);
    }

    public override float OnHeal(float strength, Action<float>? onOverHeal, ExecuteStepData stepData)
    {
        if (IsFallen) return 0;
        // The difference of two great amounts of Health would be less exact.
        float gain = MathF.Min(strength, unitHealthManager.MaxHp - unitHealthManager.CurrentHP), healed = base.OnHeal(strength, onOverHeal, stepData);
        _forecast.AddDamgeTo(-gain, self);
        return healed;
    }

    public override void SetHP(float amount, ExecuteStepData stepData)
    {
        if (!IsFallen) _forecast.AddDamgeTo(-unitHealthManager.SetHp(amount, stepData), self);
    }

    public override void SetHPByPercent(float percent, ExecuteStepData stepData)
    {
        if (!IsFallen) _forecast.AddDamgeTo(-unitHealthManager.SetHPByPercent(percent, stepData), self);
    }

    public override float GetEnergy(CardCostType costType) => !IsHero ? actionData?.specialMana ?? 0 : costType switch
    {
        CardCostType.Mana => Hero.GetEnergy(costType) - usedMana,
        CardCostType.EarthEssence => Hero.GetEnergy(costType) - usedEssence,
        CardCostType.HP => unitHealthManager.CurrentHP - 1,
        CardCostType.Block => armorManager.CurrentBlock,
        CardCostType.Posion => GetStackPassive(PoisonKey),
        _ => 0,
    };

    public override int OnAddEarthEssence(int strength, ExecuteStepData stepData)
    {
        int old = (int)GetEnergy(CardCostType.EarthEssence), essence = LimitEarthEssence(old + strength);
        usedEssence -= essence - old;
        return essence;
    }

    public override int OnAddMana(int strength, ExecuteStepData stepData)
    {
        strength = Math.Max(strength, -(int)GetEnergy(CardCostType.Mana));
        if (strength < 0 && IsHero) TriggerPassiveCondition(PassiveConditionType.UseMana, stepData, (float)-strength);
        usedMana -= strength;
        return strength;
    }

    public override void OnAddCombo(int amount, ComboType soulType)
    {
        if (IsHero) _comboManager.OnAddCombo(soulType, amount);
    }

    public override (ComboType, int) GetCurrentCombo() => IsHero ? _comboManager.GetCurrentCombo() : Real.GetCurrentCombo();

    public override int ComboTypeAddedInTurn() => comboAddedInTurn;

    public override void AddComboMilestoneBuff(StatModifier mod, ComboType soulType)
    {
        if (IsHero) _comboManager.AddMilestoneMod(soulType, mod);
    }

    public override void RemoveComboMilestoneBuff(string key, ComboType soulType)
    {
        if (IsHero) _comboManager.RemoveMilestoneMod(soulType, key);
    }

    public override void RegisterComboConverter(int index, IConverter<ComboType> converter)
    {
        if (IsHero) _comboManager.RegisterComboConverter(index, converter);
    }

    public override void UnRegisterComboConverter(int index, IConverter<ComboType> converter)
    {
        if (IsHero) _comboManager.UnregisterComboConverter(index, converter);
    }

    public override void RegisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter)
    {
        if (IsHero) _comboManager.RegisterComboTriggerExtender(converter);
    }

    public override void UnregisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter)
    {
        if (IsHero) _comboManager.UnregisterComboTriggerExtender(converter);
    }

    public override void RegisterComboBonus(IBonus bonus)
    {
        if (IsHero) _comboManager.RegisterComboBonus(bonus);
    }

    public override void UnRegisterComboBonus(IBonus bonus)
    {
        if (IsHero) _comboManager.UnRegisterComboBonus(bonus);
    }

    protected override UnitArmorManager CreateArmor() => new PredictionUnitArmorManager(this, _forecast);

    protected override void OnInitManaAndDrawStat()
    {
        if (IsHero) LoadEnergyCaps();
        _cards = IsHero ? new(this, _forecast, Hero.playerDeckManager) : null;
        drawManager = _cards ?? new PredictUnitDrawManager(this, _forecast);
    }

    protected override Dictionary<DamageElemental, int> GetResistance() => IsHero ? base.GetResistance() : Battle.enemyUnit.Resistance;

    protected override void SetupBaseStat()
    {
        Level = IsHero ? 1 : BattleHost.Mode.DiffLevel;
        SetStats(DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.SoulStatDataPath(self))
            ?? DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.CHARACTER_SOUL_STAT));
    }

    /// <summary>Uses the stats of the last forecast again, because there are many forecasts in a turn.</summary>
    protected override void SetStats(Dictionary<string, float>? saved)
    {
        if (saved?.Count != stats.Count)
        {
            base.SetStats(saved);
            return;
        }
        foreach (var (key, value) in saved)
        {
            if (stats.TryGetValue(key, out var stat)) stat.Reset(value);
            else
            {
                base.SetStats(saved);
                return;
            }
        }
    }

    protected override void OnHealthLost(float lost, DamageType damageType)
    {
        base.OnHealthLost(lost, damageType);
        _forecast.AddDamgeTo(lost, self);
    }

    protected override void OnDamagedByHero(float strength) { }
}

/// <summary>Reports every change to the forecast, except for the block that is removed at the start of a turn.</summary>
sealed class PredictionUnitArmorManager : UnitArmorManager
{
    readonly PredictionManager _forecast;
    float _told;

    public PredictionUnitArmorManager(IUnit parent, PredictionManager forecast) : base(parent)
    {
        _forecast = forecast;
        _told = currentBlock;
    }

    /// <summary>Whether the forecast has reached the unit's next turn, before which its block disappears.</summary>
    public bool IsGone { get; private set; }

    public override void ResetBlock()
    {
        _told = float.NaN;
        IsGone = !IsKept;
        base.ResetBlock();
    }

    public override void SaveData(float current)
    {
        if (!float.IsNaN(_told)) _forecast.AddShieldToPlayer(current - _told, ShownPoints.Of(current) - ShownPoints.Of(_told), parent.self);
        _told = current;
    }
}

/// <summary>Ignores effects on what lasts longer than the battle, and those that only draw random numbers.</summary>
sealed class PredictUnitExecuterManager(UnitIngame parent) : UnitExecuterManager(parent)
{
    protected override Executer GetExecuter(ExecuterType type, TargetType target) => type switch
    {
        ExecuterType.InsertTreasure or ExecuterType.ChangeAdventureCurrency => Executer.GetEmptyExecuter(target),
        ExecuterType.AddRandomGemToRandomCard => new Predict_AddRandomGemToRandomCardExecuterType(),
        ExecuterType.BurnCardThenCheckCardType => new Predict_BurnCardThenCheckCardTypeExecuterType(),
        ExecuterType.DeactiveStackEffectByAffectivity when !PredictionManager.instance.Jobs.IsChanceKnown =>
            new Predict_DeactiveStackEffectByAffectivityExecuterType(),
        _ => base.GetExecuter(type, target),
    };
}

/// <summary>Effects that only change cards do nothing.</summary>
sealed class PredictUnitPassiveManager(UnitIngame parent, PassiveConditionEventChannel channel) : UnitPassiveManager(parent, channel)
{
    public override int InitPassive(IUnit source, int idPassive, int stack, EffectSource effectSource, Action? callback = null) =>
        base.InitPassive(source, idPassive, stack, effectSource);

    public override int InitBuff(int idBuff, int stack, EffectSource effectSource, Action? callback = null) => base.InitBuff(idBuff, stack, effectSource);

    /// <summary>In the hero's turn null if there are several, because then chance decides.</summary>
    public override IEffect? GetRandomEffectByAffectivity(bool isPassive, float affectivity, bool isCleansing)
    {
        if (PredictionManager.instance.Jobs.IsChanceKnown) return base.GetRandomEffectByAffectivity(isPassive, affectivity, isCleansing);
        var (passives, buffs) = GetCurrent();
        List<IEffect> found = [.. passives.Values.Concat<IEffect>(buffs.Values).Where(effect => CheckEffectAffectivity(effect, affectivity, isCleansing))];
        if (found.Count > 1) PredictionManager.instance.LeaveOpen();
        return found.Count == 1 ? found[0] : null;
    }

    protected override PassiveBehavior? GetPassiveByType(PassiveType type) => type switch
    {
        PassiveType.CloneCardExecuter => new Predict_CloneCardExecuterPassive(),
        PassiveType.CloneCardByChance => new Predict_CloneCardByChancePassive(),
        PassiveType.ReduceSourceCardByChance or PassiveType.AddCardModifyToTarget => new PassiveBehavior(),
        _ => base.GetPassiveByType(type),
    };
}
