public sealed partial class PlayerModule
{
    /// <summary>The states of a request to gather and of its answer.</summary>
    public const int GatherStop = 0, GatherStart = 1;

    Action<int>? callBackGather;

    /// <summary>From the server's word that it has begun until its word that it is over, or the end of the bar.</summary>
    public bool IsGather { get; private set; }

    /// <param name="id">The row of what is gathered.</param>
    /// <param name="callback">Hears the state of every answer from now on.</param>
    public void SendCGGather(int id, long entityId, int state, Action<int>? callback)
    {
        if (IsGather && state != GatherStop)
        {
            LogCtrl.Debug("The player gathers already.");
            return;
        }
        AIController.Instance.StopAIAction(EntityManager.UserId);
        Send(new CGGather { Id = id, Guid = entityId, State = state });
        callBackGather = callback;
    }

    void HandleGCGather(GCGather message)
    {
        // First the old bar: its end must not be taken for the end of what begins now.
        SmallProgressManager.Instance.StopSmallProgressWithType(EnumUIType.Panel_SmallProgress, false);
        IsGather = message.State == GatherStart;
        if (IsGather && EntityManager.Instance.GetEntity<BaseEntity>(message.Guid) is { } thing)
        {
            var over = new ActionQueue();
            over.QueueAction(() => { IsGather = false; });
            float seconds = (float)TimeSpan.FromMilliseconds(message.Time - TimeManager.GetTimeStamp()).TotalSeconds;
            SmallProgressManager.Instance.ShowSmallProgress((int)EnumBID.Flag, thing.EntitySid, over, over, seconds,
                EnumUIType.Panel_SmallProgress);
        }
        callBackGather?.Invoke(message.State);
    }
}
