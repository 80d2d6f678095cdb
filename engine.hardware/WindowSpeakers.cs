using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Hardware;

/// <summary>
/// The speakers that the system plays on, also when the player plugs in others. On a machine without any the game plays on in silence.
/// Music and air are worked out a quarter of a second ahead, blows and clicks as little as will do.
/// </summary>
sealed unsafe class WindowSpeakers : ISpeakers
{
    const int lasting = 8000, brief = 2400;       // samples

    readonly SDL_AudioDeviceID device;
    readonly SoundStream[] streams = [];
    readonly SilentSpeakers? silence;
    readonly Thread? feeder;
    volatile bool closing;

    public WindowSpeakers()
    {
        HushAlsa();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "1536"u8);         // the usual ones are so few that a busy machine leaves gaps
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device == 0)
        {
            Log.Warn("This machine has no sound.");
            silence = new();
            Mixer = silence.Mixer;
            return;
        }
        const float headroom = .7f;         // music and blows are each as loud as can be
        SDL_SetAudioDeviceGain(device, headroom);
        Mixer = new();
        streams = [Open(lasting, isLasting: true), Open(brief, isLasting: false)];
        feeder = new(Feed) { IsBackground = true, Priority = ThreadPriority.Highest, Name = "sound" };
        feeder.Start();
    }

    public Mixer Mixer { get; }

    public void Step(float seconds) => silence?.Step(seconds);

    public void Started(AudioClip clip) { }

    public void Close()
    {
        closing = true;
        feeder?.Join();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Linux's sound library fills the console when it finds no sound card; our one line says it, too.</summary>
    static void HushAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    SoundStream Open(int ahead, bool isLasting)
    {
        var sound = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = SDL_CreateAudioStream(&sound, null);
        SDL_BindAudioStream(device, stream);
        return new(Mixer, stream, ahead, isLasting);
    }

    void Feed()
    {
        for (; !closing; Thread.Sleep(4))
        {
            SDL_AudioSpec now;
            int portion;
            if (!SDL_GetAudioDeviceFormat(device, &now, &portion)) continue;
            foreach (var stream in streams) stream.Fill((int)((long)portion * Mixer.Rate / now.freq));
        }
    }
}
