namespace Mythloom.Game.Config;

/// <summary>The offer of a stronger hero for a while.</summary>
public sealed class ConfigEndlessTemporaryEnhance : SingleDataCreator<ConfigEndlessTemporaryEnhance>
{
    /// <summary>One entry for each use; whether it is 0 chooses between two buttons.</summary>
    public List<int> activeCondition = [];

    /// <summary>In seconds.</summary>
    public float duration;
}
