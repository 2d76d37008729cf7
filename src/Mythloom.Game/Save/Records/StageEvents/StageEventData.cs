using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>
/// The state of the current stage: the offered events, or the one in progress. All random results are stored here, so that returning to the stage shows the
/// same.
/// </summary>
public sealed class StageEventData : SaveRecord<StageEventData>
{
    public StageEventState currentState;
    public StageEventDataPlayer stageEventDataPlayer = new();

    /// <summary>The current part of the campaign's story, and its outcome.</summary>
    [SharedByCopies]
    public int[] partCampaignCustom = [0, 0];

    /// <summary>How many stages ahead the hidden springs have revealed.</summary>
    public int hiddenSpringAttempt;

    /// <summary>Curses that were removed from this run.</summary>
    public List<int> removeMonsterPassiveID = [];

    /// <summary>The offered events; empty once one is chosen.</summary>
    public List<CurrentStageEventSelectionData> lsCurrentStageEvent = [];
}

public enum StageEventState
{
    SelectingStage = 0,
    ExecutingStage = 1,
}

/// <summary>One offered event.</summary>
public sealed class CurrentStageEventSelectionData : SaveRecord<CurrentStageEventSelectionData>
{
    public StageEventType stageEventType;

    /// <summary>Whether the map inserted it instead of it being drawn.</summary>
    public bool isInserted;

    /// <summary>The enemy to fight, or the parameter that the map gives to the event.</summary>
    public int specialID;

    public CurrentStageEventSelectionData() { }

    public CurrentStageEventSelectionData(StageEventType type, int specialID, bool isInserted)
    {
        stageEventType = type;
        this.specialID = specialID;
        this.isInserted = isInserted;
    }
}
