namespace Mythloom.Game.Combat;

public enum DiceRollingType
{
    D6 = 0,
    D6_2 = 1,
}

/// <summary>Whether a roll of dice was a success for the unit that rolled; None when only the number matters.</summary>
public enum RollDiceResult : byte
{
    None = 0,
    Success = 1,
    Failure = 2,
}

/// <summary>An effect that changes the dice; the screen shows it beside them.</summary>
public struct DiceEffect(string key, int stack)
{
    public string Key = key;

    /// <summary>Below 1 no number is shown.</summary>
    public int Stack = stack;
}

/// <summary>What happens after the dice have fallen: keep the result or roll again.</summary>
public readonly struct ReRollDecision(bool keepRolling, Int2 newResult, string? effectThatCausesReroll, bool[] indexRerolled)
{
    public readonly bool KeepRolling = keepRolling;
    public readonly Int2 NewResult = newResult;
    public readonly string? EffectThatCausesReroll = effectThatCausesReroll;

    /// <summary>Which of the two dice fall again.</summary>
    public readonly bool[] IndexRerolled = indexRerolled;

    public ReRollDecision(bool keepRolling, Int2 newResult, string? effectThatCausesReroll = null)
        : this(keepRolling, newResult, effectThatCausesReroll, [true, false])
    {
    }
}

/// <summary>The rules behind a roll of dice that the player watches. The second of two dice is -1 when there is only one.</summary>
public interface IDiceRoller
{
    Int2 GetResult();

    /// <summary>The player has seen enough.</summary>
    void Confirm();

    /// <summary>Asked after every roll, until the result is accepted.</summary>
    ReRollDecision DecideIfTheResultValid(Int2 result);

    /// <summary>The player wants better dice.</summary>
    ReRollDecision Reroll(Int2 latestResult);

    bool IsAbleToReroll(Int2 currentRs);

    List<DiceEffect>? GetEffectTags();

    /// <summary>How often the player can still ask.</summary>
    int CurrentStack();

    /// <summary>The picture of what a new roll costs.</summary>
    Artwork? IconReRollSprite();

    RollDiceResult RollDiceResult { get; }
}
