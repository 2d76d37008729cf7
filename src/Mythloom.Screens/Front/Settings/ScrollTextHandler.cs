namespace Mythloom.Screens.Settings;

/// <summary>A scroll area that knows whether the player is holding it.</summary>
sealed class ScrollTextHandler(Node content) : ScrollArea(content), IPressHandler
{
    bool _isPressed;

    public bool isDragging => _isPressed || IsDragging;

    public void OnPointerDown(PointerTouch touch) => _isPressed = true;

    public void OnPointerUp(PointerTouch touch) => _isPressed = false;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isPressed = false;
    }
}
