using System.Numerics;
using R3;

namespace Mythloom.Engine;

public enum ScrollBorder
{
    /// <summary>Can be dragged a little beyond the border and springs back.</summary>
    Elastic,

    /// <summary>Stops at the border.</summary>
    Clamped,
}

/// <summary>
/// A window onto larger content, scrolled by dragging, by the wheel or from code, in real time. Normalised positions run from 0 to 1 from the lower left, so
/// the top is 1.
/// </summary>
public class ScrollArea : Mask, IDragHandler, IWheelHandler
{
    /// <summary>Share of the speed that remains after a second.</summary>
    const float Slide = .135f;

    const float SlowestSlide = 10;

    /// <summary>Time constants in seconds: for returning to the border, braking beyond it, and following the wheel.</summary>
    const float Return = .08f, Brake = .03f, WheelLag = .08f;

    /// <summary>Units per step of the wheel.</summary>
    const float WheelStep = 120;

    Node _content;
    Vector2 _offset, _lastOffset, _speed, _dragStart, _wheelTarget;
    bool _horizontal, _vertical = true, _isDragging, _isWheeling;
    Subject<Vector2>? _scrolled;
    Subject<Unit>? _dragEnded;

    public ScrollArea(Node content)
    {
        Catches = true;
        _content = content;
        Content = content;
    }

    /// <summary>
    /// The content hangs from the upper left corner. If it takes the size that it needs, it still fills the window along an axis that does not scroll.
    /// </summary>
    public Node Content
    {
        get => _content;
        set
        {
            _content.SizeChanged -= KeepInside;
            _content = value;
            _content.Anchor = Anchor.TopLeft;
            _content.SizeChanged += KeepInside;
            Add(_content);
            LimitContent();
            Offset = Vector2.Zero;
        }
    }

    public bool Horizontal
    {
        get => _horizontal;
        set
        {
            _horizontal = value;
            LimitContent();
        }
    }

    public bool Vertical
    {
        get => _vertical;
        set
        {
            _vertical = value;
            LimitContent();
        }
    }

    public ScrollBorder Border { get; set; }

    /// <summary>Keeps sliding for a while after a drag.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>If false, the pointer does not move the content.</summary>
    public bool Draggable { get; set; } = true;

    /// <summary>How far the content has moved: to the left and up.</summary>
    public Vector2 Offset
    {
        get => _offset;
        set
        {
            if (_offset == value) return;
            _offset = value;
            _content.Place = new(-value.X, value.Y);
            OnScrolled();
            _scrolled?.OnNext(NormalizedPosition);
        }
    }

    /// <summary>0 to 1 from the lower left. Along an axis on which everything fits it stays at the start.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(Hidden.X > 0 ? _offset.X / Hidden.X : 0, Hidden.Y > 0 ? 1 - _offset.Y / Hidden.Y : 1);
        set
        {
            Stop();
            Offset = new(Horizontal ? value.X * Hidden.X : _offset.X, Vertical ? (1 - value.Y) * Hidden.Y : _offset.Y);
        }
    }

    /// <summary>Units per second; to the left and up.</summary>
    public Vector2 Speed => _speed;

    public bool IsDragging => _isDragging;

    /// <summary>Whether the player is moving the content, or it is still sliding.</summary>
    public bool IsMoving => _isDragging || _isWheeling || _speed != Vector2.Zero;

    /// <summary>Publishes the normalised position on every movement.</summary>
    [UnusedByGame]
    public Observable<Vector2> Scrolled => _scrolled ??= new();

    /// <summary>Publishes the end of every drag.</summary>
    [UnusedByGame]
    public Observable<Unit> DragEnded => _dragEnded ??= new();

    /// <summary>How much larger the content is than the window.</summary>
    protected Vector2 Hidden => Vector2.Max(_content.Size - Size, Vector2.Zero);

    /// <summary>Stops every movement at the current position.</summary>
    public void Stop() => (_speed, _isWheeling) = (Vector2.Zero, false);

    public void OnHeld(PointerTouch touch) => Stop();

    public void OnDragStart(PointerTouch touch)
    {
        if (!Draggable || !Usable) return;
        Stop();
        OnGrabbed();
        _isDragging = true;
        _lastOffset = _offset;
        // The step that made the press a drag is part of it, and in a long frame all of it.
        _dragStart = _offset + FromScreen(touch.Place - touch.Moved) * new Vector2(1, -1);
    }

    public void OnDrag(PointerTouch touch)
    {
        if (!_isDragging) return;
        var wanted = _dragStart - FromScreen(touch.Place) * new Vector2(1, -1);
        Offset = new(Horizontal ? Pull(wanted.X, Hidden.X, Size.X) : _offset.X, Vertical ? Pull(wanted.Y, Hidden.Y, Size.Y) : _offset.Y);
    }

    public void OnDragEnd(PointerTouch touch)
    {
        if (!_isDragging) return;
        _isDragging = false;
        OnReleased();
        _dragEnded?.OnNext(Unit.Default);
    }

    public void OnWheel(PointerTouch touch, Vector2 steps)
    {
        if (!Draggable || !Usable) return;
        if (!Vertical) steps = new(steps.X - steps.Y, 0);
        if (!_isWheeling)
        {
            OnGrabbed();
            _wheelTarget = _offset;
        }
        (_isWheeling, _speed) = (true, Vector2.Zero);
        _wheelTarget = Vector2.Clamp(_wheelTarget + new Vector2(Horizontal ? steps.X : 0, Vertical ? -steps.Y : 0) * WheelStep, Vector2.Zero, Hidden);
    }

    /// <summary>The content was moved.</summary>
    protected virtual void OnScrolled() { }

    /// <summary>The player begins to move the content.</summary>
    protected virtual void OnGrabbed() { }

    /// <summary>The player let go; the content may still have speed.</summary>
    protected virtual void OnReleased() { }

    protected override void OnSizeChanged()
    {
        LimitContent();
        KeepInside();
    }

    protected override void OnUpdate()
    {
        float seconds = Clock.RealDelta;
        if (seconds <= 0) return;
        if (_isDragging)
        {
            _speed = Inertia ? Vector2.Lerp(_speed, (_offset - _lastOffset) / seconds, MathF.Min(1, seconds * 10)) : Vector2.Zero;
            _lastOffset = _offset;
        }
        else if (_isWheeling) Wheel(seconds);
        else if (_speed != Vector2.Zero || _offset != Inside(_offset)) Glide(seconds);
    }

    protected override void OnDisabled()
    {
        _isDragging = false;
        Stop();
        KeepInside();
    }

    protected override void OnDestroyed()
    {
        _scrolled?.Dispose();
        _dragEnded?.Dispose();
    }

    Vector2 Inside(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Hidden);

    void LimitContent()
    {
        _content.MinWidth = _content.MaxWidth = _horizontal ? -1 : Size.X;
        _content.MinHeight = _content.MaxHeight = _vertical ? -1 : Size.Y;
    }

    void Wheel(float seconds)
    {
        Offset = Vector2.Lerp(_offset, _wheelTarget, 1 - MathF.Exp(-seconds / WheelLag));
        if (Vector2.Distance(_offset, _wheelTarget) > .5f) return;
        Offset = _wheelTarget;
        _isWheeling = false;
        OnReleased();
    }

    void Glide(float seconds)
    {
        var next = _offset + _speed * seconds;
        var inside = Inside(next);
        if (next == inside || Border == ScrollBorder.Clamped)
        {
            _speed = next == inside ? _speed * MathF.Pow(Slide, seconds) : Vector2.Zero;
            if (_speed.Length() < SlowestSlide) _speed = Vector2.Zero;
            Offset = inside;
            return;
        }
        _speed *= MathF.Exp(-seconds / Brake);
        next = Vector2.Lerp(next, inside, 1 - MathF.Exp(-seconds / Return));
        if (Vector2.Distance(next, inside) < .5f && _speed.Length() < SlowestSlide) (next, _speed) = (inside, Vector2.Zero);
        Offset = next;
    }

    /// <summary>The offset of content that is dragged to the given one: beyond the border, it follows less and less.</summary>
    float Pull(float offset, float hidden, float window)
    {
        float inside = Math.Clamp(offset, 0, hidden), over = Math.Abs(offset - inside);
        if (over == 0 || Border == ScrollBorder.Clamped) return inside;
        return inside + Math.Sign(offset - inside) * (1 - 1 / (over * .55f / window + 1)) * window;
    }

    /// <summary>The size of the window or the content changed, and with it the range of offsets.</summary>
    void KeepInside()
    {
        if (!_isDragging) Offset = Inside(_offset);
        _scrolled?.OnNext(NormalizedPosition);
    }
}
