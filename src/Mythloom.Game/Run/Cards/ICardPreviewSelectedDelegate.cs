using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Decides what a tap on a card in a list does.</summary>
public interface ICardPreviewSelectedDelegate
{
    /// <summary>Tapped cards stay marked until they are tapped again.</summary>
    bool IsSelectable => false;

    /// <summary>Below 1 there is no limit.</summary>
    int MaxCardSelect => 1;

    void OnSelect(CardInHandData card);

    void OnDeselect(CardInHandData card) { }
}
