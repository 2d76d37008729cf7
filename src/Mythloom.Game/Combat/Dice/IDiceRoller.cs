namespace Mythloom.Game.Combat;

public enum DiceRollingType
{
    D6 = 0,
    D6_2 = 1,
}

/// <summary>Whether a roll was a success for the unit that rolled; None if only the number matters.</summary>
public enum RollDiceResult : byte
{
    None = 0,
    Success = 1,
    Failure = 2,
}

/// <summary>An effect on the dice, shown next to them.</summary>
public struct DiceEffect(string key, int stack)
{
    public string Key = key;

    /// <summary>Not shown if it is below 1.</summary>
    public int Stack = stack;
}

/// <summary>The decision after a roll: keep the result or roll again.</summary>
public readonly struct ReRollDecision(bool keepRolling, Int2 newResult, string? effectThatCausesReroll, bool[] indexRerolled)
{
    public readonly bool KeepRolling = keepRolling;
    public readonly Int2 NewResult = newResult;
    public readonly string? EffectThatCausesReroll = effectThatCausesReroll;

    /// <summary>Which of the two dice are rolled again.</summary>
    public readonly bool[] IndexRerolled = indexRerolled;

    public ReRollDecision(bool keepRolling, Int2 newResult, string? effectThatCausesReroll = null)
        : this(keepRolling, newResult, effectThatCausesReroll, [true, false]) { }
}

/// <summary>The rules for a roll that the player watches. With a single die, the second value is -1.</summary>
public interface IDiceRoller
{
    Int2 GetResult();

    /// <summary>Called when the player closes the dice.</summary>
    void Confirm();

    /// <summary>Called after every roll until the result is accepted.</summary>
    ReRollDecision DecideIfTheResultValid(Int2 result);

    /// <summary>Called when the player asks for a better result.</summary>
    ReRollDecision Reroll(Int2 latestResult);

    bool IsAbleToReroll(Int2 currentRs);

    List<DiceEffect>? GetEffectTags();

    /// <summary>How often the player can still roll again.</summary>
    int CurrentStack();

    /// <summary>The icon of the effect that pays for rolling again.</summary>
    Artwork? IconReRollSprite();

    RollDiceResult RollDiceResult { get; }
}
