/*
 * Forms and ends bonds between two players, whose roles follow from their levels. A player may
 * sign up or list candidates; then one proposes to his mate in a team of two, and the other's
 * Answer checks the pair again and writes the bond. The link is stored at both ends, as Master
 * with the pupil and as an id in the master's Pupils, and Part clears both. Leave, Dismiss and
 * PartFromAll call Break first and then tell the other side's client.
 */
namespace Server;

/// <summary>Brings masters and apprentices together, and parts them. Either may propose; the level says who is which.</summary>
public sealed partial class Apprenticeships : Feature
{
    /// <summary>
    /// These are keys for Tables.Setting, not the limits themselves.
    /// </summary>
    const int mostPupils = 2079, graduationLevels = 2082, pupilLevel = 2083, masterLevel = 2085, waitSeconds = 96100;
    const int yes = 1, asMaster = 0, asPupil = 1, mostListed = 24;

    /// <summary>Who has asked him, and waits for the answer.</summary>
    sealed class Questions
    {
        /// <summary>
        /// Ids, 0 for none. There is one place for each, so a later question replaces an earlier
        /// one.
        /// </summary>
        public long Proposer, Examiner;
    }

    public bool IsMaster(Player player) => player.Level >= Tables.Setting<int>(masterLevel);

    /// <summary>The text that says why the two can't be master and apprentice; 0 if they can.</summary>
    public int Obstacle(Player one, Player other)
    {
        var (master, pupil) = Sides(one, other);
        var (his, hers) = (Of(master), Of(pupil));
        // Sides puts the other first when one isn't a master, so two young players fail at the
        // first test and two masters at the second.
        if (!IsMaster(master) || IsMaster(pupil) || pupil.Level < Tables.Setting<int>(pupilLevel)) return Texts.Novitiate_Levels;
        if (hers.Master != 0 || hers.HasGraduated) return Texts.Novitiate_HasMaster;
        if (his.Pupils.Count >= Tables.Setting<int>(mostPupils)) return Texts.Novitiate_Full;
        // Which text comes back can depend on the order of the arguments; whether it is 0 does
        // not.
        if (Of(one).WaitsUntil > Clock.Now) return Texts.Novitiate_CD_Teacher;
        return Of(other).WaitsUntil > Clock.Now ? Texts.Novitiate_PartnerWaits : 0;
    }

    /// <summary>His mate in a team of two.</summary>
    public Player? MateOf(Player player) => Get<Teams>().Of(player) is { Members: [var first, var second] }
        ? first == player ? second : first
        : null;

    /// <summary>Those who are there, look for a partner, and could be his. Residents always look.</summary>
    public IEnumerable<Player> Candidates(Player player) => World.On(player.Realm)
        .Where(other => other.IsResident ? Get<Teams>().Of(other) is null || MateOf(other) == player : Of(other).IsSignedUp)
        .Where(other => Obstacle(player, other) == 0 && !Get<Friends>().Blocks(other, player.Id))
        .OrderBy(other => (other.IsResident, other.Place != player.Place, other.Level));

    static Apprenticeship Of(Player player) => player.Kept<Apprenticeship>();

    (Player Master, Player Pupil) Sides(Player one, Player other) => IsMaster(one) ? (one, other) : (other, one);

    /// <summary>Who has no place for a partner, or has just ended a bond, would look in vain.</summary>
    void RequireFree(Player player)
    {
        var own = Of(player);
        Require(own.WaitsUntil <= Clock.Now, Texts.Novitiate_CD_Teacher);
        if (IsMaster(player)) Require(own.Pupils.Count < Tables.Setting<int>(mostPupils), Texts.Novitiate_Full);
        else Require(own is { Master: 0, HasGraduated: false }, Texts.Novitiate_HasMaster);
    }

    [On]
    void SignUp(Player player, CGSignUp wish)
    {
        RequireFree(player);
        Require(player.Level >= Tables.Setting<int>(pupilLevel) && wish.Type == (IsMaster(player) ? asMaster : asPupil),
            Texts.Novitiate_Levels);
        Of(player).IsSignedUp = true;
        player.Send(new GCSignUpResult { Result = yes });
        // Follows the flag, which ResidentApprentices checks before it brings a resident to him.
        player.Did(new SignedUp());
    }

    [On]
    void List(Player player, CGGetMasters wish)
    {
        RequireFree(player);
        var found = new GCGetMasters();
        // Candidates puts real players before residents, then those in the same place, then lower
        // levels, so the cut at mostListed drops from the other end.
        foreach (var master in Candidates(player).Where(IsMaster).Take(mostListed)) found.AddInfos(Record(master));
        player.Send(found);
    }

    [On]
    void List(Player player, CGGetPupils wish)
    {
        RequireFree(player);
        var found = new GCGetPupils();
        foreach (var pupil in Candidates(player).Where(other => !IsMaster(other)).Take(mostListed)) found.AddInfos(Record(pupil));
        player.Send(found);
    }

    [On]
    void Propose(Player player, CGTakeAsMaster wish)
    {
        var mate = FittingMate(player, wish.Guid);
        Require(Get<Friends>().AreFriends(player, mate.Id), Texts.Novitiate_Is_Friend);
        player.Send(new GCTakeAsMaster { Result = yes });
        if (!Get<Knocks>().Reaches(player, mate)) return;
        mate.Note<Questions>().Proposer = player.Id;
        // MasterID carries the proposer, even if he is the one to learn; the levels decide the
        // roles in Answer.
        mate.Send(new GCPushApplyMsg { MasterID = player.Id, MasterName = player.Name });
    }

    [On]
    void Answer(Player player, CGApplyChoice wish)
    {
        // An id of 0 would match an empty Proposer, so it is refused first.
        Require(wish.MasterID != 0 && player.Note<Questions>().Proposer == wish.MasterID, Texts.Novitiate_NotAsked);
        player.Note<Questions>().Proposer = 0;
        Get<Knocks>().Answered(player, wish.MasterID, wish.Operate == yes);
        player.Send(new GCApplyChoice { Result = yes });
        if (wish.Operate != yes)
        {
            World.Find(wish.MasterID)?.Tip(Texts.Novitiate_Declined, player.Name);
            return;
        }

        // Team, levels and places may have changed since the proposal, so they are checked again.
        var (master, pupil) = Sides(player, FittingMate(player, wish.MasterID));
        var bond = Of(pupil);
        bond.Master = master.Id;
        bond.Since = Clock.Now;
        // Kill and quest goals can be claimed anew in this bond, and ids no longer in the table
        // are dropped; claimed level goals stay claimed.
        foreach (var claimed in (HashSet<int>[])[bond.Claimed, bond.ClaimedByMaster])
            claimed.RemoveWhere(goal => Tables.Find<GoalRow>(goal) is not { Type: LessonKind.Level });     // a level is reached only once
        // Kills and quests start from 0, the level from where he stands: at level 30 a goal of 25
        // counts as reached at once.
        bond.Counts = new() { [LessonKind.Level] = pupil.Level };
        bond.IsSignedUp = Of(master).IsSignedUp = false;
        Of(master).Pupils.Add(pupil.Id);
        foreach (var (reader, partner) in new[] { (master, pupil), (pupil, master) })
        {
            Push(reader, partner, isMaster: partner == master, Change.Add);
            TellProgress(reader);
            reader.Tip(Texts.Novitiate_Bound, pupil.Name, master.Name);
        }
        // Comes after the pupil is listed, since ResidentApprentices then looks for residents
        // among the master's pupils.
        master.Did(new TookPupil());
    }

    [On]
    void Leave(Player pupil, CGDelMaster wish)
    {
        var master = Need(MasterOf(pupil), Refusal.Silent);
        Break(master, pupil);
        Push(master, pupil, isMaster: false, Change.Remove);
        // Only the one who ends the bond waits; BeginWait sets the time and returns it for the
        // message.
        pupil.Send(new GCDelMaster { Result = yes, CdTime = BeginWait(pupil) });
    }

    [On]
    void Dismiss(Player master, CGDelPupil wish)
    {
        var pupil = Need(PupilsOf(master).Find(pupil => pupil.Id == wish.Guid), Texts.Novitiate_NotYours);
        Break(master, pupil);
        Push(pupil, master, isMaster: true, Change.Remove);
        master.Send(new GCDelPupil { Result = yes, Guid = pupil.Id, CdTime = BeginWait(master) });
    }

    /// <summary>His partners get what they have earned with him.</summary>
    [On]
    void PartFromAll(Player player, Deleting deed)
    {
        if (MasterOf(player) is { } master)
        {
            Break(master, player);
            Push(master, player, isMaster: false, Change.Remove);
        }
        foreach (var pupil in PupilsOf(player))
        {
            Break(player, pupil);
            Push(pupil, player, isMaster: true, Change.Remove);
        }
    }

    Player FittingMate(Player player, long id)
    {
        var mate = Need(MateOf(player), Texts.Novitiate_Team_Number_Error);
        // The id comes from the client and must name his present mate, not one from an earlier
        // team.
        Require(mate.Id == id, Texts.Novitiate_Team_Number_Error);
        int obstacle = Obstacle(player, mate);
        Require(obstacle == 0, obstacle);
        return mate;
    }

    long BeginWait(Player player) => Of(player).WaitsUntil = Clock.In(Tables.Setting<int>(waitSeconds));

    /// <summary>
    /// Clears the link at both ends and nothing else: Break reads the pupil's counts afterwards,
    /// and Tell the Since of a graduate.
    /// </summary>
    static void Part(Player master, Player pupil)
    {
        Of(master).Pupils.Remove(pupil.Id);
        Of(pupil).Master = 0;
    }
}
