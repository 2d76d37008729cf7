namespace Mythloom.Game.App;

/// <summary>How loud the effects or the music are, as the player set it on this device. A muted one remembers how loud it was.</summary>
public sealed class Volume
{
    /// <summary>Silence, and what a fresh device begins with.</summary>
    public const float Least = .0001f, Usual = .5f;

    public static readonly Volume Sound = new(SoundGroup.Effects, "sfxVol"), Music = new(SoundGroup.Music, "bgmVol");

    readonly SoundGroup _group;
    readonly string _key;
    float _remembered;

    Volume(SoundGroup group, string key) => (_group, _key) = (group, key);

    public float Value
    {
        get => Math.Max(Least, Preferences.GetFloat(_key, Usual));
        set
        {
            Preferences.SetFloat(_key, value);
            Apply();
        }
    }

    public bool IsMuted => Value <= Least;

    /// <summary>Makes the mixer follow the stored volumes, once the game starts.</summary>
    public static void ApplyAll()
    {
        foreach (var volume in (Volume[])[Sound, Music])
        {
            volume._remembered = volume.Value;
            volume.Apply();
        }
    }

    /// <summary>What the next unmuting returns to, unless it is silence.</summary>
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
