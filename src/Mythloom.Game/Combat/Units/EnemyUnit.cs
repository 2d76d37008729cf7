using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>The enemy of a battle. It has no piles: each turn it plays a set of cards in a fixed order, which is shown in advance.</summary>
public sealed class EnemyUnit : UnitIngame, IPredictListerner
{
    readonly EnemyUnitExecutingState executingState = new();
    int colorInDeck;
    bool isPredicted;
    int monsterLevelEnhance;

    public EnemyUnit(PassiveConditionEventChannel channel) : base(unit => new(unit, channel)) { }

    public override TargetType self => TargetType.Enemy;

    public override TargetType target => TargetType.Self;

    public IEnemyPanel uiManager { get; set; } = IEnemyPanel.Unseen;

    /// <summary>The views that show the enemy's next cards, used in turn.</summary>
    public IReadOnlyList<IEnemyCardPreview> CardPreviews { get => executingState.listCardPreview; set => executingState.listCardPreview = value; }

    /// <summary>Raised when the enemy may act.</summary>
    public VoidEventChannel activeBot { get; } = new();

    /// <summary>Raised when all actions of the enemy's turn have been shown.</summary>
    public VoidEventChannel botFinish { get; } = new();

    /// <summary>The sets of cards, one per turn. After the last one, the first is played again.</summary>
    public List<ListMonsterActionCollection> lsActionQueue { get; private set; } = [];

    /// <summary>Index of the current or last set; -1 before the first.</summary>
    public int currentQueueIndex { get; private set; }

    /// <summary>The stats before levels and effects.</summary>
    public Dictionary<string, float> baseStat { get; private set; } = [];

    public int LevelEnhance { get; private set; }

    public CharacterTier Tier { get; private set; }

    public EnemyDeckDataManager deckManager { get; private set; } = null!;

    public int idMonster { get; private set; }

    public List<CardBehaviorData> CurrentCardBehaviorData => deckManager.hands;

    /// <summary>The additional data for each card of the next turn.</summary>
    public List<MonsterActionData> NextActions => lsActionQueue[NextQueueIndex].data;

    public override void Init()
    {
        feedbackManager.SetPosition();
        OnSwapPhase(DataAPIController.GetData<DataEnemyInCombat>(DataPath.DATA_ENEMY_IN_COMBAT), isResetPassive: false, isForceUpdateGraphic: true);
    }

    /// <summary>Changes the enemy into another monster or another phase.</summary>
    public void OnSwapPhase(DataEnemyInCombat dataEnemy, bool isResetPassive, bool isForceUpdateGraphic)
    {
        ID = dataEnemy.monsterCharacterId;
        var character = ConfigController.ConfigCharacter.GetRecordByKeySearch(ID)!;
        Tier = character.tier;
        LevelEnhance = BattleHost.Mode.MonsterEnhanceLevel + dataEnemy.diffLevel;
        monsterLevelEnhance = dataEnemy.levelMonsterEnhance;
        if (ConfigController.ConfigMonsterData.GetRecordByKeySearch(dataEnemy.idMonsterData) is { } monster)
        {
            idMonster = dataEnemy.idMonsterData;
            var actions = ConfigController.ConfigMonsterActionData.GetRecordByKeySearch(monster.idActionPool)!;
            (lsActionQueue, colorInDeck) = (actions.actionQueue, actions.deckColor);
            baseStat = GetBaseStats(monster);
        }
        else
        {
            baseStat = GetBaseStats(character.statData);
        }
        deckManager = new(this);
        currentQueueIndex = dataEnemy.currentQueueIndex;
        base.Init();
        if (isResetPassive) InitCharacterPassive();
        RegisterState(executingState);
        StartPredict();
        ManualPredict();
        if (isForceUpdateGraphic) UpdateGraphic(character.id);
        isDispose = false;
    }

    public Dictionary<string, float> GetBaseStats(ConfigMonsterDataRecord monster) =>
        GetBaseStats(BattleHost.Mode.GetMonsterStats(
            ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(monster.idStatData)!,
            DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER)).statData);

    public Dictionary<string, float> GetBaseStats(List<CharacterStatData> statData) => MonsterGenerator.GetStats(statData, level: 1, LevelEnhance);

    /// <summary>Replaces the monster's own sets of cards, for fixed battles.</summary>
    /// <param name="isOverrideQueueIndex">True to begin with the first set, false to continue the saved battle.</param>
    public void SetFixActionQueue(List<ListMonsterActionCollection> actions, int colorInDeck, bool isOverrideQueueIndex)
    {
        (lsActionQueue, this.colorInDeck) = (actions, colorInDeck);
        if (isOverrideQueueIndex) currentQueueIndex = -1;
        ManualPredict();
        ShowActions();
    }

    public void UpdateGraphic(int skinID)
    {
        SetupGraphics(skinID);
        uiManager.Init(this);
        ShowActions();
    }

    /// <summary>Unlike those of a hero, an enemy's passives are selected by their index in the list.</summary>
    public override void InitCharacterPassive()
    {
        AddCounter(UnitCounterType.SavedHealthValue, 0, GetCurrentHPPercent());
        var passives = ConfigController.ConfigCharacter.GetRecordByKeySearch(ID)!.lsPassiveData;
        for (int i = 0; i < Math.Min(monsterLevelEnhance, passives.Count); i++) ActivePassive(passives[i].id, EffectSource.CharacterEffect);
        if (ConfigController.ConfigMonsterData.GetRecordByKeySearch(idMonster) is not { } monster) return;
        foreach (int id in monster.passives) ActivePassive(id, EffectSource.CharacterEffect);
    }

    /// <summary>
    /// For a battle that an earlier version saved: adds the passives that the enemy's traits have gained since then, because its cards are the present ones
    /// too. Only those that last are added, because any other may have been used up in the battle.
    /// </summary>
    public void CompleteTraits()
    {
        foreach (int id in ConfigController.ConfigMonsterData.GetRecordByKeySearch(idMonster)?.passives ?? [])
        {
            var parts = ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(id)?.activeEffectData.FindAll(Lasts) ?? [];
            if (parts.Exists(IsActive)) parts.FindAll(part => !IsActive(part)).ForEach(part => OnActiveEffect(part, default, EffectSource.CharacterEffect, 1));
        }

        static bool Lasts(PassiveActiveEffectData part) => part is { type: PassiveActiveEffect.ActivePassive, target: TargetType.Self, activeCondition: 0 }
            && ConfigController.ConfigPassiveData.GetRecordByKeySearch(part.idEffect)
                is { passiveType: PassiveType.ActiveEffect, lifeTimeType: StatModLifeTimeType.None };

        bool IsActive(PassiveActiveEffectData part) => passiveManager.ContainPassive(StringUtility.ToPassiveKey(part.idEffect));
    }

    public override void OnSetupNewTurn() => ResetTurnCounter();

    public override void OnActiveTurn(bool isSuccess)
    {
        if (isSuccess) OnActive();
        else Battle.Shown.Banner.ShowClock(Battle.InThisBattle(OnExitExecute));
    }

    public void OnActive() => GotoState(executingState);

    /// <summary>Puts the next set of cards into the enemy's hand.</summary>
    public void OnNewActiveAction()
    {
        if (lsActionQueue.Count > 0) currentQueueIndex = NextQueueIndex;
        ShowActions();
        DataAPIController.SetData(currentQueueIndex, DataPath.CURRENT_QUEUE_INDEX);
    }

    public void SetActionData(int indexAction) => deckManager.SetCurrentAction(lsActionQueue[currentQueueIndex].data[indexAction]);

    /// <summary>Ends the enemy's turn as soon as everything has been shown.</summary>
    public void OnExitExecute()
    {
        StopExecute();
        Battle.BlockJob(botFinish.RaiseEvent);
    }

    public void StopExecute()
    {
        StopActing();
        ManualPredict();
        ShowActions();
    }

    [UnusedByGame]
    public void AddThenExecute(CardBehaviorData card) => executingState.OnCardPlayed(card);

    [UnusedByGame]
    public void Retry()
    {
        StopActing();
        passiveManager.Dispose();
        StopPredict();
    }

    /// <summary>Starts to update the forecast of the enemy's turn after every change.</summary>
    public void StartPredict()
    {
        if (isPredicted) return;
        isPredicted = true;
        PredictionManager.instance.AddListener(this);
    }

    public void StopPredict()
    {
        if (!isPredicted) return;
        isPredicted = false;
        PredictionManager.instance.RemoveListener(this);
    }

    /// <summary>Loads the next set of cards and updates its forecast at once.</summary>
    public void ManualPredict()
    {
        if (lsActionQueue.Count == 0) return;
        var next = lsActionQueue[NextQueueIndex];
        deckManager.SetHand(next);
        PredictionManager.instance.ForceSimulation(deckManager.hands, next.data, uiManager.SetPredictData, TargetType.Enemy);
    }

    void IPredictListerner.StartPredict()
    {
        // If the enemy has the first turn, it may already be playing its hand when a forecast is requested.
        if (lsActionQueue.Count == 0 || deckManager.hands.Count < NextActions.Count) return;
        PredictionManager.instance.EnemySimulation(deckManager.hands, NextActions, uiManager.SetPredictData, TargetType.Enemy);
    }

    public bool IsNeededToPredict() => true;

    public void SetPredictData(ExecutersPredictData? data)
    {
        if (!isDispose) uiManager.SetCardPredictData(data);
    }

    public override float GetEnergy(CardCostType costType) => costType == CardCostType.HP ? unitHealthManager.CurrentHP : deckManager.Energy;

    public override int GetColorInDeck() => colorInDeck;

    public override int GetColorInHand() => deckManager.GetColorInHand;

    public override int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) => deckManager.GetCardNumberByCardType;

    public override int DiscardAllHand() => deckManager.CardNumber;

    public override int BurnHand() => deckManager.CardNumber;

    public override int CardCount(Int2 id) => Math.Max(deckManager.CardNumber, 1);

    public override void RefreshCardMods(bool isDirty) => deckManager.RefreshCardMod();

    public override void UpdateCardMods() => deckManager.RefreshCardMod();

    public override void InvokeLog(ExecutingLogData.Log data)
    {
        switch (data.type)
        {
            case ExecutingJobType.GetHit:
                uiManager.ChangeCurrentHP(-UnitChange.GetHit(data));
                break;
            case ExecutingJobType.Heal:
                feedbackManager.OnHealing(UnitChange.Heal(data));
                uiManager.ChangeCurrentHP(UnitChange.Heal(data));
                break;
            case ExecutingJobType.ForcePlayCard:
                executingState.OnCardPlayed(UnitChange.ForcePlayCard(data));
                break;
            default:
                if (!ShowOnPanel(data, uiManager)) base.InvokeLog(data);
                break;
        }
    }

    public override void OnDead()
    {
        base.OnDead();
        StopPredict();
        StopExecute();
        uiManager.OnHide();
        passiveManager.Dispose();
        isDispose = true;
    }

    public override void Dispose(bool isAutoDisposed)
    {
        if (isDispose) return;
        base.Dispose(isAutoDisposed);
        if (isAutoDisposed) return;
        if (!isDead) uiManager.OnHide();
        StopPredict();
    }

    protected override void OnEnabled() => activeBot.OnEventRaised += OnActive;

    protected override void OnDisabled() => activeBot.OnEventRaised -= OnActive;

    protected override void OnDestroyed()
    {
        StopPredict();
        base.OnDestroyed();
    }

    public override void SaveCounters()
    {
        DataAPIController.SetData(combatCounters, DataPath.COMBAT_COUNTERS_ENEMY_DATA);
        DataAPIController.SetData(combatFixedCounter, DataPath.COMBAT_FIXED_COUNTERS_ENEMY_DATA);
    }

    protected override Dictionary<DamageElemental, int> GetResistance() => DataAdventureAPI.GetResistanceData(ID);

    protected override void SetupBaseStat()
    {
        Level = BattleHost.Mode.DiffLevel;
        SetStats(DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.ENEMY_INGAME_STAT));
    }

    int NextQueueIndex => currentQueueIndex + 1 < lsActionQueue.Count ? currentQueueIndex + 1 : 0;

    void ShowActions() => uiManager.SetActions(deckManager.hands);
}
