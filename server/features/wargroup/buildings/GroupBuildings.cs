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

    /// <summary>Raises whatever the funds allow, the lowest first.</summary>
    public void RaiseAll(WarGroup group, string leader)
    {
        foreach (var kind in group.Buildings.Keys.OrderBy(kind => Groups.Building(group, kind).Level).ToList())
            if (group.Buildings[kind].Ends == 0 && Obstacle(group, kind) == 0) Raise(group, kind, leader);
    }

    [On]
    void Raise(Player player, CGLevelUpBuildMsg wish)
    {
        var (group, kind) = (Groups.Own(player, GroupRight.Build), (BuildingKind)wish.Type);
        Require(group.Buildings.GetValueOrDefault(kind) is { Ends: 0 }, Refusal.Silent);
        int obstacle = Obstacle(group, kind);
        Require(obstacle == 0, obstacle);
        Raise(group, kind, player.Name);
        long ends = group.Buildings[kind].Ends;
        player.Send(new GCLevelUpBuildResult { Result = 1, Type = wish.Type, SurplusTime = ends, Money = group.Funds });
    }

    /// <summary>The message that says why it can't be raised; 0 when it can.</summary>
    int Obstacle(WarGroup group, BuildingKind kind)
    {
        var row = Groups.Building(group, kind);
        if (row.NextId <= 0) return Texts.WARGROUP_BUILD_LEVEL_MAX;
        if (row.UpLimit.Any(needed => Groups.Building(group, (BuildingKind)needed.Key).Level < needed.Value))
            return Texts.WARGROUP_BUILD_LEVELUP_CONDITION_NOT_ENOUGH;
        return group.Funds - row.KeepCost < row.UpCost ? Texts.WARGROUP_WARGOUPMONEY_NOT_ENOUGH : 0;
    }

    void Raise(WarGroup group, BuildingKind kind, string builder)
    {
        var row = Groups.Building(group, kind);
        Groups.AddFunds(group, -row.UpCost);
        group.Buildings[kind] = new(row.Id, Clock.In(row.UpTime * secondsPerHour));
        Groups.Chronicle(group, Texts.GroupLogBuilding, builder, buildingToken + row.Id);
    }
}
