namespace Mythloom.Game.Config;

/// <summary>A deck to start building from.</summary>
public sealed class ConfigSampleDeckRecord
{
    public int id;
    public int classId;

    /// <summary>The stem of the title's key.</summary>
    public string name = "";
    public List<CardCollectionData> listCard = [];
}
