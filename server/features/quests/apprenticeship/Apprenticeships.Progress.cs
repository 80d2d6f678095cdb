/*
 * Counts what an apprentice does under his master, pays both sides for reached goals, and ends the
 * bond. Handlers for kills, quests and levels feed Count; IsReached compares the counts with the
 * goal table, and Claim pays one goal to one side. Graduation comes either by Examine and the
 * pupil's Answer, or from Grow at a higher level, and both ways end in Graduate. Graduate and
 * Break mail the unclaimed rewards before they mark goals as claimed, because Unclaimed reads the
 * same sets.
 */
namespace Server;

/// <summary>The goals of an apprenticeship, their rewards, and its end by graduation.</summary>
public sealed partial class Apprenticeships
{
    /// <summary>
    /// masterPoints is a key for Tables.Setting, not an amount; Graduate adds the completion to the
    /// value found under it.
    /// </summary>
    const int graduationMail = 50101, partingMail = 50102, masterPoints = 96101;

    /// <summary>
    /// Param is the count at which the goal is reached, Process its share of the completion.
    /// </summary>
    [Table("Progress")]
    sealed record GoalRow(int Id, LessonKind Type, int Param, int Process, Goods TeacherReward, Goods ApprenticeReward);

    /// <param name="Completion">The sum of the reached goals' shares that it takes.</param>
    [Table("GraduationReward")]
    sealed record DiplomaRow(int Completion, Goods Reward);

    /// <summary>
    /// Entry 0 of the setting is the level for an examination; entry 1, read in Grow, is the one at
    /// which graduation comes by itself.
    /// </summary>
    public bool MayGraduate(Player pupil) => Of(pupil).Master != 0 && pupil.Level >= Tables.Setting<int[]>(graduationLevels)[0];

    /// <summary>Adds to what an apprentice has done since he has had his master.</summary>
    public void Count(Player pupil, LessonKind kind, int more)
    {
        if (MasterOf(pupil) is not { } master) return;
        var counts = Of(pupil).Counts;
        int before = counts.GetValueOrDefault(kind);
        // Counting stops once no goal of the kind lies above the count. With goals at 10 and 50, a
        // count of 49 and 15 more give 64, and the next call changes nothing.
        if (!Tables.All<GoalRow>().Any(goal => goal.Type == kind && goal.Param > before)) return;
        counts[kind] = before + more;
        pupil.Send(new GCUpdateNovitiateAchive { Type = (int)kind, Guid = ownKey, Param = counts[kind] });
        master.Send(new GCUpdateNovitiateAchive { Type = (int)kind, Guid = pupil.Id, Param = counts[kind] });
    }

    static bool IsReached(Apprenticeship bond, GoalRow goal) => bond.Counts.GetValueOrDefault(goal.Type) >= goal.Param;

    [On]
    void Count(Player player, Killed deed)
    {
        if (deed.Victim is Npc) Count(player, LessonKind.Kills, 1);
    }

    [On] void Count(Player player, FinishedQuest deed) => Count(player, LessonKind.Quests, 1);

    [On]
    void Grow(Player player, Levelled deed)
    {
        // Count adds, so the new level goes in as a difference: 30 counted and 33 reached give 3
        // more. It runs before Graduate so that a level goal reached just now is paid as well.
        Count(player, LessonKind.Level, deed.To - Of(player).Counts.GetValueOrDefault(LessonKind.Level));
        ShowToPartners(player);
        if (deed.To >= Tables.Setting<int[]>(graduationLevels)[1] && MasterOf(player) is { } master)
            Graduate(master, player, byItself: true);
    }

    [On]
    void Claim(Player player, CGGetNovitiateReward wish)
    {
        bool isPupil = wish.Type == asPupil;
        var pupil = isPupil ? player : Need(PupilsOf(player).Find(pupil => pupil.Id == wish.Guid), Texts.Novitiate_NotYours);
        var (bond, goal) = (Of(pupil), Tables.Get<GoalRow>(wish.Id));
        Require(bond.Master != 0 && IsReached(bond, goal), Texts.Claim_NotReached);
        // Add returns false for a goal already in the set, so one step refuses a second claim and
        // records the first.
        Require((isPupil ? bond.Claimed : bond.ClaimedByMaster).Add(goal.Id), Texts.VipGiftTaken);
        player.Trade(get: isPupil ? goal.ApprenticeReward : goal.TeacherReward);
        player.Send(new GCGetNovitiateReward { Result = yes, Id = goal.Id, Guid = isPupil ? ownKey : pupil.Id });
    }

    [On]
    void Examine(Player master, CGGraduate wish)
    {
        var pupil = Need(MateOf(master), Texts.Novitiate_Team_Number_Error);
        Require(pupil.Id == wish.Guid && Of(pupil).Master == master.Id, Texts.Novitiate_NotYours);
        Require(MayGraduate(pupil), Texts.Novitiate_Disciple_Region);
        if (!Get<Knocks>().Reaches(master, pupil)) return;
        pupil.Note<Questions>().Examiner = master.Id;
        pupil.Send(new GCSendGraduateMsg { MasterName = master.Name });
    }

    [On]
    void Answer(Player pupil, CGGraduateChoice wish)
    {
        var master = Need(MasterOf(pupil), Texts.Novitiate_NotAsked);
        Require(pupil.Note<Questions>().Examiner == master.Id, Texts.Novitiate_NotAsked);
        // Cleared on a yes and a no alike, so a question takes one answer.
        pupil.Note<Questions>().Examiner = 0;
        Get<Knocks>().Answered(pupil, master.Id, wish.Operate == yes);
        if (wish.Operate == yes) Graduate(master, pupil, byItself: false);
        else master.Tip(Texts.Novitiate_Declined, pupil.Name);
    }

    void Graduate(Player master, Player pupil, bool byItself)
    {
        var bond = Of(pupil);
        var reached = Tables.All<GoalRow>().Where(goal => IsReached(bond, goal)).ToList();
        int completion = reached.Sum(goal => goal.Process);
        // Takes the last row that the sum covers, so the rows must ascend by Completion: with rows
        // at 20, 60 and 100, a sum of 75 gives the one at 60. A sum below the first row gives no
        // diploma.
        var diploma = Tables.All<DiplomaRow>().LastOrDefault(row => row.Completion <= completion)?.Reward ?? Goods.None;
        foreach (var player in (Player[])[master, pupil])
        {
            if (player.IsResident) continue;
            player.Tip(Texts.Novitiate_Graduated, pupil.Name);
            Get<Mail>().Send(player, graduationMail, [.. diploma, .. Unclaimed(pupil, byMaster: player == master)]);
        }
        bond.ClaimedByMaster.UnionWith(reached.Select(goal => goal.Id));        // his client still lists the graduate for a while
        // Must precede Part, which takes the pupil off the list that TellProgress walks.
        if (Hears(master)) TellProgress(master);

        Part(master, pupil);
        bond.HasGraduated = true;
        Of(master).Graduates++;
        // A master without a ready client is told later: Tell sends the Untold when he arrives.
        if (Hears(master)) master.Send(new GCGraduateChoiceResult { Result = yes, Guid = pupil.Id, Auto = byItself ? 1 : 0 });
        else if (!master.IsResident) Of(master).Untold.Add(pupil.Id);
        pupil.Send(new GCGraduateChoiceResult { Result = yes, Guid = ownKey });
        Push(pupil, master, isMaster: true, Change.Remove);
        master.Trade(get: Goods.Money(Stat.TeacherValue, Tables.Setting<int>(masterPoints) + completion));
    }

    /// <summary>An end without a graduation. Who is away reads of it, and nobody loses what he has earned.</summary>
    void Break(Player master, Player pupil)
    {
        // Part clears only the link; the counts and claims that Unclaimed reads stay with the
        // pupil.
        Part(master, pupil);
        foreach (var (player, partner) in ((Player, Player)[])[(master, pupil), (pupil, master)])
        {
            player.Tip(Texts.Novitiate_Parted, partner.Name);
            Goods earned = [.. Unclaimed(pupil, byMaster: player == master)];
            if (player.IsAway || earned.Any()) Get<Mail>().Send(player, partingMail, earned, partner.Name);
        }
        var reached = Tables.All<GoalRow>().Where(goal => IsReached(Of(pupil), goal)).Select(goal => goal.Id).ToList();
        // Marked only after the mails, else Unclaimed would find nothing to send. Answer keeps the
        // marks of level goals for a later bond, so those aren't paid twice.
        Of(pupil).Claimed.UnionWith(reached);
        Of(pupil).ClaimedByMaster.UnionWith(reached);
    }

    /// <summary>The rewards of reached goals that one of the two hasn't claimed.</summary>
    IEnumerable<Good> Unclaimed(Player pupil, bool byMaster)
    {
        var bond = Of(pupil);
        var claimed = byMaster ? bond.ClaimedByMaster : bond.Claimed;
        return Tables.All<GoalRow>().Where(goal => IsReached(bond, goal) && !claimed.Contains(goal.Id))
            .SelectMany(goal => byMaster ? goal.TeacherReward : goal.ApprenticeReward);
    }
}
