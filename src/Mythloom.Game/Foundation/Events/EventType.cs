namespace Mythloom.Game.Foundation;

/// <summary>The kinds of limited-time event.</summary>
public enum EventType : byte
{
    RaCharacter = 1,
    MiniGame = 2,
    NuwaCharacter = 3,
}
