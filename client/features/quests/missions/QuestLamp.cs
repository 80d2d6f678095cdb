/// <summary>A flame in a map that burns only for those who have done the quest of lighting it.</summary>
public sealed class QuestLamp : Component
{
    [Setting] public int quest;

    protected override void OnStart() => this.Follow(Refresh, NotificationNames.SYSTEM_OPEN_FUNCTION);

    /// <summary>A cut-scene shows how it is lit, and hasn't come so far.</summary>
    public bool IsStillDark
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    void Refresh() => Node.Active = !IsStillDark && ModuleHelper.missionModule?.IsCompleteMission(quest) == true;
}
