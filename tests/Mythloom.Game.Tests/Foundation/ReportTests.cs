/*
 * Checks ProLog, the static store of exceptions for error reports, and the compressor used for
 * packed text. Entries come in through PrologHandler or Append, and leave through Extract and
 * Clear.
 */
namespace Mythloom.Tests.Foundation;

public class ReportTests
{
    /// <summary>
    /// The store is static and xUnit builds the class anew for each test, so each one starts empty.
    /// </summary>
    public ReportTests() => ProLog.Clear();

    [Fact]
    public void A_report_carries_the_exceptions_and_nothing_else()
    {
        PrologHandler handler = new();
        handler.Handle(new(LogLevel.Error, "no such card", null));
        handler.Handle(new(LogLevel.Exception, "", new InvalidOperationException("no such hero")));
        Assert.Equal("---- System.InvalidOperationException: no such hero\n------------\n", ProLog.Extract());
    }

    [Fact]
    public void Only_what_arrived_is_forgotten()
    {
        ProLog.Append(new("first"));
        // The marker limits the later Clear to what was extracted, so an entry added in between
        // survives.
        ProLog.Extract(out long sent);
        ProLog.Append(new("second"));
        ProLog.Clear(sent);
        Assert.Equal("---- System.Exception: second\n------------\n", ProLog.Extract());
    }

    [Fact]
    public void An_error_in_every_frame_does_not_fill_the_memory()
    {
        Parallel.For(0, 2000, i => ProLog.Append(new($"number {i}")));
        // Of 2000 entries from parallel threads 500 remain. Split gives one piece more than there
        // are marks, hence the - 1.
        Assert.Equal(500, ProLog.Extract().Split("---- ").Length - 1);
    }

    [Fact]
    public void A_packed_save_reads_back_letter_for_letter()
    {
        const string save = "{\"name\":\"Óðinn 🐦‍⬛\"}";
        Assert.Equal(save, StringCompressor.Unzip(StringCompressor.Zip(save)));
        Assert.Equal(save, StringCompressor.Unzip(StringCompressor.ZipToString(save)));
        Assert.Equal("", StringCompressor.ZipToString(""));
        // Text that was never packed must throw, not come back as some wrong save.
        Assert.ThrowsAny<Exception>(() => StringCompressor.Unzip("AAAA"));
    }
}
