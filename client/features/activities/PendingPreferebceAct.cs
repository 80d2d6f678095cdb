/// <summary>Something waits in a running operational activity.</summary>
public sealed class PendingPreferebceAct(EnumSystemOpen pendingType) : PendingBase(pendingType)
{
    public override void RefreshPending() =>
        SetPendingStatus(PreferenceManager.Instance.GetLogicList().Exists(logic => logic.HasPending()));
}
