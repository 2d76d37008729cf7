using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Run;

/// <summary>Which enemies, races and quest items can still be met on the endless map, and where. Without a map there are none.</summary>
public sealed class WorldResource
{
    readonly Dictionary<int, List<Node>> enemySpot = [], questItemSpot = [];

    /// <summary>Whether the places where quests can be fulfilled may have changed since the map last showed them.</summary>
    public bool WorldQuestTrackingDirty { get; set; } = true;

    /// <summary>Indexes the current place and all places that can be reached from it; before the start, all places.</summary>
    public void OnEnterNewMap(NodeMap map)
    {
        WorldQuestTrackingDirty = true;
        enemySpot.Clear();
        questItemSpot.Clear();
        foreach (var node in map.nodes.SelectMany(layer => layer).Where(node => map.path.Count == 0 || map.IsMapAvailable(node.Point)))
        {
            foreach (int enemy in EnemiesOf(node.IdNode, node.BlueprintID))
            {
                Enter(enemySpot, enemy, node);
                foreach (int item in ItemsOf(enemy)) Enter(questItemSpot, item, node);
            }
        }
    }

    public void LeaveMap(Node? node)
    {
        if (node is null) return;
        WorldQuestTrackingDirty = true;
        foreach (int enemy in EnemiesOf(node.IdNode).Where(enemy => enemy != WorldInformation.instance?.IdCharacter)) ResourceLoader.UnloadCharacterSkin(enemy);
        foreach (var spots in new[] { enemySpot, questItemSpot })
            foreach (var (key, nodes) in spots)
                if (nodes.Remove(node) && nodes.Count == 0) spots.Remove(key);
    }

    public bool IsItemAvailable(int idItem) => questItemSpot.ContainsKey(idItem);

    public bool IsEnemyAvailable(int idCharacter) => enemySpot.ContainsKey(idCharacter);

    public bool IsCharacterRaceAvailable(CharacterRace race) => EnemiesOf(race).Any();

    public IEnumerable<int> EnemiesOf(CharacterRace race) => enemySpot.Keys.Where(enemy => RacesOf(enemy).Contains(race));

    /// <summary>Whether the quest item can be found at the current place or at one of the next ones, searched in breadth-first order.</summary>
    /// <param name="range">How many places to expand in the search.</param>
    public bool FindItemInRange(int idItem, int range)
    {
        if (!questItemSpot.TryGetValue(idItem, out var spots) || WorldInformation.instance is not { CurrentMapCoord: { } start, CurrentWorldMap: { } map })
            return false;
        Queue<Node> open = new([start]);
        for (int taken = 1; open.TryDequeue(out var node); taken++)
        {
            if (spots.Contains(node)) return true;
            if (taken > range) continue;
            foreach (var point in node.Outgoing)
                if (map.GetNode(point) is { } next) open.Enqueue(next);
        }
        return false;
    }

    /// <summary>For each place, the names of the quests whose goals can be reached there.</summary>
    public Dictionary<Point, List<string>> GetAllTrackingNode(IEnumerable<WorldTask> tasks)
    {
        Dictionary<Point, List<string>> places = [];
        foreach (var task in tasks)
        {
            foreach (var node in SpotsOf(task.taskType, task.ParamValue))
            {
                if (!places.TryGetValue(node.Point, out var names)) places[node.Point] = names = [];
                if (!names.Contains(task.Owner.Data.relatedActionName)) names.Add(task.Owner.Data.relatedActionName);
            }
        }
        return places;
    }

    /// <summary>Whether defeating this enemy counts for a task.</summary>
    public static bool IsAbout(WorldTaskType type, int goal, int enemy) => type switch
    {
        WorldTaskType.DefeatEnemyID => goal == enemy,
        WorldTaskType.CollectWorldItem => ItemsOf(enemy).Contains(goal),
        WorldTaskType.DefeatEnemyRace => RacesOf(enemy).Contains((CharacterRace)goal),
        _ => false,
    };

    /// <summary>The quest items that this enemy drops: one for each task that needs it.</summary>
    public static List<WorldItemData> TryGetQuestItem(int enemy, IEnumerable<WorldTask> tasks)
    {
        int[] wanted = [.. tasks.Where(task => task.taskType == WorldTaskType.CollectWorldItem).Select(task => task.ParamValue)];
        return [.. ItemsOf(enemy).Where(wanted.Contains).Select(ConfigController.ConfigWorldItem.GetQuestItem).OfType<WorldItemDataSO>()
            .Select(item => new WorldItemData(item.key, wanted.Count(id => id == item.ID)))];
    }

    static void Enter(Dictionary<int, List<Node>> spots, int key, Node node)
    {
        if (!spots.TryGetValue(key, out var nodes)) spots[key] = nodes = [];
        if (!nodes.Contains(node)) nodes.Add(node);
    }

    /// <summary>The characters that can be met on a map.</summary>
    /// <param name="boss">The boss chosen for the map; null for all possible ones.</param>
    public static IEnumerable<int> EnemiesOf(int map, int? boss = null)
    {
        if (map < 1 || ConfigController.ConfigMapPools.GetRecordByKeySearch(map) is not { } pool) return [];
        if (ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(pool.idMonsterCollection) is not { } monsters) return [];
        return monsters.normalMonsterCollection.Concat(monsters.eliteMonsterCollection)
            .Concat(monsters.bossCollection.Where(monster => boss is null || monster.id == boss))
            .Select(monster => ConfigController.ConfigMonsterData.GetRecordByKeySearch(monster.id)?.idCharacter ?? 0).Distinct();
    }

    static List<int> ItemsOf(int enemy) => ConfigController.ConfigCharacter.GetRecordByKeySearch(enemy)?.listQuestItemAvaiable ?? [];

    static List<CharacterRace> RacesOf(int enemy) => ConfigController.ConfigCharacter.GetRecordByKeySearch(enemy)?.characterRaces ?? [];

    /// <param name="goal">The enemy, the quest item or the race.</param>
    public IEnumerable<Node> SpotsOf(WorldTaskType type, int goal) => type switch
    {
        WorldTaskType.CollectWorldItem => questItemSpot.GetValueOrDefault(goal) ?? [],
        WorldTaskType.DefeatEnemyID => enemySpot.GetValueOrDefault(goal) ?? [],
        _ => enemySpot.Where(spot => RacesOf(spot.Key).Contains((CharacterRace)goal)).SelectMany(spot => spot.Value),
    };
}
