/// <summary>What <see cref="MessageController.InitCompleted"/> tells its listeners.</summary>
public sealed class ExtEventArgs(string? verb = null, object? content = null) : EventArgs
{
    public string? Verb { get; set; } = verb;
    public object? Content { get; set; } = content;
}
