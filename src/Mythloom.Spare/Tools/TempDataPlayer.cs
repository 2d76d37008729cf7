using Mythloom.Game.Save;

namespace Mythloom.Spare;

/// <summary>A separate save tree that a developer can fill.</summary>
public sealed class TempDataPlayer
{
    public PlayerData dataBase = new();
}
