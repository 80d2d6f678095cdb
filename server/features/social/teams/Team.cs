namespace Server;

/// <summary>What a team may set out to do.</summary>
/// <param name="Type">2: only for the identities in <paramref name="Param"/>.</param>
[Table("TeamTarget")]
public sealed record TeamTargetRow(int Id, int LevelLimit, int MaxLimit, int Type, int[] Param);

/// <summary>Up to five players who travel together. It lives in memory, and a refusal doesn't take a change back: check first.</summary>
public sealed class Team(long id, TeamTargetRow target)
{
    public const int MostMembers = 5, NoTarget = 11;

    /// <summary>Begins the chat lines that clients turn into a call for members, with a link to the team.</summary>
    internal const string CallToken = "_MAKETEAM_";

    const int forIdentities = 2;

    public long Id => id;
    public TeamTargetRow Target { get; internal set; } = target;
    public (int Least, int Most) Levels { get; internal set; } = (target.LevelLimit, target.MaxLimit);

    /// <summary>The captain first. Those who have just lost their line are still among them.</summary>
    public List<Player> Members { get; } = [];

    public Player Captain => Members[0];
    public bool IsFull => Members.Count >= MostMembers;
    public bool HasRealPlayer => Members.Exists(static member => !member.IsResident);

    internal string Call => $"{CallToken}{Texts.Team_OneKeyCall},{Target.Id},{Members.Count},{Levels.Least},{Levels.Most}," +
        $"{Id}|{Levels.Least}|{Levels.Most}|{Target.Id}";

    internal List<Player> Applicants { get; } = [];
    internal HashSet<Player> Followers { get; } = [];
    internal bool IsMatching { get; set; }

    /// <summary>Who has asked for the captaincy, and waits for the answer.</summary>
    internal Player? Claimant { get; set; }

    public void Send(PacketDistributed message)
    {
        foreach (var member in Members) member.Send(message);
    }

    public bool Suits(Player player) => SuitsLevel(player) && SuitsIdentity(player);

    /// <summary>Refuses whom the team isn't for, whether he has asked or was invited.</summary>
    public void RequireSuits(Player player)
    {
        Require(SuitsLevel(player), Texts.Team_CantInvitedLevel, Levels.Least, Levels.Most);
        Require(SuitsIdentity(player), Texts.Team_YouIdentityNotMatchTeam);
    }

    bool SuitsLevel(Player player) => Levels.Least <= player.Level && player.Level <= Levels.Most;

    /// <summary>A resident takes the identity that is asked of him.</summary>
    bool SuitsIdentity(Player player) =>
        player.IsResident || Target.Type != forIdentities || Target.Param.Contains(player.Kept<Identity>().Camp);

    internal static bool IsOnline(Player player) => !player.IsAway;

    internal TeamInfo Record(IEnumerable<Player>? only = null)
    {
        var record = new TeamInfo
        {
            TeamID = Id, CaptionID = Captain.Id, TargetID = Target.Id, MinLevel = Levels.Least, MaxLevel = Levels.Most,
            MemberNum = Members.Count,
        };
        foreach (var member in only ?? Members) record.AddMemberInfo(Record(member));
        return record;
    }

    internal TeamMember Record(Player player) => new()
    {
        PlayerID = player.Id, NickName = player.Name, Level = player.Level, FightValue = (int)player.Sheet[Stat.Fighting],
        OnLine = IsOnline(player) ? 1 : 0, ProfessionId = player.Role.Profession, Sex = player.Role.Sex,
        IsFollow = Followers.Contains(player) ? 1 : 0, IdentityId = player.Kept<Identity>().Camp, ChangeEquipInfo = player.Looks(),
        SceneID = player.Place?.Scene.Id ?? 0,
    };
}

/// <summary>A player has come into a team, or has founded it.</summary>
public sealed record JoinedTeam(Team Team) : Deed;

/// <summary>A player is no longer in the team, which may be empty now.</summary>
public sealed record LeftTeam(Team Team) : Deed;
