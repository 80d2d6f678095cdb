namespace Engine;

/// <summary>Work on another thread that a routine can wait for; what it throws becomes the operation's error.</summary>
public sealed class Work(Action action) : Operation
{
    readonly Task running = Task.Run(action);

    /// <summary>What the work threw.</summary>
    public Exception? Fault => running.Exception?.InnerException;

    internal override Task? Reading => running;

    protected override bool Advance()
    {
        Error = Fault?.Message;
        return running.IsCompleted;
    }
}
