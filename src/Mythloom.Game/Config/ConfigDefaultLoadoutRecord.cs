namespace Mythloom.Game.Config;

/// <summary>A set of items to take into a run, given to every new save.</summary>
public sealed class ConfigDefaultLoadoutRecord
{
    /// <summary>Saved as it is, and shown in the player's language.</summary>
    [TextKey(GameConfig.GENERAL_LOCALIZE_TABLE, "preset_{0}")]
    public string presetName = "";

    public List<Item> items = [];
}
