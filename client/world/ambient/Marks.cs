/// <summary>Names a bone, for whoever looks it up.</summary>
public sealed class BoneIndex : Component
{
    [Setting] public string mBoneIndex = "";
}

/// <summary>Gives a node a number, for whoever looks it up.</summary>
public sealed class KeyComponent : Component
{
    [Setting] public int keyId;
}

/// <summary>Marks a node whose children are the points of a path.</summary>
public sealed class MovePath : Component;

/// <summary>Marks a point of a path.</summary>
public sealed class MovePathNode : Component;
