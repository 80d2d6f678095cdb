/*
 * Runs both kinds of trial in one flow: the enter requests lead to Begin, which checks the party,
 * opens the place, spawns the boss and brings everyone in. While the run lasts, Tick sends the
 * damage table each second and sets idle residents on the boss. A kill reaches Win, which pays a
 * lone player at once; a team is paid in SeeOff, as each member leaves. Attempts, best damage and
 * the daily team reward are kept by TrialRecords, and the names for the damage table in the
 * place's Watch note.
 */
namespace Server;

/// <summary>Plays the trial: alone a boss to beat a few times a day; as a team one to hurt as much as the time allows.</summary>
sealed class Trials : Feature
{
    /// <summary>
    /// These are ids of RunRow and, through Open, of the instance too, which is how later events
    /// tell the two kinds apart.
    /// </summary>
    const int alone = 1, asTeam = 2;
    const int over = 0, running = 1;
    const int rewardMail = 19502, activity = 33;

    /// <summary>Clients leave by themselves ten seconds after the kill.</summary>
    const int secondsAfterKill = 10, secondsOfGrace = 2;

    /// <param name="Bosses">The setting that lists them, the weakest first.</param>
    /// <param name="Reward">For each kill alone; once a day for a team.</param>
    [Table("ActDungeonRun")]
    sealed record RunRow(int Id, int Scene, int Seconds, int Bosses, Vector2 Start, Vector2 BossPos, Goods Reward);

    sealed class Watch
    {
        /// <summary>
        /// Time from which Tick may send the damage again.
        /// </summary>
        public long NextPush;

        /// <summary>Also of those who have left.</summary>
        public readonly Dictionary<long, string> Names = [];
    }

    TrialRecords Records => Get<TrialRecords>();

    protected internal override void Tick(Place place)
    {
        if (Instances.Of(place, this) is not { IsOver: false } run || Clock.Now < place.Note<Watch>().NextPush) return;
        place.Note<Watch>().NextPush = Clock.In(1);
        PushDamage(place, run);
        // Residents hold back until someone has hurt the boss, so the players choose when the
        // fight starts.
        if (run.Damage.Count == 0 || place.Npcs.FirstOrDefault(npc => npc.IsBoss) is not { } boss) return;
        foreach (var resident in place.Players.Where(Armies.IsIdle)) Get<Minds>().Engage(resident, boss);
    }

    [On]
    void EnterAlone(Player player, CGActDungeonEnter wish)
    {
        // Counts the attempt and notes it as a stake, which Reward or SeeOff settles.
        Records.UseAttempt(player);
        Begin(Tables.Get<RunRow>(alone), [player]);
    }

    [On]
    void EnterAsTeam(Player player, CGActDungeonTeamEnter wish)
    {
        Get<Teams>().LedBy(player);
        // Begin takes the first of this party as its leader.
        Begin(Tables.Get<RunRow>(asTeam), Get<Teams>().Party(player));
    }

    [On] void LeaveAlone(Player player, CGActDungeonExit wish) => Leave(player);
    [On] void LeaveAsTeam(Player player, CGActDungeonTeamExit wish) => Leave(player);

    [On]
    void Remind(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host == this && !player.IsResident) player.Send(Result(deed.Instance.Id, running, SecondsLeft(deed.Place)));
    }

    [On]
    void Desert(Player player, LeftTeam deed)
    {
        if (Instances.Of(player.Place, this) is { Id: asTeam }) Call.Then(() => Leave(player));
    }

    [On]
    void Win(Npc boss, Died deed)
    {
        if (!boss.IsBoss || Instances.Of(boss.Place, this) is not { } run) return;
        var place = boss.Place!;
        // Leaves the place open for 12 seconds: the ten that clients wait and two of grace.
        if (!Get<Instances>().Finish(place, secondsAfterKill + secondsOfGrace)) return;
        // The last table must be sent here, since Tick stops once the run is over.
        PushDamage(place, run);
        // The team only gets a new countdown now; its pay waits for SeeOff, which also covers runs
        // that end without a kill.
        if (run.Id == asTeam) place.Send(Result(asTeam, running, secondsAfterKill));
        else foreach (var player in place.Players) Reward(player, alone);
    }

    /// <summary>What the team has done until he goes counts for him.</summary>
    [On]
    void SeeOff(Player player, LeftInstance deed)
    {
        if (deed.Instance is not { Id: var kind, Damage: var damage } || deed.Instance.Host != this || player.IsResident) return;
        player.Send(Result(kind, over));
        // For a run left without a kill; after a win Reward has settled it already.
        if (kind == alone) Get<Stakes>().Settle(player, Records);
        if (deed.IsTimeUp) player.Tip(kind == asTeam ? Texts.LimitDungeon_TeamResult : Texts.Instance_TimeUp, damage.Values.Sum());
        // The order matters: BookTeamRun marks the day as paid, so it mustn't run for one who did
        // no damage. If three members did 500, 300 and 0, the first two are booked with 800 each
        // and the third with nothing.
        if (kind == asTeam && damage.GetValueOrDefault(player.Id) > 0 && Records.BookTeamRun(player, damage.Values.Sum()))
            Reward(player, asTeam);
    }

    void Begin(RunRow row, Player[] party)
    {
        var leader = party[0];
        Get<Operations>().Running(leader, TrialRecords.Id);
        Instances.RequireOutside(leader);
        // Everyone is checked before the place is opened, so a refusal leaves no empty place and
        // nobody moved.
        foreach (var member in party)
        {
            Require(member.IsResident || Get<Functions>().IsOpen(member, TrialRecords.Id), Texts.LimitDungeon_NotReady, member.Name);
            Require(member is { IsPresent: true, Place.IsCopy: false }, Texts.LimitDungeon_NotReady, member.Name);
        }
        // The place outlasts the time shown to players by the grace, which SecondsLeft takes off
        // again.
        var place = Get<Instances>().Open(this, row.Id, leader.Realm, row.Scene, row.Seconds + secondsOfGrace, spawns: false);
        // The foe is chosen by the lowest level among real players: 40 and 35 with a resident of
        // 20 give 35. Min throws on an empty sequence, so the party needs at least one of them.
        int youngest = party.Where(member => !member.IsResident).Min(member => member.Level);
        place.Spawn(Get<Armies>().FoeFor(youngest, row.Bosses), row.BossPos, row.Start - row.BossPos);
        foreach (var member in party)
        {
            place.Note<Watch>().Names[member.Id] = member.Name;
            member.Send(Result(row.Id, running, row.Seconds));
            // The spread grows with the party: 0 for one alone, 4 for five.
            member.Enter(place, Dice.Around(row.Start, party.Length - 1), row.BossPos - row.Start);
        }
    }

    void Reward(Player player, int kind)
    {
        if (kind == alone) Get<Stakes>().Settle(player, Records);
        Get<Mail>().GiveOrSend(player, rewardMail, Tables.Get<RunRow>(kind).Reward);
        player.Did(new DidActivity(activity));
    }

    void Leave(Player player) => Instances.Leave(player, this);

    /// <summary>
    /// With 62,500 ms to the deadline this gives 62 less 2, so 60.
    /// </summary>
    int SecondsLeft(Place place) => (int)((place.Deadline - Clock.Now) / TimeSpan.MillisecondsPerSecond) - secondsOfGrace;

    static void PushDamage(Place place, Instance run)
    {
        if (run.Damage.Count == 0) return;
        var push = new GCPushDamage { Damage = run.Damage.Values.Sum() };
        // Goes by the names and not by the damage, so a member who has done none is listed with 0.
        foreach (var (id, name) in place.Note<Watch>().Names)
            push.AddPersonDamage(new() { PlayerName = name, Damage = run.Damage.GetValueOrDefault(id) });
        place.Send(push);
    }

    static PacketDistributed Result(int kind, int state, int seconds = 0) => kind == alone
        ? new GCActDungeonResult { Result = state, LastTime = seconds }
        : new GCActDungeonTeamResult { Result = state, LastTime = seconds };
}
