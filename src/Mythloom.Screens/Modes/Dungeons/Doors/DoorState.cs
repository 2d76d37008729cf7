namespace Mythloom.Screens.Dungeons;

enum DoorState
{
    /// <summary>The slot holds no dungeon.</summary>
    Empty,

    /// <summary>No attempt is in progress.</summary>
    Sealed,

    /// <summary>A hero is inside.</summary>
    Ajar,

    /// <summary>The dungeon is cleared and its rewards wait.</summary>
    Open,
}
