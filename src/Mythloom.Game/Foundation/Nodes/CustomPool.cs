using System.Collections;
using R3;

namespace Mythloom.Game.Foundation;

/// <summary>
/// A pool of nodes of one kind that are needed often: they are switched on when handed out and off when returned, instead of being created and destroyed. A
/// pool that may not grow hands out its first node again when all are in use.
/// </summary>
public sealed class CustomPool(string name, int total, Func<Node> template, bool canExpand = false, Node? parent = null, Action<Node>? onInit = null)
    : IEnumerable<Node>, IDisposable
{
    readonly List<Element> _elements = [];
    int _index = -1;
    bool _disposed;

    /// <summary>How many nodes are created when the pool is registered.</summary>
    public int total { get; } = total;

    public string namePool { get; } = name;

    public bool canExpand { get; } = canExpand;

    /// <summary>The parent under which nodes are created and to which they return.</summary>
    public Node? parent { get; } = parent;

    /// <summary>Seconds of game time after which a node returns by itself, counted from each time it is handed out.</summary>
    public float? lifeTime { get; init; }

    /// <summary>The next free node, or null if the pool was disposed.</summary>
    public Node? OnSpawned(Node? parent = null)
    {
        if (_disposed) return null;
        var element = Next(parent);
        // The node may have been destroyed with the branch to which it was lent.
        if (!element.Node.Alive) InitializeNode(element.Node = Make(parent));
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

    /// <summary>Counts how often the node was handed out. Compare it before using a node again later, because another user may have it by then.</summary>
    [UnusedByGame]
    public int HandOutOf(Node trans) => Find(trans)?.HandOut ?? 0;

    /// <summary>Disposes the pool and destroys its nodes.</summary>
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

    /// <summary>Adds an unused node, switched off.</summary>
    internal Node Add(Node? parent)
    {
        var node = Make(parent);
        _elements.Add(new(node));
        return node;
    }

    internal void Fill()
    {
        for (int i = 0; i < total; i++) InitializeNode(Add(parent));
    }

    void InitializeNode(Node node) => onInit?.Invoke(node);

    Node Make(Node? parent)
    {
        var node = template();
        node.On = false;
        return (parent ?? this.parent ?? Stage.Root).Add(node);
    }

    Element Next(Node? parent)
    {
        _index = (_index + 1) % Math.Max(_elements.Count, 1);
        // The search runs to the end of the list only; the next one starts at the beginning.
        int free = _elements.FindIndex(_index, element => !element.Node.Active);
        if (free >= 0) return _elements[_index = free];

        _index = -1;
        if (!canExpand) return _elements[0];
        InitializeNode(Add(parent));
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
