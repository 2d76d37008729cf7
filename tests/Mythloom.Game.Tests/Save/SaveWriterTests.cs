/*
 * Drives a headless game through simulated time and checks when changed data reaches
 * preferences.txt. The constructor saves a known state; each test then changes data, mostly
 * through Move, lets time pass or leaves the game, and compares the file with what was set. Move
 * puts its two numbers into different roots, so a sum other than Total on the disk would show that
 * only one of them was saved.
 */
using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

/// <summary>Moves money between two roots. After any failure, the sum must still be the same.</summary>
public sealed class SaveWriterTests : IDisposable
{
    const int Total = 1000;

    readonly SavedGame _game = new();

    public SaveWriterTests()
    {
        // OnDisk throws when an entry is missing, so both entries must be stored before a test
        // starts. Tests begin with (1000, 0).
        Move(0);
        _game.Stage.Run(3);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_change_reaches_the_disk_after_a_second_and_before_two()
    {
        Move(5);
        _game.Stage.Run(0.9);
        Assert.Equal(0, OnDisk().Right);
        // Makes 1.6 seconds since the change.
        _game.Stage.Run(0.7);
        Assert.Equal((Total - 5, 5), OnDisk());
    }

    [Fact]
    public void Changes_in_every_frame_hold_nothing_up()
    {
        for (int frame = 1; frame <= 600; frame++)
        {
            Move(frame);
            _game.Stage.Step();
            var (left, right) = OnDisk();
            Assert.Equal(Total, left + right);
            // A writer that waited for a pause in the changes would still show 0 at frame 121,
            // where at least 1 is demanded.
            Assert.InRange(right, frame - 120, frame);
        }
    }

    public static TheoryData<string, Action<Headless>> WaysToLeave => new()
    {
        { "minimised", stage => stage.Minimise() },
        { "another window", stage => stage.Focus(false) },
        { "quit", stage =>
        {
            Window.Quit();
            stage.Step();
        } },
    };

    [Theory]
    [MemberData(nameof(WaysToLeave))]
    public void Leaving_the_game_saves_at_once(string how, Action<Headless> leave)
    {
        Move(8);
        leave(_game.Stage);
        Assert.True(OnDisk() == (Total - 8, 8), how);
        // False means that leaving has left nothing unsaved.
        Assert.False(DataAPIController.SaveIntoDeviceIfDirty());
    }

    [Fact]
    public void Who_keeps_progress_to_themselves_is_asked_for_it_in_time_and_cannot_hold_up_the_save()
    {
        int asked = 0;
        Action tell = () => Move(++asked), fail = () => throw new InvalidOperationException("quests");
        // The failing handler comes first. An ordinary call of the combined delegate would end
        // there and never count in tell.
        DataAPIController.OnSavingIntoDevice += fail + tell;
        _game.Stage.Run(310);
        Assert.Equal((1, 1), (asked, OnDisk().Right));
        _game.Stage.Focus(false);
        Assert.Equal((2, 2), (asked, OnDisk().Right));
        // The event is static, so handlers left here would also run in later tests.
        DataAPIController.OnSavingIntoDevice -= fail + tell;
    }

    [Fact]
    public void A_clock_set_back_delays_nothing()
    {
        Move(11);
        // The change is now decades in the future by this clock, so a delay measured with it would
        // not end.
        _game.Stage.UtcNow = new(1990, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        _game.Stage.Run(1.6);
        Assert.Equal(11, OnDisk().Right);
    }

    [Fact]
    public void A_full_disk_is_asked_again_until_there_is_room()
    {
        if (!OperatingSystem.IsLinux()) return;
        // Linux reports a full disk for every write to /dev/full. The test never removes the link,
        // so the writer must get past it by itself.
        File.CreateSymbolicLink(_game.Folder["preferences.new"], "/dev/full");
        Move(13);
        _game.Stage.Run(3);
        Assert.Equal(0, OnDisk().Right);
        _game.Stage.Run(6);
        Assert.Equal((Total - 13, 13), OnDisk());
    }

    [Fact]
    public void Each_time_the_disk_refuses_the_player_is_told_once_but_never_twice_within_a_minute()
    {
        for (int time = 1; time <= 2; time++)
        {
            // One refusal of 90 seconds gives one notice, although it outlasts the minute.
            Refuse(seconds: 90);
            Assert.Equal(Enumerable.Repeat(("warning", "save_to_disk_failed"), time), _game.Notices);
        }
        // A disk that is almost full has space again and again.
        for (int time = 0; time < 6; time++) Refuse(seconds: 3);
        // Six rounds of 3 + 6 seconds take 54 seconds, which leaves room for one or two more
        // notices.
        Assert.InRange(_game.Notices.Count, 3, 4);

        void Refuse(double seconds)
        {
            // A directory of this name keeps the file from being created, on other systems than
            // Linux too.
            Directory.CreateDirectory(_game.Folder["preferences.new"]);
            Move(DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, "purse") + 1);
            _game.Stage.Run(seconds);
            Assert.True(DataAPIController.IsSaveFailing);
            Directory.Delete(_game.Folder["preferences.new"]);
            _game.Stage.Run(6);
            Assert.False(DataAPIController.IsSaveFailing);
        }
    }

    [Fact]
    public void A_root_that_battles_do_not_copy_is_saved_during_a_battle()
    {
        DataAPIController.SwitchToTempData();
        DataAPIController.GetRefData<WeeklyPassData>("weeklyPassData").currentPoint = 77;
        DataAPIController.SetRefData("weeklyPassData");
        _game.Stage.Run(3);
        Assert.Contains("\"currentPoint\":77", File.ReadAllText(_game.Folder["preferences.txt"]));
    }

    [Fact]
    public void After_a_log_out_nothing_comes_back()
    {
        Move(17);
        DataAPIController.DeleteData();
        // A change after the deletion must not bring the save back, neither through the timer nor
        // through the direct call.
        Move(18);
        _game.Stage.Run(3);
        DataAPIController.SaveIntoDeviceIfDirty();
        Assert.False(DataAPIController.IsHavePlayerData);
        Assert.True(_game.Crash());
    }

    static void Move(int right)
    {
        // Move(5) stores 995 and 5, with no frame between the two calls.
        DataAPIController.SetData(Total - right, DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold);
        DataAPIController.SetData(right, DataPath.CACHE_INT_FLAG, "purse");
    }

    /// <summary>The state that the next start would load.</summary>
    (int Left, int Right) OnDisk()
    {
        string[] lines = File.ReadAllLines(_game.Folder["preferences.txt"]);
        return (Number("DATA/playerInventory", "\"K_Gold\":"), Number("DATA/cacheIntFlag", "\"K_purse\":"));

        int Number(string entry, string name)
        {
            // The entry's name follows nine other characters and ends with a tab. From
            // "K_purse":5} the number 5 is read, up to the comma or brace.
            string line = lines.Skip(1).Single(line => line[9..].StartsWith(entry + "\t"));
            string rest = line[(line.IndexOf(name, StringComparison.Ordinal) + name.Length)..];
            return int.Parse(rest[..rest.IndexOfAny([',', '}'])]);
        }
    }
}
