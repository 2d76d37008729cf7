using System.Collections;

namespace Mythloom.Game.App;

/// <summary>How each view is created. Every view is registered with one line.</summary>
public sealed class ViewResourceCollection : IEnumerable<ViewIndex>
{
    readonly Dictionary<ViewIndex, Func<BaseView>> _bases = new() { [ViewIndex.EmptyView] = static () => new EmptyView() };

    public void Add(ViewIndex index, Func<BaseView> view) => _bases[index] = view;

    public bool Contains(ViewIndex index) => _bases.ContainsKey(index);

    /// <summary>Creates the view, or returns null if it is not registered.</summary>
    public BaseView? GetView(ViewIndex index)
    {
        if (!_bases.TryGetValue(index, out var make)) return null;
        var view = make();
        (view.index, view.Name) = (index, index.ToString());
        return view;
    }

    IEnumerator<ViewIndex> IEnumerable<ViewIndex>.GetEnumerator() => _bases.Keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _bases.Keys.GetEnumerator();
}
