using System.Collections;
using R3;

namespace Mythloom.Game.Foundation;

/// <summary>
/// Nodes of one kind that come and go often: they are switched on when handed out and off when taken back, in place of being made and
/// thrown away. A pool that may not grow hands out its first node again when all are in use.
/// </summary>
public sealed class CustomPool(string name, int total, Func<Node> template, bool canExpand = false, Node? parent = null, Action<Node>? onInit = null)
    : IEnumerable<Node>, IDisposable
{
    readonly List<Element> _elements = [];
    int _index = -1;
    bool _disposed;

    /// <summary>How many nodes are made when the pool is registered.</summary>
    public int total { get; } = total;

    public string namePool { get; } = name;

    public bool canExpand { get; } = canExpand;

    /// <summary>Where nodes are made and where they return to.</summary>
    public Node? parent { get; } = parent;

    /// <summary>Seconds of game time after which a node is taken back by itself, counted anew from each time it is handed out.</summary>
    public float? lifeTime { get; init; }

    /// <summary>The next free node, or none when the pool has ended.</summary>
    public Node? OnSpawned(Node? parent = null)
    {
        if (_disposed) return null;
        var element = Next(parent);
        // It may have ended with a branch to which it was lent.
        if (!element.Node.Alive) Greet(element.Node = Make(parent));
        element.HandOut++;
        element.LifeTime?.Dispose();
        if (lifeTime is { } seconds) element.LifeTime = Observable.Timer(TimeSpan.FromSeconds(seconds)).Subscribe(_ => OnDespawned(element.Node));
        (element.Node as IPoolable)?.OnSpawned();
        if (parent is not null) element.Node.MoveTo(parent);
        element.Node.On = true;
        return element.Node;
    }

    public void OnDespawned(Node trans)
    {
        if (_disposed || !trans.On || Find(trans) is not { } element) return;
        element.LifeTime?.Dispose();
        (trans as IPoolable)?.OnDespawned();
        trans.On = false;
        if (parent is not null) trans.MoveTo(parent);
    }

    public void DespawnAll()
    {
        for (int i = 0; i < _elements.Count; i++) OnDespawned(_elements[i].Node);
    }

    /// <summary>
    /// Counts how often the node was handed out. Whoever comes back to a node later compares it first: by then it may be something else.
    /// </summary>
    public int HandOutOf(Node trans) => Find(trans)?.HandOut ?? 0;

    /// <summary>Ends the pool and its nodes.</summary>
    public void Dispose() => Dispose(true);

    /// <param name="disposing">False leaves the nodes to their scene.</param>
    public void Dispose(bool disposing)
    {
        if (_disposed) return;
        _disposed = true;
        foreach (var element in _elements)
        {
            element.LifeTime?.Dispose();
            if (disposing) element.Node.Destroy();
        }
        _elements.Clear();
    }

    public IEnumerator<Node> GetEnumerator() => _elements.Select(element => element.Node).TakeWhile(node => node.Alive).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Adds a node that waits, switched off.</summary>
    internal Node Add(Node? parent)
    {
        var node = Make(parent);
        _elements.Add(new(node));
        return node;
    }

    internal void Fill()
    {
        for (int i = 0; i < total; i++) Greet(Add(parent));
    }

    void Greet(Node node) => onInit?.Invoke(node);

    Node Make(Node? parent)
    {
        var node = template();
        node.On = false;
        return (parent ?? this.parent ?? Stage.Root).Add(node);
    }

    Element Next(Node? parent)
    {
        _index = (_index + 1) % Math.Max(_elements.Count, 1);
        // The search goes on to the end of the list and no further; the next round finds what is free before that.
        int free = _elements.FindIndex(_index, element => !element.Node.Active);
        if (free >= 0) return _elements[_index = free];

        _index = -1;
        if (!canExpand) return _elements[0];
        Greet(Add(parent));
        return _elements[^1];
    }

    Element? Find(Node node)
    {
        foreach (var element in _elements)
        {
            if (element.Node == node) return element;
        }
        return null;
    }

    sealed class Element(Node node)
    {
        public Node Node = node;
        public int HandOut;
        public IDisposable? LifeTime;
    }
}
