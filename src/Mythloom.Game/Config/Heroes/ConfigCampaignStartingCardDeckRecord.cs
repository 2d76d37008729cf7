namespace Mythloom.Game.Config;

/// <summary>The cards with which a class starts a campaign run.</summary>
public sealed class ConfigCampaignStartingCardDeckRecord
{
    [Refers(typeof(ConfigInitCardDeck))]
    [TextKey("Character", "class_{0:00}_name")]
    [TextKey("Character", "main_class_passive_{0}")]
    [TextKey("Character", "sub_class_passive_{0}")]
    public int id;
    [Refers(typeof(ConfigCardData))] public List<Int2> startingCard = [];
}
