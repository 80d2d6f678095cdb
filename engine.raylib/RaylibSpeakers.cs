using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// The machine's speakers. On a machine without any the game plays on in silence. What sounds is worked out ahead, for the sound card
/// waits for nobody, not even while memory is tidied up: music and air a quarter of a second, blows and clicks as little as will do.
/// </summary>
public sealed unsafe class RaylibSpeakers : ISpeakers
{
    const int lastingFrames = 3600, briefFrames = 1200;     // half of what is kept ahead

    static Thread? feeder;
    static volatile bool closing;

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
        Mixer = new();
        closing = false;
        feeder = new(Feed) { IsBackground = true, Priority = ThreadPriority.Highest, Name = "sound" };
        feeder.Start();
    }

    public Mixer Mixer { get; }

    public void Step(float seconds) => silence?.Step(seconds);

    public void Started(AudioClip clip) { }

    public static void Close()
    {
        closing = true;
        feeder?.Join();
        feeder = null;
        if (IsAudioDeviceReady()) CloseAudioDevice();
    }

    void Feed()
    {
        var streams = new[] { new SoundStream(Mixer, lastingFrames, isLasting: true), new SoundStream(Mixer, briefFrames, isLasting: false) };
        for (; !closing; Thread.Sleep(4))
            foreach (var stream in streams) stream.Fill();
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
}
