namespace Mythloom.Game.Events;

/// <summary>The two shelves of a merchant.</summary>
public enum RerollType
{
    Consume = 0,
    Card = 1,
}
