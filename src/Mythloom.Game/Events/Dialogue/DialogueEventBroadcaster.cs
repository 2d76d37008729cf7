using System.Numerics;

namespace Mythloom.Game.Events;

/// <summary>
/// Connects the game's one open dialogue with the player and with the event that shows it. Each event here has a single listener: a new subscriber
/// replaces the old one.
/// </summary>
public static class DialogueEventBroadcaster
{
    static Action<int, Vector2>? _performAction;
    static Action<bool>? _BoolChoice;
    static Action? _FinishRollingDice;

    /// <summary>The player chose an answer that carries a number.</summary>
    public static event Action<int, Vector2> PerformAction
    {
        add => Join(ref _performAction, value, "Perform Action was registering with other event. Trying to clear register");
        remove => _performAction -= value;
    }

    /// <summary>The player answered yes or no.</summary>
    public static event Action<bool> BoolChoice
    {
        add => Join(ref _BoolChoice, value, "Bool choice was registering with other event. Trying to clear register");
        remove => _BoolChoice -= value;
    }

    /// <summary>The player has confirmed a roll.</summary>
    [UnusedByGame]
    public static event Action FinishRollingDice
    {
        add => Join(ref _FinishRollingDice, value, "Rolling was registering with other event. Trying to clear register");
        remove => _FinishRollingDice -= value;
    }

    public static IDialogueProvider? provider { get; private set; }

    /// <summary>Called when the dialogue is tapped.</summary>
    public static Action? AdvanceDialogue { get; private set; }

    /// <summary>Called when a button of the dialogue is pressed.</summary>
    public static Action<IDialogueChoice, Vector2>? makeDialogueChoiceEvent { get; private set; }

    [UnusedByGame]
    public static bool IsAvailable => provider is not null;

    [UnusedByGame]
    public static bool IsActive() => provider is not null;

    /// <summary>Starts a dialogue. A dialogue that is still open is replaced without running its follow-up.</summary>
    public static void ShowDialogue(IDialogueProvider next)
    {
        if (!next.IsValid)
        {
            Log.Error("Dialogue is not valid");
            next.OnFinishDialogue();
            return;
        }
        provider = next;
        next.ProcessDialogueData();
        next.DisplayDialogueData();
    }

    /// <summary>Marks the dialogue as closed. Its event may still listen for later choices.</summary>
    public static void EndDialogue()
    {
        provider = null;
        AdvanceDialogue = null;
        makeDialogueChoiceEvent = null;
    }

    /// <summary>Marks this dialogue as closed, unless another one was started in the meantime.</summary>
    public static void EndDialogue(IDialogueProvider closed)
    {
        if (provider == closed) EndDialogue();
    }

    /// <summary>Closes the dialogue from outside. Its follow-up still runs, but listeners no longer receive the player's choices.</summary>
    public static void ForceEndDialogue()
    {
        if (provider is null) return;
        // Must come first: without a screen, the follow-up starts inside the call below and subscribes its own listeners.
        StopListening();
        provider.OnFinishDialogue();
    }

    /// <summary>Removes the dialogue, its listeners and its follow-up.</summary>
    public static void Clear()
    {
        Log.Information("Clear dialogue event");
        EndDialogue();
        StopListening();
    }

    /// <summary>Returns to a dialogue that was replaced by another one.</summary>
    public static void ReRegisteringProvider(IDialogueProvider former) => provider = former;

    public static void WaitForSkipLine() => SetTap(static () => provider?.OnSkipCurrentLine());

    public static void WaitForAdvance() => SetTap(OnAdvanceDialogue);

    public static void StopWaitingForAdvance() => SetTap(null);

    public static void OnAdvanceDialogue()
    {
        AdvanceDialogue = null;
        provider?.OnAdvanceDialogue();
    }

    public static void OnFinishedShowLine()
    {
        AdvanceDialogue = null;
        provider?.OnFinishShowLine();
    }

    /// <summary>Lets the player choose once.</summary>
    public static void OnShowChocie()
    {
        SetTap(null);
        RestorePerformAction();
    }

    /// <summary>Offers only a button to continue.</summary>
    public static void ShowAdvanceChocie()
    {
        SetTap(null);
        if (provider is not null) makeDialogueChoiceEvent = static (_, _) => OnAdvanceDialogue();
    }

    /// <summary>Lets the player choose again after the event has rejected a choice.</summary>
    public static void RestorePerformAction()
    {
        if (provider is not null) makeDialogueChoiceEvent = Decide;
    }

    public static void OnPerformAction(int index, Vector2 pos)
    {
        if (provider is not null) _performAction?.Invoke(index, pos);
    }

    public static void OnBoolChoice(bool isTrue) => _BoolChoice?.Invoke(isTrue);

    public static void OnFinishRollingDice() => _FinishRollingDice?.Invoke();

    static void Decide(IDialogueChoice choice, Vector2 pos)
    {
        makeDialogueChoiceEvent = null;
        provider?.MakeDialogueChoice(choice, pos);
    }

    static void SetTap(Action? tap)
    {
        if (provider is not null) AdvanceDialogue = tap;
    }

    static void StopListening()
    {
        _performAction = null;
        _BoolChoice = null;
        _FinishRollingDice = null;
    }

    static void Join<T>(ref T? listener, T joining, string taken) where T : Delegate
    {
        if (listener is not null && !listener.Equals(joining)) Log.Error(taken);
        listener = joining;
    }
}
