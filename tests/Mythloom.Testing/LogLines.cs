namespace Mythloom.Tests;

/// <summary>Collects log messages until it is disposed.</summary>
public sealed class LogLines : IDisposable
{
    readonly Action<LogLine>? _before = Log.Handler;

    public LogLines() => Log.Handler = Lines.Add;

    public List<LogLine> Lines { get; } = [];

    public List<string> Errors => [.. Lines.Where(line => line.Level >= LogLevel.Error).Select(line => line.Text)];

    public void Dispose() => Log.Handler = _before;
}
