namespace Mythloom.Game.Config;

/// <summary>A text of the adventure tables with its arguments.</summary>
public sealed class LocalizeParam(string key, string[] param)
{
    [TextKey("Adventure")] public readonly string key = key;
    public readonly string[] param = param;

    /// <summary>Reads "key~argument~argument".</summary>
    public static LocalizeParam FromCsvString(string text)
    {
        string[] parts = text.Split('~');
        return new(parts[0], parts[1..]);
    }

    public string GetLocalize() => Texts.Adventure(key, param);
}

public class ConvertLocalizeParam() : EntriesConverter<LocalizeParam>(LocalizeParam.FromCsvString);
