namespace Mythloom.Game.Config;

public static partial class LocalizeUtility
{
    /// <summary>What texts embed by name, such as "dialogue.campfire": whole numbers and texts.</summary>
    public static Dictionary<string, object> Variables { get; } = [];

    public static void UpdateLocalizeValue(int value, string keySource, string key) => Variables[$"{keySource}.{key}"] = value;

    public static void UpdateLocalizeValue(string value, string keySource, string key) => Variables[$"{keySource}.{key}"] = value;
}
