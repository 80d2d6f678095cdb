/// <summary>A job of the update: it tells the update screen how far it is, and names the step that follows.</summary>
public abstract class UpdateStep(ResourcesManager update)
{
    protected ResourcesManager Update => update;

    protected static GamePlatform Platform => Game.Instance.PlatformTools;

    /// <summary>What lies in the data folder; every step after the extraction has it.</summary>
    protected VersionInfo Local => update.CurrentVersionInfo!;

    protected string Tip(int id) => update.GetUpdateTips(id);

    protected void Next(EnumUpdateStatus status) => update.setUpdateStatus(status);

    protected void Send(string notification, object content) => update.Send(notification, content);

    protected void showErrorWindow(int tip, params object[] values) => update.showErrorWindow(tip, values);
}
