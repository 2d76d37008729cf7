namespace Mythloom.Game.App;

/// <summary>Whether a sound counts as music or as an effect.</summary>
public enum AudioConfigType { UISFX = 0, MUSIC = 1 }

/// <summary>How a group chooses its next clip.</summary>
public enum SequenceMode { Random = 0, RandomNoImmediateRepeat = 1, Sequential = 2 }

/// <summary>Versions of one sound, of which one plays at a time.</summary>
public sealed class AudioClipsGroup(IReadOnlyList<Clip> audioClips, SequenceMode sequenceMode = SequenceMode.RandomNoImmediateRepeat)
{
    int _nextClipToPlay = -1;

    public IReadOnlyList<Clip> audioClips { get; } = audioClips;

    public Clip GetNextClip()
    {
        int count = audioClips.Count;
        if (count == 1) return audioClips[0];
        _nextClipToPlay = sequenceMode switch
        {
            SequenceMode.Sequential => (_nextClipToPlay + 1) % count,
            // Any step from 1 to count - 1 gives a different clip.
            SequenceMode.RandomNoImmediateRepeat when _nextClipToPlay >= 0 => (_nextClipToPlay + 1 + Chance.Looks.Next(count - 1)) % count,
            _ => Chance.Looks.Next(count),
        };
        return audioClips[_nextClipToPlay];
    }
}

/// <summary>A playable sound: one clip of each of its groups, all at once. A sound's name can be used wherever a cue is needed.</summary>
public sealed class AudioCueSO
{
    static readonly Dictionary<string, AudioCueSO> Named = [];

    readonly string? _name;
    AudioClipsGroup[]? _audioClipGroups;

    public AudioCueSO(bool looping, params AudioClipsGroup[] audioClipGroups) => (this.looping, _audioClipGroups) = (looping, audioClipGroups);

    AudioCueSO(string name) => _name = name;

    public bool looping { get; }

    /// <summary>Read on first use, so that naming a sound costs nothing.</summary>
    AudioClipsGroup[] Groups => _audioClipGroups ??= Sounds.Cue(_name!) is { Count: > 0 } takes ? [new(takes)] : [];

    /// <summary>The short sound of this name, always the same object.</summary>
    public static implicit operator AudioCueSO?(string? name)
    {
        if (name == null) return null;
        if (!Named.TryGetValue(name, out var cue)) Named[name] = cue = new(name);
        return cue;
    }

    public static AudioCueSO AddSingleAduio(Clip clip, bool looping = false) => new(looping, new AudioClipsGroup([clip], SequenceMode.Random));

    public Clip[] GetClips() => [.. Groups.Select(static group => group.GetNextClip())];
}
