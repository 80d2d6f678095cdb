namespace Kw.Follow;

/// <summary>Lets the player follow his captain or a caravan, and fight in between.</summary>
public sealed class FollowDirector : Singleton<FollowDirector>
{
    readonly FollowDirectorComponent _director = new();

    FollowCommand? Following => _director.GetCommand(EnumCommondType.Default) as FollowCommand;

    /// <summary>A player who follows already changes his leader and keeps his distance.</summary>
    public void StartFollow(long entityId)
    {
        LogCtrl.Debug("Following {0}", entityId);
        if (Following is null) _director.AddCommand(new FollowCommand(), excute: false);
        Following!.followEntityId = entityId;
        _director.PlayOnce();
    }

    public bool IsFollowEntity(long entityId) => Following?.followEntityId == entityId;

    public void UpdateFollowDistance(float distance) => Following?.stopDistance = distance;

    /// <summary>The captain has begun to fight, or has stopped.</summary>
    public void ExcutePlayerAttack(bool state)
    {
        if (state)
        {
            if (_director.GetCommand(EnumCommondType.Attack) is null) _director.InsertCommand(new UserAttackCommand());
            _director.GetCommand(EnumCommondType.Attack)!.Excute();
            return;
        }
        TargetManager.Instance.ClearCurrentTarget();
        RemoveCommand(EnumCommondType.Attack);
        _director.PlayOnce();
    }

    public void RemoveCommand(EnumCommondType type) => _director.RemoveCommand(type);

    public void SingleFollowFinish() => _director.SingleFollowFinish();

    public EnumCommondType GetCurrentCommond() => _director.GetCurrentCommond();

    public void Clear() => _director.Clear();

    public override void On_Update(float ElapsedSeconds) => _director.On_Update(ElapsedSeconds);
}
