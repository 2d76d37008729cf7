using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Shell;

/// <summary>Messages below each other, each of which fades on its own.</summary>
sealed class ToastLines : Node
{
    const int Most = 5;

    readonly Column _container = new() { Anchor = Anchor.Top, Place = new(0, -150), Align = Anchor.Top, Spacing = Space.Small };
    readonly ToastElement[] _elements = [.. Enumerable.Range(0, Most).Select(static _ => new ToastElement())];
    int _cursor = -1;

    public ToastLines()
    {
        Fill = true;
        Add(_container);
        foreach (var element in _elements) _container.Add(element);
    }

    public void Show(string content)
    {
        int free = Array.FindIndex(_elements, (_cursor + 1) % Most, static element => !element.On);
        _cursor = Math.Max(0, free);
        _elements[_cursor].Init(content);
        _elements[_cursor].Order = Most;
    }
}
