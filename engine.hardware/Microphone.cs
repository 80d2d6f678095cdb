using SDL;
using static SDL.SDL3;

namespace Engine.Hardware;

/// <summary>The system's own choice of what to record with.</summary>
sealed unsafe class Microphone : IMicrophone
{
    SDL_AudioStream* recording;

    public bool Start(int rate)
    {
        Stop();
        var sound = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 1, freq = rate };
        recording = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_RECORDING, &sound, null, 0);
        return recording != null && SDL_ResumeAudioStreamDevice(recording);
    }

    public short[] Stop()
    {
        if (recording == null) return [];
        SDL_PauseAudioStreamDevice(recording);
        SDL_FlushAudioStream(recording);
        var heard = new short[SDL_GetAudioStreamAvailable(recording) / sizeof(short)];
        fixed (short* start = heard) _ = SDL_GetAudioStreamData(recording, (nint)start, heard.Length * sizeof(short));
        SDL_DestroyAudioStream(recording);
        recording = null;
        return heard;
    }
}
