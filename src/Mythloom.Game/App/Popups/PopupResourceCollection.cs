using System.Collections;

namespace Mythloom.Game.App;

/// <summary>How each popup is created. Every popup is registered with one line.</summary>
public sealed class PopupResourceCollection : IEnumerable<PopupIndex>
{
    readonly Dictionary<PopupIndex, Func<BasePopup>> _bases = [];
    readonly HashSet<PopupIndex> _missed = [];

    public void Add(PopupIndex index, Func<BasePopup> popup) => _bases[index] = popup;

    public bool Contains(PopupIndex index) => _bases.ContainsKey(index);

    /// <summary>Creates the popup, or returns null if it is not registered.</summary>
    public BasePopup? GetPopup(PopupIndex index)
    {
        if (_bases.TryGetValue(index, out var make))
        {
            var popup = make();
            popup.Name = index.ToString();
            return popup;
        }
        if (_missed.Add(index)) Log.Error($"Cannot found popup with index: {index}");
        return null;
    }

    IEnumerator<PopupIndex> IEnumerable<PopupIndex>.GetEnumerator() => _bases.Keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _bases.Keys.GetEnumerator();
}
