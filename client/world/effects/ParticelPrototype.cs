/// <summary>An effect; its name is the asset's.</summary>
public sealed partial class ParticelPrototype : BasePrototype
{
    /// <summary>The package; without one nothing shows.</summary>
    public string AssetBundleName { get; private set; } = "";

    public EStickBone attachBone { get; private set; }
    public EAttachType type { get; private set; }
    public Vector3 offset { get; private set; }
    public int delayCreate { get; private set; }

    /// <summary>Doesn't end by itself.</summary>
    public bool loop { get; private set; }

    /// <summary>Milliseconds.</summary>
    public int durationTime { get; private set; }

    public int deleteTime { get; private set; }
    public EAttachMode attchMode { get; private set; }
    [Row<AudioPrototype>] public int audioId { get; private set; }
    public long missilesTime { get; private set; }

    /// <summary>1 when there is one for each language.</summary>
    public int textType { get; private set; }
}
