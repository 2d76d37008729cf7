namespace Mythloom.Game.Combat;

public enum DiceRollingType
{
    D6 = 0,
    D6_2 = 1,
}

/// <summary>What the dice mean for whoever rolled them; None when they are only a number.</summary>
public enum RollDiceResult : byte
{
    None = 0,
    Success = 1,
    Failure = 2,
}

/// <summary>Something that changes the dice, shown beside them.</summary>
public struct DiceEffect(string key, int stack)
{
    public string Key = key;

    /// <summary>Below 1 no number is shown.</summary>
    public int Stack = stack;
}

/// <summary>What becomes of dice that lie on the table.</summary>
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

    /// <summary>Asked after every fall, until the dice may lie.</summary>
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
