/// <summary>Where the model stands, and what hangs where on it.</summary>
public sealed partial class CharacterInstance
{
    const string bowMark = "changgong";
    const float plateLift = .4f;

    Node? top;

    /// <summary>What a click has to meet.</summary>
    public Capsule controller => Node.Need<Capsule>();

    bool HasBow => mainWeapon is not null && Is(mainWeapon, bowMark);

    public void SetPosition(Vector3 pos) => Node.Position = pos;

    /// <summary>Faces a way at once, if the entity may turn.</summary>
    public void SetRotation(Vector3 forward)
    {
        if (entity.logicStateMgr?.CanRotate() == true) Node.Forward = forward;
    }

    /// <summary>Turns by at most so many radians.</summary>
    public void AngleRotation(Quaternion target, float rotationRadian)
    {
        var now = Node.Rotation;
        if (now == target) return;
        float angle = 2 * MathF.Acos(Math.Min(Math.Abs(Quaternion.Dot(now, target)), 1));
        Node.Rotation = angle <= rotationRadian ? target : Quaternion.Slerp(now, target, rotationRadian / angle);
    }

    public void SetControllerBound(BodyCapsule body) => (controller.Centre, controller.Radius, controller.Height) = body;

    /// <summary>The model's own node stands in for a bone that isn't there.</summary>
    public Node GetBoneByIndex(int index) => _boneInfo?.GetBone(index) ?? Node;

    /// <summary>Things have no bones: at their feet the name would cover them.</summary>
    public Node NamePlace
    {
        get
        {
            if (_boneInfo?.GetBone(EStickBone.Head_UI) is { } bone) return bone;
            if (_roleObj?.GetBelow<Renderer>(inactiveToo: true)?.Mesh is not { } mesh) return Node;
            top ??= new("top", Node);
            top.LocalPosition = new(0, mesh.High.Y + plateLift, 0);
            return top;
        }
    }

    public Node GetBoneByName(string boneName) => _animator?.FindBone(boneName) ?? ObjectCommon.GetChild(_roleObj, boneName) ?? Node;

    public void TakeUpWeapon()
    {
        AttachingSth(mainWeapon, (int)(HasBow ? EStickBone.LeftHand : EStickBone.RightHand));
        AttachingSth(minorWeapon, (int)EStickBone.LeftHand);
    }

    public void PackUpWeapon()
    {
        AttachingSth(mainWeapon, (int)(HasBow ? EStickBone.WeaponBack2 : EStickBone.WeaponBack));
        AttachingSth(minorWeapon, (int)EStickBone.WeaponBack2);
    }

    public static bool AttachObject(Node? parent, Node? child, Vector3 offset = default)
    {
        if (parent == null || child == null) return false;
        child!.SetParent(parent, keepWorld: false);
        child.Place(offset, Quaternion.Identity, Vector3.One);
        return true;
    }

    /// <summary>Hangs something on a bone.</summary>
    public bool AttachingSth(Node? trans, int attachedPointIndex, Vector3 offSet = default) =>
        trans != null && AttachObject(GetBoneByIndex(attachedPointIndex), trans, offSet);

    /// <summary>Seats a rider; false while he has no body. A mount's point is where his feet belong, so he isn't shifted.</summary>
    public bool AttachingSth(int attackedPoint, CharacterInstance attachingIns, int attachingPoint) =>
        attachingIns.SelfOffMove(attachingPoint) && AttachingSth(attachingIns.tran, attackedPoint);

    public void UnattachSth(CharacterInstance attachingIns) => ActorManager.Instance.AddToRoot(attachingIns);

    /// <summary>Destroys all that hangs on a bone.</summary>
    public void UnAttchingSth(int pointIndex)
    {
        if (_boneInfo?.GetBone(pointIndex) is { } bone) Util.DeleteObjsChildren(bone, 0);
    }

    /// <summary>Puts something where a node is, without hanging it there.</summary>
    public static bool MoveObject(Node? endTran, Node? movedingTran, Vector3 offset)
    {
        if (endTran == null || movedingTran == null) return false;
        (movedingTran!.Position, movedingTran.Rotation) = (endTran!.Position + offset, endTran.Rotation);
        return true;
    }

    public bool MoveObjectToPosition(int moveToNodeIndex, Node? trans, Vector3 offset) =>
        MoveObject(GetBoneByIndex(moveToNodeIndex), trans, offset);

    public bool WeaponAttachingSth(Node? trans, EAttachMode attachMode, Vector3 offSet) =>
        MoveObject(attachMode == EAttachMode.MinorWeapon ? minorWeapon : mainWeapon, trans, offSet);

    public bool WingAttachingSth(Node? trans, EAttachMode attachMode, Vector3 offSet)
    {
        string side = attachMode == EAttachMode.LeftWing ? "left" : "right";
        foreach (var (wing, _) in _hangingObjs)
            if (wing.Name.Contains(side, StringComparison.OrdinalIgnoreCase)) return MoveObject(wing, trans, offSet);
        return false;
    }

    /// <summary>Gets ready to be seated by a bone.</summary>
    bool SelfOffMove(int boneIndex)
    {
        if (!AttachObject(Node, _roleObj))
        {
            LogCtrl.Debug("_roleObj == null {0}", entity.entityName);
            return false;
        }
        _boneInfo?.GetBone(boneIndex)?.LocalRotation = Quaternion.Identity;
        return _roleObj!.Active = true;
    }
}
