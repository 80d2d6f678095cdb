/// <summary>One leg of following somebody; at its end the director may begin the next at once.</summary>
public sealed class AStarFollowEvent : AStarShowUIEvent
{
    public override void MoveArrived(bool result)
    {
        // After a failure the next try waits its second: else a leader out of reach costs a search in every frame.
        bool followsCar = RunBusinessManager.Instance.FindCarState == EnumRunBusinessFlowState.Flow;
        if (result && IsUser && !followsCar) FollowDirector.Instance.SingleFollowFinish();
        else if (result && _entity?.GetEntityType() == EEntityType.UserPet) PetFollowDirector.Instance.SingleFollowFinish();
        base.MoveArrived(result);
    }
}
