/// <summary>A function that lasts for the seconds of its first parameter.</summary>
public abstract class DungeonSignalTimed : DungeonSignalAffectHandle
{
    protected override bool IsDone => timeCount >= Float(0);
}

/// <summary>"seconds|metres".</summary>
public sealed class DungeonSignalCameraShakeAffect : DungeonSignalTimed
{
    protected override void Act() => TPCamera.instance.Shake(Float(1), Float(1), Float(1), Float(0));
}

/// <summary>A tip with a count-down: "seconds|message".</summary>
public sealed class DungeonSignalDungeonTipsTime : DungeonSignalTimed
{
    const int depth = 10;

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

    public override void SetComplete()
    {
        if (isFree) return;
        base.SetComplete();
        DungeonModule.SendDungeonEnter(ModuleHelper.dungeonModule?.CurrentDungeonId ?? 0, DungeonModule.Leave);
    }

    protected override void Act()
    {
        if (Int(0) < 1) return;
        UIControlCenter.UIManager.CloseAllMutexUI();
        UIControlCenter.UIPanelManager.OpenTopUI(depth, 0, EnumUIType.DungeonFinishUI, Int(0), Int(1), (Action)SetComplete);
    }

    protected override void Restore() => UIControlCenter.UIPanelManager.CloseTopUI(EnumUIType.DungeonFinishUI);
}
