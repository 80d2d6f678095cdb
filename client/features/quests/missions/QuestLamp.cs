/// <summary>A flame in a map that burns only for those who have done the quest of lighting it.</summary>
public sealed class QuestLamp : Component
{
    [Setting] public int quest;

    protected override void OnStart() => this.Follow(Refresh, NotificationNames.SYSTEM_OPEN_FUNCTION);

    void Refresh() => Node.Active = ModuleHelper.missionModule?.IsCompleteMission(quest) == true;
}
