using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>An answer in a special event: its actions run, then its dialogue follows.</summary>
public sealed class SpecialEventBranchSO(LocalText response) : IDialogueChoice
{
    [UnusedByGame]
    public LocalText Response => response;

    /// <summary>The indices of the choices that lead here from the event's first dialogue.</summary>
    public int[] BranchID { get; private set; } = [];

    /// <summary>The answer is offered only while all of them are met.</summary>
    public List<SpecialEventConditionData> Conditions { get; init; } = [];

    public List<SpecialEventBranchActionSO> Actions { get; } = [];

    /// <summary>Without lines the event ends after the actions.</summary>
    public SpecialEventDialogueData NextDialogue { get; } = new();

    public bool IsOffered => Conditions.TrueForAll(WorldCondition.GetConditionValue);

    public void SetChoice(LocalLabel label) => label.Source = response;

    public void SetBranchID(int[] ids, int index) => NextDialogue.SetBranchID(BranchID = [.. ids, index]);
}
