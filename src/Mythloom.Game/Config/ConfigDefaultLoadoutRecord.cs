namespace Mythloom.Game.Config;

/// <summary>A set of items to take into a run, given to every new save.</summary>
public sealed class ConfigDefaultLoadoutRecord
{
    public string presetName = "";
    public List<Item> items = [];
}
