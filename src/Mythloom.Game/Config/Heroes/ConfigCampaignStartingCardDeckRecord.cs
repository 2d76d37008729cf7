namespace Mythloom.Game.Config;

/// <summary>The cards with which a class starts a campaign run.</summary>
public sealed class ConfigCampaignStartingCardDeckRecord
{
    public int id;
    public List<Vector2Int> startingCard = [];
}
