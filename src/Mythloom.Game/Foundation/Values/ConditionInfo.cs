namespace Mythloom.Game.Foundation;

/// <summary>Whether something is allowed, and if not, the message for the player.</summary>
public readonly record struct ConditionInfo(bool status, string? message)
{
    public static ConditionInfo Success => new(true, null);

    public static implicit operator bool(ConditionInfo info) => info.status;

    public override string? ToString() => message;
}
