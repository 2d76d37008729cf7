namespace Mythloom.Game.Config;

/// <summary>A set of things to take along, given to every new save.</summary>
public sealed class ConfigDefaultLoadoutRecord
{
    public string presetName = "";
    public List<Item> items = [];
}
