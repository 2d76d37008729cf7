using Mythloom.Game.Save;

namespace Mythloom.Game.Debugging;

/// <summary>A save tree apart from the stored one, for a developer to fill.</summary>
public sealed class TempDataPlayer
{
    public PlayerData dataBase = new();
}
