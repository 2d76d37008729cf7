using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>The audio device. Without one the game is silent, which is logged once.</summary>
sealed unsafe class Speakers : IDisposable
{
    /// <summary>Stops the device after the sound has faded, when there are no more frames.</summary>
    readonly Timer _rest;
    readonly Lock _gate = new();
    SDL_AudioStream* _stream;
    bool _isPaused;

    public Speakers()
    {
        _rest = new(_ => Rest());
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Clip.Rate };
        SystemLibraries.SilenceSoundCardMessages();
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (_stream == null)
        {
            Log.Information($"No sound: {SDL_GetError()}");
            return;
        }
        Mixer.HasSpeakers = true;
        IsPaused = false;
    }

    public bool IsPaused
    {
        set
        {
            lock (_gate)
            {
                _isPaused = value;
                if (_stream == null) return;
                if (!value)
                {
                    SDL_ResumeAudioStreamDevice(_stream);
                    return;
                }
                Mixer.IsSilenced = true;
                _rest.Change(TimeSpan.FromSeconds(2 * Mixer.SilenceSeconds), Timeout.InfiniteTimeSpan);
            }
        }
    }

    public void Dispose()
    {
        lock (_gate)
        {
            if (_stream != null) SDL_DestroyAudioStream(_stream);
            _stream = null;
        }
        _rest.Dispose();
        Mixer.HasSpeakers = false;
    }

    void Rest()
    {
        lock (_gate)
            if (_isPaused && _stream != null)
                SDL_PauseAudioStreamDevice(_stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint state, SDL_AudioStream* stream, int bytesNeeded, int bytesAsked)
    {
        const int Pairs = 512;
        float* pairs = stackalloc float[Pairs * 2];
        for (int left = bytesNeeded; left > 0; left -= Pairs * 2 * sizeof(float))
        {
            try
            {
                Mixer.Fill(new(pairs, Pairs * 2));
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
            SDL_PutAudioStreamData(stream, (nint)pairs, Pairs * 2 * sizeof(float));
        }
    }
}
