/*
 * Lets players browse, search and apply to a realm's war groups, and lets members with the right
 * to accept answer them. Listed supplies the groups for all three requests, after bringing each up
 * to date. Apply either admits the player at once, where a group takes everybody, or has Queue put
 * him among the Applicants of each group he asked. These lists are what ShowApplicants reads and
 * Deal empties.
 */
namespace Server;

/// <summary>He waits for this group's answer.</summary>
public sealed record AppliedToWarGroup(WarGroup Group) : Deed;

/// <summary>Lists war groups for those who look for one, and keeps their applications until a member deals with them.</summary>
sealed class GroupApplications : Feature
{
    /// <summary>
    /// The limit on applicants bounds both a group's queue and how many ids one answer may deal
    /// with.
    /// </summary>
    const int function = 204, perPage = 8, widestMessage = 60, mostApplicants = 50, yes = 1;

    WarGroups Groups => Get<WarGroups>();

    [On]
    void List(Player player, CGGetListMsg wish)
    {
        // The highest level comes first. 17 groups make pages of 8, 8 and 1; a page outside the
        // range gets an answer without groups.
        var pages = Listed(player.Realm).OrderByDescending(Groups.LevelOf).Chunk(perPage).ToList();
        var answer = new GCWarGroupListResult { Page = wish.Page, PageMax = Math.Max(1, pages.Count) };
        if (wish.Page >= 1 && wish.Page <= pages.Count)
            foreach (var group in pages[wish.Page - 1]) answer.AddWarGroupSimple(Record(group, player));
        player.Send(answer);
    }

    [On]
    void Search(Player player, CGSearchWarGroupMsg wish) =>
        player.Send(Listed(player.Realm).Find(group => group.Number == wish.ShowId) is { } found
            ? new GCSearchWarGroupResult { Result = yes, WarGroupSimple = Record(found, player) }
            : new GCSearchWarGroupResult { Result = 0 });

    [On]
    void Apply(Player player, CGApplyJoinMsg wish)
    {
        Get<Functions>().RequireOpen(player, function);
        Require(Groups.Of(player) is null, Texts.AlreadyInWarGroup);
        string message = Writing.Judge(wish.ApplyMessage, widestMessage);
        // Ids that aren't among the realm's listed groups fall away here. Full groups go in a
        // second step, so that he learns whether his groups are gone or just full.
        var asked = Listed(player.Realm).FindAll(group => wish.warGroupIdList.Contains(group.Id));
        Require(asked.Count > 0, Texts.WarGroupGone);
        asked.RemoveAll(Groups.IsFull);
        Require(asked.Count > 0, Texts.WARGROUP_JOIN_IS_FULL);
        // The first open group in the realm's order wins, not the first he named. One whose leader
        // blocks him isn't skipped altogether: he can still wait there like anybody else.
        if (asked.Find(group => group.AcceptsAll && !IsBlocked(player, group)) is { } open)
        {
            Groups.Admit(open, player);     // or he would be told to wait as well
            return;
        }
        var answer = new GCApplyJoinResult { Result = yes };
        foreach (var group in asked) answer.AddWarGroupId(group.Id);
        player.Send(answer);
        asked.ForEach(group => Queue(group, player, message));
    }

    [On]
    void ShowApplicants(Player player, CGGetApplyMemberMsg wish)
    {
        var answer = new GCGetApplyMemberResult { Result = yes };
        var applicants = Groups.Own(player, GroupRight.Accept).Applicants.Where(applicant => !Get<Friends>().Blocks(player, applicant.Id));
        // The power is the one noted when he applied, while name, level and profession are read
        // afresh.
        foreach (var (id, power, message) in applicants)
        {
            var role = Store.Get<Role>(id);
            answer.AddApplyMembers(new()
            {
                PlayerGuid = id, Name = role.Name, Level = role.Level, Career = role.Profession, FightScore = power, ApplyMessage = message,
            });
        }
        player.Send(answer);
    }

    /// <summary>The answer also names those who have gone elsewhere meanwhile. Those without room keep waiting.</summary>
    [On]
    void Deal(Player player, CGDealApplyMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Accept);
        var answer = new GCDealApplyResult { Result = yes, Type = wish.Type };
        foreach (long id in wish.playerGuidList.Distinct().Take(mostApplicants))
        {
            // Asked anew for each id, as every admission takes up room. Stopping before the id is
            // added keeps the rest out of the answer and in the queue.
            if (wish.Type == yes && Groups.IsFull(group))
            {
                player.Tip(Texts.WARGROUP_JOIN_IS_FULL);
                break;
            }
            answer.AddPlayerGuid(id);
            bool waited = group.Applicants.RemoveAll(applicant => applicant.Id == id) > 0;
            Get<Knocks>().Answered(player, id, wish.Type == yes);
            if (wish.Type != yes) continue;
            // Being named in the request isn't enough: only who stood in the queue is admitted. If
            // a colleague has already let him in, he is a member by now and no tip is due.
            if (waited && Server.Players.Character(player.Realm, id) is { } applicant)
                answer.AddMembers(Groups.Record(Groups.Admit(group, applicant)));
            else if (group.Member(id) is null) player.Tip(Texts.ApplicantIsGone);
        }
        player.Send(answer);
    }

    [On]
    void AcceptAll(Player player, CGSetApplyAutoMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Accept);
        // Concerns later applications only; those who already wait still need an answer.
        group.AcceptsAll = wish.IsAutoCome == yes;
        player.Send(new GCSetApplyAutoResult { Result = yes, IsAutoCome = group.AcceptsAll ? yes : 0 });
    }

    /// <summary>By its leader, who would never be rid of him.</summary>
    bool IsBlocked(Player player, WarGroup group) =>
        Server.Players.Character(player.Realm, group.LeaderId()) is { } leader && Get<Friends>().Blocks(leader, player.Id);

    void Queue(WarGroup group, Player player, string message)
    {
        // A second application changes nothing: the first message and power stay, and nobody is
        // told again.
        if (group.Applicants.Exists(applicant => applicant.Id == player.Id)) return;
        // New ones join at the end, so the first is the oldest. With 50 waiting, the next pushes
        // him out.
        if (group.Applicants.Count == mostApplicants) group.Applicants.RemoveAt(0);
        group.Applicants.Add(new(player.Id, WarGroups.PowerOf(player), message));
        foreach (var member in Groups.Listeners(group).Where(member => Groups.May(group, member.Id, GroupRight.Accept)))
            if (Get<Knocks>().Reaches(player, member, quietly: true)) member.Send(new GCPushApplyJoinMsg());
        player.Did(new AppliedToWarGroup(group));
    }

    List<WarGroup> Listed(Realm realm)
    {
        var all = Groups.All(realm).ToList();
        all.ForEach(Groups.Settle);
        // Members are counted only after Settle has run on every group, so one that it leaves
        // empty isn't offered.
        return all.FindAll(group => group.Members.Count > 0);
    }

    /// <summary>
    /// Made for one viewer, because IsApply says whether he himself is waiting there.
    /// </summary>
    WarGroupSimpleData Record(WarGroup group, Player viewer)
    {
        var leader = Store.Get<Role>(group.LeaderId());
        return new()
        {
            IsApply = group.Applicants.Exists(applicant => applicant.Id == viewer.Id) ? yes : 0,
            LeaderLevel = leader.Level, LeaderCareer = leader.Profession, WarGroupBase1 = Groups.Face(group),
        };
    }
}
