/// <summary>Hides its node at the start and shows it some seconds later.</summary>
public sealed class Delay : Component
{
    [Setting] public float delayTime = 1;

    protected override void OnStart()
    {
        Node.Active = false;
        After(delayTime, () => Node.Active = true);
    }
}
