/// <summary>One point of an NPC's path, and the object that stands for it while the path is edited.</summary>
public sealed class EditorNPCPathParam(int key, Vector3 point)
{
    Vector3 _pathPoint = point;

    public int Key => key;

    /// <summary>It is moved to the point when it is given.</summary>
    public Node? TempObject
    {
        get;
        set
        {
            field = value;
            if (value != null) value.Position = _pathPoint;
        }
    }

    /// <summary>Where the object stands, if there is one.</summary>
    public Vector3 PathObjPoint
    {
        get => TempObject != null ? TempObject.Position : _pathPoint;
        set => (_pathPoint, TempObject) = (value, TempObject);
    }

    /// <summary>Keeps where the object stood, and destroys it.</summary>
    public void Release()
    {
        _pathPoint = PathObjPoint;
        TempObject?.Destroy();
        TempObject = null;
    }
}
