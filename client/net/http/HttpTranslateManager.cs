using System.Collections.Concurrent;
using System.Text;

/// <summary>
/// Asks the web services. A request is a notification: its named values and its content are the JSON that is posted, and
/// the answer comes back on the main thread as a notification of the same name, or as "http_msg_error".
/// </summary>
public sealed class HttpTranslateManager : Singleton<HttpTranslateManager>
{
    /// <summary>Milliseconds.</summary>
    public static int TIME_OUT => HttpRealizeWebClient.TIME_OUT_MS;

    const string unanswered = "StatisticsMsg";

    readonly ConcurrentQueue<Notification> qData = new();
    HttpClientThread? httpClientThread;

    /// <summary>A request is under way, or waits for its turn.</summary>
    public bool IsAsking => httpClientThread is { IsBusy: true };

    public override void On_Init() => httpClientThread = new(TIME_OUT, Dispatcher);

    public override void On_Destroy()
    {
        httpClientThread?.StopClientThread();
        httpClientThread?.CancelAsync();
        base.On_Destroy();
    }

    /// <summary>One answer a frame.</summary>
    public override void On_Update(float ElapsedSeconds)
    {
        if (qData.TryDequeue(out var reply)) DisposeResultData(reply);
    }

    /// <summary>
    /// Queues a request. The content, if there is any, is a map; it takes in the named values, so no name may be in both.
    /// </summary>
    public void SendMessage(Notification notify, string url, bool isZip)
    {
        var members = (Dictionary<string, object?>?)notify.Content ?? [];
        foreach (var (name, value) in notify) members.Add(name, value);
        string json = Json.Write(members);
        notify[NotificationNames.HTTP_URL] = url;
        notify[NotificationNames.HTTP_ZIP] = isZip;
        notify.Content = isZip ? ZipAndUnzipFile.yasuo(json) : Encoding.UTF8.GetBytes(json);
        if (httpClientThread is null) Log.Error($"{notify.Name} isn't sent: the web services' manager doesn't run.");
        else httpClientThread.SendAsync(notify);
    }

    /// <summary>The address to ask: over HTTPS, unless a setting says otherwise or the service runs on this machine.</summary>
    public static string ChangeHttpHeadURL(string srcUrl) =>
        Game.Instance?.IsUseHttps != false && !(Uri.TryCreate(srcUrl, UriKind.Absolute, out var address) && address.IsLoopback)
            ? ReplaceHttpHeadURL(srcUrl)
            : srcUrl;

    public static string ReplaceHttpHeadURL(string srcUrl)
    {
        if (srcUrl.StartsWith("http://", StringComparison.OrdinalIgnoreCase)) srcUrl = "https" + srcUrl["http".Length..];
        LogCtrl.Info($"http转换为 https  url = {srcUrl}");
        return srcUrl;
    }

    /// <summary>
    /// Reads an answer on the request's thread and keeps it for the main one. Answers carry account keys: none is logged.
    /// </summary>
    void Dispatcher(string msgName, byte[]? data, bool isZip, Exception? failure)
    {
        object? content = null;
        try
        {
            if (data is { Length: > 0 }) content = Json.Read(isZip ? ZipAndUnzipFile.jieya(data) : Encoding.UTF8.GetString(data));
            if (failure is null) LogCtrl.Debug($"HttpClientThread response: {msgName}, {data?.Length ?? 0} bytes");
        }
        catch (Exception e) { failure = e; }
        var reply = new Notification(msgName, this, content);
        reply[NotificationNames.HTTP_EXCEPTION] = failure;
        qData.Enqueue(reply);
    }

    void DisposeResultData(Notification notify)
    {
        if (notify[NotificationNames.HTTP_EXCEPTION] is Exception failure)
        {
            Log.Error($"httpError:{notify.Name} {failure.Message}");
            MessageController.Instance.SendNotification(NotificationNames.HTTP_MSG_ERROR, this, notify);
        }
        else if (notify.Name != unanswered && MessageController.Instance.HasNotificationHandler(notify.Name)) notify.Send();
    }
}
