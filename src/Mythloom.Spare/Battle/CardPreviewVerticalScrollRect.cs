using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Cards;

namespace Mythloom.Spare;

/// <summary>A list of cards in which at most one is selected. A second click on it clears the selection.</summary>
public sealed class CardPreviewVerticalScrollRect : Node
{
    readonly CardPreviewContainer _list;
    Action<CardInHandData?>? onSelect;

    public CardPreviewVerticalScrollRect(int columns = 5)
    {
        (Fill, On) = (true, false);
        Add(_list = new(columns) { Tapped = OnSelect });
    }

    /// <param name="emptyString">Key of a general text for an empty list; empty for none.</param>
    public void Show(IReadOnlyList<CardInHandData>? data, string emptyString, Action<CardInHandData?>? onSelect)
    {
        (this.onSelect, On) = (onSelect, true);
        _list.Setup(data ?? [], emptyString.Length > 0 ? Texts.General(emptyString) : "");
    }

    public void Hide() => (onSelect, On) = (null, false);

    public void OnDeselect() => _list.ClearMarks();

    void OnSelect(int place)
    {
        if (onSelect == null) return;
        bool isNew = !_list.IsMarked(place);
        _list.ClearMarks();
        _list.Mark(place, isNew);
        onSelect(isNew ? _list.Cards[place] : null);
    }
}
