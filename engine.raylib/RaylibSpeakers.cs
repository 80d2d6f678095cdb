using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>The machine's speakers. On a machine without any the game plays on in silence.</summary>
public sealed unsafe class RaylibSpeakers : ISpeakers
{
    static Mixer? playing;      // what the sound thread asks

    readonly SilentSpeakers? silence;

    public RaylibSpeakers()
    {
        HushAlsa();
        InitAudioDevice();
        if (!IsAudioDeviceReady())
        {
            Log.Warn("This machine has no sound.");
            silence = new();
            Mixer = silence.Mixer;
            return;
        }
        playing = Mixer = new();
        var stream = LoadAudioStream(Mixer.Rate, 32, 2);
        SetAudioStreamCallback(stream, &Fill);
        PlayAudioStream(stream);
    }

    public Mixer Mixer { get; }

    public void Step(float seconds) => silence?.Step(seconds);

    public void Started(AudioClip clip) { }

    public static void Close()
    {
        if (IsAudioDeviceReady()) CloseAudioDevice();
        playing = null;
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

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames) => playing?.Mix(new(buffer, (int)frames * 2));
}
