using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Game.Services;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Run;

/// <summary>
/// The world around one run: relics and things to use, effects, quests, people, what waits to happen, and the way across the map. A mode makes it
/// when it sets a run up, after the paths of the run, and disposes it with the run. Nearly everything speaks to the present one.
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
        (CurrentMapCoord, CurrentStage, IdCharacter) = (node, stage, idCharacter);
        UsableConsumableItem.ForgetUniqueKeys();
        _worldItems.LoadData();
        worldQuestManager.Load();
        worldQuestManager.RefreshQuest += () => _worldResource.WorldQuestTrackingDirty = true;
        _worldNpcInformation.Load();
        _defeats = QuestnAchievementController.instance.RegisterEvent(TaskType.DefectEnemyID, OnDefeatEnemyQuestTrigger);
        RunHost.Join(this);
    }

    /// <summary>None between runs.</summary>
    public static WorldInformation? instance { get; private set; }

    /// <summary>The stage within its map or loop.</summary>
    public static int LocalStage => BattleHost.Mode.GetLocalStage(Live.CurrentStage);

    /// <summary>Only the endless mode has a map.</summary>
    public NodeMap? CurrentWorldMap { get; private set; }

    public Node? CurrentMapCoord { get; private set; }

    public int CurrentStage { get; private set; }

    public int IdCharacter { get; private set; }

    /// <summary>-1 outside a battle.</summary>
    public int EnemyID { get; private set; } = -1;

    public int BonusMaxGodBlessingSkill { get; private set; }

    /// <summary>None for modes without heroes of their own.</summary>
    public WorldCharacterPassiveManager? WorldCharacterPassiveManager { get; private set; }

    public WorldQuestManager worldQuestManager { get; } = new();

    public ActiveWorldActionStack ActiveWorldActionStack { get; } = new();

    public event Action<Node>? EnterNewMap;

    public event Action? RefreshMap;

    public event Action<int>? StartNewStage;

    public event Action<int>? IdCharacterChanged;

    static WorldInformation Live => instance ?? throw new InvalidOperationException("There is no run.");

    public static WorldInformation General(int stage, int idCharacter) => new(null, stage, idCharacter);

    /// <summary>With a way across a map.</summary>
    public static WorldInformation Endless(Node? node, int stage, int idCharacter) => new(node, stage, idCharacter);

    /// <inheritdoc cref="Endless"/>
    public static WorldInformation Dungeon(Node? node, int stage, int idCharacter) => new(node, stage, idCharacter);

    /// <summary>Comes after the hero's level is known: passives depend on it.</summary>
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

    /// <summary>A stage is passed.</summary>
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

    // What waits for the end of the stage.

    public static void AppendPendingAction(IWorldAction? action) => Live.ActiveWorldActionStack.AppendAction(action);

    public static void RemovePendingAction(IWorldAction action) => instance?.ActiveWorldActionStack.RemoveAction(action);

    /// <summary>Lets everything happen that waits for it, then goes on and saves.</summary>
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

    /// <summary>Leaves one card of each kind in the deck, as good as new.</summary>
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
        RunHost.Leave(this);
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
