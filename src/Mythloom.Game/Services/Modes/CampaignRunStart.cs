namespace Mythloom.Game.Services;

/// <summary>With whom the player enters which map of the campaign.</summary>
public class CampaignRunStart
{
    public int idCharacter;
    public int mapId;

    /// <summary>The hero was raised for a time.</summary>
    public bool hasApplyTempEnhance;
}
