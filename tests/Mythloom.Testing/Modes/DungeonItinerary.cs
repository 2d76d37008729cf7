using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Modes;

/// <summary>Lets a <see cref="Traveller"/> play dungeons. The tier is passed as the map.</summary>
public sealed class DungeonItinerary : Itinerary
{
    StartRunParam _start;

    public int Slot { get; set; }

    public int Seed { get; set; } = 1;

    /// <summary>Changes the record of a new attempt before it is played.</summary>
    public Action<AdventureData>? Equip { get; set; }

    /// <summary>The first seed from <paramref name="from"/> on that gives this dungeon at this tier.</summary>
    /// <param name="hero">If given, none of the hero's classes is banned there.</param>
    public static int SeedOf(int mapId, int tier, int from = 1, int hero = 0)
    {
        var row = ConfigController.DungeonConfig.Tier.GetRecordByKeySearch(tier)!;
        var map = ConfigController.DungeonConfig.Map.GetRecordByKeySearch(mapId)!;
        return Enumerable.Range(from, 1000).First(seed => DungeonModeDataAPI.CreateNewMapConfigData(row, seed).mapId == mapId
            && DungeonRuns.BannedClassesOn(hero, DungeonGenerator.GetBannedClassIndices(row, map, seed)).Count == 0);
    }

    /// <summary>Begins the next attempt at the slot's dungeon. An empty slot gets a new dungeon without using a key.</summary>
    public override void CreateRun(int map, int hero)
    {
        _start = new(hero, Slot);
        if (DungeonRuns.At(Slot) is null) DungeonModeDataAPI.OverrideDungeonModeRun(DungeonModeDataAPI.CreateNewDungeonModeRun(map, Seed), Slot);
        DungeonRuns.BeginAttempt(_start);
        var record = DungeonRuns.At(Slot)!.attempt.adventureData!;
        Equip?.Invoke(record);
        // Stores the same object, not a copy, so that the health that the traveller sets later also reaches the slot.
        DataAPIController.SetData(record, DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
        DataPath.SetupModePath(DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
    }

    public override void Start() => GameManager.StartDungeonMode(_start);

    public override void EnterEvent(BaseGameplayMode mode, StageEventType type, int specialId) =>
        ((DungeonGameplayMode)mode).OnEnterNewEvent(new(type, specialId, false));
}
