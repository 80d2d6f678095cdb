/// <summary>A level of a war group's building.</summary>
public sealed partial class WarGroupBuildPrototype : BasePrototype
{
    public EWarGroupBuildType type { get; private set; }
    public int level { get; private set; }
    [Row<WarGroupBuildPrototype>] public int nextId { get; private set; }
    [Text] public int EffectDescId { get; private set; }

    /// <summary>From the group's funds.</summary>
    public int upCost { get; private set; }

    /// <summary>Hours.</summary>
    public int upTime { get; private set; }

    public int keepCost { get; private set; }
    [Column("costFailedTimes")] public int costFailedTime { get; private set; }

    /// <summary>The buildings, and their levels, that raising this one takes.</summary>
    public List<LimitUpParse> upLimitList { get; } = [];

    public string[] buildEffectList => EffectDescId < 1 ? [] : GetString(EffectDescId, '|');

    /// <summary>A level that some building must have.</summary>
    public sealed record LimitUpParse(EWarGroupBuildType buildType, int buildLevel)
    {
        public string GetDesc() => LangStringDefine.GetString(LangStringDefine.WARGROUP_NEEDS_HALL + (int)buildType - 1, buildLevel);

        public bool IsCheckPass() => WarGroupManager.Instance.GetBuildLevel(buildType) >= buildLevel;
    }

    public bool CanUpLevel() => upLimitList.TrueForAll(limit => limit.IsCheckPass());

    protected override void OnLoadData(XmlRow element)
    {
        foreach (string limit in element.Texts("upLimit", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(limit, XmlUtil.Commas) is [var building, var least])
                upLimitList.Add(new((EWarGroupBuildType)building, least));
    }
}
