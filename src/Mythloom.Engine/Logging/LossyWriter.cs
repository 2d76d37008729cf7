using System.Globalization;
using System.Text;

namespace Mythloom.Engine;

/// <summary>Passes text on, and loses what the target refuses, for example a file on a full disk or the output of a closed terminal.</summary>
public sealed class LossyWriter(TextWriter target) : TextWriter(CultureInfo.InvariantCulture)
{
    public override Encoding Encoding => target.Encoding;

    public override void Write(char value) => Try(() => target.Write(value));

    public override void Write(string? value) => Try(() => target.Write(value));

    public override void WriteLine(string? value) => Try(() => target.WriteLine(value));

    public override void Flush() => Try(target.Flush);

    protected override void Dispose(bool disposing)
    {
        if (disposing) Try(target.Dispose);
        base.Dispose(disposing);
    }

    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The log itself failed, so there is nowhere to report it.
        }
    }
}
