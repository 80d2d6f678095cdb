/// <summary>Decides when the server hears of the player or his pet moving: at the start, at a turn, now and then, at the stop.</summary>
public sealed class EntitySendMoveComponent(CharacterEntity entity)
{
    const float _sendIntervalTime = .5f;        // seconds
    const float leastTurn = .025f;              // radians

    Vector3 _lastSendDir;
    double _lastSendTime;
    bool _startSend;

    /// <summary>After every step.</summary>
    public void SendMove()
    {
        if (_startSend && Math.Abs(Heading(_lastSendDir) - Heading(entity.forward)) < leastTurn) return;
        _startSend = true;
        SendMoveToServer();
    }

    public void UpdateSendMove()
    {
        if (_startSend && Clock.Time - _lastSendTime >= _sendIntervalTime) SendMoveToServer();
    }

    public void StopSendMove()
    {
        if (!_startSend) return;
        _startSend = false;
        if (entity.IsUser) PlayerModule.UserSendStop(entity.position, entity.forward, entity.entityId);
        else PlayerModule.PetSendStop(entity.position, entity.forward, entity.entityId);
    }

    public void SendMoveToServer()
    {
        (_lastSendDir, _lastSendTime) = (entity.forward, Clock.Time);
        if (entity.IsUser) PlayerModule.UserSendMove(entity.position, entity.forward, entity.entityId);
        else PlayerModule.PetSendMove(entity.position, entity.forward, entity.entityId);
    }

    static float Heading(Vector3 direction) => (MathF.Atan2(direction.Z, direction.X) + MathF.Tau) % MathF.Tau;
}
