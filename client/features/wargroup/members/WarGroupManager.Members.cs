/// <summary>Members, their seats, and those who ask to join.</summary>
public sealed partial class WarGroupManager
{
    bool sortsUpwards;

    public List<MemberData> memberList { get; } = [];
    public List<ApplyMemberData> applyPlayerList { get; } = [];

    /// <summary>An application has come that he hasn't looked at.</summary>
    public bool ShowApplyListRedPoint { get; private set; }

    public MemberData? GetMemberData(long playerId) => memberList.Find(member => member.PlayerGuid == playerId);

    public MemberData? GetMemberByPosId(int posId) => memberList.Find(member => member.Position == posId);

    public int GetPosition(long playerId) => GetMemberData(playerId)?.Position ?? 0;

    public int GetUserPosition() => GetPosition(EntityManager.UserId);

    public bool HasPower(long playerId, EWarGroupMemberPrivilege power) => WarGroupPowerPrototype.HasPower(GetPosition(playerId), power);

    public bool UserMay(EWarGroupMemberPrivilege power) => HasPower(EntityManager.UserId, power);

    /// <summary>A plain member, without an office.</summary>
    public bool IsMember(long playerId) => WarGroupPowerPrototype.Of(GetPosition(playerId))?.type == (int)EnumWarGroupPos.Member;

    public bool IsChairman() => chairmanId == EntityManager.UserId;

    public int GetOnlineNum() => memberList.Count(member => member.ExitTime < 1);

    /// <summary>Whether the player outranks him.</summary>
    public bool IsBiggerThanPlayer(long playerId)
    {
        if (playerId < 1) return true;
        if (playerId == EntityManager.UserId) return false;
        int his = GetPosition(playerId), own = GetUserPosition();
        if (WarGroupPowerPrototype.Of(his) is { } hisSeat && WarGroupPowerPrototype.Of(own) is { } ownSeat)
            return ownSeat.type < hisSeat.type;
        LogCtrl.Error($"战盟获取玩家职位配置失败 player {his}  user {own}");
        return false;
    }

    /// <summary>The first seat ranks the same as the second, or lower.</summary>
    public static bool PosBigger(int srcPos, int destPos) =>
        WarGroupPowerPrototype.Of(srcPos)?.type >= WarGroupPowerPrototype.Of(destPos)?.type;

    /// <summary>Those whom the player might put into a seat.</summary>
    public List<MemberData>? GetMemberListLessPos(int posId) => WarGroupPowerPrototype.Of(posId) is null ? null
        : memberList.FindAll(member => member.PlayerGuid != EntityManager.UserId && WarGroupPowerPrototype.Of(member.Position) is not null);

    /// <summary>Every call turns the direction, also one that doesn't sort.</summary>
    public List<MemberData> GetMemberListBySortType(EWarGroupSortType sortType)
    {
        sortsUpwards = !sortsUpwards;
        if (sortType == EWarGroupSortType.Name) SortBy(member => member.Name, StringComparer.CurrentCultureIgnoreCase);
        else if (sortType != EWarGroupSortType.None) SortBy(member => KeyOf(member, sortType), Comparer<long>.Default);
        return memberList;

        void SortBy<T>(Func<MemberData, T> key, IComparer<T> order) =>
            Replace(memberList, sortsUpwards ? memberList.OrderBy(key, order) : memberList.OrderByDescending(key, order));
    }

    public void AddMember(IEnumerable<MemberData> addList)
    {
        foreach (var member in addList)
        {
            if (GetMemberData(member.PlayerGuid) is not null)
            {
                LogCtrl.Debug("添加了重复的成员 {0} {1}", member.PlayerGuid, member.Name);
                continue;
            }
            memberList.Add(member);
            memberNum++;
        }
    }

    public void DeleteMember(long playerId) => memberNum -= memberList.RemoveAll(member => member.PlayerGuid == playerId);

    public void SetPosition(long playerId, int pos)
    {
        if (playerId == EntityManager.UserId && !WarGroupPowerPrototype.HasPower(pos, EWarGroupMemberPrivilege.Privilege_AgreeApply))
            MarkApplicants(unseen: false);      // he can't go and look any more
        if (GetMemberData(playerId) is not { } member) return;
        member.Position = pos;
        if (pos == WarGroupPowerPrototype.leaderId) (chairmanId, chairmanName) = (playerId, member.Name);
    }

    public void InitApplyPlayers(IEnumerable<ApplyMemberData> players) => Replace(applyPlayerList, players);

    public void DeleteJoinPlayer(IEnumerable<MemberData> members) => DeleteJoinPlayer(members.Select(member => member.PlayerGuid));

    public void DeleteJoinPlayer(IEnumerable<long> ids) => applyPlayerList.RemoveAll(applicant => ids.Contains(applicant.PlayerGuid));

    public void ClearAllJoinPlayer() => applyPlayerList.Clear();

    public void MarkApplicants(bool unseen)
    {
        ShowApplyListRedPoint = unseen;
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.WargroupMember, unseen);
    }

    static IEnumerable<MemberData> InDefaultOrder(IEnumerable<MemberData> members) =>
        members.OrderByDescending(member => Math.Max(member.ExitTime, 0)).ThenBy(member => member.ContriAll);

    /// <summary>He may have sorted them. Who is new comes last.</summary>
    IEnumerable<MemberData> InShownOrder(IEnumerable<MemberData> members)
    {
        List<long> shown = [.. memberList.Select(member => member.PlayerGuid)];
        return members.OrderBy(member => shown.IndexOf(member.PlayerGuid) is >= 0 and var place ? place : int.MaxValue);
    }

    static long KeyOf(MemberData member, EWarGroupSortType column) => column switch
    {
        EWarGroupSortType.Level => member.Level,
        EWarGroupSortType.Power => member.FightScore,
        EWarGroupSortType.Pos => member.Position,
        EWarGroupSortType.ContributeNow => member.ContriNow,
        EWarGroupSortType.ContributeWeek => member.ContriWeek,
        EWarGroupSortType.ContributeHistory => member.ContriAll,
        EWarGroupSortType.JoinTime => member.JoinTime,
        EWarGroupSortType.OffTime => member.ExitTime < 1 ? long.MaxValue : member.ExitTime,
        _ => 0,
    };
}
