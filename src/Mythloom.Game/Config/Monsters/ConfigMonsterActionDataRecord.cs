namespace Mythloom.Game.Config;

/// <summary>The cards that an enemy plays each turn. After the last turn it starts again.</summary>
public sealed class ConfigMonsterActionDataRecord
{
    public int id;
    public List<ListMonsterActionCollection> actionQueue = [];
    public int deckColor;
}
