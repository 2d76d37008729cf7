using System.Numerics;

namespace Mythloom.Game.Events;

/// <summary>Shows a <see cref="MultipleLineDialogueData"/> line by line. It offers no choice and saves nothing.</summary>
/// <param name="dynamicActor">The speaker of lines that have no speaker of their own.</param>
public sealed class MultpleLineDialogueReader(MultipleLineDialogueData? dialogue, int dynamicActor, Action? onFinish)
    : EventDialogueProvider(dialogue is null ? null : new() { DialogueLines = [.. dialogue.DialogueLines] }, onFinish, isSavedData: false)
{
    protected override IReadOnlyList<int> Cast => [dynamicActor];

    /// <summary>A missing dialogue ends at once.</summary>
    public static void Show(MultipleLineDialogueData? dialogue, int dynamicActor, Action onFinish)
    {
        if (dialogue is null) onFinish();
        else DialogueEventBroadcaster.ShowDialogue(new MultpleLineDialogueReader(dialogue, dynamicActor, onFinish));
    }

    public override int GetActorID() => CurrentDialogueLineData is DynamicActorDialogueLine { IsDynamicActor: true } ? dynamicActor : base.GetActorID();

    public override void OnFinishShowLine() => DialogueEventBroadcaster.WaitForAdvance();

    public override void MakeDialogueChoice(IDialogueChoice choice, Vector2 pos) => OnFinishDialogue();
}
