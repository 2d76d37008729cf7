namespace Mythloom.Game.Config;

/// <summary>A parameter to report, and the path of its value in the save.</summary>
public sealed class DataEventKeyPath
{
    public readonly string? key;
    public readonly string? path;

    /// <summary>Reads "key~path". Anything else leaves both empty, and the reporting code fills them in.</summary>
    public DataEventKeyPath(string text)
    {
        string[] parts = text.Split('~');
        if (parts.Length > 1) (key, path) = (parts[0], parts[1]);
    }
}

/// <summary>One parameter to report.</summary>
public class JsonConverterDataEventKeyPath : JsonConverterStringToClass<DataEventKeyPath>;
