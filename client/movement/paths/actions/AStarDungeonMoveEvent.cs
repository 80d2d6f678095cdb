/// <summary>A walk that a dungeon's script orders, and waits for.</summary>
public sealed class AStarDungeonMoveEvent : AStarBaseEvent
{
    Action? callback;

    /// <param name="arrived">Not called when the walk fails.</param>
    public void Create(CharacterEntity? entity, Vector3 targetPos, float targetOffset, Action? arrived, object?[]? args)
    {
        Create(entity, targetPos, targetOffset, args);
        callback = arrived;
    }

    public override void MoveArrived(bool result)
    {
        base.MoveArrived(result);
        if (result) callback?.Invoke();
    }
}
