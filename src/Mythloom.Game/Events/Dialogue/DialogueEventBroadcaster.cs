using System.Numerics;

namespace Mythloom.Game.Events;

/// <summary>
/// The one dialogue of the game, and the ways by which the player reaches it and the event behind it. Each way has one listener: who comes
/// last hears, everybody before no longer.
/// </summary>
public static class DialogueEventBroadcaster
{
    static Action<int, Vector2>? _performAction;
    static Action<bool>? _BoolChoice;
    static Action? _FinishRollingDice;

    /// <summary>The player chose a number.</summary>
    public static event Action<int, Vector2> PerformAction
    {
        add => Join(ref _performAction, value, "Perform Action was registering with other event. Trying to clear register");
        remove => _performAction -= value;
    }

    /// <summary>The player said yes or no.</summary>
    public static event Action<bool> BoolChoice
    {
        add => Join(ref _BoolChoice, value, "Bool choice was registering with other event. Trying to clear register");
        remove => _BoolChoice -= value;
    }

    /// <summary>The player has confirmed a roll.</summary>
    public static event Action FinishRollingDice
    {
        add => Join(ref _FinishRollingDice, value, "Rolling was registering with other event. Trying to clear register");
        remove => _FinishRollingDice -= value;
    }

    public static IDialogueProvider? provider { get; private set; }

    /// <summary>What a tap on the dialogue does now.</summary>
    public static Action? AdvanceDialogue { get; private set; }

    /// <summary>What a button of the dialogue does now.</summary>
    public static Action<IDialogueChoice, Vector2>? makeDialogueChoiceEvent { get; private set; }

    public static bool IsAvailable => provider is not null;

    public static bool IsActive() => provider is not null;

    /// <summary>Begins a dialogue. One that was open is replaced, and nothing follows it.</summary>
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

    /// <summary>The dialogue is closed. Its event may still listen for what comes next.</summary>
    public static void EndDialogue() => (provider, AdvanceDialogue, makeDialogueChoiceEvent) = (null, null, null);

    /// <summary>A dialogue has closed, and another may have begun while it did.</summary>
    public static void EndDialogue(IDialogueProvider closed)
    {
        if (provider == closed) EndDialogue();
    }

    /// <summary>Closes the dialogue from outside. What follows it still follows, but nobody hears the player any more.</summary>
    public static void ForceEndDialogue()
    {
        if (provider is null) return;
        // First: where nobody watches, what follows begins inside the call, and listens anew.
        StopListening();
        provider.OnFinishDialogue();
    }

    /// <summary>Nothing is open, nobody listens, and nothing follows.</summary>
    public static void Clear()
    {
        Log.Information("Clear dialogue event");
        EndDialogue();
        StopListening();
    }

    /// <summary>Goes back to a dialogue that another one had replaced.</summary>
    public static void ReRegisteringProvider(IDialogueProvider former) => provider = former;

    public static void WaitForSkipLine() => Arm(static () => provider?.OnSkipCurrentLine());

    public static void WaitForAdvance() => Arm(OnAdvanceDialogue);

    public static void StopWaitingForAdvance() => Arm(null);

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

    /// <summary>The player may choose, once.</summary>
    public static void OnShowChocie()
    {
        Arm(null);
        RestorePerformAction();
    }

    /// <summary>The player has one button, which goes on.</summary>
    public static void ShowAdvanceChocie()
    {
        Arm(null);
        if (provider is not null) makeDialogueChoiceEvent = static (_, _) => OnAdvanceDialogue();
    }

    /// <summary>An event has declined a choice, and the player may choose again.</summary>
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

    static void Arm(Action? tap)
    {
        if (provider is not null) AdvanceDialogue = tap;
    }

    static void StopListening() => (_performAction, _BoolChoice, _FinishRollingDice) = (null, null, null);

    static void Join<T>(ref T? listener, T joining, string taken) where T : Delegate
    {
        if (listener is not null && !listener.Equals(joining)) Log.Error(taken);
        listener = joining;
    }
}
