namespace Mythloom.Game.Config;

/// <summary>The background of a map from a stage on.</summary>
public sealed class CustomCampaignBG(int stageChange, string bgName)
{
    public readonly int stageChange = stageChange;
    public readonly string bgName = bgName;

    /// <summary>Reads "stage~name".</summary>
    public static CustomCampaignBG FromString(string text)
    {
        string[] parts = text.Split('~');
        return new(int.Parse(parts[0]), parts[1]);
    }
}

/// <summary>Backgrounds joined by ";".</summary>
public class JsonConverterCustomCampaignBG : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) => text.Split(';').Select(CustomCampaignBG.FromString).ToList();
}
