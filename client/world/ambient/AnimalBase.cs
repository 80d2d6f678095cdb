/// <summary>An animal of the scenery: it rests at a point of its path, and now and then does something.</summary>
public abstract class AnimalBase : Component
{
    [Setting] public AnimalMovePath? path;

    /// <summary>Seconds of rest.</summary>
    [Setting] public float randomTimeMin = 10, randomTimeMax = 20;

    protected Animator? animator;

    protected override void OnStart()
    {
        animator = Node.Get<Animator>();
        if (path == null || path.points.Count == 0) return;
        Rest();
        Node.Position = path.points[0].Position;
    }

    protected virtual void OnAction() { }

    protected virtual void ActionEnd() => Rest();

    void Rest()
    {
        float randomTime = float.Lerp(randomTimeMin, randomTimeMax, Chance.Dice.NextSingle());
        After(randomTime, DoAction);
    }

    void DoAction() => OnAction();
}
