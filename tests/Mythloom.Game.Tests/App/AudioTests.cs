using Mythloom.Game.App;
using Mythloom.Tests.Sound;

namespace Mythloom.Tests.App;

public sealed class AudioTests : IDisposable
{
    readonly Headless _game = new();

    static AudioController Audio => AudioController.instance;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(SequenceMode.Sequential, 3, "0 1 2 0")]
    [InlineData(SequenceMode.RandomNoImmediateRepeat, 2, null)]
    public void A_group_chooses_its_clips_in_its_own_way(SequenceMode mode, int count, string? order)
    {
        var clips = Sounds.CueNames.SelectMany(Sounds.Cue).Take(count).ToList();
        var group = new AudioClipsGroup(clips, mode);
        int[] heard = [.. Enumerable.Range(0, 4).Select(_ => clips.IndexOf(group.GetNextClip()))];
        if (order != null) Assert.Equal(order, string.Join(' ', heard));
        else Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void A_battle_gives_the_music_back_where_it_was()
    {
        Audio.PlayMusicTrack("home");
        _game.Run(10);
        Audio.PlayMusicTrackInterrupt("battle");
        _game.Run(20);
        Assert.Equal("battle", Audio.Music?.Clip?.Name);
        Audio.ContinuePlayPreviousAudio();
        _game.Run(5);
        Assert.Equal("home", Audio.Music?.Clip?.Name);
        Assert.Equal(1, Audio.Music!.Volume, .01f);
        // Ten seconds, plus four seconds of the fade in which it still played, plus the last five.
        Assert.InRange(Audio.Music.Time, 18.5, 19.5);

        double before = Audio.Music.Time;
        Audio.PlayMusicTrack("home");
        _game.Run(1);
        Assert.Equal(before + 1, Audio.Music.Time, .1);
    }

    [Fact]
    public void A_run_has_music_wherever_it_leads()
    {
        using SoundRecorder recorder = new();
        recorder.Listen(_game);
        Audio.PlayMusicTrack("road");
        Audio.ExpectInterruption("battle");
        _game.Run(3);
        foreach (string place in new[] { "battle", "ember", "battle", "boss" })
        {
            Audio.PlayMusicTrackInterrupt(place);
            _game.Run(5);
            Assert.Equal(place, Audio.Music?.Clip?.Name);
            Audio.ContinuePlayPreviousAudio();
            _game.Run(5);
            Assert.Equal("road", Audio.Music?.Clip?.Name);
        }
        var (silence, end) = new Hearing(recorder.Pairs).LongestBelow(-45);
        Assert.True(silence < .5, $"{silence} seconds of silence until second {end}");
    }

    [Fact]
    public void Music_plays_on_until_the_next_piece_is_rendered()
    {
        Audio.PlayMusicTrack("road");
        _game.Run(3);
        var former = Audio.Music!;
        using SlowSound slow = new();
        Audio.PlayMusicTrackInterrupt(AudioCueSO.AddSingleAduio(slow.Clip, looping: true));
        _game.Run(3);
        Assert.Equal((1, 0), (former.Volume, Audio.Music!.Volume));
        slow.Finish();
        _game.Run(2);
        Assert.True(former.Volume is > .2f and < .8f && Audio.Music.Volume is > .2f and < .8f);
    }

    [Fact]
    public void The_music_of_each_battle_begins_at_its_beginning()
    {
        Audio.PlayMusicTrack("road");
        Audio.PlayMusicTrackInterrupt("battle");
        _game.Run(20);
        Audio.ContinuePlayPreviousAudio();
        _game.Run(10);
        Audio.PlayMusicTrackInterrupt("battle");
        _game.Run(1);
        Assert.Equal(1, Audio.Music!.Time, .1);
    }

    [Fact]
    public void A_fight_right_after_another_takes_up_its_fading_music()
    {
        Audio.PlayMusicTrack("road");
        _game.Run(3);
        Audio.PlayMusicTrackInterrupt("battle");
        _game.Run(10);
        var first = Audio.Music;
        Audio.ContinuePlayPreviousAudio();
        _game.Run(1);
        Audio.PlayMusicTrackInterrupt("battle");
        _game.Run(5);
        Assert.Same(first, Audio.Music);
        Assert.Equal((true, 1), (first!.IsPlaying, first.Volume));
        Audio.ContinuePlayPreviousAudio();
        _game.Run(4);
        Assert.Equal(("road", 1, false), (Audio.Music!.Clip!.Name, Audio.Music.Volume, first.IsPlaying));
    }

    [Fact]
    public void Music_comes_back_with_the_settings_it_was_started_with()
    {
        var quiet = Audio.GetConfig(AudioConfigType.MUSIC) with { Volume = .4f, Pitch = 2, Mute = true };
        Audio.PlayMusicTrack(AudioCueSO.AddSingleAduio(Sounds.Cue("press")[0], looping: true), quiet);
        _game.Run(3);
        Assert.Equal(.4f, Audio.Music!.Volume);
        Assert.Equal(2, Audio.Music.Pitch);
        Assert.True(Audio.Music.Muted);
        Assert.Equal(SoundGroup.Music, Audio.Music.Group);
        Audio.PlayMusicTrackInterrupt("battle");
        _game.Run(5);
        Assert.Equal(1, Audio.Music.Volume, .01f);
        Audio.ContinuePlayPreviousAudio();
        _game.Run(4);
        Assert.Equal(.4f, Audio.Music.Volume, .01f);
    }

    [Fact]
    public void An_old_key_never_stops_what_plays_now()
    {
        var clip = Sounds.Cue("press")[0];
        var endless = AudioCueSO.AddSingleAduio(clip, looping: true);
        var first = Audio.PlayAudioCue(endless);
        Assert.True(Audio.StopAudioCue(first));
        for (int i = 0; i < 35; i++) Audio.PlayAudioCue(endless);
        Assert.False(Audio.StopAudioCue(first));
        var last = Audio.PlayAudioCue(endless);
        Assert.True(Audio.FinishAudioCue(last));
        _game.Run(clip.Seconds + .2);
        Assert.False(Audio.FinishAudioCue(last));
        Assert.Equal(AudioCueKey.Invalid, Audio.PlayAudioCue(null));
    }
}
