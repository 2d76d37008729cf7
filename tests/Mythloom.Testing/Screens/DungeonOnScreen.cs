using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Run;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Screens;

/// <summary>Brings a running game into a dungeon without its lobby, and through the dungeon's map.</summary>
public static class DungeonOnScreen
{
    const int Hero = 18;

    /// <summary>Goes from the title screen to the map of a new attempt, with a hero who wins every battle.</summary>
    /// <param name="walked">The number of rooms visited already.</param>
    /// <param name="sight">The number of depths revealed by the hidden spring.</param>
    public static DungeonItinerary BeginDungeon(this StartedGame game, int map, int tier, int walked = 0, int sight = 0)
    {
        game.EnterHome();
        var way = CreateAttempt(map, tier, walked, sight);
        game.ResumeDungeon(way);
        return way;
    }

    public static void ResumeDungeon(this StartedGame game, DungeonItinerary way)
    {
        way.Start();
        game.Stage.RunUntil(() => RunScene.Current is not null && !LoadingController.IsCovered);
        game.Stage.Run(1);
        game.Stage.RunUntil(() => RunScene.Current!.Ui.dungeonMap!.IsFinishedShowSequence);
    }

    /// <summary>Creates and saves the attempt that <see cref="BeginDungeon"/> plays.</summary>
    public static DungeonItinerary CreateAttempt(int map, int tier, int walked = 0, int sight = 0)
    {
        DungeonItinerary way = new() { Seed = DungeonItinerary.SeedOf(map, tier) };
        way.CreateRun(tier, Hero);
        var (run, record) = (DungeonRuns.At(0)!, DungeonRuns.At(0)!.attempt.adventureData!);
        record.attributes.soulStat[StringUtility.ToKey(StatType.PhysicalPower)] = 900;
        record.attributes.soulStat[StringUtility.ToKey(StatType.MaxHP)] = record.currentHp = 5000;
        DataAPIController.SetData(sight, DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);
        if (walked == 0) return way;
        var dungeon = DungeonGenerator.Generate(run.mapConfigData);
        for (int depth = 0; depth < walked; depth++)
            run.attempt.visitedLocations.Add(dungeon.MoveToNewRoom(dungeon.NextRooms.MaxBy(room => room.children.Count)!).coordinate);
        (record.stage, record.adventureState) = (walked, GameplayState.SelectMap);
        return way;
    }

    /// <summary>A habit for <see cref="PointerPlayer"/>: selects a room that can be entered, preferably one without a battle, and enters it.</summary>
    public static bool ChooseRoom(PointerPlayer player, Host stage)
    {
        if (RunScene.Current is not { IsSettled: true, Ui.dungeonMap: { On: true, IsFinishedShowSequence: true } map }) return false;
        if (player.PressNamed([.. InSight.Seen<Button>().Where(stage.CanPress)], "Enter room")) return true;
        var rooms = map.Rooms.Where(room => map.CanMoveToRoom(room.RoomData) && stage.CanPress(room));
        return rooms.MinBy(room => room.RoomData.EventType.ToEnemyTier() is not null) is { } next
            && player.Do(next.Name, () => stage.Tap(next));
    }
}
