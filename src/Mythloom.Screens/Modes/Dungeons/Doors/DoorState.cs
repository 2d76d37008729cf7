namespace Mythloom.Screens.Dungeons;

enum DoorState
{
    /// <summary>The slot holds no dungeon.</summary>
    Empty,

    /// <summary>There is no attempt in progress.</summary>
    Sealed,

    /// <summary>There is an attempt in progress.</summary>
    Ajar,

    /// <summary>The dungeon is completed and its rewards can be collected.</summary>
    Open,
}
