/// <summary>What of the game is put away while the player only watches.</summary>
public sealed partial class CinemaManager
{
    const float outOfView = 100000;

    /// <summary>Leaves only the world and the others in it.</summary>
    public static void SetMovieMode(bool active)
    {
        ShowInterface(!active);
        EntityManager.Instance.SetAllHeadUIVisible(!active);
        ObjectCommon.SetObjActive(EntityManager.User?.characterInstance?.GetModelObj(), !active);
        CustomManager.Instance.CustomJoystickInput?.SetJoystickAlpha(active ? 0 : 1);
    }

    static void PauseGame(bool pause)
    {
        var user = EntityManager.User;
        EntityManager.Instance.SetAllEntityVisible(!pause);
        ShowInterface(!pause);
        if (pause)
        {
            AudioManager.Instance.Clear(isClearSceneEffect: false);
            if (user is { IsDeath: false })
            {
                AIController.Instance.StopAIAction(user.entityId);
                user.EnterState(EntityLogicStateType.Idle, force: true);
            }
            TargetManager.Instance.ClearCurrentTarget();
        }
        else user?.ReplayMountAct();
        user?.ShowPlayerEffect(!pause);
        user?.buffManager?.ShowBuffEffect(!pause);
    }

    static void ShowInterface(bool show)
    {
        var screens = Screens;
        if (!show) screens.CloseOtherAllMutexUI(screen);
        // Out of view, not switched off: its panels go on following the game, and what they add has to wake.
        if (screens.GetUIObject(EnumUIType.MainUI) is { } main) main.LocalPosition = main.LocalPosition with { X = show ? 0 : outOfView };
    }
}
