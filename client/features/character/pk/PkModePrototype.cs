/// <summary>An attack mode. The modes of identities have the identities' ids.</summary>
public sealed partial class PkModePrototype : BasePrototype
{
    /// <summary>1 peace, 2 war group, 3 everyone, 4 identity.</summary>
    public int group { get; private set; }

    /// <summary>Markup in front of the name, like "[FF8D78]".</summary>
    public string color { get; private set; } = "";

    /// <summary>Seconds until the next change.</summary>
    public float coolTime { get; private set; }
}
