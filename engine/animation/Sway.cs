using System.Numerics;

namespace Engine;

/// <summary>The axis along which soft bones don't move: they then turn only about it.</summary>
public enum FreezeAxis { None, X, Y, Z }

/// <summary>The spring on which a figure's soft bones lag behind it.</summary>
public sealed record Sway
{
    public static readonly Sway Usual = new();

    public float Spring { get; init; } = 60;
    public float Damping { get; init; } = 9;

    /// <summary>How far the bones go with the spring; 0 is stiff.</summary>
    public float Give { get; init; } = 1;

    /// <summary>How much of that is lost, from the first soft bone to the last.</summary>
    public Curve? StiffnessAlong { get; init; }

    /// <summary>How much the figure's pace lifts them.</summary>
    public float Drag { get; init; } = 1;

    /// <summary>A steady lift; 1 is as much as running gives.</summary>
    public float Push { get; init; }

    /// <summary>Seconds; longer ones would shake the spring apart.</summary>
    public float LongestStep { get; init; } = .05f;

    public FreezeAxis Frozen { get; init; }

    /// <summary>1 for each axis that the bones may turn about.</summary>
    public Vector3 FreeTurns => Frozen switch
    {
        FreezeAxis.X => Vector3.UnitX,
        FreezeAxis.Y => Vector3.UnitY,
        FreezeAxis.Z => Vector3.UnitZ,
        _ => Vector3.One,
    };

    /// <summary>Metres from the camera beyond which they stand still.</summary>
    public float Reach { get; init; } = float.PositiveInfinity;
}
