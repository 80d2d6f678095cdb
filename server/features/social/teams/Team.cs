namespace Server;

/// <summary>What a team may set out to do, and whom it takes.</summary>
/// <param name="Type">2: only for the identities in <paramref name="Param"/>.</param>
[Table("TeamTarget")]
public sealed record TeamTargetRow(int Id, int LevelLimit, int MaxLimit, int Type, int[] Param)
{
    const int forIdentities = 2;

    public bool Suits(Player player) => SuitsLevel(player) && SuitsIdentity(player);

    /// <summary>Refuses whom the team isn't for, whether he has asked or was invited.</summary>
    public void RequireSuits(Player player)
    {
        Require(SuitsLevel(player), Texts.Team_CantInvitedLevel, LevelLimit, MaxLimit);
        Require(SuitsIdentity(player), Texts.Team_YouIdentityNotMatchTeam);
    }

    bool SuitsLevel(Player player) => LevelLimit <= player.Level && player.Level <= MaxLimit;

    /// <summary>A resident takes the identity that is asked of him.</summary>
    bool SuitsIdentity(Player player) => player.IsResident || Type != forIdentities || Param.Contains(player.Kept<Identity>().Camp);
}

/// <summary>
/// Up to five players who travel together. All that it is stands in its document, and its players are looked up: a rule may hold a
/// team from call to call. One that has ended has no members.
/// </summary>
public sealed record Team(GameServer Server, long Id)
{
    public const int MostMembers = 5, NoTarget = 11;

    /// <summary>Begins the chat lines that clients turn into a call for members, with a link to the team.</summary>
    internal const string CallToken = "_MAKETEAM_";

    internal sealed class Document
    {
        public int Target = NoTarget, Least, Most;
        public bool IsMatching;

        public List<long> Members = [], Followers = [], Applicants = [];

        /// <summary>Who has asked for the captaincy, and waits for the answer.</summary>
        public long Claimant;
    }

    internal Document Own => Server.Store.Get<Document>(Id);

    /// <summary>With the levels that the captain wants.</summary>
    public TeamTargetRow Target
    {
        get => (Server.Tables.Find<TeamTargetRow>(Own.Target) ?? Server.Tables.Get<TeamTargetRow>(NoTarget))
            with { LevelLimit = Own.Least, MaxLimit = Own.Most };
        internal set => (Own.Target, Own.Least, Own.Most) = (value.Id, value.LevelLimit, value.MaxLimit);
    }

    /// <summary>The captain first. Those who have just lost their line are still among them.</summary>
    public List<Player> Members => Find(Own.Members);

    /// <summary>Those who go where the captain goes.</summary>
    public List<Player> Followers => Members.FindAll(IsFollower);

    internal List<Player> Applicants => Find(Own.Applicants);

    public Player Captain => Members[0];
    public bool IsFull => Own.Members.Count >= MostMembers;
    public bool HasRealPlayer => Members.Exists(static member => !member.IsResident);

    internal string Call => $"{CallToken}{Texts.Team_OneKeyCall},{Own.Target},{Own.Members.Count},{Own.Least},{Own.Most}," +
        $"{Id}|{Own.Least}|{Own.Most}|{Own.Target}";

    public void Send(PacketDistributed message)
    {
        foreach (var member in Members) member.Send(message);
    }

    /// <summary>A resident always is one when a real player is with him.</summary>
    internal bool IsFollower(Player player) =>
        Own.Members.IndexOf(player.Id) > 0 && (player.IsResident ? HasRealPlayer : Own.Followers.Contains(player.Id));

    internal TeamInfo Record(IEnumerable<Player>? only = null)
    {
        var record = new TeamInfo
        {
            TeamID = Id, CaptionID = Captain.Id, TargetID = Own.Target, MinLevel = Own.Least, MaxLevel = Own.Most,
            MemberNum = Own.Members.Count,
        };
        foreach (var member in only ?? Members) record.AddMemberInfo(Record(member));
        return record;
    }

    internal TeamMember Record(Player player) => new()
    {
        PlayerID = player.Id, NickName = player.Name, Level = player.Level, FightValue = (int)player.Sheet[Stat.Fighting],
        OnLine = player.IsAway ? 0 : 1, ProfessionId = player.Role.Profession, Sex = player.Role.Sex,
        IsFollow = IsFollower(player) ? 1 : 0, IdentityId = player.Kept<Identity>().Camp, ChangeEquipInfo = player.Looks(),
        SceneID = player.Place?.Scene.Id ?? 0,
    };

    List<Player> Find(List<long> ids) => [.. ids.Select(Server.Players.Character).OfType<Player>()];
}

/// <summary>A player has come into a team, or has founded it.</summary>
public sealed record JoinedTeam(Team Team) : Deed;

/// <summary>A player is no longer in the team, which may be empty now.</summary>
public sealed record LeftTeam(Team Team) : Deed;
