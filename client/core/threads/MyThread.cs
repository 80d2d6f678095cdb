public delegate void MyThreadEventDelegate();

/// <summary>A thread that does the same again and again until it is stopped.</summary>
public class MyThread
{
    public MyThreadEventDelegate? OnStartEvent, OnUpdateEvent, OnQuitEvent;

    readonly Thread _thread;
    volatile bool m_IsRun = true;
    short m_TickSleepTime;

    public MyThread() : this(10) { }

    public MyThread(short tickSleepTime)
    {
        m_TickSleepTime = tickSleepTime;
        _thread = new Thread(Loop) { IsBackground = true };
    }

    /// <summary>Milliseconds of sleep between two updates.</summary>
    public short TickSleepTime { get => m_TickSleepTime; set => m_TickSleepTime = value; }

    public Thread Thread => _thread;

    public void Start()
    {
        m_IsRun = true;
        _thread.Start();
    }

    /// <summary>Lets the update in progress finish and begins no other.</summary>
    public virtual void OnStop() => m_IsRun = false;

    protected virtual void OnStart() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnQuit() { }

    void Loop()
    {
        if (!Try(OnStartEvent ?? OnStart)) return;
        while (m_IsRun)
        {
            Try(OnUpdateEvent ?? OnUpdate);
            Thread.Sleep(m_TickSleepTime);
        }
        Try(OnQuitEvent ?? OnQuit);
    }

    static bool Try(MyThreadEventDelegate call)
    {
        try
        {
            call();
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"MyThread.Loop throw exception:{e.Message}\n{e.StackTrace}");
            return false;
        }
    }
}

/// <summary>A <see cref="MyThread"/> that is set up in one line.</summary>
public sealed class SubThread : MyThread
{
    public SubThread OnInit(short tickSleepTime, MyThreadEventDelegate OnUpdateEvent)
    {
        TickSleepTime = tickSleepTime;
        this.OnUpdateEvent = OnUpdateEvent;
        return this;
    }
}
