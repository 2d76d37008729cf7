using Mythloom.Game.Services;
using Mythloom.Screens.Heroes;

namespace Mythloom.Spare;

/// <summary>A simple version of a hero's card without icons. It is not used by the game.</summary>
public sealed class HeroCollectionElementTest : HeroCollectionElement
{
    /// <param name="opened">Called when the card is clicked.</param>
    public HeroCollectionElementTest(Action<HeroCollectionData> opened) => Clicked = () => opened(Data!);

    /// <param name="index">Index in the list, which determines the delay of the entry animation.</param>
    public void SetData(int index, HeroCollectionData data)
    {
        Init(data, data.isUnlocked && HeroCollection.enhanceSets.Contains(data.record.id));
        ShowPlain(data);
        OnShow(isApplyMotion: true, index);
    }
}
