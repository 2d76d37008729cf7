namespace Mythloom.Game.App;

/// <summary>The volume of the effects or of the music, as the player set it on this device. Muting remembers it.</summary>
public sealed class Volume
{
    /// <summary>The volumes for silence and for a new device.</summary>
    public const float Least = .0001f, Usual = .5f;

    /// <summary>Nobody hears less, so it counts as silence. A slider has such values beside its end.</summary>
    const float Faintest = .01f;

    public static readonly Volume Sound = new(SoundGroup.Effects, "sfxVol"), Music = new(SoundGroup.Music, "bgmVol");

    readonly SoundGroup _group;
    readonly string _key;
    float _remembered;

    Volume(SoundGroup group, string key) => (_group, _key) = (group, key);

    public float Value
    {
        get => Preferences.GetFloat(_key, Usual) is >= Faintest and var value ? value : Least;
        set
        {
            Preferences.SetFloat(_key, value);
            Apply();
        }
    }

    public bool IsMuted => Value <= Least;

    /// <summary>Applies the stored volumes to the mixer when the game starts.</summary>
    public static void ApplyAll()
    {
        foreach (var volume in (Volume[])[Sound, Music])
        {
            volume._remembered = volume.Value;
            volume.Apply();
        }
    }

    /// <summary>Stores the volume to which the next unmuting returns, unless it is silence.</summary>
    public void Remember()
    {
        if (!IsMuted) _remembered = Value;
    }

    public void SwitchMute()
    {
        if (IsMuted)
        {
            Value = _remembered > Least ? _remembered : Usual;
            return;
        }
        Remember();
        Value = Least;
    }

    void Apply() => Mixer.SetDecibels(_group, Mixer.ToDecibels(Value));
}
