/// <summary>Counts a fight of the contest down, lets the player fight by himself, and offers the way out.</summary>
public sealed class WargroupBattleUI : BaseUI
{
    const float autoBattleDelay = .2f;      // seconds into every fight: a death in the last one has switched it off

    [Child("clock")] readonly InstanceClock clock = null!;

    long endTime = -1;
    float untilAutoBattle;

    public override void OnLoad()
    {
        Screens.Set2Top(Node);
        clock.OnExit(() => MapTransferManager.AskInside(Lang.ContestLeaveEarly, WarGroupModule.SendExitGroupFight));
        MessageController.Instance.SendNotification(NotificationNames.MAIN_TOP_MENU_STATE, this, true);
    }

    public override void OnUpdate(float deltaTime)
    {
        if (untilAutoBattle > 0 && (untilAutoBattle -= deltaTime) <= 0) HangUpManager.Instance.Hunt(null, static () => true);
        if (endTime == WarGroupModule.Instance.BattleEndTime) return;
        (endTime, untilAutoBattle) = (WarGroupModule.Instance.BattleEndTime, autoBattleDelay);
        clock.Run(endTime - TimeManager.GetTimeStamp(), write: Utilities.GetTimeColddownString);
    }
}
