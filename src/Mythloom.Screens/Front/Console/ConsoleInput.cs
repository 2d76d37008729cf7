namespace Mythloom.Screens.Console;

/// <summary>The input line of the console. It keeps the focus after Enter, completes names and recalls earlier lines.</summary>
sealed class ConsoleInput : TextField
{
    readonly Func<string, string> _complete;
    readonly Action<string> _enter;
    readonly Action _close;
    readonly List<string> _history = [];
    int _shown;

    public ConsoleInput(Func<string, string> complete, Action<string> enter, Action close) : base(Theme.Type.Strong with { Colour = Theme.Colour.Lamp })
    {
        _complete = complete;
        _enter = enter;
        _close = close;
        Hint = "Command";
    }

    public override void OnKey(KeyPress press)
    {
        switch (press.Key)
        {
            case Key.Enter:
                Submit(Text.Trim());
                break;
            case Key.Tab:
                Text = _complete(Text);
                break;
            case Key.Up or Key.Down:
                _shown = Math.Clamp(_shown + (press.Key == Key.Up ? -1 : 1), 0, _history.Count);
                Text = _history.ElementAtOrDefault(_shown) ?? "";
                break;
            case Key.Escape:
                _close();
                break;
            default:
                base.OnKey(press);
                break;
        }
    }

    void Submit(string line)
    {
        Text = "";
        if (line.Length == 0) return;
        _history.Add(line);
        _shown = _history.Count;
        _enter(line);
    }
}
