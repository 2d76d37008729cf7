namespace Mythloom.Engine;

/// <summary>
/// A scroll area for any number of rows. It builds only the visible ones and reuses their objects. Positions are units from the start of the list.
/// </summary>
public class RecyclingList : ScrollArea
{
    /// <summary>Tolerance, so that a row which begins exactly at the end of the window counts as hidden.</summary>
    const float Edge = .01f;

    readonly Dictionary<object, Stack<CellView>> _waiting = [];
    readonly SortedDictionary<int, CellView> _built = [];
    readonly List<int> _gone = [];
    readonly bool _runsRight;

    /// <summary>The start of each row, and as a last entry the start that a further row would have.</summary>
    float[] _starts = [0];
    RectOffset _insets;
    float _spacing, _lookAhead;
    (int First, int Last) _range = (0, -1);
    bool _isLoaded, _isBuilding, _mustBuild, _wasMoving, _maySnap;
    int _filling;
    Tween? _jump;
    Action<bool>? _jumped;

    /// <param name="runsRight">Rows follow each other to the right instead of down.</param>
    public RecyclingList(bool runsRight = false) : base(new Node())
    {
        _runsRight = runsRight;
        (Horizontal, Vertical) = (runsRight, !runsRight);
    }

    /// <summary>After setting it, call <see cref="Reload"/> as soon as the entries are available.</summary>
    public IRecyclingListOwner? Owner { get; set; }

    /// <summary>Called once for each row object that is created.</summary>
    public Action<CellView>? Created { get; set; }

    public Action<bool>? ScrollingChanged { get; set; }

    public Action<bool>? JumpingChanged { get; set; }

    /// <summary>The list stopped with this row at the snapping point.</summary>
    public Action<int>? Snapped { get; set; }

    /// <summary>The first and last row that are at least partly visible.</summary>
    public Action<int, int>? VisibleRangeChanged { get; set; }

    /// <summary>Padding around all rows.</summary>
    public RectOffset Insets
    {
        get => _insets;
        set
        {
            _insets = value;
            Measure();
        }
    }

    [UnusedByGame]
    public float Spacing
    {
        get => _spacing;
        set
        {
            if (_spacing == value) return;
            _spacing = value;
            Measure();
        }
    }

    /// <summary>Rows within this distance outside the window are built in advance.</summary>
    public float LookAhead
    {
        get => _lookAhead;
        set
        {
            _lookAhead = value;
            Build();
        }
    }

    /// <summary>After a drag the list moves on until a row lies at the snapping point.</summary>
    public bool Snaps { get; set; }

    /// <summary>The point of the window, 0 to 1 from its start, to which the middle of a row snaps.</summary>
    public float SnapPoint { get; set; } = .5f;

    public double SnapSeconds { get; set; } = .25;

    /// <summary>The list slides until it is this slow before it snaps.</summary>
    public float SnapSpeed { get; set; } = 200;

    public int Count => _starts.Length - 1;

    /// <summary>How far the list has moved from its start.</summary>
    public float Position
    {
        get => _runsRight ? Offset.X : Offset.Y;
        set => Offset = _runsRight ? new(Math.Clamp(value, 0, Hidden.X), 0) : new(0, Math.Clamp(value, 0, Hidden.Y));
    }

    [UnusedByGame]
    public int FirstBuilt => _built.Count == 0 ? -1 : _built.Keys.First();

    /// <summary>The row at the snapping point, -1 in an empty list.</summary>
    public int SnapRow => Count == 0 ? -1 : RowAtPlace(Position + Length * SnapPoint);

    public bool IsJumping => _jump is { IsOver: false };

    float Length => _runsRight ? Size.X : Size.Y;

    /// <summary>The row that shows an entry, if it is built.</summary>
    public CellView? RowAt(int dataIndex) => _built.GetValueOrDefault(dataIndex);

    /// <summary>The start position of a row.</summary>
    [UnusedByGame]
    public float PlaceOf(int dataIndex) => _starts[dataIndex];

    /// <summary>A waiting row of this kind, or a new one. For the owner, while it fills a row.</summary>
    /// <param name="kind">Distinguishes two templates of the same type.</param>
    public T Take<T>(Func<T> template, string kind = "") where T : CellView
    {
        object key = (typeof(T), kind);
        bool waits = _waiting.TryGetValue(key, out var rows) && rows.Count > 0;
        var row = waits ? (T)rows!.Pop() : template();
        row.DataIndex = _filling;
        if (waits) return row;
        row.Template = key;
        Created?.Invoke(row);
        return row;
    }

    /// <summary>Reads all entries from the owner again. The visible rows are built when the call returns.</summary>
    public void Reload(bool keepPlace = false)
    {
        EndJump();
        Stop();
        Rebuild();
        _isLoaded = true;
        foreach (var row in _built.Values) PutAway(row);
        _built.Clear();
        _range = (0, -1);
        float place = keepPlace ? Position : 0;
        Measure(place);
    }

    /// <summary>Makes every built row show its entry again.</summary>
    public void Refresh()
    {
        foreach (var row in _built.Values.ToArray()) row.RefreshCellView();
    }

    /// <summary>
    /// Scrolls until a point of a row lies at a point of the window, both 0 to 1 from the start. Without seconds everything happens inside the call.
    /// </summary>
    /// <param name="withSpacing">Counts half of the gap on either side as the row's own.</param>
    /// <param name="done">Called once when the jump ends: also when a drag, a reload or another jump ends it.</param>
    public void JumpTo(
        int dataIndex, float rowPoint = 0, float windowPoint = 0, bool withSpacing = true, double seconds = 0, Ease? ease = null, Action? done = null) =>
        Jump(dataIndex, rowPoint, windowPoint, withSpacing, seconds, ease ?? Eases.OutQuad, done == null ? null : _ => done());

    /// <summary>Brings the row that is nearest to the snapping point there.</summary>
    public void Snap()
    {
        _maySnap = false;
        int row = SnapRow;
        if (row < 0) return;
        Jump(row, .5f, SnapPoint, withSpacing: false, SnapSeconds, Eases.OutQuad, arrived =>
        {
            if (arrived) Snapped?.Invoke(row);
        });
    }

    protected override void OnScrolled() => Build();

    protected override void OnGrabbed()
    {
        EndJump();
        _maySnap = false;
    }

    protected override void OnReleased() => _maySnap = Snaps;

    protected override void OnSizeChanged()
    {
        base.OnSizeChanged();
        Measure();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_maySnap && !IsDragging && Speed.Length() < SnapSpeed) Snap();
        bool isMoving = IsMoving || IsJumping;
        if (isMoving == _wasMoving) return;
        _wasMoving = isMoving;
        ScrollingChanged?.Invoke(isMoving);
    }

    protected override void OnDisabled()
    {
        EndJump();
        base.OnDisabled();
    }

    void Jump(int row, float rowPoint, float windowPoint, bool withSpacing, double seconds, Ease ease, Action<bool>? done)
    {
        EndJump();
        Stop();
        Rebuild();
        row = Math.Clamp(row, 0, Math.Max(0, Count - 1));
        float gap = withSpacing ? _spacing : 0;
        float to = _starts[row] - gap / 2 + (SizeOf(row) + gap) * rowPoint - Length * windowPoint;
        to = Math.Clamp(to, 0, _runsRight ? Hidden.X : Hidden.Y);
        if (seconds <= 0)
        {
            Position = to;
            done?.Invoke(true);
            return;
        }
        _jumped = done;
        _jump = Tweens.To(this, list => list.Position, (list, place) => list.Position = place, to, seconds).Ease(ease).OnRealTime();
        _jump.OnCompleted(EndJump);
        JumpingChanged?.Invoke(true);
    }

    void EndJump()
    {
        if (_jump == null) return;
        var (done, arrived) = (_jumped, _jump.IsCompleted);
        _jump.Kill();
        (_jump, _jumped) = (null, null);
        JumpingChanged?.Invoke(false);
        done?.Invoke(arrived);
    }

    float SizeOf(int row) => row < Count ? _starts[row + 1] - _starts[row] - _spacing : 0;

    void Measure() => Measure(Position);

    /// <summary>Calculates the start of each row and builds the rows that are visible at the position.</summary>
    void Measure(float place)
    {
        if (Owner == null || !_isLoaded) return;
        int count = Owner.GetNumberOfCells(this);
        if (_starts.Length != count + 1) _starts = new float[count + 1];
        _starts[0] = _runsRight ? _insets.Left : _insets.Top;
        for (int i = 0; i < count; i++) _starts[i + 1] = _starts[i] + Owner.GetCellViewSize(this, i) + _spacing;
        float length = _starts[count] - (count > 0 ? _spacing : 0) + (_runsRight ? _insets.Right : _insets.Bottom);
        _isBuilding = true;
        Content.Size = _runsRight ? new(length, Size.Y) : new(Size.X, length);
        Position = place;
        _isBuilding = false;
        foreach (var (row, view) in _built)
            if (row < count)
                Put(view, row);
        Build();
    }

    void Build()
    {
        _mustBuild = true;
        if (_isBuilding || !_isLoaded) return;
        _isBuilding = true;
        try
        {
            // The owner may scroll the list while it fills a row.
            while (_mustBuild)
            {
                _mustBuild = false;
                BuildRange(RowAtPlace(Position - _lookAhead), RowAtPlace(Position + Length + _lookAhead - Edge));
            }
        }
        finally
        {
            _isBuilding = false;
        }

        var range = (RowAtPlace(Position), RowAtPlace(Position + Length - Edge));
        if (range == _range) return;
        _range = range;
        VisibleRangeChanged?.Invoke(range.Item1, range.Item2);
    }

    void BuildRange(int first, int last)
    {
        if (Length <= 0) last = -1;
        foreach (int row in _built.Keys)
            if (row < first || row > last)
                _gone.Add(row);
        foreach (int row in _gone)
            if (_built.Remove(row, out var view))
                PutAway(view);
        _gone.Clear();
        for (int row = Math.Max(0, first); row <= last; row++)
            if (!_built.ContainsKey(row))
                _built[row] = FillRow(row);
    }

    CellView FillRow(int row)
    {
        _filling = row;
        var view = Owner!.GetCellView(this, row, row);
        if (view.Parent != Content) Content.Add(view);
        Put(view, row);
        view.On = true;
        return view;
    }

    void Put(CellView view, int row)
    {
        if (_runsRight) Content.PutChild(view, _starts[row], _insets.Top, new(SizeOf(row), Size.Y - _insets.Vertical));
        else Content.PutChild(view, _insets.Left, _starts[row], new(Size.X - _insets.Horizontal, SizeOf(row)));
    }

    void PutAway(CellView view)
    {
        view.On = false;
        if (!_waiting.TryGetValue(view.Template, out var rows)) _waiting[view.Template] = rows = [];
        rows.Push(view);
    }

    /// <summary>The row at a place, or the nearest; -1 in an empty list.</summary>
    int RowAtPlace(float place)
    {
        int found = Array.BinarySearch(_starts, place);
        return Math.Clamp(found < 0 ? ~found - 1 : found, 0, Math.Max(0, Count - 1)) - (Count == 0 ? 1 : 0);
    }
}
