using System.Text;

namespace Engine;

/// <summary>Fetches an http, https or file address; wait for it in a routine, then look at <see cref="Operation.Error"/> first.</summary>
public sealed class WebRequest : Operation, IDisposable
{
    static readonly HttpClient http = new(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(10) }) { Timeout = Timeout.InfiniteTimeSpan };

    readonly CancellationTokenSource stop = new();
    readonly Task<byte[]> fetch;
    volatile float fetched;

    public WebRequest(string url)
    {
        Url = url;
        fetch = Task.Run(() => Fetch(url));
    }

    public string Url { get; }

    /// <summary>Empty until the request is done, and after a failure.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes.AsSpan(Bytes is [0xEF, 0xBB, 0xBF, ..] ? 3 : 0));

    /// <summary>Gives the request up if it still runs.</summary>
    public void Dispose() => stop.Cancel();

    protected override bool Advance()
    {
        Progress = fetched;
        if (!fetch.IsCompleted) return false;
        if (fetch.IsCompletedSuccessfully) Bytes = fetch.Result;
        else Error = fetch.Exception?.InnerException?.Message ?? "given up";
        return true;
    }

    async Task<byte[]> Fetch(string url)
    {
        var address = new Uri(url);
        if (address.IsFile) return await File.ReadAllBytesAsync(address.LocalPath, stop.Token);
        using var reply = await http.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        reply.EnsureSuccessStatusCode();
        await using var body = await reply.Content.ReadAsStreamAsync(stop.Token);
        using var all = new MemoryStream();
        var part = new byte[64 * 1024];
        while (await ReadPart() is > 0 and var count)
        {
            all.Write(part, 0, count);
            if (reply.Content.Headers.ContentLength is > 0 and var length) fetched = Math.Min(1, all.Length / (float)length);
        }
        return all.ToArray();

        // A server that falls silent counts as gone.
        async Task<int> ReadPart()
        {
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
            patience.CancelAfter(TimeSpan.FromSeconds(20));
            return await body.ReadAsync(part, patience.Token);
        }
    }
}
