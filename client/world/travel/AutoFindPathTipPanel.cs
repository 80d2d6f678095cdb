using Engine.UI;

/// <summary>Tells the player that his character moves by itself, with a growing row of dots.</summary>
public sealed class AutoFindPathTipPanel : BaseUI
{
    const int mostDots = 3;

    [Child("label_info")] readonly Label label_info = null!;

    float time;
    int dotNum;
    string currentInfo = "";

    /// <summary>Call whenever moving by itself may have begun or ended.</summary>
    public static void ProcessShow()
    {
        var screens = Screens;
        if (GetStrList() is null) screens.CloseUI(EnumUIType.AutoFindPathTipPanel);
        else if (screens.GetUI<AutoFindPathTipPanel>(EnumUIType.AutoFindPathTipPanel) is { } open) open.Refresh();
        else screens.OpenUI(EnumUIType.AutoFindPathTipPanel);
    }

    public override void OnLoad() => Refresh();

    public void Refresh()
    {
        label_info.Text = currentInfo = GetStrList() ?? "";
        label_info.Node.LocalPosition = new(-label_info.PrintedSize.X / 2, 0, 0);
        (time, dotNum) = (0, 0);
    }

    public override void OnUpdate(float deltaTime)
    {
        time += deltaTime;
        if (time <= 1) return;
        (time, dotNum) = (0, dotNum == mostDots ? 0 : dotNum + 1);
        label_info.Text = dotNum == 0 ? currentInfo : label_info.Text + " .";
    }

    /// <summary>Says why he moves; none when he doesn't by itself.</summary>
    static string? GetStrList()
    {
        if (TeamModule.Follows) return Lang.AutoTeamFollow;
        if (HangUpManager.Instance is { IsHangUp: true } fight && !SceneParamManager.Instance.DungeonIsOver)
            return fight.Waits ? Lang.AutoHangWaits : Lang.AutoHang;
        if (RunBusinessManager.Instance is { IsAfterCar: true } caravan)
            return caravan.Host is { } host ? Lang.Caravan_Waits.With(host.entityName) : Lang.Caravan_Following;
        bool walks = AIController.Instance.GetAIPathState(EntityManager.UserId) == EPathState.Finding;
        return walks && EntityManager.User is not { moveToAttack: true } ? Lang.AutoFindPath : null;
    }
}
