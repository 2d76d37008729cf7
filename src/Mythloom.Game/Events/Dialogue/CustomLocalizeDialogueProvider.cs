using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>A single line that stands in no dialogue file, with the button that goes on. Nothing of it is saved.</summary>
public sealed class CustomLocalizeDialogueProvider(LocalText dialogue, int actorID, bool isHided, Action? onFinish)
    : EventDialogueProvider(new() { DialogueLines = [new() { actorId = actorID, IsHided = isHided, dialogueLines = [dialogue] }] }, onFinish, false)
{
    public override void OnFinishShowLine() => ShowDialogueChoice();
}
