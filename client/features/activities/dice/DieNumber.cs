/// <summary>Turns a die: it tumbles, settles, and rests with the face of a number downwards in its parent, which shows that side.</summary>
public sealed class DieNumber : Component
{
    public const int Faces = 6;

    /// <summary>The share of the way to a face that it tumbles in a sixtieth of a second.</summary>
    const float Speed = .5f;

    const float stopTime = 1, framesPerSecond = 60, secondsPerFace = .07f;

    public enum PlayState { None, Play, StartStop }

    int lastNumber;
    float tempTime;

    /// <summary>The face that it rests on.</summary>
    public int RandValue { get; set; } = Faces;

    public PlayState DiceState { get; private set; }

    public static Quaternion GetQuaternion(int value) => Rotations.FromAngles(value switch
    {
        1 => new(90, 0, 0),
        2 => Vector3.Zero,
        3 => new(0, 0, 90),
        4 => new(0, 0, -90),
        5 => new(0, 0, 180),
        _ => new(-90, 0, 0),
    });

    /// <summary>Where the model has a face.</summary>
    public static Vector3 HitVector(int side) => side switch
    {
        1 => Vector3.UnitZ,
        2 => -Vector3.UnitY,
        3 => -Vector3.UnitX,
        4 => Vector3.UnitX,
        5 => Vector3.UnitY,
        6 => -Vector3.UnitZ,
        _ => Vector3.Zero,
    };

    public void ExecutePlay() => (DiceState, tempTime) = (PlayState.Play, 0);

    public void ExecuteStop() => (DiceState, tempTime) = (PlayState.StartStop, stopTime);

    public void InitialNumber() => (DiceState, Node.LocalRotation) = (PlayState.None, GetQuaternion(RandValue));

    protected override void OnStep()
    {
        if (DiceState == PlayState.None) return;
        tempTime -= Clock.Delta;
        if (DiceState == PlayState.Play)
        {
            if (tempTime <= 0) (lastNumber, tempTime) = (GetRandomNumber(), secondsPerFace);
            TurnTowards(lastNumber, Speed);
        }
        else if (tempTime > 0) TurnTowards(RandValue, Speed * (1 - tempTime / stopTime));
        else InitialNumber();
    }

    /// <summary>Any face but the last.</summary>
    int GetRandomNumber() => (lastNumber + Chance.Dice.Next(Faces - 1)) % Faces + 1;

    /// <summary>Even in slow frames it is seen between its faces.</summary>
    void TurnTowards(int face, float share)
    {
        float part = Math.Min(Speed, 1 - MathF.Pow(1 - share, Clock.Delta * framesPerSecond));
        Node.LocalRotation = Quaternion.Slerp(Node.LocalRotation, GetQuaternion(face), part);
    }
}
