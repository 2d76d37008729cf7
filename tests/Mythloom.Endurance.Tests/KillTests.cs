using System.Diagnostics;

namespace Mythloom.Tests.Endurance;

/// <summary>Kills a playing process at random moments, and checks the save that remains.</summary>
public class KillTests
{
    [Fact]
    public async Task A_hundred_crashes_cost_no_more_than_the_last_two_seconds()
    {
        var random = new Random(11);
        // Some players save from time to time; the others leave the game continuously, so that they are usually killed while writing.
        var playing = Enumerable.Range(0, 6).Select(_ => Crash("", [.. Enumerable.Range(0, 5).Select(_ => random.Next(4000))]));
        var leaving = Enumerable.Range(0, 5).Select(_ => Crash("leaving", [.. Enumerable.Range(0, 14).Select(_ => random.Next(400))]));
        await Task.WhenAll([.. playing, .. leaving]);
    }

    [Fact]
    public async Task Two_games_never_write_one_save()
    {
        using var folder = new TemporaryFolder();
        using var player = await Player.Start(folder.Path, "");
        Assert.Throws<PreferencesInUseException>(() => Preferences.Open(folder.Path));
        player.Kill();
        Preferences.Open(folder.Path);
        Preferences.Close();
    }

    /// <summary>Starts several players one after another with the same save.</summary>
    static async Task Crash(string manner, int[] lives)
    {
        using var folder = new TemporaryFolder();
        long expected = 0;
        foreach (int life in lives.Append(0))
        {
            using var player = await Player.Start(folder.Path, manner);
            Assert.True(player.Found.Distinct().Count() <= 1, $"Half a deed: {string.Join(' ', player.Found)}");
            Assert.True(player.Found.FirstOrDefault() >= expected, $"Lost {TimeSpan.FromTicks(expected - player.Found.FirstOrDefault())} too much.");

            await Task.Delay(life);
            player.Kill();
            expected = Math.Max(expected, await player.LastSaved());
        }
    }

    sealed class Player : IDisposable
    {
        readonly Process _process;

        Player(Process process, long[] found) => (_process, Found) = (process, found);

        /// <summary>The times of the last action in the save; empty for a new save.</summary>
        public long[] Found { get; }

        public static async Task<Player> Start(string folder, string manner)
        {
            var process = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet",
                [Path.Combine(AppContext.BaseDirectory, "Mythloom.RestlessPlayer.dll"), folder, manner])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            string? first = await process.StandardOutput.ReadLineAsync();
            if (first is null) Assert.Fail("The game does not start any more: " + await process.StandardError.ReadToEndAsync());
            return new(process, [.. first!.Split(' ').Skip(1).Where(word => word != "nothing").Select(long.Parse)]);
        }

        public void Kill()
        {
            _process.Kill();
            _process.WaitForExit();
        }

        /// <summary>
        /// The time up to which all actions must be on disk: those that were saved explicitly, and those more than two seconds before the end.
        /// </summary>
        public async Task<long> LastSaved()
        {
            string[] lines = (await _process.StandardOutput.ReadToEndAsync()).Split('\n');
            // The last line may be incomplete.
            return lines.Length > 1 ? long.Parse(lines[^2].Split(' ')[1]) : 0;
        }

        public void Dispose()
        {
            if (!_process.HasExited) Kill();
            _process.Dispose();
        }
    }
}
