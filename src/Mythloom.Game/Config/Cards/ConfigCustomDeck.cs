namespace Mythloom.Game.Config;

/// <summary>The limits of decks that players build.</summary>
public sealed class ConfigCustomDeck : SingleDataCreator<ConfigCustomDeck>
{
    public int minCard;
    public int maxCard;
    public int maxDeck;
    public int spiritPerCard;
}
