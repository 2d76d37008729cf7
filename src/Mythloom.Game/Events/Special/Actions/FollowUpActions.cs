using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Run;

namespace Mythloom.Game.Events;

/// <summary>Adds an event to the pool, where it waits for some stages.</summary>
public class AddSpecialEventBranchActionSO(SpecialEventDataSO specialEvent, int delay = 0, float chance = 1) : SpecialEventBranchActionSO
{
    public override IEnumerable<SpecialEventDataSO> FollowUps => [specialEvent];

    protected SpecialEventDataSO Event => specialEvent;

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleAddEvent(specialEvent, delay, chance);

    public override string ToString() => $"Add Special event {specialEvent}";
}

public sealed class AddSpecialEventToNextMapBranchActionSO(SpecialEventDataSO specialEvent) : AddSpecialEventBranchActionSO(specialEvent)
{
    public override void OnExecuteAction(IBranchActionHandler handler) =>
        handler.HandleAddEvent(Event, MapGeneration.StagesPerLayer - WorldInformation.instance!.CurrentStage % MapGeneration.StagesPerLayer, 1);

    public override string ToString() => $"Add Special event to next map {Event}";
}

/// <summary>Makes a story available again from its start.</summary>
public sealed class BackToRootActionSO(SpecialEventDataSO root, int delay, float chance) : AddSpecialEventBranchActionSO(root, delay, chance)
{
    /// <summary>Does nothing: the first event of a story keeps its own root.</summary>
    public override void AssignRootNode(SpecialEventDataSO root) { }
}

/// <summary>Starts an event directly after the current one.</summary>
public sealed class InsertSpecialEventBranchActionSO(SpecialEventDataSO specialEvent) : AddSpecialEventBranchActionSO(specialEvent)
{
    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleInsertEvent(Event);

    public override string ToString() => $"Insert Special event {Event}";
}
