using System.Net.Http.Json;
using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>Records, packs, sends, fetches and plays speech. Whatever takes time tells its end from <see cref="Poll"/>.</summary>
public sealed class VoiceService(string address, long playerId, int mostSeconds) : IDisposable
{
    const int rate = 16000, timeOut = 10000, mostAnswerBytes = 1 << 20;

    readonly HttpClient http = new() { Timeout = TimeSpan.FromMilliseconds(timeOut), MaxResponseContentBufferSize = mostAnswerBytes };
    readonly List<(Task<string?> Work, Action<string?> Done)> running = [];
    short[] recorded = [];
    bool isRecording;
    AudioSource? source;
    Action? played;

    /// <summary>While it is, nothing is told.</summary>
    public bool IsPaused { get; set; }

    public void StartRecording() => (recorded, isRecording) = ([], Runtime.Devices.Microphone.Start(rate));

    public void StopRecording() => (recorded, isRecording) = (isRecording ? Runtime.Devices.Microphone.Stop() : [], false);

    /// <summary>Sends the last recording, and keeps it in a file. False when there is none.</summary>
    /// <param name="done">Gets its id at the service; none after a failure.</param>
    public bool Upload(string file, Action<string?> done)
    {
        short[] samples = recorded;
        if (samples is []) return false;
        Begin(done, async () =>
        {
            byte[] sound = Pack(samples);
            await File.WriteAllBytesAsync(file, sound);
            return await Ask("upload", new { playerId, sound }, "fileId");
        });
        return true;
    }

    /// <param name="done">Gets the words of the last recording; none after a failure.</param>
    public void Transcribe(Action<string?> done)
    {
        short[] samples = recorded;
        Begin(done, () => Ask("text", new { playerId, sound = Pack(samples) }, "text"));
    }

    /// <param name="done">Gets the file; none after a failure.</param>
    public void Download(string fileId, string file, Action<string?> done) => Begin(done, async () =>
    {
        if (await Ask("download", new { playerId, fileId }, "sound") is not { } sound) return null;
        await File.WriteAllBytesAsync(file, Convert.FromBase64String(sound));
        return file;
    });

    /// <summary>Plays in place of what is playing, whatever the sound settings say. A broken or overlong file ends at once.</summary>
    public void Play(string file, Action ended)
    {
        if (source == null)
        {
            source = new Node(nameof(VoiceService)).Add<AudioSource>();
            source.Node.KeepAcrossScenes();
        }
        (source.Clip, played) = (Read(file), ended);
        source.Play();
    }

    public void Poll()
    {
        if (IsPaused) return;
        for (int i = 0; i < running.Count; i++)
        {
            var (work, done) = running[i];
            if (!work.IsCompleted) continue;
            running.RemoveAt(i--);
            if (work.Exception?.InnerException is { } fault) LogCtrl.Debug($"The voice service failed: {fault.Message}");
            done(work.IsCompletedSuccessfully ? work.Result : null);
        }
        if (played is not { } ended || source!.IsPlaying) return;
        played = null;
        ended();
    }

    public void Dispose()
    {
        StopRecording();
        http.Dispose();
        if (source != null) source.Node.Destroy();
    }

    static byte[] Pack(short[] samples) => PackedSound.Pack(samples, channels: 1, rate).ToBytes();

    AudioClip? Read(string file)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)));
            var sound = PackedSound.Read(reader);
            return sound.Rate == rate && sound.Frames <= (mostSeconds + 1) * rate ? new(sound) : null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException) { return null; }
    }

    void Begin(Action<string?> done, Func<Task<string?>> work) => running.Add((Task.Run(work), done));

    async Task<string?> Ask(string service, object members, string wanted)
    {
        using var content = new StringContent(JsonSerializer.Serialize(members));
        using var response = await http.PostAsync(address + service, content);
        var answer = await response.EnsureSuccessStatusCode().Content.ReadFromJsonAsync<JsonObject>();
        return answer?[wanted]?.ToString();
    }
}
