namespace Mythloom.Game.Services;

/// <summary>The hero and the map with which a campaign run starts.</summary>
public class CampaignRunStart
{
    public int idCharacter;
    public int mapId;

    /// <summary>Whether the hero is temporarily enhanced.</summary>
    public bool hasApplyTempEnhance;
}
