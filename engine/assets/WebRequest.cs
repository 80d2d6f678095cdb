using System.Text;

namespace Engine;

/// <summary>Fetches an http, https or file address; wait for it in a routine, then look at <see cref="Operation.Error"/> first.</summary>
public sealed class WebRequest : Operation, IDisposable
{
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
        using var all = new MemoryStream();
        await Web.Copy(url, all, Report, stop.Token);
        return all.ToArray();

        void Report(long received, long total)
        {
            if (Math.Max(received, total) > Web.MostBytes) throw new IOException($"the answer is longer than {Web.MostBytes} bytes");
            if (total > 0) fetched = Math.Min(1, received / (float)total);
        }
    }
}
