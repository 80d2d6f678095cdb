using System.Numerics;

namespace Engine;

/// <summary>Where a node stands: metres, y up, z forward, x to the right (left-handed).</summary>
public sealed partial class Node
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 world = Matrix4x4.Identity;
    bool stale = true;      // a stale node has only stale descendants

    /// <summary>Counts the times that the node's place in the world may have changed since it was last read.</summary>
    public int MoveCount { get; private set; }

    public Vector3 LocalPosition { get => localPosition; set => Move(ref localPosition, value); }

    public Quaternion LocalRotation { get => localRotation; set => Move(ref localRotation, value); }

    public Vector3 LocalScale { get => localScale; set => Move(ref localScale, value); }

    /// <summary>Pitch, yaw and roll in degrees; a positive pitch looks down.</summary>
    public Vector3 LocalAngles { get => Rotations.ToAngles(localRotation); set => LocalRotation = Rotations.FromAngles(value); }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent is null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => parent is null ? localRotation : parent.Rotation * localRotation;
        set => LocalRotation = parent is null ? value : Quaternion.Inverse(parent.Rotation) * value;
    }

    /// <summary>The product of all scales up to the root; exact while nothing in between is turned and stretched at once.</summary>
    public Vector3 Scale => parent is null ? localScale : parent.Scale * localScale;

    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = Rotations.Look(value); }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>From the node's own space to the world; row vectors, as everywhere in System.Numerics.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            if (stale)
            {
                world = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
                world.Translation = localPosition;
                if (parent is not null) world *= parent.World;
                stale = false;
            }
            return ref world;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var back) ? Vector3.Transform(point, back) : Vector3.Zero;

    /// <summary>Sets the whole place at once, seen from the parent.</summary>
    public void Place(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        (localPosition, localRotation, localScale) = (position, rotation, scale);
        Moved();
    }

    void Moved()
    {
        if (stale) return;
        stale = true;
        MoveCount++;
        foreach (var child in ChildSpan) child.Moved();
    }

    void Move<T>(ref T place, T value) where T : IEquatable<T>
    {
        if (place.Equals(value)) return;
        place = value;
        Moved();
    }
}
