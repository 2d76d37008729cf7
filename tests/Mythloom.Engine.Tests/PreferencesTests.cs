/*
 * Checks that Preferences keeps its entries through reopening, damage, failed writes and
 * overlapping writes. Each test works in a temporary folder, where preferences.txt holds the
 * newest state and preferences.old the one before it; new content goes through preferences.new.
 * Many tests start with WriteTwoGenerations, harm the files, open the folder again and look at
 * what can still be read. Preferences is static, so Dispose closes it before the folder is
 * deleted.
 */
using System.Text;

namespace Mythloom.Tests.Engine;

public sealed class PreferencesTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    /// <summary>
    /// This hides System.IO.File within the class, which is why calls to that one are written in
    /// full.
    /// </summary>
    string File => _folder["preferences.txt"];

    string FileBefore => _folder["preferences.old"];

    public void Dispose()
    {
        Preferences.Close();
        _folder.Dispose();
    }

    [Fact]
    public void Everything_comes_back_as_it_was()
    {
        // Each entry strains the file format: separators inside a key and a text, a text that
        // already looks like an escape, halves of a surrogate pair that UTF-8 can't hold, an empty
        // text that must differ from a missing one, and 460,000 characters.
        var texts = new Dictionary<string, string>
        {
            ["plain"] = "Osiris",
            ["odd\tkey\n"] = "tab\t, lines\r\n, \\0009, \0, 🂡",
            ["half a pair"] = "\ud83d|\udca1",
            ["empty"] = "",
            ["long"] = string.Concat(Enumerable.Repeat("{\"id\":17,\"name\":\"Ra ☀\"}", 20_000)),
        };
        Preferences.Open(_folder.Path);
        foreach (var (key, text) in texts) Preferences.SetText(key, text);
        Preferences.SetInt("whole", int.MinValue);
        Preferences.SetFloat("float", 0.1f);

        // Opening again without Flush or Close must save the pending changes first, or nothing
        // would be found.
        Preferences.Open(_folder.Path);

        Assert.All(texts, entry => Assert.Equal(entry.Value, Preferences.GetText(entry.Key, "missing")));
        Assert.Equal((int.MinValue, 0.1f, 7), (Preferences.GetInt("whole"), Preferences.GetFloat("float"), Preferences.GetInt("none", 7)));
        Assert.True(Preferences.Has("whole"));
        Assert.False(Preferences.Has("none"));
    }

    /// <summary>Damages the file in different ways at many positions. The previous file is always intact.</summary>
    [Fact]
    public void A_damaged_file_loses_nothing_but_its_last_changes()
    {
        byte[] sound = WriteTwoGenerations();
        // A fixed seed gives the same damage in each run, so a failure can be repeated.
        var random = new Random(5);
        var damages = new List<byte[]> { Array.Empty<byte>(), new byte[sound.Length] };
        for (int i = 0; i < 40; i++)
        {
            // The upper bound is exclusive, so at least one byte is cut off.
            damages.Add(sound[..random.Next(sound.Length)]);
            byte[] flipped = [.. sound];
            // The mask is never zero, so each round really changes the byte it picks.
            for (int bytes = random.Next(1, 20); bytes > 0; bytes--) flipped[random.Next(flipped.Length)] ^= (byte)random.Next(1, 256);
            damages.Add(flipped);
        }
        byte[] before = System.IO.File.ReadAllBytes(FileBefore);

        foreach (byte[] damaged in damages)
        {
            System.IO.File.WriteAllBytes(File, damaged);
            // The older file is put back each time because the round before may have replaced it.
            System.IO.File.WriteAllBytes(FileBefore, before);
            Preferences.Open(_folder.Path);

            Assert.Equal("same", Preferences.GetText("untouched"));
            // The result must be one whole state and no mixture: if "deleted" is there, the older
            // file was used and "changed" must be old, otherwise it must be new.
            Assert.Equal(Preferences.Has("deleted") ? "old" : "new", Preferences.GetText("changed"));
            Assert.Empty(Preferences.Damaged);
            Preferences.Close();
        }
    }

    /// <summary>
    /// Each file is damaged in another entry, so "untouched" comes from the newer and "changed"
    /// from the older. "deleted" is intact in the older file but must stay away, because the newer
    /// one no longer has it.
    /// </summary>
    [Fact]
    public void Two_damaged_files_help_each_other_out_without_bringing_back_what_was_deleted()
    {
        WriteTwoGenerations();
        Garble(File, "new");
        Garble(FileBefore, "same");
        Preferences.Open(_folder.Path);

        Assert.Equal(("same", "old"), (Preferences.GetText("untouched"), Preferences.GetText("changed")));
        Assert.False(Preferences.Has("deleted"));
        Assert.Empty(Preferences.Damaged);
    }

    [Fact]
    public void An_entry_damaged_in_both_files_is_reported_alone()
    {
        WriteTwoGenerations();
        Garble(File, "same");
        Garble(FileBefore, "same");
        using var log = new LogLines();
        Preferences.Open(_folder.Path);

        // The damaged text is handed out for rescue but doesn't count as an entry. The other
        // entries are read as usual.
        Assert.Equal(new Dictionary<string, string> { ["untouched"] = "sXme" }, Preferences.Damaged);
        Assert.Single(log.Errors);
        Assert.False(Preferences.Has("untouched"));
        Assert.Equal("new", Preferences.GetText("changed"));
    }

    [Fact]
    public void A_full_disk_leaves_the_last_state_and_is_told_once()
    {
        if (!OperatingSystem.IsLinux()) return;
        WriteTwoGenerations();
        Preferences.Open(_folder.Path);
        using var log = new LogLines();
        for (int i = 0; i < 2; i++)
        {
            // Writing to /dev/full fails as on a full disk. The link can be created a second time
            // only if the failed write has removed it.
            System.IO.File.CreateSymbolicLink(_folder["preferences.new"], "/dev/full");
            Preferences.SetText("changed", $"newest {i}");
            Assert.False(Preferences.Flush());
        }
        Assert.Contains("new", System.IO.File.ReadAllText(File));
        Assert.DoesNotContain("newest", System.IO.File.ReadAllText(File));
        Assert.Single(log.Errors);

        // The link is gone now, and the change was kept in memory, so the same Flush succeeds
        // without setting the text again.
        Assert.True(Preferences.Flush());
        Assert.Contains("newest 1", System.IO.File.ReadAllText(File));
    }

    /// <summary>A folder in the way stands for a file that another program has open.</summary>
    [Fact]
    public void A_file_that_another_program_holds_for_a_moment_is_replaced_all_the_same()
    {
        WriteTwoGenerations();
        Preferences.Open(_folder.Path);
        using var log = new LogLines();
        System.IO.File.Delete(FileBefore);
        Directory.CreateDirectory(FileBefore);
        var wait = PreferenceFile.WaitForOthers;
        try
        {
            // Runs when the replacement is blocked. Deleting the folder here plays the other
            // program letting go, so the next try succeeds. The hook is static and has to be put
            // back for other tests.
            PreferenceFile.WaitForOthers = () => Directory.Delete(FileBefore);
            Preferences.SetText("changed", "newest");
            Assert.True(Preferences.Flush());
        }
        finally
        {
            PreferenceFile.WaitForOthers = wait;
        }
        Assert.Empty(log.Errors);
        Assert.Contains("newest", System.IO.File.ReadAllText(File));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_still_read()
    {
        WriteTwoGenerations();
        // Folders with the names of the files prevent writing for all users, including the administrator.
        System.IO.File.Delete(_folder["preferences.lock"]);
        Directory.CreateDirectory(_folder["preferences.lock"]);
        Directory.CreateDirectory(_folder["preferences.new"]);
        Preferences.Open(_folder.Path);

        Assert.Equal("new", Preferences.GetText("changed"));
        Preferences.SetText("changed", "newest");
        Assert.False(Preferences.Flush());
        // A failed write must not take back the change in memory.
        Assert.Equal("newest", Preferences.GetText("changed"));
    }

    [Fact]
    public void A_file_that_an_editor_or_a_mail_changed_is_as_good_as_before()
    {
        WriteTwoGenerations();
        // Without the older file, the values can only come from the altered one.
        System.IO.File.Delete(FileBefore);
        System.IO.File.WriteAllText(File, System.IO.File.ReadAllText(File).ReplaceLineEndings("\r\n"), new UTF8Encoding(true));
        Preferences.Open(_folder.Path);

        Assert.Equal(("same", "new"), (Preferences.GetText("untouched"), Preferences.GetText("changed")));
        Assert.Empty(Preferences.Damaged);
    }

    [Fact]
    public void A_folder_that_is_tidied_away_comes_back_with_everything()
    {
        if (!OperatingSystem.IsLinux()) return;
        WriteTwoGenerations();
        Preferences.Open(_folder.Path);
        Directory.Delete(_folder.Path, recursive: true);
        Preferences.SetText("changed", "newest");
        // A flush writes all entries and not just the changed one, so "untouched" returns along
        // with the folder.
        Assert.True(Preferences.Flush());
        Preferences.Open(_folder.Path);
        Assert.Equal(("same", "newest"), (Preferences.GetText("untouched"), Preferences.GetText("changed")));
    }

    [Fact]
    public void Deleting_everything_leaves_no_trace_on_disk()
    {
        WriteTwoGenerations();
        Preferences.Open(_folder.Path);
        Preferences.DeleteAll();
        Preferences.SetText("next", "player");
        Preferences.Close();

        // Reads every file in the folder, since old entries could survive in the previous
        // generation as well.
        string left = string.Concat(Directory.GetFiles(_folder.Path).Select(System.IO.File.ReadAllText));
        Assert.DoesNotContain("same", left);
        Assert.Contains("player", left);
    }

    [Fact]
    public async Task A_late_write_never_replaces_a_newer_one()
    {
        Preferences.Open(_folder.Path);
        var writes = new List<Task<bool>>();
        for (int i = 0; i < 50; i++)
        {
            Preferences.SetInt("number", i);
            // The writes aren't awaited one by one, so they can overlap. Each must report success,
            // yet the file must end with 49, the last number set.
            writes.Add(Preferences.FlushAsync());
        }
        Assert.All(await Task.WhenAll(writes), Assert.True);
        Assert.Contains("number\t49", System.IO.File.ReadAllText(File));
    }

    /// <summary>"untouched" is the same in both files, "changed" differs, and "deleted" is only in the older one. Returns the newer file.</summary>
    byte[] WriteTwoGenerations()
    {
        Preferences.Open(_folder.Path);
        Preferences.SetText("untouched", "same");
        Preferences.SetText("changed", "old");
        Preferences.SetText("deleted", "gone");
        // This first write becomes the older file when Close writes the second state.
        Preferences.Flush();
        Preferences.SetText("changed", "new");
        Preferences.Delete("deleted");
        Preferences.Close();
        return System.IO.File.ReadAllBytes(File);
    }

    /// <summary>
    /// Replaces the second character, so "same" becomes "sXme" and "new" becomes "nXw". The length
    /// stays the same and the entry still looks well formed. The text needs at least two
    /// characters.
    /// </summary>
    static void Garble(string file, string text) =>
        System.IO.File.WriteAllText(file, System.IO.File.ReadAllText(file).Replace(text, text[0] + "X" + text[2..]), new UTF8Encoding(false));
}
