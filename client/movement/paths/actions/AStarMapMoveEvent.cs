/// <summary>A walk to a point that was chosen on a map.</summary>
public sealed class AStarMapMoveEvent : AStarShowUIEvent
{
    public override void MoveArrived(bool result)
    {
        base.MoveArrived(result);
        if (IsUser) HangUpManager.Instance.FollowUser();
    }
}
