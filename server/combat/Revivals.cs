namespace Server;

/// <summary>Lets dead players rise: on the spot, free a few times a day and then for items, or at the scene's safe point.</summary>
public sealed class Revivals : Feature
{
    const int atSafePoint = 0, onTheSpot = 1, unstick = 2;
    const int screenSeconds = 2001, costItems = 2046, costCounts = 2047, freeTimes = 2093;      // settings

    /// <summary>A client's countdown begins a moment after the server's, but its frames may run ahead.</summary>
    const int slackMilliseconds = 500;

    /// <param name="Wait">Seconds before anybody may rise.</param>
    [Table("SceneMap")]
    sealed record RuleRow([Column("allowRevive")] bool OnTheSpot, [Column("reviveTime")] int Wait);

    /// <summary>Today's.</summary>
    public sealed class Counts
    {
        public int Free, Paid;
    }

    sealed class Fall
    {
        public long At, MayRiseAt;
        public Alarm? Carried;
        public Place? In;
    }

    /// <summary>What he asks for now was still on the way when he fell.</summary>
    public bool HasJustFallen(Player player)
    {
        const int milliseconds = 2000;      // a client may have had a slow frame
        return !player.IsAlive && Clock.Now < player.Note<Fall>().At + milliseconds;
    }

    /// <summary>Brings a dead player back with all his health, at no cost.</summary>
    public void Rise(Player player, bool here)
    {
        const int done = 1;
        if (player.IsAlive) return;
        int way = here ? onTheSpot : atSafePoint;
        player.Note<Fall>().Carried?.Cancel();
        player.Sheet.Refill();
        player.Sheet.Push();
        var risen = new GCPushReborn { Type = way };
        risen.AddObjectIds(player.Id);
        player.Show(risen);
        if (!here) ToSafePoint(player);
        var counts = player.Kept<Counts>();
        player.Send(new GCRebornThereResult { Result = done, Type = way, FreeCount = counts.Free, RebornCount = counts.Paid });
        player.Did(new Revived(here));
    }

    [On]
    void Ask(Player player, CGRebornThere wish)
    {
        if (wish.Type == unstick)
        {
            Require(!player.IsFighting, Texts.NotInFight);
            Require(player.IsPresent, Refusal.Silent);
            player.Enter(player.Place!, Armies.PostOf(player)?.Home);        // anew, at its start: whatever held him is gone then
            return;
        }
        Require(!player.IsAlive && wish.Type is atSafePoint or onTheSpot, Refusal.Silent);      // a double click asks twice
        long wait = player.Note<Fall>().MayRiseAt - Clock.Now;
        Require(wait <= slackMilliseconds, Texts.WaitSeconds, wait / 1000 + 1);
        if (wish.Type == onTheSpot) Pay(player);
        Rise(player, here: wish.Type == onTheSpot);
    }

    /// <summary>His screen closes after a while without asking for anything.</summary>
    [On]
    void Wait(Player player, Died deed)
    {
        var fall = player.Note<Fall>();
        int wait = Tables.Get<RuleRow>(player.Place!.Scene.Id).Wait;
        (fall.At, fall.MayRiseAt) = (Clock.Now, Clock.In(wait));
        fall.In = player.Place;
        fall.Carried = Clock.After(wait + Tables.Setting<double>(screenSeconds), () =>
        {
            if (player is { Place: not null, IsLoading: false }) Rise(player, here: false);        // else he rises when he arrives
        });
    }

    /// <summary>
    /// Nobody arrives dead. Who comes out of a copy rises where he stood before; after a broken line it is the safe point.
    /// </summary>
    [On]
    void Arrive(Player player, Entered deed) =>
        Rise(player, here: player.Note<Fall>().In is { IsCopy: true } copy && copy != deed.Place);

    /// <summary>Who left the game dead comes back at the safe point, unless it was in a copy that he lay.</summary>
    [On]
    void Return(Player player, LoggedIn deed)
    {
        var last = player.Kept<Whereabouts>();
        bool fellHere = last is { Health: 0, IsInCopy: false };
        if (!player.IsResident && fellHere && Tables.Find<SceneRow>(last.Scene) is { } scene) last.Position = scene.Start;
    }

    [On]
    static void Renew(Player player, DayTurned deed)
    {
        var counts = player.Kept<Counts>();
        counts.Free = counts.Paid = 0;
        Tell(player);
    }

    [Tells(Arrival.Revivals)]
    static void Tell(Player player) =>
        player.Send(new GCPushPlayerCountMsg { FreeCount = player.Kept<Counts>().Free, RebornCount = player.Kept<Counts>().Paid });

    void Pay(Player player)
    {
        Require(Tables.Get<RuleRow>(player.Place!.Scene.Id).OnTheSpot, Refusal.NoClick);
        if (Instances.Of(player.Place) is { } run && (run.IsOver || run.Out.Contains(player.Id))) return;       // he rises only to leave
        var counts = player.Kept<Counts>();
        if (counts.Free < Tables.Setting<int>(freeTimes))
        {
            counts.Free++;
            return;
        }
        int[] prices = Tables.Setting<int[]>(costCounts);
        player.Trade(pay: Goods.Item(Tables.Setting<int[]>(costItems)[0], prices[Math.Min(counts.Paid, prices.Length - 1)]));
        counts.Paid++;
    }

    static void ToSafePoint(Player player) =>
        player.JumpTo(Armies.PostOf(player)?.Home ?? player.Place!.Scene.Start, player.Place!.Scene.StartFacing);
}
