using System.Net.Http.Json;
using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>Records, packs, sends, fetches and plays speech. Whatever takes time tells its end from <see cref="Poll"/>.</summary>
/// <param name="key">That of the account's login, which the service asks for with every request.</param>
public sealed class VoiceService(string address, long account, string key, int mostSeconds) : IDisposable
{
    const int rate = 16000, timeOut = 10000, keyTimeOut = 31000;

    readonly HttpClient http = new() { MaxResponseContentBufferSize = Web.MostBytes };
    readonly List<(Task<string?> Work, Action<string?> Done)> running = [];
    short[] recorded = [];
    bool isRecording;
    AudioSource? source;
    Action? played;

    /// <summary>While it is, nothing is told.</summary>
    public bool IsPaused { get; set; }

    /// <param name="done">Hears whether the service serves this login.</param>
    public void ApplyMessageKey(Action<bool> done) =>
        Begin(answer => done(answer is not null), () => Ask("key", new { account, key }, "granted", keyTimeOut));

    public void StartRecording() => (recorded, isRecording) = ([], Runtime.Devices.Microphone.Start(rate));

    /// <param name="seconds">Since the start. A device without a clock of its own delivers more than can have been said.</param>
    public void StopRecording(float seconds)
    {
        short[] heard = isRecording ? Runtime.Devices.Microphone.Stop() : [];
        int most = (int)(Math.Min(seconds, mostSeconds) * rate);
        (recorded, isRecording) = (heard.Length > most ? heard[..most] : heard, false);
    }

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
            return await Ask("upload", new { account, key, sound }, "fileId");
        });
        return true;
    }

    /// <param name="done">Gets the words of the last recording; none after a failure.</param>
    public void Transcribe(Action<string?> done)
    {
        short[] samples = recorded;
        Begin(done, () => Ask("text", new { account, key, sound = Pack(samples) }, "text"));
    }

    /// <param name="done">Gets the file; none after a failure.</param>
    public void Download(string fileId, string file, Action<string?> done) => Begin(done, async () =>
    {
        if (await Ask("download", new { account, key, fileId }, "sound") is not { } sound) return null;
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
        StopRecording(seconds: 0);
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

    async Task<string?> Ask(string service, object members, string wanted, int milliseconds = timeOut)
    {
        using var patience = new CancellationTokenSource(milliseconds);
        using var content = new StringContent(JsonSerializer.Serialize(members));
        using var response = await http.PostAsync(address + service, content, patience.Token);
        var answer = await response.EnsureSuccessStatusCode().Content.ReadFromJsonAsync<JsonObject>();
        return answer?[wanted]?.ToString();
    }
}
