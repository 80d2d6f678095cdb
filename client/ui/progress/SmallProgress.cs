/// <summary>Something that the player does for a few seconds, on a screen that shows how far he is.</summary>
public sealed class SmallProgress
{
    ActionQueue? Callback, CallbackFail;

    /// <summary>In real seconds since the start; 0 once it has ended.</summary>
    public double StopTime { get; private set; }

    /// <summary>Its whole length in seconds; 0 once it has ended.</summary>
    public float ProgressTime { get; private set; }

    public SmallProgressData? Data { get; private set; }

    public EnumUIType UIType { get; private set; } = EnumUIType.none;

    float Left => (float)Math.Max(0, StopTime - Clock.RealTime);

    /// <summary>False, and a line in the log, without a time or a screen.</summary>
    public bool InitialSmallProgress(float time, SmallProgressData? data, ActionQueue? actionSucceed,
        ActionQueue? actionFail, EnumUIType type)
    {
        if (time <= 0 || type == EnumUIType.none)
        {
            LogCtrl.Error(" CreateSmallProgress Error  ");
            return false;
        }
        LogCtrl.Debug("{0} {1}", time, type);
        (ProgressTime, StopTime) = (time, Clock.RealTime + time);
        Data = data;
        Callback = actionSucceed;
        CallbackFail = actionFail;
        UIType = type;
        return true;
    }

    public void Start() => Screens.OpenUI(UIType, [Data]);

    public bool IsFinish() => Left <= 0;

    public float GetProgress(SmallProgressShowType showType) =>
        showType == SmallProgressShowType.CountDown ? Left : ProgressTime > 0 ? 1 - Left / ProgressTime : 0;

    /// <summary>Closes the screen, and runs what waited for the result.</summary>
    public void StopSmallProgress(bool result)
    {
        LogCtrl.Debug("{0} {1}", UIType, result);
        Screens.CloseUI(UIType);
        var actions = result ? Callback : CallbackFail;
        StopTime = ProgressTime = 0;
        UIType = EnumUIType.none;
        Callback = null;
        CallbackFail = null;
        actions?.CallAllFun();
    }
}
