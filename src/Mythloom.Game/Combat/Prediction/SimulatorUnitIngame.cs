using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>
/// A simulated unit for forecasts. It is created from the save for each forecast. All its effects run at once, and nothing is saved, shown or reported. Some
/// data, such as the hand, is read from the real unit.
/// </summary>
public sealed class SimulatorUnitIngame : UnitIngame
{
    readonly PredictionManager _forecast;
    readonly PredictionComboManager _comboManager;
    int comboAddedInTurn;

    /// <summary>Energy spent during the forecast; negative if energy was gained.</summary>
    int usedMana, usedEssence;

    /// <summary>The hero's hand without the cards that were played, discarded or burnt during the forecast.</summary>
    List<CardBehaviorData> _hand = [];

    /// <summary>What the effects do that a hit has set off before it arrived. Null if no hit is on its way.</summary>
    List<Action>? _afterHit;

    /// <summary>The number of cards burnt from the enemy's hand. The enemy has only a number of cards there, not real ones.</summary>
    int cardDiscarded;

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

    public override int CardNumber => _hand.Count;

    protected override ITriggerSource Triggers => _forecast;

    bool IsHero => self == TargetType.Self;

    static PlayerUnit Hero => Battle.playerUnit;

    UnitIngame Real => IsHero ? Hero : Battle.enemyUnit;

    public override void Init()
    {
        usedMana = usedEssence = cardDiscarded = 0;
        _afterHit = null;
        ID = Real.ID;
        _hand = Real.GetHand() ?? [];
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
        _hand = [];
        actionData = null;
    }

    public override int GetCurrentTurn() => Battle.CurrentTurn + (IsHero ? 0 : 1);

    public override IUnit GetUnitSelfOf(TargetType owner) => _forecast.GetUnitSelfOf(owner);

    public override IUnit GetUnitEnemyOf(TargetType owner) => _forecast.GetUnitEnemyOf(owner);

    public override IUnit GetUnitTarget(TargetType target) => _forecast.GetUnitTarget(self, target);

    public override void OnEndTurn(TargetType turnOwner) => passiveManager.OnEndTurn();

    public override void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position)
    {
        if (_afterHit is null) executer.OnExecuted(position, stepData);
        else _afterHit.Add(() => executer.OnExecuted(position, stepData));
    }

    /// <summary>Lets the effects that follow wait until the hit has arrived, as they do in the queue of a battle.</summary>
    internal void AwaitHit() => _afterHit ??= [];

    public override void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) => AddJob(jobID, executer, stepData, position);

    public override uint NewStepUID() => _forecast.NewStepUID();

    public override void PlayFeedback(string vfxEntity)
    {
    }

    public override void AddLog(in ExecutingLogData.Log change)
    {
    }

    public override void MiniBlockJob()
    {
    }

    public override void PostExecute()
    {
    }

    public override void CheckCardModDirtyState()
    {
    }

    public override void OnDamaged(DamageTable damageTable, TargetType owner, ExecuteStepData stepData)
    {
        var waiting = _afterHit;
        _afterHit = null;
        OnTakenDamge?.Invoke(damageTable.strength);
        float hpBefore = unitHealthManager.CurrentHP;
        CountDamage(owner, damageTable.strength);
        TakeHit(damageTable, owner, stepData, hpBefore);
        foreach (var act in waiting ?? []) act();
    }

    public override float OnHeal(float strength, Action<float>? onOverHeal, ExecuteStepData stepData)
    {
        float healed = unitHealthManager.OnHeal(strength, stepData, onOverHeal is not null, out float overHeal);
        bool isOver = onOverHeal is not null && overHeal > 0;
        if (isOver) onOverHeal!(overHeal);
        _forecast.AddDamgeTo(isOver ? overHeal - strength : -strength, self, DamageType.Pierce);
        return healed;
    }

    public override void SetHP(float amount, ExecuteStepData stepData) =>
        _forecast.AddDamgeTo(-unitHealthManager.SetHp(amount, stepData), self, DamageType.Pierce);

    public override void SetHPByPercent(float percent, ExecuteStepData stepData) =>
        _forecast.AddDamgeTo(-unitHealthManager.SetHPByPercent(percent, stepData), self, DamageType.Pierce);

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

    public override int GetColorInHand() => IsHero ? PlayerDeckDataManager.CountColours(_hand.Select(static card => card.id)) : 0;

    public override int GetColorInDeck() => Real.GetColorInDeck();

    public override int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) =>
        !IsHero ? actionData?.cardNumberByCardType ?? 0
        : deckIndex == DeckIndex.InHand ? _hand.Count(card => card.CardType.Contains(type))
        : Hero.GetCardNumberByCardType(type, deckIndex);

    public override int DiscardAllHand()
    {
        if (!IsHero) return actionData?.cardInHandCount ?? 0;
        var discarded = _hand.FindAll(DeckHandDataManager.IsDiscardable);
        _hand.RemoveAll(DeckHandDataManager.IsDiscardable);
        discarded.FindAll(static card => card.CardEffects.Contains(CardEffect.ActiveWhenDiscard)).ForEach(Activate);
        return discarded.Count;
    }

    public override void ExecuteCardByEffect(CardEffect effect, Action? callback)
    {
        if (!IsHero) return;
        foreach (var card in _hand.FindAll(card => effect == CardEffect.All || card.CardEffects.Contains(effect)))
        {
            // One of the cards before it may have removed it from the hand.
            if (_hand.Remove(card)) Activate(card);
        }
    }

    /// <summary>Runs a card that acts by itself and has left the hand.</summary>
    public void Activate(CardBehaviorData card) => drawManager.AddThenExecute(card.Clone(), isAuto: true);

    public override int BurnHand()
    {
        if (IsHero) return _hand.RemoveAll(static _ => true);
        int burnt = Math.Max((actionData?.cardInHandCount ?? 0) - cardDiscarded, 0);
        cardDiscarded += burnt;
        return burnt;
    }

    /// <summary>A card is removed from the hand before its effects run, as in the real battle.</summary>
    public void RemoveFromHand(CardBehaviorData card) => _hand.Remove(card);

    /// <summary>Forecasts do not roll dice.</summary>
    public override Task<List<int>> RollADice(CardBehaviorData? cardBehaviorData) => System.Threading.Tasks.Task.FromResult<List<int>>([]);

    protected override UnitArmorManager CreateArmor() => new PredictionUnitArmorManager(this, _forecast);

    protected override InputDamageManager CreateInputDamage(Dictionary<DamageElemental, int> resistance) =>
        new PredictInputDamageManager(this, resistance);

    protected override void OnInitManaAndDrawStat()
    {
        if (IsHero) LoadEnergyCaps();
        drawManager = new PredictUnitDrawManager(this, _forecast);
    }

    protected override Dictionary<DamageElemental, int> GetResistance() => IsHero ? base.GetResistance() : DataAdventureAPI.GetResistanceData(ID);

    protected override void SetupBaseStat()
    {
        Level = IsHero ? 1 : BattleHost.Mode.DiffLevel;
        SetStats(DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.SoulStatDataPath(self))
            ?? DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.CHARACTER_SOUL_STAT));
    }

    protected override void OnHealthLost(float lost, DamageType damageType) => _forecast.AddDamgeTo(lost, self, damageType);

    protected override void OnDamagedByHero(float strength)
    {
    }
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

    public override void ResetBlock()
    {
        _told = float.NaN;
        base.ResetBlock();
    }

    public override void SaveData(float current)
    {
        if (!float.IsNaN(_told)) _forecast.AddShieldToPlayer(current - _told, ShownPoints.Of(current) - ShownPoints.Of(_told), parent.self);
        _told = current;
    }
}

/// <summary>Announces each hit to the simulated unit.</summary>
sealed class PredictInputDamageManager(SimulatorUnitIngame unit, Dictionary<DamageElemental, int> resistance) : InputDamageManager(unit, [], resistance)
{
    public override DamageTable ActiveInputDamageModifier(DamageTable damageTable, ExecuteStepData stepData)
    {
        unit.AwaitHit();
        return base.ActiveInputDamageModifier(damageTable, stepData);
    }
}

/// <summary>Draws no cards. A card that an effect forces to be played is played at once.</summary>
sealed class PredictUnitDrawManager(SimulatorUnitIngame unit, PredictionManager forecast) : UnitDrawManager(unit)
{
    public override int CardNumber => unit.CardNumber;

    public override void AddThenExecute(CardBehaviorData card, bool isAuto)
    {
        PredictCardBehavior play = new(DataAPIController.GetData<int>(DataPath.PLAYER_CARD_PLAYED_IN_TURN), null);
        play.Init(parent.self, card, -1, parent.self == TargetType.Self ? CardNumber : 1, -1);
        play.GetMana(forecast.GetUnitSelfOf(parent.self));
        play.OnExecute(Vector2.Zero, isAuto, isPlayed: false, isFirstExecute: true);
    }
}

/// <summary>Ignores effects that draw, add or change cards, or depend on chance.</summary>
sealed class PredictUnitExecuterManager(UnitIngame parent) : UnitExecuterManager(parent)
{
    protected override Executer GetExecuter(ExecuterType type, TargetType target) => type switch
    {
        ExecuterType.Draw or ExecuterType.Discard or ExecuterType.Glide or ExecuterType.ResetAllCooldown or ExecuterType.DrawCardById
            or ExecuterType.AddCardToDrawPool or ExecuterType.AddRandomCardByCardType or ExecuterType.FillHandWithCardType
            or ExecuterType.MultiplyStackEffectByAffectivity or ExecuterType.ConsumeSubSourceCost or ExecuterType.AddRandomCardToDrawPipeByCardType
            or ExecuterType.SwapCardTypeInDrawPile or ExecuterType.CastRandomCardByCardType or ExecuterType.GetBackConsumedCard
            or ExecuterType.CullingBlade or ExecuterType.InsertTreasure => Executer.GetEmptyExecuter(target),
        ExecuterType.UsingSubSourceCountAsStrengthMul => new Predict_UsingSubSourceCountAsStrengthMulExecuterType(target),
        ExecuterType.UsingRemainingManaAsStrengthMul => new Predict_UsingRemainingManaAsStrengthMulExecuterType(target),
        _ => base.GetExecuter(type, target),
    };
}

/// <summary>Keeps effects that depend on chance or change cards, but they do nothing.</summary>
sealed class PredictUnitPassiveManager(UnitIngame parent, PassiveConditionEventChannel channel) : UnitPassiveManager(parent, channel)
{
    public override int InitPassive(IUnit source, int idPassive, int stack, EffectSource effectSource, Action? callback = null) =>
        base.InitPassive(source, idPassive, stack, effectSource);

    public override int InitBuff(int idBuff, int stack, EffectSource effectSource, Action? callback = null) => base.InitBuff(idBuff, stack, effectSource);

    protected override PassiveBehavior? GetPassiveByType(PassiveType type) => type switch
    {
        PassiveType.CloneCardExecuter => new Predict_CloneCardExecuterPassive(),
        PassiveType.ReduceSourceCardByChance or PassiveType.ActiveEffectByChance or PassiveType.CloneCardByChance or PassiveType.AddCardModifyToTarget =>
            new PassiveBehavior(),
        _ => base.GetPassiveByType(type),
    };
}
