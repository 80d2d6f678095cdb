using Engine.UI;

/// <summary>Tells the player that his character moves by itself, with a growing row of dots.</summary>
public sealed class AutoFindPathTipPanel : BaseUI
{
    const int mostDots = 3;

    [Child("label_info")] readonly Label label_info = null!;

    float time;
    int dotNum;
    string currentInfo = "";

    /// <summary>In each frame.</summary>
    public static void ProcessShow()
    {
        string? now = GetStrList();
        if (now is null) Screens.CloseUI(EnumUIType.AutoFindPathTipPanel);
        else if (Screens.GetUI<AutoFindPathTipPanel>(EnumUIType.AutoFindPathTipPanel) is not { } open)
            Screens.OpenUI(EnumUIType.AutoFindPathTipPanel);
        else if (open.currentInfo != now) open.Refresh();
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
        if (CinemaManager.HasScreen) return null;
        if (TeamModule.Follows) return Lang.AutoTeamFollow;
        if (HangUpManager.Instance is { IsSwitchedOn: true } fight && !SceneParamManager.Instance.DungeonIsOver)
        {
            if (fight.Waits) return Lang.AutoHangWaits;
            return HangUpManager.IsKnown ? Lang.AutoHang : Lang.FightsForQuest;
        }
        if (RunBusinessManager.Instance is { IsAfterCar: true } caravan)
            return caravan.Host is { } host ? Lang.Caravan_Waits.With(host.entityName) : Lang.Caravan_Following;
        var walk = AIController.Instance.GetAction<AStarShowUIEvent>(
            static action => action is AStarShowUIEvent { isDelete: false } && EntityManager.IsUser(action.entityId));
        return walk?.GetPathState() == EPathState.Finding ? Lang.AutoFindPath : null;
    }
}
