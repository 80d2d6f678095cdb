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
        this.Follow(Refresh, NotificationNames.SYSTEM_OPEN_FUNCTION);
        this.Follow(handleChangeScene, NotificationNames.CHANGE_SCENE);
        Node.OnClick(OnButtonClicked);
    }

    void OnButtonClicked() => Screens.OpenMutexUI(EnumUIType.SystemOpenTipPanel, [_showPrototypeId]);

    /// <summary>Some maps have no foreshow; a war group's land has its way out instead.</summary>
    void handleChangeScene()
    {
        if (ModuleHelper.sceneModule?.sceneMapPrototype is not { } map) return;
        Node.Active = map.levelOpen;
        if (map.levelOpen) Refresh();
        if (map.SceneType == EnumSceneType.WarGroup) Screens.OpenUI(EnumUIType.WarGroupExitLand);
        else Screens.CloseUI(EnumUIType.WarGroupExitLand);
    }
}
