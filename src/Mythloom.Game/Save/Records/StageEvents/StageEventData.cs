using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>
/// The stage as the player left it: the events on offer, or the one in progress. Whatever is rolled is rolled once and kept here, so that
/// coming back shows the same.
/// </summary>
public sealed class StageEventData : SaveRecord<StageEventData>
{
    public StageEventState currentState;
    public StageEventDataPlayer stageEventDataPlayer = new();

    /// <summary>The part of the campaign's story reached, and its outcome.</summary>
    [SharedByCopies]
    public int[] partCampaignCustom = [0, 0];

    /// <summary>How many stages ahead the hidden springs have revealed.</summary>
    public int hiddenSpringAttempt;

    /// <summary>Curses that this run is rid of.</summary>
    public List<int> removeMonsterPassiveID = [];

    /// <summary>The events on offer; empty once one is chosen.</summary>
    public List<CurrentStageEventSelectionData> lsCurrentStageEvent = [];
}

public enum StageEventState
{
    SelectingStage = 0,
    ExecutingStage = 1,
}

/// <summary>One event on offer.</summary>
public sealed class CurrentStageEventSelectionData : SaveRecord<CurrentStageEventSelectionData>
{
    public StageEventType stageEventType;

    /// <summary>The map puts it here; it was not drawn.</summary>
    public bool isInserted;

    /// <summary>The enemy to fight, or what the map asks of the event.</summary>
    public int specialID;

    public CurrentStageEventSelectionData()
    {
    }

    public CurrentStageEventSelectionData(StageEventType type, int specialID, bool isInserted)
    {
        stageEventType = type;
        this.specialID = specialID;
        this.isInserted = isInserted;
    }
}
