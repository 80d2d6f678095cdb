/// <summary>On the camera of a cut-scene: buildings come in where it flies.</summary>
public sealed class CinemaCameraUpdatePos : Component
{
    protected override void OnStep() => DynamicLoadManager.Instance.UpdatePos(Node.Position);
}
