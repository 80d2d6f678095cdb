/// <summary>The places on a body that things hang on, by <see cref="EStickBone"/>.</summary>
public sealed class CharacterBoneInfo : Component
{
    readonly Node?[] _boneArray = new Node?[(int)EStickBone.MaxCount];

    /// <summary>None when the body has no such place.</summary>
    public Node? GetBone(int index)
    {
        if ((uint)index >= _boneArray.Length) return null;
        if (_boneArray[index] == null) _boneArray[index] = Node.Get<Animator>()?.Point(index);
        return _boneArray[index];
    }

    public Node? GetBone(EStickBone boneType) => GetBone((int)boneType);

    public void SetBoneActive(EStickBone bone, bool isActive) => ObjectCommon.SetObjActive(GetBone(bone), isActive);

    /// <summary>A bone of a node that is a body; of any other, and of a body without that bone, the node itself.</summary>
    public static Node On(Node node, EStickBone bone) =>
        node.Get<Animator>() is null ? node : node.Need<CharacterBoneInfo>().GetBone(bone) ?? node;
}
