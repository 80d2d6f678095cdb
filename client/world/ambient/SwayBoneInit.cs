/// <summary>
/// How capes and hair follow a figure. They swing on one spring and meet nothing, so there are no radii or chain ends to set.
/// </summary>
public sealed class SwayBoneSettings
{
    /// <summary>The value of damping, elasticity and stiffness that gives the usual swing.</summary>
    const float usual = .1f;

    [Setting] public float m_Damping = usual, m_Elasticity = usual, m_Stiffness = usual;

    /// <summary>How much of the figure's movement they ignore, 0 to 1.</summary>
    [Setting] public float m_Inert;

    /// <summary>Steps of the spring a second, at least.</summary>
    [Setting] public float m_UpdateRate = 60;

    /// <summary>Along the chain, from its first bone to its last.</summary>
    [Setting] public Curve? m_StiffnessDistrib;

    /// <summary>Down holds them down, backwards lifts them.</summary>
    [Setting] public Vector3 m_Gravity, m_Force;

    [Setting] public FreezeAxis m_FreezeAxis;
    [Setting] public bool m_DistantDisable;
    [Setting] public float m_DistanceToObject = 20;

    public Sway ToSway()
    {
        var pull = m_Gravity + m_Force;
        return new()
        {
            Damping = Sway.Usual.Damping * m_Damping / usual,
            Spring = Sway.Usual.Spring * m_Elasticity / usual,
            Give = (1 - m_Stiffness) / (1 - usual),
            StiffnessAlong = m_StiffnessDistrib,
            Drag = 1 - m_Inert,
            Push = pull.Y - pull.Z,
            LongestStep = 1 / Math.Max(m_UpdateRate, 1 / Sway.Usual.LongestStep),
            Frozen = m_FreezeAxis,
            Reach = m_DistantDisable ? m_DistanceToObject : float.PositiveInfinity,
        };
    }
}

/// <summary>Gives a figure its own swing of cape and hair; without settings it keeps the usual one.</summary>
public sealed class SwayBoneInit : Component
{
    [Setting] public SwayBoneSettings? scriptable;

    protected override void OnStart()
    {
        if (scriptable is null) return;
        foreach (var animator in Node.GetAll<Animator>()) animator.Sway = scriptable.ToSway();
    }
}
