using System.Numerics;
using Mythloom.Engine.Synth;
using Mythloom.Tests.Sound;
using SkiaSharp;

namespace Mythloom.Tests.Engine;

public class SoundTests : IDisposable
{
    readonly Headless _game = new();

    public void Dispose()
    {
        Mixer.HasSpeakers = false;
        _game.Dispose();
    }

    [Fact]
    public void Every_authored_sound_can_be_heard_and_none_is_too_loud()
    {
        Assert.NotEmpty(Sounds.MusicNames);
        Assert.All(Sounds.MusicNames, name => Assert.True(Sounds.Music(name)!.Seconds > 50));
        foreach (var clip in Sounds.CueNames.SelectMany(Sounds.Cue))
        {
            clip.Render();
            int peak = clip.Samples!.Unpack().Max(sample => Math.Abs((int)sample));
            Assert.True(peak is > 300 and < 32200 && clip.Samples!.Length <= clip.Seconds * Clip.Rate + 1, $"{clip.Name}: {peak}");
        }
    }

    [Fact]
    public void A_source_ends_with_its_clip_whatever_the_games_time_does()
    {
        var ended = new List<string>();
        var source = Source("claim");
        source.Finished += _ => ended.Add("claim");
        Clock.TimeScale = 0;
        source.Play();
        _game.Run(source.Clip!.Seconds / 2);
        Assert.True(source.IsPlaying);
        source.Pause();
        _game.Run(5);
        Assert.Empty(ended);
        source.Resume();
        _game.Run(source.Clip.Seconds / 2 + .1);
        Assert.Equal((["claim"], false), (ended, source.IsPlaying), Same);

        source.Loop = true;
        source.Play();
        _game.Run(source.Clip.Seconds * 3);
        Assert.True(source.IsPlaying && source.Time < source.Clip.Seconds);
        source.Stop();
        _game.Run(1);
        Assert.Single(ended);

        static bool Same((List<string>, bool) a, (List<string>, bool) b) => a.Item1.SequenceEqual(b.Item1) && a.Item2 == b.Item2;
    }

    [Fact]
    public void Volumes_groups_and_crowds_shape_what_is_heard()
    {
        float alone = Loudness(() => Source("hurt").Play());
        Assert.True(alone > .01f);

        float crowd = Loudness(() =>
        {
            for (int i = 0; i < 10; i++) Source("hurt").Play();
        });
        Assert.Equal(alone, crowd, .001f);

        float half = Loudness(() =>
        {
            Source("hurt").Play();
            Mixer.SetDecibels(SoundGroup.Effects, Mixer.ToDecibels(.5f));
        });
        Assert.Equal(alone / 2, half, .01f);
        Assert.Equal(0, Loudness(() =>
        {
            Source("hurt").Play();
            Mixer.SetDecibels(SoundGroup.Effects, Mixer.ToDecibels(0));
        }));
    }

    [Fact]
    public void Sound_fades_and_returns_while_the_player_is_away()
    {
        Mixer.HasSpeakers = true;
        var music = Source("heal");
        (music.Group, music.Loop) = (SoundGroup.Music, true);
        music.Play();
        Assert.True(Peak(.1) > .01f);
        Mixer.IsSilenced = true;
        Assert.True(Peak(.1) > .001f);
        Peak(.2);
        double place = music.Time;
        Assert.Equal(0, Peak(1));
        Assert.Equal(place, music.Time);
        Mixer.IsSilenced = false;
        Assert.True(Peak(.3) > .01f);
    }

    /// <summary>A place to work is only taken when its turn has come. Otherwise nobody could paint until then.</summary>
    [Fact]
    public void Clips_that_wait_for_another_keep_no_core_from_the_painters()
    {
        Artworks.OnDemand = false;
        Lock gate = new();
        List<Thread> threads = [];
        using (gate.EnterScope())
        {
            for (int i = 0; i < Environment.ProcessorCount; i++) threads.Add(new(new Clip("waiting", 1, ducks: false, static () => new(0), gate).Render));
            threads.ForEach(static thread => thread.Start());
            SpinWait.SpinUntil(() => threads.TrueForAll(static thread => thread.ThreadState.HasFlag(ThreadState.WaitSleepJoin)), TimeSpan.FromMinutes(1));
            Assert.True(new Dot().Prepare().Wait(TimeSpan.FromMinutes(1)));
        }
        threads.ForEach(static thread => thread.Join());
    }

    [Fact]
    public void The_titles_music_is_heard_before_it_is_rendered_and_goes_on_without_a_seam()
    {
        const float level = -23;
        const int stretch = 2 * Opening.StretchBlocks * PackedSound.Block, afterTheTail = LoopedSound.RingingSeconds / 2;
        var clip = Sounds.Music("home")!;
        clip.Render();
        short[] whole = clip.Samples!.Unpack();
        Assert.InRange(clip.Opening.Length, afterTheTail + 1, whole.Length / stretch);
        // The finished piece was rounded twice.
        foreach (int i in (int[])[afterTheTail, clip.Opening.Length - 1])
            Assert.InRange(clip.Opening[i].Unpack().Zip(whole[(i * stretch)..]).Max(static pair => Math.Abs(pair.First - pair.Second)), 0, 2);

        Loudness loudness = new();
        loudness.Add([.. whole.Chunk(2).Select(static pair => new Vector2(pair[0], pair[1]) / 32767)]);
        Assert.True(Math.Abs(loudness.Of(0) - level) < .2, $"Raise it by {level - loudness.Of(0):0.0} dB more.");
    }

    [Fact]
    public void A_missing_sound_is_silent_and_told_once()
    {
        for (int i = 0; i < 3; i++) Assert.Empty(Sounds.Cue("no such sound"));
        Assert.Null(Sounds.Music("no such piece"));
        new SoundSource().Play();
        Assert.Equal(2, _game.Lines.Count);
    }

    [Fact]
    public void A_typing_error_costs_only_the_sounds_of_its_file()
    {
        using Look.OtherContent content = new(("sounds/cues/clock.txt", "tick\n 0 noise 900 .1\n"), ("sounds/cues/drum.txt", "boom\n 0 noise 900 long\n"));
        var told = new List<string>();
        Assert.Equal(["tick"], Sounds.ReadCues([], told.Add).Keys);
        Assert.Equal(["sounds/cues/drum.txt, line 2, column 14: what is 'long'?"], told);
    }

    [Theory]
    [InlineData("attack_light")]
    [InlineData("hurt")]
    [InlineData("block")]
    public void Sounds_that_are_heard_in_series_have_five_takes_of_different_loudness(string cue)
    {
        var loudness = Sounds.Cue(cue).Select(static clip =>
        {
            clip.Render();
            return new Hearing([.. clip.Samples!.Unpack().Select(static sample => sample / 32768f)]).Stroke;
        }).Order().ToList();
        Assert.Equal(5, loudness.Count);
        Assert.All(loudness.Zip(loudness.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, .3, 1.5));
        Assert.InRange(loudness[^1] - loudness[0], 2, 4);
    }

    /// <summary>The highest peak in the first tenth of a second after the action.</summary>
    static float Loudness(Action play)
    {
        Mixer.Clear();
        Mixer.HasSpeakers = true;
        play();
        return Peak(.1);
    }

    /// <summary>The highest peak of the next seconds.</summary>
    static float Peak(double seconds)
    {
        var pairs = new float[(int)(seconds * Clip.Rate) * 2];
        Mixer.Fill(pairs);
        return pairs.Max(MathF.Abs);
    }

    static SoundSource Source(string cue)
    {
        var clip = Sounds.Cue(cue)[0];
        clip.Render();
        return new() { Clip = clip };
    }

    sealed record Dot : Artwork
    {
        public override SKRect Bounds => new(0, 0, 1, 1);

        public override void Paint(SKCanvas canvas) => canvas.Clear(SKColors.White);
    }
}
