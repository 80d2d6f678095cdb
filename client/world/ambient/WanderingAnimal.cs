using Engine.UI;

/// <summary>Moves straight to any point of its path after each rest.</summary>
/// <param name="speed">Metres a second.</param>
public abstract class WanderingAnimal(float speed) : AnimalBase
{
    [Setting] public float speed = speed;

    Node? point;

    protected override void OnAction()
    {
        point = path!.points[Chance.Dice.Next(path.points.Count)];
        if (point.Position != Node.Position) Node.Forward = point.Position - Node.Position;
        animator?.Play("run");
        TweenPath.Begin(Node, speed, [point.Position], ActionEnd);
    }

    protected override void ActionEnd()
    {
        Node.Rotation = point!.Rotation;
        animator?.Play("idle");
        base.ActionEnd();
    }
}

/// <summary>Flies from perch to perch.</summary>
public sealed class Bird() : WanderingAnimal(5);

/// <summary>Hops from tuft to tuft.</summary>
public sealed class Rabbit() : WanderingAnimal(3.4f);
