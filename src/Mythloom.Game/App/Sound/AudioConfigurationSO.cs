namespace Mythloom.Game.App;

/// <summary>How a sound is played: in which group of the mixer, how loud, how high and from which side.</summary>
public sealed record AudioConfigurationSO(SoundGroup OutputAudioMixerGroup, float Volume = 1, float Pitch = 1, bool Mute = false, float PanStereo = 0)
{
    public void ApplyTo(SoundSource source)
    {
        source.Group = OutputAudioMixerGroup;
        source.Volume = Volume;
        source.Pitch = Pitch;
        source.Muted = Mute;
        source.Pan = PanStereo;
    }
}
