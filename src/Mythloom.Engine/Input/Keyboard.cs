namespace Mythloom.Engine;

/// <summary>The keys with a function in a text field; the letters are for shortcuts.</summary>
public enum Key { None, Enter, Escape, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, A, C, V, X }

/// <param name="Command">Control, or what takes its part on this system.</param>
/// <param name="IsRepeat">The key is being held, and the system sends it again.</param>
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Command = false, bool IsRepeat = false);

/// <summary>A node that can have the keyboard focus.</summary>
public interface IKeyboardHandler
{
    /// <summary>One or more letters, as the system's input method has put them together.</summary>
    void OnText(string text);

    void OnKey(KeyPress press);

    /// <summary>Also when the node is switched off or the player presses elsewhere.</summary>
    void OnKeyboardLost();
}

/// <summary>The keyboard focus, which one node can have at a time.</summary>
public static class Keyboard
{
    static IKeyboardHandler? _focus;

    /// <summary>Raised for keys pressed while no node has the focus. A held key is reported only once.</summary>
    public static event Action<KeyPress>? Unclaimed;

    public static IKeyboardHandler? Focus
    {
        get => _focus;
        set
        {
            if (_focus == value) return;
            var former = _focus;
            _focus = value;
            CallHandler(former, static (handler, _) => handler.OnKeyboardLost(), 0);
        }
    }

    internal static void Type(string text) => Pointer.HandleInOrder(() => CallHandler(_focus, static (handler, text) => handler.OnText(text), text));

    internal static void Press(KeyPress press) => Pointer.HandleInOrder(() => Handle(press));

    static void Handle(KeyPress press)
    {
        if (_focus != null) CallHandler(_focus, static (handler, press) => handler.OnKey(press), press);
        else if (!press.IsRepeat) Log.CallEachSafely(Unclaimed, listener => listener(press));
    }

    internal static void Reset() => (_focus, Unclaimed) = (null, null);

    /// <summary>The player pressed on a node, or on none. The focus ends unless the press was on its node or in that node's branch.</summary>
    internal static void PressedOn(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node == _focus)
                return;
        Focus = null;
    }

    static void CallHandler<T>(IKeyboardHandler? handler, Action<IKeyboardHandler, T> call, T argument)
    {
        if (handler != null) Log.CallSafely(static told => told.Call(told.Handler, told.Argument), (Call: call, Handler: handler, Argument: argument), handler);
    }
}
