/// <summary>Reach a place.</summary>
public sealed class MissionLogic_FindPath : MissionBaseLogic
{
    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (GetMissionStatus(quest) == MissionStatusType.NotComplete) quest.SendServer_MissionComplete();
    }
}
