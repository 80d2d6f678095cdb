namespace Server;

/// <summary>Finds an opponent for who waits: another player who waits too, else the idle resident who is nearest to him in power.</summary>
sealed class ArenaQueue : Feature
{
    const int yes = 1, ownWish = 1, opponentDeclined = 2;
    const int searchSeconds = 8;

    /// <summary>A little more than a client's box gives him.</summary>
    const int secondsToAccept = 23;

    /// <summary>
    /// Of the nearest so many residents one is drawn, so that it isn't always the same: of his own years, if there is any.
    /// </summary>
    const int choice = 12, levelsApart = 12;

    sealed class Seat
    {
        public bool Waits, HasAccepted;
        public Player? Opponent;
        public Alarm? Next;
    }

    /// <summary>He was waiting when his line broke, and his client may think that he still is.</summary>
    sealed class LostSeat
    {
        public bool Untold;
    }

    static bool IsFree(Player player) => player is { IsPresent: true, Place.IsCopy: false } && !(player.IsResident && player.IsBusy);

    static Seat SeatOf(Player player) => player.Note<Seat>();

    static bool IsSeated(Player player) => SeatOf(player) is { Waits: true } or { Opponent: not null };

    static void Reset(Player player)
    {
        var seat = SeatOf(player);
        seat.Next?.Cancel();
        seat.Waits = false;
        seat.HasAccepted = false;
        seat.Opponent = null;
        seat.Next = null;
    }

    static void Withdraw(Player player)
    {
        var opponent = SeatOf(player).Opponent;
        Reset(player);
        player.Send(new GCArenaCancelMatchResult { Result = yes, Operate = ownWish });
        if (opponent is null) return;
        Reset(opponent);
        opponent.Send(new GCArenaCancelMatchResult { Result = yes, Operate = opponentDeclined });
    }

    static void WithdrawIfSeated(Player player)
    {
        if (IsSeated(player)) Withdraw(player);
    }

    [On]
    void Join(Player player, CGArenaMatch wish)
    {
        var seat = SeatOf(player);
        if (IsSeated(player)) return;        // a second click
        Get<Functions>().RequireOpen(player, ArenaRecords.Function);
        Instances.RequireOutside(player);
        Require(player.IsPresent, Refusal.Silent);
        Require(Get<ArenaRecords>().FightsLeft(player) > 0, Texts.Arena_NoFightsLeft);
        (seat.Waits, seat.Next) = (true, Clock.After(searchSeconds, () => Search(player)));
        player.Send(new GCArenaMatchResult { Result = yes });
    }

    /// <summary>Also for who isn't in the queue: his client may think so after a restart.</summary>
    [On]
    static void Cancel(Player player, CGArenaCancelMatch wish) => Withdraw(player);

    [On]
    static void Quit(Player player, LoggedOut deed)
    {
        if (IsSeated(player)) player.Kept<LostSeat>().Untold = true;
        WithdrawIfSeated(player);
    }

    [Tells(Arrival.Instances)]
    static void TellLostSeat(Player player)
    {
        if (!player.Kept<LostSeat>().Untold) return;
        player.Kept<LostSeat>().Untold = false;
        Withdraw(player);
    }

    [On]
    static void GoElsewhere(Player player, EnteredInstance deed) => WithdrawIfSeated(player);

    [On]
    void Accept(Player player, CGEnterArena wish)
    {
        if (SeatOf(player).Opponent is not { } opponent) return;
        SeatOf(player).HasAccepted = true;
        if (!SeatOf(opponent).HasAccepted)
        {
            player.Tip(Texts.Arena_Awaits);
            return;
        }
        Player[] pair = [player, opponent];
        if (Array.Find(pair, one => !IsFree(one)) is { } absent)
        {
            Withdraw(absent);
            return;
        }
        Array.ForEach(pair, Reset);
        Get<ArenaFights>().Begin(player, opponent);
    }

    [Habit]
    static void StepIn(Player resident, GCArenaMatchSuccess heard) => resident.Ask(new CGEnterArena());

    void Search(Player player)
    {
        if (!SeatOf(player).Waits) return;
        if (IsFree(player) && Find(player) is { } opponent)
        {
            Offer(player, opponent);
            Offer(opponent, player);
        }
        else SeatOf(player).Next = Clock.After(searchSeconds, () => Search(player));
    }

    Player? Find(Player player)
    {
        var others = World.On(player.Realm).Where(other => other != player && IsFree(other) && SeatOf(other).Opponent is null)
            .OrderBy(other => Math.Abs(other.Sheet[Stat.Fighting] - player.Sheet[Stat.Fighting])).ToList();
        if (others.Find(other => SeatOf(other).Waits) is { } waiting) return waiting;
        var residents = others.Where(other => other.IsResident && Get<Teams>().Of(other) is null).Take(choice).ToList();
        var peers = residents.FindAll(other => Math.Abs(other.Level - player.Level) <= levelsApart);
        return residents is [] ? null : Dice.Pick(peers is [] ? residents : peers);
    }

    void Offer(Player player, Player opponent)
    {
        Reset(player);
        SeatOf(player).Opponent = opponent;
        SeatOf(player).Next = Clock.After(secondsToAccept, () =>
        {
            if (!SeatOf(player).HasAccepted) WithdrawIfSeated(player);
        });
        player.Send(new GCArenaMatchSuccess());
    }
}
