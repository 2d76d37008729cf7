using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Game.Services;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Run;

/// <summary>
/// The state of one run outside its battles: relics and usable items, effects, quests, characters, pending actions, and the position on the map. A
/// mode creates it during set-up, after the run's save paths, and disposes it with the run. Most static members use the current instance.
/// </summary>
public sealed partial class WorldInformation : IDisposable
{
    readonly WorldEffectManager _worldEffectManager = new();
    readonly WorldResource _worldResource = new();
    readonly WorldItemInventory _worldItems = new();
    readonly WorldNPCInformation _worldNpcInformation = new();
    readonly IDisposable _defeats;

    WorldInformation(Node? node, int stage, int idCharacter)
    {
        instance = this;
        CurrentMapCoord = node;
        CurrentStage = stage;
        IdCharacter = idCharacter;
        UsableConsumableItem.ForgetUniqueKeys();
        _worldItems.LoadData();
        worldQuestManager.Load();
        worldQuestManager.RefreshQuest += () => _worldResource.WorldQuestTrackingDirty = true;
        _worldNpcInformation.Load();
        _defeats = QuestnAchievementController.instance.RegisterEvent(TaskType.DefectEnemyID, OnDefeatEnemyQuestTrigger);
        RunHost.Attach(this);
    }

    /// <summary>Null if there is no run.</summary>
    public static WorldInformation? instance { get; private set; }

    /// <summary>The number of the stage within its map or loop.</summary>
    public static int LocalStage => BattleHost.Mode.GetLocalStage(Live.CurrentStage);

    /// <summary>The same number as the player reads it: dungeons count from 0.</summary>
    public static int ShownStage => LocalStage + (GameManager.CurrentGameMode == GameMode.Dungeon ? 1 : 0);

    /// <summary>Only the endless mode has a map.</summary>
    public NodeMap? CurrentWorldMap { get; private set; }

    public Node? CurrentMapCoord { get; private set; }

    public int CurrentStage { get; private set; }

    public int IdCharacter { get; private set; }

    /// <summary>-1 outside a battle.</summary>
    public int EnemyID { get; private set; } = -1;

    public int BonusMaxGodBlessingSkill { get; private set; }

    /// <summary>Null until <see cref="SetIDCharacter"/> was called, which not every mode does.</summary>
    public WorldCharacterPassiveManager? WorldCharacterPassiveManager { get; private set; }

    public WorldQuestManager worldQuestManager { get; } = new();

    public ActiveWorldActionStack ActiveWorldActionStack { get; } = new();

    public event Action<Node>? EnterNewMap;

    [UnusedByGame]
    public event Action? RefreshMap;

    [UnusedByGame]
    public event Action<int>? StartNewStage;

    [UnusedByGame]
    public event Action<int>? IdCharacterChanged;

    static WorldInformation Live => instance ?? throw new InvalidOperationException("There is no run.");

    public static WorldInformation General(int stage, int idCharacter) => new(null, stage, idCharacter);

    /// <summary>For runs across a map of nodes.</summary>
    public static WorldInformation Endless(Node? node, int stage, int idCharacter) => new(node, stage, idCharacter);

    /// <inheritdoc cref="Endless"/>
    public static WorldInformation Dungeon(Node? node, int stage, int idCharacter) => new(node, stage, idCharacter);

    /// <summary>Call it after the hero's level is known, because passives depend on it.</summary>
    public void SetIDCharacter(int id)
    {
        IdCharacter = id;
        IdCharacterChanged?.Invoke(id);
        WorldCharacterPassiveManager = new();
        WorldCharacterPassiveManager.InitializePassive();
    }

    public void SetIDEnemy(int id) => EnemyID = id;

    public void SetMap(NodeMap map, bool isNewLoop = false)
    {
        (CurrentWorldMap, CurrentMapCoord) = (map, map.GetCurrent());
        _worldResource.OnEnterNewMap(map);
        if (isNewLoop) worldQuestManager.UpdateTimer(WorldQuestDeadLineType.Loop);
        RefreshMap?.Invoke();
    }

    public void OnLeaveMap() => _worldResource.LeaveMap(CurrentMapCoord);

    public void SetCurrentMapCoord(Node node)
    {
        CurrentMapCoord = node;
        if (CurrentWorldMap is { } map) _worldResource.OnEnterNewMap(map);
        EnterNewMap?.Invoke(node);
    }

    public void SetCurrentStage(int stage)
    {
        CurrentStage = stage;
        StartNewStage?.Invoke(stage);
    }

    /// <summary>Called when a stage is completed.</summary>
    public void EnterNewStage()
    {
        CurrentStage++;
        worldQuestManager.UpdateTimer(WorldQuestDeadLineType.Stage);
        QuestnAchievementController.instance.Add(TaskType.PassStage, 1, true);
        StartNewStage?.Invoke(CurrentStage);
    }

    public void SetBonusMaxGodBlessingSkill(int count)
    {
        BonusMaxGodBlessingSkill = count;
        IRunView.Current.RefreshGodPassives();
    }

    public static bool IsPlayingMaleCharacter() => ConfigController.ConfigCharacter.GetRecordByKeySearch(Live.IdCharacter) is { isMale: true };

    public static bool IsContainMap(int mapID) => instance?.CurrentWorldMap?.nodes.Exists(layer => layer.Exists(node => node.IdNode == mapID)) == true;

    // Actions that run at the end of the stage.

    public static void AppendPendingAction(IWorldAction? action) => Live.ActiveWorldActionStack.AppendAction(action);

    public static void RemovePendingAction(IWorldAction action) => instance?.ActiveWorldActionStack.RemoveAction(action);

    /// <summary>Runs all pending actions, then calls back and saves.</summary>
    public static void ActivePendingAction(Action? callback = null)
    {
        if (!Live.ActiveWorldActionStack.Any())
        {
            callback?.Invoke();
            return;
        }
        Live.ActiveWorldActionStack.Do(() =>
        {
            callback?.Invoke();
            if (instance is not null) SaveIfDirty();
        });
    }

    public static void SaveIfDirty()
    {
        SaveQuestIfDirty();
        SaveNPCData();
        SaveWorldItemIfDirty();
    }

    public static void SaveWorldItemIfDirty() => Live._worldItems.SaveDataIfDirty();

    public static void SaveQuestIfDirty() => Live.worldQuestManager.SaveIfDirty();

    /// <summary>Keeps one card of each kind in the deck, in its original state.</summary>
    [Command("world.remove-duplicate-deck")]
    public static void RemoveAllDuplicatedCard()
    {
        var deck = DataAdventureAPI.Deck();
        OnAddGem(-deck.Sum(card => card.gems.Count));
        DataAPIController.SetData(deck.Select(card => card.id).Distinct().Select(id => new CardInHandData(id)).ToList(), DataPath.LIST_DECK_DATA_CHARACTER);
    }

    public void Dispose()
    {
        _defeats.Dispose();
        RunHost.Detach(this);
        if (instance == this) instance = null;
    }

    void OnDefeatEnemyQuestTrigger(float value, InvokeType invokeType, int[] data)
    {
        if (data is not [> 0 and var enemy, ..]) return;
        worldQuestManager.TriggerEvent(WorldTaskType.DefeatEnemyID, value, invokeType, data);
        foreach (var race in ConfigController.ConfigCharacter.GetRecordByKeySearch(enemy)?.characterRaces ?? [])
            worldQuestManager.TriggerEvent(WorldTaskType.DefeatEnemyRace, value, invokeType, (int)race);
    }
}
