/// <summary>The kind of work that a thread is given.</summary>
public enum EnumThreadEventType { None, Download, Extract }

/// <summary>
/// A job for the worker thread. Download takes an address and the file to fill; Extract takes a file and only reports it.
/// </summary>
public sealed class ThreadEvent
{
    public EnumThreadEventType Key;
    public List<object> Params = [];

    /// <summary>A download that brings more fails.</summary>
    public long MostBytes = long.MaxValue;
}

/// <summary>The end of a job.</summary>
public sealed class ThreadNotiData
{
    public EnumThreadEventType Name;

    /// <summary>The file that the job worked on.</summary>
    public object? Param;

    /// <summary>Why the job failed, and left the file as it was; none when all is well.</summary>
    public string? Error;
}
