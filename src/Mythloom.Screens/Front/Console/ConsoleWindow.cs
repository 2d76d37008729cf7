using System.Collections.Concurrent;
using Mythloom.Game.App;
using Mythloom.Game.Debugging;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Console;

/// <summary>The console over the upper half of the window: answers and log above, input below.</summary>
sealed class ConsoleWindow : Picture
{
    const int KeptLines = 300;
    const float LineHeight = 48;

    readonly CommandLine _commands;
    readonly ConsoleInput _input;
    readonly Label _output;
    readonly ScrollArea _scroll;
    readonly List<string> _lines = ["Type help for a list of commands, or help and a part of a name. Tab completes, Up and Down repeat, Escape closes."];

    /// <summary>The log may be written from any thread.</summary>
    readonly ConcurrentQueue<string> _unprinted = new();

    IDisposable? _escape;

    public ConsoleWindow(CommandLine commands) : base(Theme.Colour.Ink.Fade(.96f))
    {
        _commands = commands;
        AnchorMin = new(0, .5f);
        AnchorMax = new(1, 1);
        SizeOffset = default;
        Catches = true;
        _output = new(Theme.Type.Body) { IsPlain = true, Align = Anchor.TopLeft, FitsContent = Axes.Both };
        Add(_scroll = new(_output) { Fill = true, Horizontal = false, Border = ScrollBorder.Clamped });
        (_scroll.SizeOffset, _scroll.Place) = (new(-2 * Space.Large, -LineHeight - Space.Large), new(0, (LineHeight - Space.Large) / 2));
        Add(_input = new(commands.Complete, Enter, () => On = false));
        _input.AnchorMin = new(0, 0);
        _input.AnchorMax = new(1, 0);
        _input.Pivot = new(.5f, 0);
        _input.SizeOffset = new(-2 * Space.Large, LineHeight);
    }

    protected override void OnEnabled()
    {
        Log.Handler += QueueLogLine;
        _escape = EscapeHandler.AddHandler(() => !(On = false));
        Keyboard.Focus = _input;
        Print();
    }

    protected override void OnDisabled()
    {
        Log.Handler -= QueueLogLine;
        _escape?.Dispose();
    }

    protected override void OnUpdate()
    {
        if (!_unprinted.IsEmpty) Print();
    }

    void QueueLogLine(LogLine line) => _unprinted.Enqueue($"{line.Text} {line.Exception?.Message}");

    void Enter(string line)
    {
        _unprinted.Enqueue("> " + line);
        if (_commands.Run(line) is { Length: > 0 } answer) _unprinted.Enqueue(answer);
    }

    void Print()
    {
        while (_unprinted.TryDequeue(out string? text)) _lines.AddRange(text.Split('\n'));
        _lines.RemoveRange(0, Math.Max(0, _lines.Count - KeptLines));
        _output.Text = string.Join('\n', _lines);
        _scroll.Rebuild();
        _scroll.NormalizedPosition = default;
    }
}
