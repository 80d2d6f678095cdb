namespace Engine;

/// <summary>Reads http, https and file addresses into a stream.</summary>
public static class Web
{
    /// <summary>No answer that is kept in memory may be longer, whoever asks.</summary>
    public const int MostBytes = 32 << 20;

    /// <summary>After so long a silence a server counts as gone.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    // Until its answer begins.
    static readonly HttpClient http = new(new SocketsHttpHandler { ConnectTimeout = patience / 2 }) { Timeout = patience };

    /// <summary>
    /// Hears how many bytes have come and how many will, 0 while that isn't known. By throwing it refuses the last portion.
    /// </summary>
    public delegate void Progress(long received, long total);

    public static async Task Copy(string url, Stream target, Progress? progress, CancellationToken stop)
    {
        var address = new Uri(url);
        if (address.IsFile)
        {
            await using var file = File.OpenRead(address.LocalPath);
            await Copy(file, file.Length, target, progress, stop);
            return;
        }
        using var reply = await http.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, stop);
        reply.EnsureSuccessStatusCode();
        await using var body = await reply.Content.ReadAsStreamAsync(stop);
        await Copy(body, reply.Content.Headers.ContentLength ?? 0, target, progress, stop);
    }

    static async Task Copy(Stream source, long total, Stream target, Progress? progress, CancellationToken stop)
    {
        var part = new byte[64 * 1024];
        long received = 0;
        while (await ReadPart() is > 0 and var count)
        {
            progress?.Invoke(received += count, total);
            await target.WriteAsync(part.AsMemory(0, count), stop);
        }

        async Task<int> ReadPart()
        {
            using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
            silence.CancelAfter(patience);
            return await source.ReadAsync(part, silence.Token);
        }
    }
}
