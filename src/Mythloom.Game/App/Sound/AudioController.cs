using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>Identifies what one call plays, so that it can be stopped.</summary>
public readonly record struct AudioCueKey(int Value, AudioCueSO? AudioCue)
{
    public static readonly AudioCueKey Invalid = new(-1, null);
}

/// <summary>
/// Plays all sounds. Effects share a fixed number of sources. Only one piece of music plays at a time; a battle interrupts it, and it continues from the same
/// position afterwards.
/// </summary>
public class AudioController : Singleton<AudioController>
{
    const int EmitterCount = 30;

    const double ChangeSeconds = 2, InterruptSeconds = 4, ReturnSeconds = 3;

    readonly SoundSource[] _emitters = [.. Enumerable.Range(0, EmitterCount).Select(static _ => new SoundSource())];

    /// <summary>The key of each emitter's current sound, so that an old key never stops a later sound.</summary>
    readonly AudioCueKey[] _keys = new AudioCueKey[EmitterCount];

    readonly HashSet<string> _missed = [];

    readonly AudioConfigurationSO uiSFXConfig = new(SoundGroup.Effects), musicConfig = new(SoundGroup.Music);

    /// <summary>Music that fades out as soon as <see cref="_arriving"/> can be heard.</summary>
    readonly List<(SoundSource Source, double Seconds, Action<SoundSource> End)> _leaving = [];

    /// <summary>Music that still fades out, and returns if it is wanted again.</summary>
    readonly List<SoundSource> _former = [];

    int _cursor, _nextUniqueKey;
    SoundSource? _musicSoundEmitter, _previourSoundEmiiter;

    /// <summary>Music that may still have to be rendered.</summary>
    (SoundSource Source, float Volume, double Seconds)? _arriving;

    /// <summary>The piece that will probably interrupt the current one.</summary>
    string? _expected;

    /// <summary>The full volumes of the current and the interrupted music, independent of fades in progress.</summary>
    float _musicVolume, _previousVolume;

    public AudioController()
    {
        Kept = true;
        Array.Fill(_keys, AudioCueKey.Invalid);
    }

    public AudioCueSO? ClaimRewardAudioCue { get; } = "claim";

    /// <summary>The source of the current music.</summary>
    public SoundSource? Music => _musicSoundEmitter;

    public static AudioCueKey SPlayAudioCue(AudioCueSO? cue, AudioConfigType type = AudioConfigType.UISFX) => instance.PlayAudioCue(cue, type);

    public AudioConfigurationSO GetConfig(AudioConfigType type) => type == AudioConfigType.MUSIC ? musicConfig : uiSFXConfig;

    public AudioCueKey PlaySFX(AudioCueSO? cue) => PlayAudioCue(cue);

    public AudioCueKey PlayAudioCueSO(string name, AudioConfigType type = AudioConfigType.UISFX) => PlayAudioCue(ResourceLoader.GetAudioCudeSO(name), type);

    public AudioCueKey PlayAudioCue(AudioCueSO? cue, AudioConfigType type = AudioConfigType.UISFX) => PlayAudioCue(cue, GetConfig(type));

    /// <param name="from">Where the sound starts, in seconds.</param>
    public AudioCueKey PlayAudioCue(AudioCueSO? cue, AudioConfigurationSO settings, double from = 0)
    {
        if (cue == null) return AudioCueKey.Invalid;
        var key = new AudioCueKey(_nextUniqueKey++, cue);
        foreach (var clip in cue.GetClips())
        {
            int emitter = FindEmitter();
            _keys[emitter] = key;
            var source = _emitters[emitter];
            source.Stop();
            (source.Clip, source.Loop) = (clip, cue.looping);
            settings.ApplyTo(source);
            source.Play(from);
        }
        return key;
    }

    /// <summary>False if nothing plays for the key any more.</summary>
    [UnusedByGame]
    public bool StopAudioCue(AudioCueKey key) => ForEach(key, static source => source.Stop());

    /// <summary>Lets a repeating sound play to its end.</summary>
    [UnusedByGame]
    public bool FinishAudioCue(AudioCueKey key)
    {
        bool isFound = ForEach(key, static source => source.Loop = false);
        if (!isFound) Log.Warning("Finishing an AudioCue was requested, but the AudioCue was not found.");
        return isFound;
    }

    /// <summary>Changes the music. A piece that already plays continues.</summary>
    public AudioCueKey PlayMusicTrack(string id, AudioConfigType type = AudioConfigType.MUSIC) => PlayMusicTrack(FindMusic(id), type);

    /// <inheritdoc cref="PlayMusicTrack(string, AudioConfigType)"/>
    public AudioCueKey PlayMusicTrack(AudioCueSO? cue, AudioConfigType type = AudioConfigType.MUSIC) => PlayMusicTrack(cue, GetConfig(type));

    public AudioCueKey PlayMusicTrack(AudioCueSO? cue, AudioConfigurationSO settings)
    {
        if (FirstClip(cue) is not { } clip) return AudioCueKey.Invalid;
        ForgetInterrupted();
        if (Plays(clip)) return AudioCueKey.Invalid;
        Leave(_musicSoundEmitter, ChangeSeconds, static source => source.Stop());
        Start(clip, cue!.looping, settings, ChangeSeconds);
        return AudioCueKey.Invalid;
    }

    /// <summary>Interrupts the music with another piece until <see cref="ContinuePlayPreviousAudio"/>.</summary>
    public AudioCueKey PlayMusicTrackInterrupt(string id, AudioConfigType type = AudioConfigType.MUSIC) => PlayMusicTrackInterrupt(FindMusic(id), type);

    /// <inheritdoc cref="PlayMusicTrackInterrupt(string, AudioConfigType)"/>
    public AudioCueKey PlayMusicTrackInterrupt(AudioCueSO? cue, AudioConfigType type = AudioConfigType.MUSIC) => PlayMusicTrackInterrupt(cue, GetConfig(type));

    public AudioCueKey PlayMusicTrackInterrupt(AudioCueSO? cue, AudioConfigurationSO settings)
    {
        if (FirstClip(cue) is not { } clip || Plays(clip)) return AudioCueKey.Invalid;
        if (_musicSoundEmitter is { IsPlaying: true } interrupted)
        {
            ForgetInterrupted();
            (_previourSoundEmiiter, _previousVolume) = (interrupted, _musicVolume);
            Leave(interrupted, InterruptSeconds, static source => source.Pause());
        }
        Start(clip, cue!.looping, settings, InterruptSeconds);
        return AudioCueKey.Invalid;
    }

    /// <summary>Continues the interrupted music from the position where it was.</summary>
    public AudioCueKey ContinuePlayPreviousAudio()
    {
        if (_previourSoundEmiiter is not { } previous) return AudioCueKey.Invalid;
        _previourSoundEmiiter = null;
        Leave(_musicSoundEmitter, ReturnSeconds, source =>
        {
            source.Stop();
            // Only now is there room in the memory for the next piece.
            PrepareExpected();
        });
        (_musicSoundEmitter, _musicVolume) = (previous, _previousVolume);
        previous.Resume();
        Arrive(previous, _musicVolume, ReturnSeconds);
        return AudioCueKey.Invalid;
    }

    /// <summary>Renders the music of the next battle in advance, so that it starts with the battle.</summary>
    public void ExpectInterruption(string id)
    {
        _expected = ResourceLoader.GetAudioBGM(id);
        PrepareExpected();
    }

    /// <summary>Plays the music of a run's result, and a short signal until it has faded in.</summary>
    public void PlayResult(bool isWon)
    {
        PlayMusicTrack(isWon ? "victory" : "defeat");
        PlayAudioCueSO(isWon ? "won" : "lost");
    }

    /// <summary>True if there was music.</summary>
    [UnusedByGame]
    public bool StopMusic(AudioCueKey key = default)
    {
        if (_musicSoundEmitter is not { IsPlaying: true } music) return false;
        Tweens.Kill(music);
        music.Stop();
        _arriving = null;
        StartFades();
        return true;
    }

    protected override void OnUpdate()
    {
        if (_arriving is { Source.Clip.IsReady: true }) StartFades();
    }

    static Clip? FirstClip(AudioCueSO? cue) => cue?.GetClips().FirstOrDefault();

    /// <summary>In real time, because music continues while the game is stopped.</summary>
    static Tween Fade(SoundSource source, float volume, double seconds)
    {
        Tweens.Kill(source);
        return Tweens.To(source, static source => source.Volume, static (source, volume) => source.Volume = volume, volume, seconds).OnRealTime();
    }

    /// <summary>Makes a piece the current music. One that still fades out returns, or it would be heard twice at once.</summary>
    void Start(Clip clip, bool isLooping, AudioConfigurationSO settings, double seconds)
    {
        _former.RemoveAll(static former => !former.IsPlaying);
        var source = _former.Find(former => former.Clip == clip);
        if (source == null)
        {
            source = new() { Clip = clip, Loop = isLooping };
            (settings with { Volume = 0 }).ApplyTo(source);
            source.Play();
        }
        (_musicSoundEmitter, _musicVolume) = (source, settings.Volume);
        Arrive(source, settings.Volume, seconds);
    }

    void Arrive(SoundSource source, float volume, double seconds)
    {
        _leaving.RemoveAll(leaving => leaving.Source == source);
        _arriving = (source, volume, seconds);
        if (source.Clip!.IsReady) StartFades();
    }

    void Leave(SoundSource? source, double seconds, Action<SoundSource> end)
    {
        if (source is not { IsPlaying: true }) return;
        if (source == _arriving?.Source) end(source);
        else
        {
            _leaving.Add((source, seconds, end));
            _former.Add(source);
        }
    }

    void ForgetInterrupted()
    {
        // It can still be heard for some seconds after the interruption.
        if (_previourSoundEmiiter is { IsPlaying: true }) Leave(_previourSoundEmiiter, ChangeSeconds, static source => source.Stop());
        else _previourSoundEmiiter?.Stop();
        _previourSoundEmiiter = null;
    }

    /// <summary>Both fades start together, or there would be a gap while the new piece is being rendered.</summary>
    void StartFades()
    {
        foreach (var (source, seconds, end) in _leaving) Fade(source, 0, seconds).OnCompleted(() => end(source));
        _leaving.Clear();
        if (_arriving is { } next) Fade(next.Source, next.Volume, next.Seconds);
        _arriving = null;
    }

    void PrepareExpected()
    {
        if (_expected != null && _previourSoundEmiiter == null) Sounds.Music(_expected)?.Prepare();
    }

    AudioCueSO? FindMusic(string id)
    {
        if (ResourceLoader.GetAudioBGM(id) is { } name && Sounds.Music(name) is { } piece) return AudioCueSO.AddSingleAduio(piece, looping: true);
        if (_missed.Add(id)) Log.Error("Null audio cue");
        return null;
    }

    bool Plays(Clip clip) => _musicSoundEmitter is { IsPlaying: true } music && music.Clip == clip;

    /// <summary>The next free emitter after the last one used; if none is free, the first one, whatever it plays.</summary>
    int FindEmitter()
    {
        for (int i = 0; i < EmitterCount; i++)
        {
            _cursor = (_cursor + 1) % EmitterCount;
            if (!_emitters[_cursor].IsPlaying) return _cursor;
        }
        return _cursor = 0;
    }

    bool ForEach(AudioCueKey key, Action<SoundSource> action)
    {
        bool isFound = false;
        for (int i = 0; i < EmitterCount; i++)
        {
            if (key == AudioCueKey.Invalid || _keys[i] != key || !_emitters[i].IsPlaying) continue;
            action(_emitters[i]);
            isFound = true;
        }
        return isFound;
    }
}
