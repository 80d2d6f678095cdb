/// <summary>The thread that asks the web services, one request after the other.</summary>
public sealed class HttpClientThread
{
    /// <summary>Hears how a request ended, on the thread that made it: with an answer, which may be empty, or a failure.</summary>
    public delegate void Answered(string msgName, byte[]? data, bool isZip, Exception? failure);

    const string HTTP_THREAD_NAME = "http_client_thread";

    readonly HttpRealizeWebClient webClient;
    readonly Answered answered;
    readonly BlockingQueue<Notification?> queue = new();
    volatile bool stopped;
    int unanswered;

    /// <summary>Begins to work at once.</summary>
    public HttpClientThread(int timeoutMS, Answered answered)
    {
        (webClient, this.answered) = (new(timeoutMS), answered);
        new Thread(Work) { IsBackground = true, Name = HTTP_THREAD_NAME }.Start();
    }

    public bool IsBusy => !stopped && Volatile.Read(ref unanswered) > 0;

    /// <summary>Queues a request: its address in "http_url", whether it is packed in "http_zip", its body as the content.</summary>
    public void SendAsync(Notification notify)
    {
        Interlocked.Increment(ref unanswered);
        queue.Submit(notify);
    }

    /// <summary>Asks on the caller's thread, which waits.</summary>
    public void SendSync(Notification notify)
    {
        bool isZip = notify[NotificationNames.HTTP_ZIP] is true;
        byte[]? data = null;
        Exception? failure = null;
        try
        {
            string address = HttpTranslateManager.ChangeHttpHeadURL((string)notify[NotificationNames.HTTP_URL]!);
            LogCtrl.Debug($"HttpClientThread request msgName = {notify.Name}  url = {address}");
            data = webClient.Post(address, (byte[])notify.Content!);
        }
        catch (Exception e) { failure = e; }
        answered(notify.Name, data, isZip, failure);
    }

    /// <summary>Gives up the request under way; no other can be made.</summary>
    public void CancelAsync() => webClient.Dispose();

    /// <summary>Ends the thread. Requests that still wait are lost.</summary>
    public void StopClientThread()
    {
        stopped = true;
        queue.Submit(null);
    }

    void Work()
    {
        while (!stopped)
        {
            if (queue.GetItem() is { } notify && !stopped) SendSync(notify);
            Interlocked.Decrement(ref unanswered);
        }
    }
}
