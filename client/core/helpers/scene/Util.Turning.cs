/// <summary>Turns objects on the ground towards something, at once or step by step.</summary>
public static partial class Util
{
    public static void LookAtTargetImmediately(Node trans, Vector3 Nextpos) => LookAtTargetImmediately(trans, trans.Position, Nextpos);

    public static void LookAtTargetImmediately(Node trans, Node target) => LookAtTargetImmediately(trans, target.Position);

    public static void LookAtTargetImmediately(Node trans, Vector3 CurPos, Vector3 Nextpos) =>
        TurnDirectionImmediately(trans, Flat(Nextpos - CurPos));

    public static void LookAtTargetSlerp(Node trans, Node target, float speed) => LookAtTargetSlerp(trans, target.Position, speed);

    /// <summary>Call it every frame: the speed says how soon the turn is done.</summary>
    public static void LookAtTargetSlerp(Node trans, Vector3 target, float speed) =>
        TurnDirectionSlerp(trans, Flat(target - trans.Position), speed);

    /// <summary>Takes the direction as it comes, up and down included.</summary>
    public static void TurnDirectionImmediately(Node trans, Vector3 direction)
    {
        if (direction.Length() > .01f) trans.Rotation = Rotations.Look(direction);
    }

    public static void TurnDirectionSlerp(Node trans, Vector3 direction, float speed)
    {
        if (direction.Length() > .01f)
            trans.Rotation = Quaternion.Slerp(trans.Rotation, Rotations.Look(direction), Math.Clamp(Clock.Delta * speed, 0, 1));
    }

    static Vector3 Flat(Vector3 direction) => direction with { Y = 0 };
}
