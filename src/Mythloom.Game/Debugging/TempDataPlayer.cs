using Mythloom.Game.Save;

namespace Mythloom.Game.Debugging;

/// <summary>A separate save tree that a developer can fill.</summary>
public sealed class TempDataPlayer
{
    public PlayerData dataBase = new();
}
