namespace Mythloom.Engine;

/// <summary>
/// Everything on the stage: a node of a tree, with a place, hooks for its life cycle and, if it paints, a picture. The constructor builds the branch and
/// touches nothing outside it; everything else belongs into the hooks. A destroyed node stays a plain object whose calls do nothing, so code that keeps a
/// reference checks <see cref="Alive"/>.
/// </summary>
public partial class Node
{
    readonly List<Node> _children = [];
    Node? _parent;
    string? _name;
    bool _on = true;
    bool _awake;
    bool _living;
    int _version;

    public string Name { get => _name ?? GetType().Name; set => _name = value; }

    public Node? Parent => _parent;

    /// <summary>In drawing order: the last one is on top.</summary>
    public IReadOnlyList<Node> Children => _children;

    /// <summary>False once destroyed.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>Part of the stage's tree and switched on, with all its parents.</summary>
    public bool Active { get; private set; }

    /// <summary>The node's own switch. The hooks of the branch run inside the call.</summary>
    public bool On
    {
        get => _on;
        set
        {
            if (_on == value || !Alive) return;
            _on = value;
            RefreshActive();
            _parent?.ChildrenChanged();
        }
    }

    /// <summary>For nodes directly on a layer or under the root: outlasts a change of scene.</summary>
    public bool Kept { get; set; }

    /// <summary>Names from the root down, for messages.</summary>
    public string Path => _parent == null ? Name : _parent.Path + "/" + Name;

    /// <summary>A short text, because a failed test would otherwise print all that hangs together with the node, until the stack overflows.</summary>
    public override string ToString() => Path;

    /// <summary>The index among its siblings, counted from the bottom.</summary>
    public int Order
    {
        get => _parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (_parent == null || Order == value) return;
            _parent._children.Remove(this);
            _parent._children.Insert(Math.Clamp(value, 0, _parent._children.Count), this);
            _parent.ChildrenChanged();
        }
    }

    /// <summary>Raised once at the end of the node's life, to end what was tied to it.</summary>
    public event Action? Destroyed;

    /// <summary>Counts the activations, so that a list can recognise an outdated entry.</summary>
    internal int Activation { get; private set; }

    internal bool Started { get; private set; }

    /// <summary>Puts a node on top of the others. It keeps its <see cref="Place"/>, whichever parent it comes from.</summary>
    public T Add<T>(T child) where T : Node
    {
        Insert(child, _children.Count);
        return child;
    }

    /// <summary>Puts several nodes on top of the others, the last uppermost.</summary>
    public void Add(Node first, Node second, params ReadOnlySpan<Node> others)
    {
        Add(first);
        Add(second);
        foreach (var child in others) Add(child);
    }

    /// <summary>Puts a node at a place in the drawing order.</summary>
    public void Insert(Node child, int index)
    {
        if (!Alive || !child.Alive) return;
        for (var node = this; node != null; node = node._parent)
            if (node == child)
                throw new InvalidOperationException($"{child.Path} cannot hold itself.");

        child.RemoveFromParent();
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        child._parent = this;
        CountCatching(child._catching);
        child.ParentSizeChanged();
        if (child._living != _living) child.SetLiving(_living);
        child.RefreshActive();
        ChildrenChanged();
    }

    /// <summary>Moves the node under another one; it stays where it is on the screen.</summary>
    public void MoveTo(Node parent)
    {
        if (!Alive || !parent.Alive || parent == _parent) return;
        var onScreen = ToScreenMatrix;
        parent.Add(this);
        StayAt(onScreen);
    }

    /// <summary>Ends the branch at once, children first.</summary>
    public void Destroy()
    {
        if (!Alive) return;
        _on = false;
        Deactivate();
        End();
        RemoveFromParent();
    }

    public void DestroyChildren()
    {
        // Destroying one child may destroy others.
        for (int i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count)
                _children[i].Destroy();
    }

    /// <summary>Whether a node is this one or lies in its branch.</summary>
    public bool Holds(Node? node)
    {
        while (node != null && node != this) node = node._parent;
        return node != null;
    }

    /// <summary>Called once, when the node enters the stage's tree, even if it is switched off.</summary>
    protected virtual void OnWake() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    /// <summary>Once, before the first update.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    /// <summary>
    /// Called after the player chose another language and the labels below were updated as far as possible. Runs for the whole tree, including nodes that are
    /// switched off.
    /// </summary>
    protected virtual void OnLanguageChanged() { }

    /// <summary>The last hook; it comes only to nodes that woke.</summary>
    protected virtual void OnDestroyed() { }

    internal void Start()
    {
        if (Started) return;
        Started = true;
        CallSafely(static node => node.OnStart());
    }

    internal void FixedStep() => CallSafely(static node => node.OnFixedStep());

    internal void Update() => CallSafely(static node => node.OnUpdate());

    internal void LateUpdate() => CallSafely(static node => node.OnLateUpdate());

    internal void ChangeLanguage()
    {
        ForEachChild(static child => child.ChangeLanguage());
        CallSafely(static node => node.OnLanguageChanged());
    }

    /// <summary>Makes this node the root of the stage's tree.</summary>
    internal void BecomeRoot()
    {
        SetLiving(true);
        RefreshActive();
    }

    void CallSafely(Action<Node> hook) => Log.CallSafely(hook, this, this);

    void RemoveFromParent()
    {
        if (_parent == null) return;
        _parent._children.Remove(this);
        _parent.CountCatching(-_catching);
        _parent.ChildrenChanged();
        _parent = null;
        if (FitsContent == Axes.None) _given = Nothing;
    }

    void SetLiving(bool living)
    {
        _living = living;
        if (living && !_awake)
        {
            _awake = true;
            CallSafely(static node => node.OnWake());
        }
        ForEachChild(static child =>
        {
            if (child._living != child._parent!._living) child.SetLiving(child._parent._living);
        });
    }

    void RefreshActive()
    {
        bool active = _living && _on && (_parent == null || _parent.Active);
        if (active == Active) return;
        if (!active)
        {
            Deactivate();
            return;
        }
        Active = true;
        Activation++;
        FrameHooks.Join(this);
        CallSafely(static node => node.OnEnabled());
        ForEachChild(static child => child.RefreshActive());
    }

    void Deactivate()
    {
        if (!Active) return;
        // Set before the children are notified, so that none of their hooks can switch on a sibling again.
        Active = false;
        for (int i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count)
                _children[i].Deactivate();
        Pointer.Forget(this);
        if (Keyboard.Focus == this) Keyboard.Focus = null;
        CallSafely(static node => node.OnDisabled());
    }

    void End()
    {
        for (int i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count)
                _children[i].End();
        if (!Alive) return;
        Alive = false;
        _living = false;
        if (_awake) CallSafely(static node => node.OnDestroyed());
        Log.CallEachSafely(Destroyed, static ended => ended(), this);
        Destroyed = null;
    }

    /// <summary>Visits the children even if hooks add, move or destroy some meanwhile. The action may run twice for the same child.</summary>
    void ForEachChild(Action<Node> action)
    {
        int version;
        do
        {
            version = _version;
            for (int i = 0; i < _children.Count && version == _version; i++) action(_children[i]);
        }
        while (version != _version);
    }

    /// <summary>A child was added, removed, moved in order or switched.</summary>
    void ChildrenChanged()
    {
        _version++;
        if (_catching > 0) Arrangement++;
        if (Active) Repaint.Ask();
        ForgetPictures(this);
        ContentChanged();
    }
}
