/// <summary>A ball on a bone of a figure: a hand, an elbow, or a piece of clothing that they must stay out of.</summary>
public sealed class AnimationBoneCollider : Component
{
    [Setting] public float m_Radius = .05f;

    /// <summary>Where it was pushed to in the last pose.</summary>
    public Vector3 m_Position { get; set; }

    /// <summary>The nearest place at which another ball stays outside this one.</summary>
    public Vector3 PushOut(Vector3 place, float radius)
    {
        var away = place - Node.Position;
        float least = m_Radius * Node.Scale.X + radius, distance = away.Length();
        return distance is > 0 && distance < least ? Node.Position + away * (least / distance) : place;
    }
}

/// <summary>
/// Keeps a figure's elbows and hands outside its clothes. Their balls lie on the nodes that the animator gives for those bones.
/// </summary>
public sealed class AnimationCollider : Component
{
    const float elbowRoom = 1.1f, handRay = 2;

    static readonly uint maskLayer = Layers.Mask("Dress");

    [Setting] public AnimationBoneCollider? m_LeftHand, m_RightHand, m_LForearm, m_RForearm;
    [Setting] public List<AnimationBoneCollider> m_Colliders = [];

    Animator? animator;
    float m_ObjectScale = 1;

    /// <summary>From a point down to the clothes below it; zero when there are none.</summary>
    public Vector3 GetHandOffset(Vector3 worldPosition) =>
        Physics.Raycast(new(worldPosition, -Vector3.UnitY), handRay, maskLayer)?.Point - worldPosition ?? Vector3.Zero;

    public void OnAnimationMove() => Log.Debug("animation");

    protected override void OnStart() => (m_ObjectScale, animator) = (Node.Scale.X, Node.Get<Animator>());

    /// <summary>By now the figure has its pose of this frame.</summary>
    protected override void OnLateStep()
    {
        KeepOut(m_LForearm, elbowRoom);
        KeepOut(m_LeftHand, m_ObjectScale);
        KeepOut(m_RForearm, elbowRoom);
        KeepOut(m_RightHand, m_ObjectScale);
    }

    void KeepOut(AnimationBoneCollider? bone, float scale)
    {
        if (bone == null) return;
        bone.m_Position = bone.Node.Position;
        foreach (var clothing in m_Colliders)
            if (clothing.Running) bone.m_Position = clothing.PushOut(bone.m_Position, bone.m_Radius * scale);
        if (bone.m_Position != bone.Node.Position) animator?.Reach(bone.Name, bone.m_Position);
    }
}
