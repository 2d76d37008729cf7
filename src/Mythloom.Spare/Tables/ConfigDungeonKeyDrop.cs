using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>A chance to find dungeon keys; no table of the game has such a cell.</summary>
public readonly record struct ConfigDungeonKeyDrop(float DropRate, int Amount, int KeyId)
{
    /// <summary>Reads entries "rate~amount~key". Without a readable key it is the first.</summary>
    public sealed class JsonConverter() : EntriesConverter<ConfigDungeonKeyDrop>(FromCsvString)
    {
        public static ConfigDungeonKeyDrop FromCsvString(string text)
        {
            Pieces parts = new(text, '~');
            return new(parts.Decimal(0), parts.Whole(1), int.TryParse(parts.Text(2, ""), out int key) ? key : 1);
        }
    }
}
