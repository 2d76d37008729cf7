namespace Mythloom.Engine;

/// <summary>Selects a number by the position of a handle. A press anywhere on the slider moves the handle there.</summary>
public class Slider : Control, IDragHandler
{
    float _least, _most = 1, _value;
    Node? _handle, _bar;

    /// <summary>Called with each new value. Setting it replaces the previous listener.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>The player took hold of the handle.</summary>
    public Action? DragStarted { get; set; }

    /// <summary>The player let go of it.</summary>
    public Action? DragEnded { get; set; }

    public float Least { get => _least; set => SetRange(value, _most); }

    public float Most { get => _most; set => SetRange(_least, value); }

    /// <summary>Only whole numbers.</summary>
    public bool IsWhole { get; set; }

    public float Value { get => _value; set => Set(value, report: true); }

    /// <summary>The child whose position shows the value.</summary>
    public Node? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            Show();
        }
    }

    /// <summary>The child whose length shows the value.</summary>
    public Node? Bar
    {
        get => _bar;
        set
        {
            _bar = value;
            Show();
        }
    }

    float Share => _most > _least ? (_value - _least) / (_most - _least) : 0;

    public void SetSilently(float value) => Set(value, report: false);

    public override void OnPointerDown(PointerTouch touch)
    {
        base.OnPointerDown(touch);
        if (!IsReady) return;
        DragStarted?.Invoke();
        Follow(touch);
    }

    public override void OnPointerUp(PointerTouch touch)
    {
        base.OnPointerUp(touch);
        if (IsReady) DragEnded?.Invoke();
    }

    public void OnDragStart(PointerTouch touch) { }

    public void OnDrag(PointerTouch touch)
    {
        if (IsReady) Follow(touch);
    }

    public void OnDragEnd(PointerTouch touch) { }

    void Follow(PointerTouch touch)
    {
        if (Size.X > 0) Value = float.Lerp(_least, _most, Math.Clamp(FromScreen(touch.Place).X / Size.X + Pivot.X, 0, 1));
    }

    void SetRange(float least, float most)
    {
        (_least, _most) = (least, most);
        Set(_value, report: true);
        Show();
    }

    void Set(float value, bool report)
    {
        value = Math.Clamp(IsWhole ? MathF.Round(value) : value, _least, Math.Max(_least, _most));
        if (_value == value) return;
        _value = value;
        Show();
        if (report) Changed?.Invoke(value);
    }

    void Show()
    {
        _handle?.SetAnchors(_handle.AnchorMin with { X = Share }, _handle.AnchorMax with { X = Share });
        if (_bar != null) _bar.AnchorMax = _bar.AnchorMax with { X = Share };
    }
}
