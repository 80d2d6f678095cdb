namespace Maps;

/// <summary>A box along the world's axes.</summary>
public readonly record struct CellBounds(Vector3 Centre, Vector3 Size)
{
    public Vector3 Min => Centre - Size / 2;
    public Vector3 Max => Centre + Size / 2;
}
