using System.Numerics;
using Mythloom.Game.Events;

namespace Mythloom.Spare;

public sealed class DialogueDataChannel : EventChannel<DialogueDataSO>;

public sealed class DialogueChoicesChannel : EventChannel<List<IDialogueChoice>>;

/// <summary>Carries a line and its speaker.</summary>
public sealed class DialogueLineChannel : EventChannel<string, ActorDataSO>;

/// <summary>Carries the number of an action and the position at which it was chosen.</summary>
public sealed class DialoguePerformActionChannelSO : EventChannel<int, Vector2>;

/// <summary>Carries a choice and the pointer's position in the world.</summary>
public sealed class DialogueChoiceChannelSO : EventChannel<IDialogueChoice, Vector2>
{
    public void RaiseEvent(IDialogueChoice choice) => OnEventRaised?.Invoke(choice, Layers.PixelsToWorld(Pointer.Place));
}
