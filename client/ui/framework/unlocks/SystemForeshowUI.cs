using Engine.UI;

/// <summary>Shows on the main screen which function opens next. A click tells more about it.</summary>
public sealed class SystemForeshowUI : Component
{
    [Child("systemIcon")] readonly Sprite txIcon = null!;
    [Child("openLevel")] readonly Label labelOpen = null!;
    [Child("systemName")] readonly Label labelName = null!;

    int _showPrototypeId;

    /// <summary>Takes the first function in the table's order that is still closed.</summary>
    public void Refresh()
    {
        var next = SystemOpenLimitPrototype.GetSortByShowNumList().Find(row => !SystemOpenLimitManager.Instance.IsOpen(row));
        if (next is null)
        {
            Node.Active = false;
            return;
        }
        _showPrototypeId = next.PrototypeId;
        (labelName.Text, labelOpen.Text) = (next.Name, SystemOpenLimitManager.Instance.GetLimitText(next));
        UIAtlasManager.SetSpriteName(txIcon, next.Icon);
    }

    protected override void OnWake()
    {
        MessageController.Instance.AddNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, handleOpenFunction);
        UIExtraManager.SetButtonEventHandler(Node, EnumButtonEvent.OnClick, OnButtonClicked);
        Refresh();
    }

    protected override void OnDestroyed() => MessageController.Instance.RemoveNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, handleOpenFunction);

    void handleOpenFunction(Notification notification) => Refresh();

    void OnButtonClicked(ButtonScript button, object? args, object? param1, object? param2) =>
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.SystemOpenTipPanel, [_showPrototypeId]);
}
