using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Shows the dice of a stage event. The result is rolled before the player sees it; a fate token buys a higher one.</summary>
public sealed class EventDiceRoller(DiceRollingType diceRollingType, Int2 result) : IDiceRoller
{
    /// <summary>Saved in place of the current dialogue while the dice are shown.</summary>
    public const string Rolling = "dice";

    const UsableConsumableItemType Price = UsableConsumableItemType.FateToken;

    readonly List<Int2> _results = [result];
    Action<List<Int2>>? _onFinish;
    Action<Int2>? _store;

    public RollDiceResult RollDiceResult => RollDiceResult.None;

    /// <param name="stakes">A text that explains what the dice decide.</param>
    /// <param name="outcomeOf">Says what a roll brings.</param>
    /// <param name="onFinish">Receives all rolls, with the final one last. The event must subscribe to the player's choices again by then.</param>
    /// <param name="store">Saves a new roll, for events that store something else in the record's `rollingValue` or `doubleDiceValue`.</param>
    public static void StartEventDiceRoller(
        DiceRollingType diceRollingType, Int2 firstResult, Action<List<Int2>> onFinish, string stakes = "", Func<Int2, string>? outcomeOf = null,
        Action<Int2>? store = null)
    {
        DataAPIController.SetData(Rolling, DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER);
        EventDiceRoller roller = new(diceRollingType, firstResult) { _onFinish = onFinish, _store = store };
        DialogueEventBroadcaster.ShowDialogue(new CustomDiceDialogueProvider(diceRollingType, roller) { Stakes = stakes, OutcomeOf = outcomeOf });
    }

    public Int2 GetResult() => _results[^1];

    public bool IsAbleToReroll(Int2 currentRs) => !RollDiceUtility.IsMaxResult(diceRollingType, currentRs) && CurrentStack() > 0;

    public ReRollDecision Reroll(Int2 latestResult)
    {
        if (!IsAbleToReroll(latestResult)) return new(false, latestResult);
        WorldInformation.ChangeConsumableItem(Price, -1, isFromCarryInventory: false);
        var higher = RollDiceUtility.RollHigher(diceRollingType, latestResult);
        _results.Add(higher);
        // The new roll is stored in the same step as its price, in case the player leaves now.
        if (_store is not null) _store(higher);
        else if (diceRollingType == DiceRollingType.D6) DataAPIController.SetData(higher.x, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        else DataAPIController.SetData(higher, DataPath.DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER);
        return new(true, higher);
    }

    public ReRollDecision DecideIfTheResultValid(Int2 result) => new(false, result);

    public void Confirm()
    {
        if (_onFinish is not { } onFinish) return;
        _onFinish = null;
        DialogueEventBroadcaster.OnFinishRollingDice();
        DialogueEventBroadcaster.ForceEndDialogue();
        onFinish(_results);
    }

    public List<DiceEffect>? GetEffectTags() => null;

    public int CurrentStack() => WorldInformation.GetStackUsableItem(Price, false);

    public Artwork? IconReRollSprite() => ResourceLoader.instance.GetConsumableItemSprite(Price);
}
