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

    int _cursor, _nextUniqueKey;
    SoundSource? _musicSoundEmitter, _previourSoundEmiiter;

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

    public AudioCueKey PlayAudioCue(AudioCueSO? cue, AudioConfigurationSO settings)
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
            source.Play();
        }
        return key;
    }

    /// <summary>False if nothing plays for the key any more.</summary>
    public bool StopAudioCue(AudioCueKey key) => ForEach(key, static source => source.Stop());

    /// <summary>Lets a repeating sound play to its end.</summary>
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
        _previourSoundEmiiter?.Stop();
        _previourSoundEmiiter = null;
        if (Plays(clip)) return AudioCueKey.Invalid;
        FadeOut(_musicSoundEmitter, ChangeSeconds, static source => source.Stop());
        (_musicSoundEmitter, _musicVolume) = (FadeIn(clip, cue!.looping, settings, ChangeSeconds), settings.Volume);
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
            _previourSoundEmiiter?.Stop();
            (_previourSoundEmiiter, _previousVolume) = (interrupted, _musicVolume);
            FadeOut(interrupted, InterruptSeconds, static source => source.Pause());
        }
        (_musicSoundEmitter, _musicVolume) = (FadeIn(clip, cue!.looping, settings, InterruptSeconds), settings.Volume);
        return AudioCueKey.Invalid;
    }

    /// <summary>Continues the interrupted music from the position where it was.</summary>
    public AudioCueKey ContinuePlayPreviousAudio()
    {
        if (_previourSoundEmiiter is not { } previous) return AudioCueKey.Invalid;
        _previourSoundEmiiter = null;
        FadeOut(_musicSoundEmitter, ReturnSeconds, static source => source.Stop());
        (_musicSoundEmitter, _musicVolume) = (previous, _previousVolume);
        previous.Resume();
        Fade(previous, _musicVolume, ReturnSeconds);
        return AudioCueKey.Invalid;
    }

    /// <summary>True if there was music.</summary>
    public bool StopMusic(AudioCueKey key = default)
    {
        if (_musicSoundEmitter is not { IsPlaying: true } music) return false;
        Tweens.Kill(music);
        music.Stop();
        return true;
    }

    static Clip? FirstClip(AudioCueSO? cue) => cue?.GetClips().FirstOrDefault();

    static SoundSource FadeIn(Clip clip, bool isLooping, AudioConfigurationSO settings, double seconds)
    {
        var source = new SoundSource { Clip = clip, Loop = isLooping };
        (settings with { Volume = 0 }).ApplyTo(source);
        source.Play();
        Fade(source, settings.Volume, seconds);
        return source;
    }

    static void FadeOut(SoundSource? source, double seconds, Action<SoundSource> end)
    {
        if (source is { IsPlaying: true }) Fade(source, 0, seconds).OnCompleted(() => end(source));
    }

    /// <summary>In real time, because music continues while the game is stopped.</summary>
    static Tween Fade(SoundSource source, float volume, double seconds)
    {
        Tweens.Kill(source);
        return Tweens.To(source, static source => source.Volume, static (source, volume) => source.Volume = volume, volume, seconds).OnRealTime();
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
