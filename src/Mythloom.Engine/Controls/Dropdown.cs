using System.Numerics;

namespace Mythloom.Engine;

/// <summary>
/// A button that opens a list of options above everything else on its canvas. A press outside only closes the list. Derived classes show the chosen option and
/// supply the rows.
/// </summary>
public class Dropdown : Button, IKeyboardHandler
{
    readonly Func<string, bool, Button> _makeRow;
    readonly Func<LayoutNode> _makeList;
    IReadOnlyList<string> _options = [];
    int _selected;
    Node? _open;

    /// <param name="makeRow">Creates the row of an option; the second argument is whether the option is the chosen one.</param>
    /// <param name="makeList">Creates the parent of the rows; a plain column by default.</param>
    public Dropdown(Func<string, bool, Button> makeRow, Func<LayoutNode>? makeList = null)
    {
        _makeRow = makeRow;
        _makeList = makeList ?? (static () => new Column { Stretches = true });
    }

    /// <summary>Called with the index of a newly chosen option. Setting it replaces the previous listener.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>New options keep the chosen index where possible, without notifying the listener.</summary>
    public IReadOnlyList<string> Options
    {
        get => _options;
        set
        {
            _options = value;
            _selected = Math.Clamp(_selected, 0, Math.Max(0, value.Count - 1));
            Close();
            OnChosen();
        }
    }

    public int Selected
    {
        get => _selected;
        set
        {
            if (value == _selected || value < 0 || value >= _options.Count) return;
            _selected = value;
            OnChosen();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Selects an option without notifying the listener.</summary>
    public void ShowSilently(int option)
    {
        if (option < 0 || option >= _options.Count) return;
        _selected = option;
        OnChosen();
    }

    public string SelectedText => _selected < _options.Count ? _options[_selected] : "";

    public bool IsOpen => _open != null;

    public void Open()
    {
        if (IsOpen || _options.Count == 0 || Parent == null) return;
        Node canvas = this;
        while (canvas.Parent is { } parent && parent != Stage.Root) canvas = parent;
        var list = _makeList();
        for (int i = 0; i < _options.Count; i++)
        {
            int option = i;
            var row = list.Add(_makeRow(_options[i], i == _selected));
            row.Clicked += () =>
            {
                Close();
                Selected = option;
            };
        }
        var catcher = new Button { Fill = true, Clicked = Close };
        _open = canvas.Add(new Node { Fill = true }.With(catcher, list));
        list.MinWidth = Width;
        list.Rebuild();
        PutList(list, canvas);
        Keyboard.Focus = this;
    }

    public void Close()
    {
        _open?.Destroy();
        _open = null;
        if (Keyboard.Focus == this) Keyboard.Focus = null;
    }

    public void OnText(string text) { }

    /// <summary>Escape closes the list and nothing else.</summary>
    public void OnKey(KeyPress press)
    {
        if (press.Key == Key.Escape) Close();
    }

    public void OnKeyboardLost() { }

    /// <summary>The chosen option or its text changed. Override to update the display.</summary>
    protected virtual void OnChosen() { }

    protected override void OnClicked() => Open();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    /// <summary>Places the list below the button, or above it if there is no room below, always within the canvas.</summary>
    void PutList(Node list, Node canvas)
    {
        var (bottomLeft, topLeft, _, _) = ScreenCorners;
        Vector2 lower = FromCorner(bottomLeft), upper = FromCorner(topLeft);
        float top = lower.Y >= list.Height ? lower.Y : upper.Y + list.Height;
        list.Anchor = Anchor.TopLeft;
        list.Place = new(Math.Clamp(lower.X, 0, Math.Max(0, canvas.Width - list.Width)), Math.Min(top, canvas.Height) - canvas.Height);

        Vector2 FromCorner(Vector2 pixels) => canvas.FromScreen(pixels) + canvas.Pivot * canvas.Size;
    }
}
