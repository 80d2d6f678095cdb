using System.Net;
using System.Security.Authentication;

/// <summary>Posts bytes as the web services expect it: HTTP 1.0, a connection for each request, an answer within the time-out.</summary>
public sealed class HttpRealizeWebClient : IDisposable
{
    /// <summary>Milliseconds.</summary>
    public static int TIME_OUT_MS = 5000;

    readonly CancellationTokenSource cancelled = new();
    readonly HttpClient http;

    public HttpRealizeWebClient(int? timeout = null)
    {
        var connections = new SocketsHttpHandler();
        connections.SslOptions.EnabledSslProtocols = SslProtocols.Tls12 | SslProtocols.Tls13;
        http = new(connections)
        {
            Timeout = TimeSpan.FromMilliseconds(timeout ?? TIME_OUT_MS),
            MaxResponseContentBufferSize = Web.MostBytes,
        };
    }

    /// <summary>Waits for the answer; a status that tells of an error is an error.</summary>
    public byte[] Post(string address, byte[] body)
    {
        using var request = GetWebRequest(address);
        request.Content = new ByteArrayContent(body);
        request.Content.Headers.ContentType = new("multipart/form-data");       // whatever the body is
        using var reply = http.Send(request, cancelled.Token);
        reply.EnsureSuccessStatusCode();
        using var content = new MemoryStream();
        reply.Content.CopyTo(content, null, cancelled.Token);
        return content.ToArray();
    }

    /// <summary>Ends what is under way.</summary>
    public void Dispose()
    {
        cancelled.Cancel();
        http.Dispose();
    }

    static HttpRequestMessage GetWebRequest(string address) => new(HttpMethod.Post, address)
    {
        Version = HttpVersion.Version10,
        VersionPolicy = HttpVersionPolicy.RequestVersionExact,
        Headers = { ConnectionClose = true },
    };
}
