namespace Mythloom.Game.App;

/// <summary>How a sound is played: in which group of the mixer, how loud and how high.</summary>
public sealed record AudioConfigurationSO(SoundGroup OutputAudioMixerGroup, float Volume = 1, float Pitch = 1, bool Mute = false)
{
    public void ApplyTo(SoundSource source) => (source.Group, source.Volume, source.Pitch, source.Muted) = (OutputAudioMixerGroup, Volume, Pitch, Mute);
}
