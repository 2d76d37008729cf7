namespace Mythloom.Game.Config;

/// <summary>A deck to start building from.</summary>
public sealed class ConfigSampleDeckRecord
{
    public int id;
    [Refers(typeof(ConfigInitCardDeck))] public int classId;

    /// <summary>The stem of the title's key.</summary>
    [TextKey("General", "{0}_class_deck")] public string name = "";
    public List<CardCollectionData> listCard = [];
}
