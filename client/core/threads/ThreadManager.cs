using System.Collections.Concurrent;

/// <summary>
/// One worker thread for downloads. Jobs run one after the other; their ends and the progress of the current one come
/// back on the main thread.
/// </summary>
public sealed class ThreadManager : ComponentSingleton<ThreadManager>
{
    readonly BlockingQueue<ThreadEvent?> eventQueue = new();
    readonly ConcurrentQueue<ThreadNotiData> noticeQueue = new();
    readonly CancellationTokenSource stopped = new();
    Action<ThreadNotiData>? callback;
    string? progressText;

    public override void OnInit() => new Thread(Work) { IsBackground = true, Name = "downloads" }.Start();

    /// <summary>Queues a job. The callback hears the ends of all jobs from now on.</summary>
    public void AddEvent(ThreadEvent ev, Action<ThreadNotiData>? callback)
    {
        this.callback = callback;
        eventQueue.Submit(ev);
    }

    public override void OnUpdate(float deltaTime)
    {
        if (Interlocked.Exchange(ref progressText, null) is { } text)
            MessageController.Instance.SendNotification(NotificationNames.UPDATE_DOWNLOAD_PROGRESS_DETAIL, null, text);
        while (noticeQueue.TryDequeue(out var notice)) callback?.Invoke(notice);
    }

    public override void OnRelease()
    {
        stopped.Cancel();
        eventQueue.Submit(null);
        Log.Debug("销毁了更新线程");
    }

    void Work()
    {
        while (!stopped.IsCancellationRequested)
        {
            if (eventQueue.GetItem() is not { } job || stopped.IsCancellationRequested) continue;
            string file = job.Params.ElementAtOrDefault(job.Key == EnumThreadEventType.Download ? 1 : 0) as string ?? "";
            var end = new ThreadNotiData { Name = job.Key, Param = file };
            try
            {
                if (job.Key == EnumThreadEventType.Download) Download((string)job.Params[0], (string)job.Params[1], job.MostBytes).Wait();
            }
            catch (Exception e)
            {
                end.Error = (e.InnerException ?? e).Message;
                if (!stopped.IsCancellationRequested) Log.Warn($"{file} wasn't fetched: {end.Error}");
            }
            if (job.Key != EnumThreadEventType.None) noticeQueue.Enqueue(end);
        }
    }

    /// <summary>Fills a file beside the wanted one, and puts it in its place only when it is whole.</summary>
    async Task Download(string url, string file, long mostBytes)
    {
        string part = file + ".part";
        try
        {
            long whole = 0, have = 0, begin = Clock.Machine.GetTimestamp();
            await using (var target = File.Create(part))
                await Web.Copy(url, target, Report, stopped.Token);
            if (have < whole) throw new IOException($"only {have} of {whole} bytes came");
            File.Move(part, file, overwrite: true);

            void Report(long received, long total)
            {
                if (Math.Max(received, total) > mostBytes)
                    throw new IOException($"it is longer than the {mostBytes} bytes that were promised");
                (have, whole) = (received, total);
                if (Volatile.Read(ref progressText) is not null) return;        // the main thread hasn't told the last one yet
                double seconds = Math.Max(Clock.Machine.GetElapsedTime(begin).TotalSeconds, .001);
                Volatile.Write(ref progressText, $" {(total > 0 ? received * 100 / total : 0)}% {received / 1024 / seconds:0}KB/s");
            }
        }
        finally { File.Delete(part); }
    }
}
