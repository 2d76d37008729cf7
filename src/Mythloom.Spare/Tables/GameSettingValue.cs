namespace Mythloom.Spare;

public static class GameSettingValue
{
    /// <summary>The number of the build: the last part of the version that the game was built with.</summary>
    public static readonly int bundleVersion = typeof(GameSettingValue).Assembly.GetName().Version?.Revision ?? 0;
}
