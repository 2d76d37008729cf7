namespace Mythloom.Game.Foundation;

/// <summary>Whether something is allowed, and what to tell the player if it is not.</summary>
public readonly record struct ConditionInfo(bool status, string? message)
{
    public static ConditionInfo Success => new(true, null);

    public static implicit operator bool(ConditionInfo info) => info.status;

    public override string? ToString() => message;
}
