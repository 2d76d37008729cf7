namespace Mythloom.Game.Config;

/// <summary>A fixed reward for the forgotten lake; the game loads no such table.</summary>
public sealed class ConfigForgottenLakeEvent : SingleDataCreator<ConfigForgottenLakeEvent>
{
    public int reward;
}
