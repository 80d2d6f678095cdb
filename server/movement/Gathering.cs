/*
 * Holds at most one alarm for each player, set by Gather and ended by its own ringing, by the
 * client's word, by a step or by leaving. These ends go through Finish, and Replace makes each
 * change of the alarm. Only Complete, which the alarm calls, goes on to raise Gathered.
 */
namespace Server;

/// <summary>Lets a player work at a herb, a chest or a flag for as long as its row says; what it yields is for others to hear.</summary>
sealed class Gathering : Feature
{
    const int over = 0, begun = 1;
    const float reach = 5;

    sealed class Work
    {
        /// <summary>
        /// Null while he isn't at work; Describe and BreakOff judge by that.
        /// </summary>
        public Alarm? End;
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (figure is Player) record.GatherState = figure.Note<Work>().End is null ? over : begun;
    }

    [On]
    void Gather(Player player, CGGather wish)
    {
        Call.IfRefused(new GCGather { State = over });
        if (wish.State != begun)
        {
            Finish(player);
            return;
        }
        var device = Need(player.Place?.Find(wish.Guid) as Device, Refusal.Silent);
        int milliseconds = Tables.Get<NpcRow>(device.Sid).GatherTime;
        Require(milliseconds > 0 && player.IsAlive, Refusal.Silent);
        Require(player.DistanceTo(device) <= reach, Texts.TooFarToGather);
        long end = Clock.Now + milliseconds;
        Replace(player, Clock.At(end, () => Complete(player, device)));
        player.Send(new GCGather { State = begun, Guid = device.Id, Time = end });
    }

    [On] static void Step(Player player, Stepped deed) => BreakOff(player);
    [On] static void Leave(Player player, Left deed) => BreakOff(player);

    static void BreakOff(Player player)
    {
        // Without this test, each step of an idle player would send his client a stop.
        if (player.Note<Work>().End is not null) Finish(player);
    }

    void Complete(Player player, Device device)
    {
        Finish(player);
        // Checked anew, as he may have died or been moved since he began; the work is over in
        // either case.
        if (player.IsAlive && player.DistanceTo(device) <= reach) Call.Then(() => player.Did(new Gathered(device)));
    }

    static void Finish(Player player)
    {
        Replace(player, null);
        player.Send(new GCGather { State = over });
    }

    static void Replace(Player player, Alarm? end)
    {
        var work = player.Note<Work>();
        // Compares working with idle, not one alarm with another: who switches to a second device
        // stays at work, so the old alarm is cancelled but viewers hear nothing.
        bool changes = (work.End is null) != (end is null);
        work.End?.Cancel();
        work.End = end;
        if (!changes) return;
        player.Show(new GCFreashPlayerAttr { CharInfo = new() { ObjId = player.Id, GatherState = end is null ? over : begun } });
    }
}
