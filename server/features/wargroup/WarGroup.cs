namespace Server;

/// <summary>What a seat in a war group may be allowed to do.</summary>
public enum GroupRight { None, Accept, Kick, Appoint, Rename, Declare, Build, Teach, Announce, Fortress }

/// <summary>The buildings of a war group.</summary>
public enum BuildingKind { None, Hall, Bank, Quarters, School }

/// <summary>A war group's document, under its own id. Change who is in it, and its funds, through <see cref="WarGroups"/>.</summary>
public sealed class WarGroup
{
    public const int LeaderSeat = 100, PlainSeat = 1000;

    public long Id, Founded;
    public int Realm, Flag;

    /// <summary>What players search for.</summary>
    public int Number;

    public string Name = "", Notice = "", Founder = "";
    public bool AcceptsAll;
    public int Funds, SkillPoints;

    /// <summary>Of today's offerings.</summary>
    public int Score;

    /// <summary>The last day whose upkeep is paid.</summary>
    public int Day;

    public List<GroupMember> Members = [];
    public List<GroupApplicant> Applicants = [];
    public Dictionary<BuildingKind, GroupBuilding> Buildings = [];

    /// <summary>By slot, the highest row that it teaches.</summary>
    public Dictionary<int, int> Skills = [];

    public GroupMember? Member(long id) => Members.Find(member => member.Id == id);

    public GroupMember? Holder(int seat) => Members.Find(member => member.Seat == seat);

    public long LeaderId() => Holder(LeaderSeat)?.Id ?? 0;
}

/// <summary>
/// Somebody in a group, with his power and the moment as of when he last went away. Residents who are never in the world look in for
/// what they do in the group.
/// </summary>
public sealed class GroupMember
{
    public long Id, Joined, Left;
    public int Seat, Power;
}

/// <summary>Somebody who waits for a war group's answer.</summary>
public sealed record GroupApplicant(long Id, int Power, string Message);

/// <summary>A building at its present level, and when the work on it ends.</summary>
/// <param name="Ends">When its next level is finished; 0 while nothing is built.</param>
public sealed record GroupBuilding(int Row, long Ends = 0);

/// <summary>A group's two logs, oldest line first. A document of its own, as it is long and seldom read.</summary>
public sealed class GroupLogs
{
    public List<Line> History = [], Offerings = [];

    public sealed record Line(int Text, long Time, string[] Words);
}

/// <summary>Which group a character is in; 0 for none.</summary>
public sealed class Membership
{
    public long Group;
}

/// <summary>A player has become a member of a group.</summary>
public sealed record JoinedWarGroup : Deed;

/// <summary>He has left or was put out. A group without members ends with this call.</summary>
public sealed record LeftWarGroup : Deed;

/// <summary>He is about to be told how he stands; features write their share into the push. He may have no group.</summary>
public sealed record ToldOfWarGroup(WarGroup? Group, GCPushWarGroupInfo Push) : Deed;

/// <summary>
/// The day of his group is over, or his with it, and its offerings have reached this score. Residents always hear it, players if they
/// were there.
/// </summary>
public sealed record GroupDayEnds(int Score) : Deed;

/// <summary>The week has turned, in which he earned so much merit.</summary>
public sealed record MeritWeekEnded(long Merit) : Deed;
