/// <summary>A function that lasts for the seconds of its first parameter.</summary>
public abstract class DungeonSignalTimed : DungeonSignalAffectHandle
{
    protected override bool IsDone => timeCount >= Float(0);
}

/// <summary>"seconds|metres".</summary>
public sealed class DungeonSignalCameraShakeAffect : DungeonSignalTimed
{
    float shakeTime => Float(0);

    float shakeForce => Float(1);

    protected override string Description => $"屏幕震动!  时间 = {shakeTime}";

    protected override void Act() => TPCamera.instance.Shake(shakeForce, shakeForce, shakeForce, shakeTime);

    protected override void Restore() => LogCtrl.Debug("==================震屏结束");
}

/// <summary>A tip with a count-down: "seconds|message".</summary>
public sealed class DungeonSignalDungeonTipsTime : DungeonSignalTimed
{
    const int depth = 10;

    protected override string Description => $"副本倒计时结束!  countDownTime = {Int(0)}";

    protected override void Act()
    {
        if (Int(0) > 0)
            UIControlCenter.UIPanelManager.OpenTopUI(depth, 0, EnumUIType.DungeonTipsUI, Int(0), LangStringDefine.GetString(Int(1)));
    }
}

/// <summary>The end: the player leaves when he likes, or after "seconds|message".</summary>
public sealed class DungeonSignalDungeonComplete : DungeonSignalTimed
{
    const int depth = 100;

    protected override string Description => $"副本结束!  countDownTime = {Int(0)}";

    public override void SetComplete()
    {
        if (isFree) return;
        base.SetComplete();
        DungeonModule.SendDungeonEnter(ModuleHelper.dungeonModule?.CurrentDungeonId ?? 0, DungeonModule.Leave);
    }

    protected override void Act()
    {
        if (Int(0) > 0) OpenCompleteUI();
    }

    void OpenCompleteUI()
    {
        Screens.CloseAllMutexUI();
        UIControlCenter.UIPanelManager.OpenTopUI(depth, 0, EnumUIType.DungeonFinishUI, Int(0), Int(1), (Action)SetComplete);
    }

    protected override void Restore() => UIControlCenter.UIPanelManager.CloseTopUI(EnumUIType.DungeonFinishUI);
}
