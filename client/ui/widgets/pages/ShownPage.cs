/// <summary>A page behind a tab that fills itself each time it is shown, and hears nothing while it is hidden.</summary>
public abstract class ShownPage : Component
{
    bool started;

    protected abstract void OnShown();

    protected void ListenWhileShown(string name, ControllerHandler handler) => this.Listen(name, notification =>
    {
        if (Running) handler(notification);
    });

    protected sealed override void OnStart()
    {
        started = true;
        OnShown();
    }

    /// <summary>The first time, its children aren't awake yet.</summary>
    protected sealed override void OnEnabled()
    {
        if (started) OnShown();
    }
}
