namespace Mythloom.Game.Config;

/// <summary>What an enemy plays, turn by turn and then from the start.</summary>
public sealed class ConfigMonsterActionDataRecord
{
    public int id;
    public List<ListMonsterActionCollection> actionQueue = [];
    public int deckColor;
}
