namespace Server;

/// <summary>Raises a war group's buildings.</summary>
sealed class GroupBuildings : Feature
{
    const int secondsPerHour = 3600;
    const string buildingToken = "_WARGROUPBUILDING_";

    /// <summary>A client's clock may be so many milliseconds ahead, and it asks every frame until it hears of the new level.</summary>
    const int slack = 500;

    WarGroups Groups => Get<WarGroups>();

    /// <summary>Gives every building whose time is up its next level.</summary>
    public void Finish(WarGroup group)
    {
        foreach (var (kind, _) in group.Buildings.Where(entry => entry.Value.Ends > 0 && entry.Value.Ends <= Clock.Now + slack).ToList())
        {
            var before = Groups.Building(group, kind);
            var next = Tables.Get<BuildingRow>(before.NextId);
            group.Buildings[kind] = new(next.Id);
            if (kind == BuildingKind.School) group.SkillPoints += next.Gives - before.Gives;
            Groups.Chronicle(group, Texts.WARGROUP_BUILD_LEVELUP_TO, buildingToken + next.Id, next.Level);
            Groups.PushTotals(group);
        }
    }

    [On]
    void Raise(Player player, CGLevelUpBuildMsg wish)
    {
        var (group, kind) = (Groups.Own(player, GroupRight.Build), (BuildingKind)wish.Type);
        Require(group.Buildings.GetValueOrDefault(kind) is { Ends: 0 }, Refusal.Silent);
        var row = Groups.Building(group, kind);
        Require(row.NextId > 0, Texts.WARGROUP_BUILD_LEVEL_MAX);
        Require(row.UpLimit.All(needed => Groups.Building(group, (BuildingKind)needed.Key).Level >= needed.Value),
            Texts.WARGROUP_BUILD_LEVELUP_CONDITION_NOT_ENOUGH);
        Require(group.Funds - row.KeepCost >= row.UpCost, Texts.WARGROUP_WARGOUPMONEY_NOT_ENOUGH);
        Groups.AddFunds(group, -row.UpCost);
        long ends = Clock.In(row.UpTime * secondsPerHour);
        group.Buildings[kind] = new(row.Id, ends);
        Groups.Chronicle(group, Texts.GroupLogBuilding, player.Name, buildingToken + row.Id);
        player.Send(new GCLevelUpBuildResult { Result = 1, Type = wish.Type, SurplusTime = ends, Money = group.Funds });
    }
}
