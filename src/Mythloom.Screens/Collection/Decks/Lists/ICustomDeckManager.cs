using Mythloom.Game.Collection;

namespace Mythloom.Screens.Decks;

/// <summary>The owner of a list of decks.</summary>
public interface ICustomDeckManager : ICustomDeckInfoManager
{
    List<CustomDeckUIElementData> GetData();

    void CreateDeck();
}
