/*
 * Supplies Climbs with the floors, pay and packets of the team tower. Enter checks the captain's
 * party and begins at his next floor; Climbs then calls Pass for each climber and Above for the
 * floor that follows. Progress lies in TowerRecord: TeamBest is the unbroken run from the bottom,
 * and TeamAhead holds floors passed beyond a gap.
 */
namespace Server;

[Table("TeamTower")]
sealed record TeamFloorRow(int Id, int NextId, int SceneId, Dictionary<int, int> Foes, [Column("rewardDisposable")] Goods Reward, int Level)
    : IFloor;

/// <summary>The tower that teams climb, from their captain's next floor on. A floor pays those who pass it for the first time.</summary>
sealed class TeamTower : Feature, ITower
{
    const int function = 1026, activity = 32, ranking = 13;
    const int fewestMembers = 1405;     // a setting

    IEnumerable<TeamFloorRow> Floors => Tables.All<TeamFloorRow>();

    public IFloor? Above(IFloor floor, IEnumerable<Player> party)
    {
        // Null makes Climbs end the climb, both at the top and when one member's level is too low
        // for the next floor; in that case everyone is told whose.
        if (Tables.Find<TeamFloorRow>(floor.NextId) is not { } next) return null;
        if (TooYoung(party, next) is not { } young) return next;
        foreach (var member in party) member.Tip(Texts.TeamTower_LevelTooLow, young.Name, next.Level);
        return null;
    }

    public Goods Pass(Player player, IFloor floor)
    {
        var record = player.Kept<TowerRecord>();
        player.Did(new DidActivity(activity));
        // Add fails for a floor already passed ahead, so it pays once. With TeamBest 4, passing 6
        // leaves it waiting in TeamAhead; passing 5 later moves TeamBest to 5 and then to 6. At
        // the top Next gives the last floor, no longer in the set, and the loop stops.
        if (floor.Id <= record.TeamBest || !record.TeamAhead.Add(floor.Id)) return Goods.None;
        while (record.TeamAhead.Remove(Next(player).Id)) record.TeamBest = Next(player).Id;
        return ((TeamFloorRow)floor).Reward + Get<Spoils>().Settle(player);
    }

    public PacketDistributed Result(int result, int floor, int secondsLeft, int reason) =>
        new GCTeamTowerResult { Result = result, ClimpId = floor, LastTime = secondsLeft, Reason = reason };

    public PacketDistributed Deaths(int count) => new GCTeamTowerDieCountMsg { Count = count };

    protected internal override void Start() => Get<Rankings>().Add(ranking,
        player => player.IsResident ? Rankings.Rival(player, ranking, Floors.Count()) : player.Kept<TowerRecord>().TeamBest,
        (row, _, floor) => row.TeamClimbPassId = (int)floor);

    /// <summary>Residents come along at any level.</summary>
    static Player? TooYoung(IEnumerable<Player> party, TeamFloorRow floor) =>
        party.FirstOrDefault(member => !member.IsResident && member.Level < floor.Level);

    /// <summary>
    /// Relies on floors in rising order. Past the top it gives the last floor again, so a captain
    /// who has finished can still lead others there.
    /// </summary>
    TeamFloorRow Next(Player player) => Floors.FirstOrDefault(floor => floor.Id > player.Kept<TowerRecord>().TeamBest) ?? Floors.Last();

    [On]
    void Show(Player player, CGGetTeamTowerDataMsg wish) =>
        player.Send(new GCTeamTowerDataResult { PassMaxId = player.Kept<TowerRecord>().TeamBest, ClimpId = Next(player).Id });

    [On]
    void Enter(Player captain, CGTeamTowerMsg wish)
    {
        if (Get<Climbs>().IsIn(captain, this)) return;      // a second click
        Get<Functions>().RequireOpen(captain, function);
        Get<Teams>().LedBy(captain);
        // The captain's own progress picks the floor, whatever the others have passed.
        var (party, floor) = (Get<Teams>().Party(captain), Next(captain));
        Require(party.Length >= Tables.Setting<int>(fewestMembers), Texts.TeamTower_TooFew);
        if (TooYoung(party, floor) is { } young) captain.Tip(Texts.TeamTower_LevelTooLow, young.Name, floor.Level);
        else Get<Climbs>().Begin(this, floor, party);
    }

    [On]
    void Leave(Player player, CGTeamTowerExitMsg wish) => Get<Climbs>().Leave(player, this);

    /// <summary>
    /// Whoever leaves the team leaves the hall as well. Climbs.Leave does nothing for a player who
    /// is not in this tower, so the event needs no check here.
    /// </summary>
    [On]
    void Part(Player player, LeftTeam deed) => Call.Then(() => Get<Climbs>().Leave(player, this));
}
