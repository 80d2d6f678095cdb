/// <summary>Walks to a point, and there runs the queue of calls that it was given.</summary>
public sealed class AStartMovePosition : AStarShowUIEvent
{
    bool _isArrived;

    ActionQueue? _actionCallback => _param is [ActionQueue queue] ? queue : null;

    public override void MoveArrived(bool result)
    {
        base.MoveArrived(result);
        if (!result || _isArrived) return;
        _isArrived = true;
        _entity!.EnterState(EntityLogicStateType.Idle, false, null);
        _actionCallback?.CallAllFun(false);
    }
}
