namespace Mythloom.Game.Events;

/// <summary>Lines of a special event, followed by choices or by actions.</summary>
public sealed class SpecialEventDialogueData
{
    /// <summary>Run after the last line when there is no choice.</summary>
    public readonly List<SpecialEventBranchActionSO> finishAction = [];

    public List<SpecialEventDialogueLineData> DialogueLines { get; } = [];

    public List<SpecialEventBranchSO> Choices { get; } = [];

    /// <summary>The choices at any depth.</summary>
    public IEnumerable<SpecialEventBranchSO> AllBranches => Choices.SelectMany(choice => choice.NextDialogue.AllBranches.Prepend(choice));

    public IEnumerable<SpecialEventBranchActionSO> AllActions =>
        finishAction.Concat(AllBranches.SelectMany(branch => branch.Actions.Concat(branch.NextDialogue.finishAction)));

    public void SetBranchID(int[] ids)
    {
        foreach (var (index, choice) in Choices.Index()) choice.SetBranchID(ids, index);
    }
}
