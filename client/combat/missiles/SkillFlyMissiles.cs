/// <summary>An arrow or a bolt: follows its target for as long as that lives. Without a speed it is there at once.</summary>
public sealed class SkillFlyMissiles : SkillMissiles
{
    protected override bool Advance(float deltaTime)
    {
        float distance = Vector3.Distance(Node.Position, _targetPos), step = _config.missilesSpeed * deltaTime;
        if (distance <= step || _config.missilesSpeed <= 0)
        {
            Node.Position = _targetPos;
            return true;
        }
        if (_targetEntity is { IsDeath: false })
        {
            _targetPos = ChestOf(_targetEntity);
            FaceTarget();
        }
        Node.Position = Vector3.Lerp(Node.Position, _targetPos, step / distance);
        return false;
    }
}
