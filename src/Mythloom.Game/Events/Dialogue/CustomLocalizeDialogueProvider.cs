namespace Mythloom.Game.Events;

/// <summary>Shows a single line that is in no dialogue file, with a button to continue. It is not saved.</summary>
public sealed class CustomLocalizeDialogueProvider(LocalText dialogue, int actorID, bool isHided, Action? onFinish)
    : EventDialogueProvider(new() { DialogueLines = [new() { actorId = actorID, IsHided = isHided, dialogueLines = [dialogue] }] }, onFinish, false)
{
    public override void OnFinishShowLine() => ShowDialogueChoice();
}
