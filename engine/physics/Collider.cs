namespace Engine;

/// <summary>Something that rays can meet; the node's layer says which rays.</summary>
public abstract class Collider : Component
{
    /// <summary>The distance at which a ray first meets it; none when it doesn't within the length.</summary>
    public abstract float? Meet(in Ray ray, float length);

    protected override void OnEnabled()
    {
        Physics.Colliders.Add(this);
        if (this is not Capsule) Physics.Scenery.Add(this);
    }

    protected override void OnDisabled()
    {
        Physics.Colliders.Remove(this);
        Physics.Scenery.Remove(this);
    }
}
