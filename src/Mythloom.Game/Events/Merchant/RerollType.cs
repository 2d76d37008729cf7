namespace Mythloom.Game.Events;

/// <summary>The two parts of a merchant's offer.</summary>
public enum RerollType
{
    Consume = 0,
    Card = 1,
}
