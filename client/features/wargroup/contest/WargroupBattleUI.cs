using Engine.UI;

/// <summary>Counts a fight of the contest down, lets the player fight by himself, and offers the way out.</summary>
public sealed class WargroupBattleUI : BaseUI
{
    [Child("labtime")] readonly Label labtime = null!;
    [Child("btnExit")] readonly Button btnExit = null!;

    long endTime = -1;
    float untilAutoBattle = .2f;

    public static void Leave() => NetManager.Instance.Send(new CGExitGroupFight());

    public override void OnLoad()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        btnExit.OnClick(() => WarGroupManager.Ask(Leave, LangStringDefine.ContestLeaveEarly));
        MessageController.Instance.SendNotification(NotificationNames.MAIN_TOP_MENU_STATE, this, true);
    }

    protected override void OnUpdate(float deltaTime)
    {
        if (endTime != WarGroupModule.Instance.BattleEndTime) Countdown.Begin(labtime, endTime = WarGroupModule.Instance.BattleEndTime);
        if (untilAutoBattle > 0 && (untilAutoBattle -= deltaTime) <= 0) HangUpManager.Instance.SetState(true);
    }
}
