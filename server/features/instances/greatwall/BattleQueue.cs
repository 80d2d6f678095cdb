namespace Server;

/// <summary>Keeps who waits for the battle on the wall, and offers him a place after a few seconds.</summary>
sealed class BattleQueue : Feature
{
    const int done = 1, accepts = 1;
    const int secondsToAnswer = 5004;       // a setting
    const int secondsInQueue = 6, secondsOfGrace = 10;

    sealed class WallEnrolment
    {
        /// <summary>0 while he doesn't wait. Who can't answer an offer still waits when he is back.</summary>
        public long Since;
    }

    sealed class Turn
    {
        /// <summary>The room that he has been offered, or 0.</summary>
        public int Room;

        public Alarm? Next;
    }

    int lastRoom;

    [On] void Enrol(Player player, CGGreatWallEntry wish) => Enrol(player);
    [On] void EnrolAgain(Player player, CGReEnrollGreatWall wish) => Enrol(player);
    [On] static void Cancel(Player player, CGCancelGreatWall wish) => Withdraw(player);
    [On] static void Pause(Player player, LoggedOut deed) => Expect(player, null);

    [On]
    void Answer(Player player, CGEnterGreatWallResponse answer)
    {
        Require(answer.RoomId != 0 && player.Note<Turn>().Room == answer.RoomId, Refusal.Silent);
        if (answer.Agree != accepts) Decline(player);
        else if (!IsFree(player)) Lapse(player);
        else
        {
            Leave(player);
            Get<Battlefields>().Admit(player, answer.RoomId);
        }
    }

    /// <summary>An enrolment holds for the battles of that time; who comes back later starts anew.</summary>
    [Tells(Arrival.Instances)]
    void Tell(Player player)
    {
        long since = player.Kept<WallEnrolment>().Since;
        if (since > 0 && Get<Timetable>().Running(Battlefields.Activity)?.Start <= since) Wait(player, isLogin: true);
        else if (since > 0) Withdraw(player);
    }

    void Enrol(Player player)
    {
        Get<Timetable>().RequireOpen(player, Battlefields.Activity);
        Instances.RequireOutside(player);
        var enrolment = player.Kept<WallEnrolment>();
        if (enrolment.Since == 0) enrolment.Since = Clock.Now;
        Wait(player, isLogin: false);
    }

    void Wait(Player player, bool isLogin)
    {
        player.Send(new GCGreatWallEntry { Result = done, IsLogin = isLogin ? 1 : 0, SignUp = player.Kept<WallEnrolment>().Since });
        Expect(player, Clock.After(secondsInQueue, () => Offer(player)));
    }

    /// <summary>Nobody is called out of another instance.</summary>
    void Offer(Player player)
    {
        if (!Get<Timetable>().IsOpen(Battlefields.Activity))
        {
            Withdraw(player);
            Get<Timetable>().Closed(Battlefields.Activity).TellTo(player);
        }
        else if (!IsFree(player)) Expect(player, Clock.After(secondsInQueue, () => Offer(player)));
        else
        {
            Expect(player, Clock.After(Tables.Setting<double>(secondsToAnswer) + secondsOfGrace, () => Lapse(player)), ++lastRoom);
            player.Send(new GCEnterGreatWallRequest { RoomId = lastRoom });
        }
    }

    static bool IsFree(Player player) => player is { IsPresent: true, Place.IsCopy: false };

    /// <summary>Who is dead or in another instance waits on: from there he couldn't enrol again.</summary>
    void Lapse(Player player)
    {
        if (IsFree(player)) Decline(player);
        else Wait(player, isLogin: true);
    }

    static void Decline(Player player)
    {
        Leave(player);
        player.Send(new GCReEnrollGreatWall());
    }

    static void Withdraw(Player player)
    {
        Leave(player);
        player.Send(new GCCancelGreatWall { Result = done });
    }

    static void Leave(Player player)
    {
        player.Kept<WallEnrolment>().Since = 0;
        Expect(player, null);
    }

    static void Expect(Player player, Alarm? next, int room = 0)
    {
        var turn = player.Note<Turn>();
        turn.Next?.Cancel();
        (turn.Next, turn.Room) = (next, room);
    }
}
