namespace Mythloom.Game.Config;

/// <summary>What enough quest points bring.</summary>
public sealed class CampaignQuestReward(List<Item> rewards, int requiredPoint)
{
    public readonly List<Item> rewards = rewards;
    public readonly int requiredPoint = requiredPoint;

    /// <summary>Reads "points=item,item".</summary>
    public static CampaignQuestReward FromString(string text)
    {
        string[] parts = text.Split('=');
        return new([.. parts[1].Split(',').Select(Item.FromString)], int.Parse(parts[0]));
    }
}

/// <summary>Rewards joined by ";".</summary>
public class JsonConverterCampaignQuestReward : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(CampaignQuestReward.FromString).ToList();
}
