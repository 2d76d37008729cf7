using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>A fixed reward for the forgotten lake; the game loads no such table.</summary>
public sealed class ConfigForgottenLakeEvent : SingleDataCreator<ConfigForgottenLakeEvent>
{
    public int reward;
}
