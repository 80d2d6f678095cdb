/// <summary>An effect; its name is the asset's.</summary>
public sealed class ParticelPrototype : BasePrototype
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

    protected override void OnLoadData(XmlRow element)
    {
        AssetBundleName = element.Text("assetBundleName");
        attachBone = (EStickBone)element.Int("attachBone");
        type = (EAttachType)element.Int("type");
        offset = GetAttribut_vector3(element, "offset");
        delayCreate = element.Int("delayCreate");
        loop = element.Bool("loop");
        durationTime = element.Int("durationTime");
        deleteTime = element.Int("deleteTime");
        attchMode = (EAttachMode)element.Int("attchMode");
        audioId = element.Int("audioId");
        missilesTime = element.Long("missilesTime");
        textType = element.Int("textType");
    }
}
