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
        Resolution = element.Float("resolution");
        QualitySettingsValue = element.Int("qualitySettings");
        ShaderLod = element.Int("shaderLod");
        IsOpenShadow = element.Int("shadow") == 1;
        ParticleLevel = element.Int("particleLevel");
        IsOpenImageEffects = element.Int("imageEffects") == 1;
        IsOpenLighting = element.Int("lighting") == 1;
        ServerViewDistance = Math.Clamp(element.Int("serverViewDistance"), 15, 35);
        MaxMonster = Math.Clamp(element.Int("maxMonster"), 10, 30);
        ShadowObjects = element.Texts("shadowObject", [',']);
        FPS = element.Int("fps");
        Sketch = element.Text("sketch");
        DescribeId = element.Int("describeId");
    }
}
