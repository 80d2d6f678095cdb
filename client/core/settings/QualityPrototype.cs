/// <summary>What a quality level means: for the picture here, and for how much the server tells.</summary>
public sealed class QualityPrototype : BasePrototype
{
    public float Resolution { get; set; }

    /// <summary>How much work goes into the picture, 0 to 3.</summary>
    public int QualitySettingsValue { get; set; }

    public int ShaderLod { get; set; }
    public bool IsOpenShadow { get; set; }

    /// <summary>The most particle effects that hang on figures before others do without.</summary>
    public int ParticleLevel { get; set; }

    public bool IsOpenImageEffects { get; set; }
    public bool IsOpenLighting { get; set; }
    public int ServerViewDistance { get; set; }
    public int MaxMonster { get; set; }

    /// <summary>The layers whose figures cast shadows.</summary>
    public string[] ShadowObjects { get; set; } = [];

    public int FPS { get; set; }

    /// <summary>The picture that shows the level.</summary>
    [Icon] public string Sketch { get; set; } = "";

    [Text] public int DescribeId { get; set; }

    public string Describe => GetString(DescribeId);

    protected override void OnLoadData(XmlRow element)
    {
        Resolution = XmlUtil.GetAttribute<float>(element, "resolution");
        QualitySettingsValue = XmlUtil.GetAttribute<int>(element, "qualitySettings");
        ShaderLod = XmlUtil.GetAttribute<int>(element, "shaderLod");
        IsOpenShadow = XmlUtil.GetAttribute<int>(element, "shadow") == 1;
        ParticleLevel = XmlUtil.GetAttribute<int>(element, "particleLevel");
        IsOpenImageEffects = XmlUtil.GetAttribute<int>(element, "imageEffects") == 1;
        IsOpenLighting = XmlUtil.GetAttribute<int>(element, "lighting") == 1;
        ServerViewDistance = Math.Clamp(XmlUtil.GetAttribute<int>(element, "serverViewDistance"), 15, 35);
        MaxMonster = Math.Clamp(XmlUtil.GetAttribute<int>(element, "maxMonster"), 10, 30);
        ShadowObjects = XmlUtil.ParseString(XmlUtil.GetAttribute<string>(element, "shadowObject"), [',']);
        FPS = XmlUtil.GetAttribute<int>(element, "fps");
        Sketch = XmlUtil.GetAttribute<string>(element, "sketch");
        DescribeId = XmlUtil.GetAttribute<int>(element, "describeId");
    }
}
