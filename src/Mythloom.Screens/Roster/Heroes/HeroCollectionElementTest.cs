using Mythloom.Game.Services;

namespace Mythloom.Screens.Heroes;

/// <summary>The plain form of a hero's card, for a simple list: no marks, and the shards as a bare count. The game shows the full form.</summary>
public sealed class HeroCollectionElementTest : HeroCollectionElement
{
    /// <param name="opened">The card was clicked.</param>
    public HeroCollectionElementTest(Action<HeroCollectionData> opened) => Clicked = () => opened(Data!);

    /// <param name="index">Its place in the list, by which its entrance is delayed.</param>
    public void SetData(int index, HeroCollectionData data)
    {
        Init(data, data.isUnlocked && HeroCollection.enhanceSets.Contains(data.record.id));
        ShowPlain(data);
        OnShow(isApplyMotion: true, index);
    }
}
