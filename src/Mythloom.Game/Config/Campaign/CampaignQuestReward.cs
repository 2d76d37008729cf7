namespace Mythloom.Game.Config;

/// <summary>The rewards for a number of quest points.</summary>
public sealed class CampaignQuestReward(List<Item> rewards, int requiredPoint)
{
    public readonly List<Item> rewards = rewards;
    public readonly int requiredPoint = requiredPoint;

    /// <summary>The place of its flag in the saves of a campaign map, which is its place in the table.</summary>
    public int savedPlace;

    /// <summary>Reads "points=item,item".</summary>
    public static CampaignQuestReward FromString(string text)
    {
        Pieces parts = new(text, '=');
        return new([.. parts.Text(1).Split(',').Select(Item.FromString)], parts.Whole(0));
    }
}

public class JsonConverterCampaignQuestReward() : EntriesConverter<CampaignQuestReward>(CampaignQuestReward.FromString);
