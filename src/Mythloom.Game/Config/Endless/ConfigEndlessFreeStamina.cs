namespace Mythloom.Game.Config;

/// <summary>The offer of free energy.</summary>
public sealed class ConfigEndlessFreeStamina : SingleDataCreator<ConfigEndlessFreeStamina>
{
    /// <summary>One entry for each use; whether it is 0 chooses between two buttons.</summary>
    public List<int> activeCondition = [];

    /// <summary>In seconds.</summary>
    public float duration;
}
