using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The gauge of collected souls.</summary>
public sealed class DataCharacterSoulCollected : SaveRecord<DataCharacterSoulCollected>
{
    public int currentSoul;
    public int lastSoulTriggered;
    public ComboType currentSoulType = ComboType.None;
}
