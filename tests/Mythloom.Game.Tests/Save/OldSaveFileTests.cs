/*
 * Exercises the static key/value store on a real file: entries held apart by kind, recovery from
 * text that cannot be parsed, and the backups made by manual saves. The tests share that store and
 * its file, so each one works through a SavedGame made before it and disposed after it.
 * OverwriteLocalSaveFile takes plain text while reading the file gives scrambled text, so
 * DataScrambler stands wherever a test needs the plain form.
 */
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using static Mythloom.Game.Save.FileBasedPrefs;

namespace Mythloom.Tests.Save;

public sealed class OldSaveFileTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Entries_are_kept_by_kind_and_read_back_from_the_disk()
    {
        // The second int replaces the first, so 2 is read back, while the long has no kind to go
        // to and later reads as the default 0L.
        foreach (object value in (object[])[1, 2, "two", 2.5f, true, 9L]) AddDataToSaveFile("key", value);
        // Writing the text back over itself makes the values below come from the file.
        OverwriteLocalSaveFile(DataScrambler(GetSaveFileAsJson()));
        Assert.Equal([2, "two", 2.5f, true, 0L], ((object[])[0, "", 0f, false, 0L]).Select(missing => GetDataFromSaveFile("key", missing)));
        // Removes just the int; the string under the same key stays.
        DeleteInt("key", isSaveFile: true);
        Assert.Equal((false, true), (GetSaveFile().HasKeyFromObject("key", 0), GetSaveFile().HasKeyFromObject("key", "")));

        // Preferences and save file are separate stores: deleting the preference leaves the file's
        // entry with the same key.
        SetString("key", "preference");
        Assert.True(HasKeyForString("key"));
        DeleteString("key");
        Assert.Equal((false, true), (HasKeyForString("key"), HasKey("key", isSaveFile: true)));
    }

    [Fact]
    public void An_unreadable_file_is_put_aside_and_replaced()
    {
        OverwriteLocalSaveFile("{ torn");
        Assert.Empty(GetSaveFile().IntData);
        Assert.Equal("{ torn", DataScrambler(File.ReadAllText(GetOldDataFilePath())));
        Assert.StartsWith("{\"StringData\":[]", DataScrambler(GetSaveFileAsJson()));
    }

    [Fact]
    public void An_unreadable_file_that_cannot_be_put_aside_stays_and_does_not_end_the_game()
    {
        OverwriteLocalSaveFile("{ torn");
        // A directory under the old file's name makes putting the file aside fail, so the torn
        // text must stay where it is.
        Directory.CreateDirectory(GetOldDataFilePath());
        Assert.Empty(GetSaveFile().IntData);
        Assert.Equal("{ torn", DataScrambler(GetSaveFileAsJson()));
    }

    [Fact]
    public void Manual_saves_keep_five_backups_and_skip_player_zero()
    {
        FileBasedPrefs.ManualySave();
        FileBasedPrefs.ActuallyManualySave();
        Assert.False(DoesSaveFileExist);

        for (int round = 1; round <= 7; round++)
        {
            GetSaveFile().UpdateOrAddData("round", round);
            ManualSaves.Save(player: 1, withBackup: true);
        }
        Assert.Contains("\"Value\":7", DataScrambler(GetSaveFileAsJson()));
        // Round 7 is in the save itself, backups 1 to 5 hold rounds 6 to 2, and round 1 has
        // dropped out.
        for (int i = 1; i <= 5; i++) Assert.Contains($"\"Value\":{7 - i}", DataScrambler(File.ReadAllText(GetSaveFilePathBackup(i))));
        Assert.False(File.Exists(GetSaveFilePathBackup(6)));
    }
}
