using Engine.UI;

/// <summary>Screens during which the player doesn't walk: others hear when there is one, and when there is none any more.</summary>
public sealed partial class UIManager
{
    readonly List<EnumUIType> listMutexUI = [];

    /// <summary>Beside what has come unasked he walks on.</summary>
    readonly HashSet<EnumUIType> unasked = [];

    public EnumUIType[] MutexUIs => [.. listMutexUI];

    public bool HasMutexUI => listMutexUI.Count > 0;

    /// <summary>The cover that comes when he is away doesn't count.</summary>
    public bool IsWindowInUse => HasMutexUIBut(EnumUIType.Panel_PowerSaving);

    public bool IsMutexUI(EnumUIType uiType) => listMutexUI.Contains(uiType);

    public bool HasMutexUIWhere(Predicate<EnumUIType> isMeant) => listMutexUI.Exists(isMeant);

    public bool HasMutexUIBut(params ReadOnlySpan<EnumUIType> uiTypes)
    {
        foreach (var open in listMutexUI)
            if (!uiTypes.Contains(open)) return true;
        return false;
    }

    /// <summary>He can't steer beside what is open.</summary>
    public bool HoldsHim => listMutexUI.Exists(open => !unasked.Contains(open));

    /// <summary>What opens in this call leaves him the keys and the stick.</summary>
    public void OpenUnasked(Action open)
    {
        EnumUIType[] his = [.. listMutexUI.Except(unasked)];
        open();
        foreach (var screen in listMutexUI.Except(his))
            if (unasked.Add(screen) && GetUIObject(screen) is { } node) Intent.Renewed(node);
        ShowJoystick();
    }

    public void OpenMutexUI(EnumUIType uiType, object?[]? uiObjParams = null, bool isLua = false)
    {
        if (!listMutexUI.Contains(uiType))
        {
            OpenUI(uiType, isLua, uiObjParams);
            if (Find(uiType) is not null) listMutexUI.Add(uiType);
        }
        if (HoldsHim) HideJoystick();
    }

    public void OpenMutexUI(bool isCloseOthers, EnumUIType uiType, bool isLua = false, params object?[]? uiObjParams)
    {
        if (isCloseOthers) CloseAllMutexUI();
        OpenMutexUI(uiType, uiObjParams, isLua);
    }

    public void OpenMutexUI(bool isCloseOthers, EnumUIType uiType, object?[] uiObjParams) =>
        OpenMutexUI(isCloseOthers, uiType, isLua: false, uiObjParams);

    public void OpenMutexUI(bool isCloseOthers, EnumUIType[] uiTypes, bool isLua = false)
    {
        if (isCloseOthers) CloseAllMutexUI();
        foreach (var uiType in uiTypes) OpenMutexUI(uiType, null, isLua);
    }

    /// <summary>Closes those of the screens that were opened as mutex screens.</summary>
    public void CloseMutexUI(params EnumUIType[] uiTypes)
    {
        if (listMutexUI.Count == 0) return;
        foreach (var uiType in uiTypes)
            if (listMutexUI.Remove(uiType)) CloseUI(uiType);
        ShowJoystick();
    }

    public void CloseOtherAllMutexUI(params EnumUIType[] uiTypes) => CloseMutexUI([.. listMutexUI.Except(uiTypes)]);

    public void CloseAllMutexUI() => CloseMutexUI([.. listMutexUI]);

    public void HideJoystick() => MessageController.Instance.SendNotification(NotificationNames.OPEN_MUTEX_UI, this);

    /// <summary>Tells the others unless such a screen remains. They may hear it several times.</summary>
    public void ShowJoystick()
    {
        if (!HoldsHim) MessageController.Instance.SendNotification(NotificationNames.CLOSE_MUTEX_UI, this);
    }
}
