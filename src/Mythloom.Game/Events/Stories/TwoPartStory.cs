using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A story told on two stages of a run. The answer to the first part decides how the second begins. A map has at most one such story.</summary>
public abstract class TwoPartStory : Encounter
{
    const int Answered = 2;

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        if (DataAPIController.GetData<int[]?>(DataPath.STAGE_EVENT_CURRENT_PART_CAMPAIGN) is not [Answered, var answer]) return;
        record.currentDialogue = SecondOpening(answer);
        DataAPIController.SetData<int[]>([0, 0], DataPath.STAGE_EVENT_CURRENT_PART_CAMPAIGN);
    }

    protected static void RememberAnswer(int answer) => DataAPIController.SetData<int[]>([Answered, answer], DataPath.STAGE_EVENT_CURRENT_PART_CAMPAIGN);

    /// <summary>Name of the second part's first dialogue.</summary>
    protected abstract string SecondOpening(int answer);
}
