namespace Mythloom.Game.Config;

/// <summary>The background of a map from a stage on.</summary>
public sealed class CustomCampaignBG(int stageChange, string bgName)
{
    public readonly int stageChange = stageChange;
    [Picture(ResourcesPath.MAP_BACKGROUND + "{0}")] public readonly string bgName = bgName;

    /// <summary>Reads "stage~name".</summary>
    public static CustomCampaignBG FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(parts.Whole(0), parts.Text(1));
    }
}

public class JsonConverterCustomCampaignBG() : EntriesConverter<CustomCampaignBG>(CustomCampaignBG.FromString, allowsGaps: false);
