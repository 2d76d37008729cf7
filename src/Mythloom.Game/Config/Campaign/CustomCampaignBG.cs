namespace Mythloom.Game.Config;

/// <summary>The background of a map from a stage on, and the music of its battles if that changes too.</summary>
public sealed class CustomCampaignBG(int stageChange, string bgName, string battleMusic = "")
{
    public readonly int stageChange = stageChange;
    [Picture(ResourcesPath.MAP_BACKGROUND + "{0}")] public readonly string bgName = bgName;
    [Sound(ResourcesPath.BGM + "{0}")] public readonly string battleMusic = battleMusic;

    /// <summary>Reads "stage~name" or "stage~name~music".</summary>
    public static CustomCampaignBG FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(parts.Whole(0), parts.Text(1), parts.Text(2, ""));
    }
}

public class JsonConverterCustomCampaignBG() : EntriesConverter<CustomCampaignBG>(CustomCampaignBG.FromString, allowsGaps: false);
