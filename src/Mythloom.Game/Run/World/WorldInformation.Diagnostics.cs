using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Console commands that write information to the log.</summary>
public sealed partial class WorldInformation
{
    [Command("log-world-quest")]
    public static void LogQuest() => Live.Log();

    public void Log()
    {
        foreach (var quest in worldQuestManager.Quests) Engine.Log.Information($"{quest.Data.relatedActionName}, {quest.QuestStatus}: {quest}");
    }

    [Command("world.gem-count")]
    public static void sGemCount() => Engine.Log.Information($"Gem count {GetGemCount()}");

    [Command("world.find-item")]
    public static void FindWorldItem(int id) => Engine.Log.Information($"Item {id} is on the maps {MapsOf(WorldTaskType.CollectWorldItem, id)}");

    [Command("world.find-enemy")]
    public static void FindEnemy(int id) => Engine.Log.Information($"Enemy {id} is on the maps {MapsOf(WorldTaskType.DefeatEnemyID, id)}");

    [Command("world.find-enemy-by-race")]
    public static void FindEnemy(CharacterRace race) =>
        Engine.Log.Information($"Enemies of the race {race}: {string.Join(", ", Live._worldResource.EnemiesOf(race))}");

    static string MapsOf(WorldTaskType type, int id) => string.Join(", ", Live._worldResource.SpotsOf(type, id).Select(node => node.IdNode));
}
