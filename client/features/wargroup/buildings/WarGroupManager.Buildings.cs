/// <summary>The group's buildings.</summary>
public sealed partial class WarGroupManager
{
    public BuildLevelData? GetBuildData(EWarGroupBuildType buildType) => buildList.Find(building => building.Type == (int)buildType);

    public int GetBuildLevel(EWarGroupBuildType buildType) => GetBuildData(buildType)?.Level ?? 0;

    public bool IsSomeBuildLevelUping() => buildList.Exists(building => building.SurplusTime >= 1);

    /// <summary>What the hall takes from the funds each day; none without a hall.</summary>
    public int? Upkeep =>
        GetBuildData(EWarGroupBuildType.Lobby) is { } hall ? WarGroupBuildPrototype.Of(hall.BuildId)?.keepCost ?? 0 : null;

    /// <summary>A list that lacks some of them is passed over.</summary>
    public void UpdateBuild(IReadOnlyCollection<BuildLevelData> builds)
    {
        if (builds.Count >= buildList.Count) Replace(buildList, builds);
    }

    public void BuildLevelUpResult(GCLevelUpBuildResult msg)
    {
        GetBuildData((EWarGroupBuildType)msg.Type)?.SurplusTime = msg.SurplusTime;
        money = msg.Money;
    }

    bool IsSomeBuildDue() =>
        buildList.Exists(static building => building.SurplusTime >= 1 && building.SurplusTime < TimeManager.GetTimeStamp());
}
