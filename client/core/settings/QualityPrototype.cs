/// <summary>What a quality level means: for the picture here, and for how much the server tells.</summary>
public sealed partial class QualityPrototype : BasePrototype
{
    public float Resolution { get; set; }

    /// <summary>How much work goes into the picture, 0 to 3.</summary>
    [Column("qualitySettings")] public int QualitySettingsValue { get; set; }

    public int ShaderLod { get; set; }
    [Column("shadow")] public bool IsOpenShadow { get; set; }

    /// <summary>The most particle effects that hang on figures before others do without.</summary>
    public int ParticleLevel { get; set; }

    [Column("imageEffects")] public bool IsOpenImageEffects { get; set; }
    [Column("lighting")] public bool IsOpenLighting { get; set; }
    public int ServerViewDistance { get; set; }
    public int MaxMonster { get; set; }

    /// <summary>The layers whose figures cast shadows.</summary>
    public string[] ShadowObjects { get; set; } = [];

    [Column("fps")] public int FPS { get; set; }

    /// <summary>The picture that shows the level.</summary>
    [Icon] public string Sketch { get; set; } = "";

    [Text] public int DescribeId { get; set; }

    public string Describe => GetString(DescribeId);

    protected override void OnLoadData(XmlRow element)
    {
        ServerViewDistance = Math.Clamp(element.Int("serverViewDistance"), 15, 35);
        MaxMonster = Math.Clamp(element.Int("maxMonster"), 10, 30);
        ShadowObjects = element.Texts("shadowObject", [',']);
    }
}
