namespace Server;

/// <summary>
/// Residents as masters and apprentices: they come to who has signed up, propose and accept, and as apprentices they learn fast
/// while their master plays.
/// </summary>
sealed class ResidentApprentices : Feature
{
    const int yes = 1, thinkingSeconds = 2, secondsToCome = 12, secondsForFriends = 120;
    const int secondsToNextProposal = 600;
    const int secondsPerLevel = 30, killsPerLevel = 15, questsPerLevel = 2;
    const long week = 7 * TimeSpan.MillisecondsPerDay;

    sealed class Search
    {
        public Alarm? Next;
    }

    sealed class Lessons
    {
        public long Next;
    }

    sealed class Proposal
    {
        public long Next;
    }

    Apprenticeships Bonds => Get<Apprenticeships>();

    [Habit]
    void Asked(Player resident, GCPushApplyMsg heard) => Say(resident, new CGApplyChoice { Operate = yes, MasterID = heard.MasterID });

    [Habit] void Examined(Player resident, GCSendGraduateMsg heard) => Say(resident, new CGGraduateChoice { Operate = yes });

    /// <summary>Somebody real who would suit him may have come for him, and has yet to sign up or to find him.</summary>
    [On]
    void Come(Player player, SignedUp deed)
    {
        foreach (var other in Bonds.Candidates(player).Where(static other => !other.IsResident).ToList())
        {
            Name(player, other);
            Name(other, player);
            Come(other, secondsForFriends);
        }
        var friends = World.RealOn(player.Realm).Where(other => Bonds.Obstacle(player, other) == 0).ToList();
        // He may have the list open.
        foreach (var friend in friends) friend.Ask(Bonds.IsMaster(friend) ? new CGGetPupils() : new CGGetMasters());
        Come(player, friends.Count > 0 ? secondsForFriends : secondsToCome);
    }

    void Name(Player player, Player other) =>
        player.Tip(Bonds.IsMaster(player) ? Texts.Novitiate_WantsToLearn : Texts.Novitiate_WantsToTeach, other.Name);

    void Come(Player player, double seconds)
    {
        player.Note<Search>().Next?.Cancel();
        player.Note<Search>().Next = Clock.After(seconds, () => Come(player));
    }

    void Come(Player player)
    {
        if (player.Session is null || !player.Kept<Apprenticeship>().IsSignedUp) return;
        if (Bonds.MateOf(player) is { IsResident: true })
        {
            Speak(player);
            return;
        }
        if (Get<Teams>().Of(player) is not null || player.IsFighting || player.Place is not { IsCopy: false })
        {
            Come(player, secondsToCome);
            return;
        }
        if (Bonds.Candidates(player).FirstOrDefault(static other => other is { IsResident: true, IsBusy: false }) is not { } resident) return;
        Name(player, resident);
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(player.Id);
        Say(resident, invitation);
    }

    [On] void Renew(Player master, SignedUp deed) => RenewPupils(master);

    [On] void Renew(Player master, ResidentsWoke deed) => RenewPupils(master);

    [On]
    void Meet(Player player, JoinedTeam deed)
    {
        if (deed.Team.Members.Find(member => !member.IsResident) is { } real) Speak(real);
    }

    /// <summary>A change of scene has closed the question, as when he has followed the resident.</summary>
    [On]
    void AskAgain(Player player, Entered deed)
    {
        if (!player.IsResident && player.Kept<Apprenticeship>().IsSignedUp) Speak(player);
    }

    [On]
    void Grow(Player player, Levelled deed)
    {
        if (player is { IsResident: false, Session: not null } && player.Kept<Apprenticeship>().Master != 0) Speak(player);
    }

    [On] void Teach(Player master, TookPupil deed) => PlanLesson(master);

    [On] void Teach(Player master, LoggedIn deed) => PlanLesson(master);

    void Say(Player resident, PacketDistributed request) => Clock.After(thinkingSeconds, () => resident.Ask(request));

    /// <summary>A resident who is alone with the player in a team proposes what is due.</summary>
    void Speak(Player player)
    {
        if (Bonds.MateOf(player) is not { IsResident: true } resident) return;
        var own = player.Kept<Apprenticeship>();
        if (own.Master == resident.Id && Bonds.MayGraduate(player) && player.Note<Proposal>() is var proposal && proposal.Next <= Clock.Now)
        {
            proposal.Next = Clock.In(secondsToNextProposal);
            Say(resident, new CGGraduate { Guid = player.Id });
        }
        if (!own.IsSignedUp || Bonds.Obstacle(resident, player) != 0) return;
        if (!Get<Friends>().AreFriends(player, resident.Id)) resident.Ask(new CGAddFriend { PlayerID = player.Id });
        Say(resident, new CGTakeAsMaster { Guid = player.Id });
    }

    /// <summary>
    /// A realm has few young residents. When none is left for a master, those who have graduated begin anew, but not in the same week:
    /// they learn by themselves, and each pays him.
    /// </summary>
    void RenewPupils(Player master)
    {
        if (!Bonds.IsMaster(master) || Bonds.Candidates(master).Any()) return;
        bool hasRenewed = false;
        foreach (var resident in World.On(master.Realm).Where(other => other.Kept<Apprenticeship>().HasGraduated))
        {
            if (Residents.RowOf(resident) is not { } row || resident.Kept<Apprenticeship>().Pupils is not []) continue;
            if (Clock.Now < resident.Kept<Apprenticeship>().Since + week) continue;
            (resident.Role.Level, resident.Kept<Apprenticeship>().HasGraduated) = (row.Level, false);
            resident.Kept<Apprenticeship>().ClaimedByMaster.Clear();
            resident.Sheet.Rework();
            hasRenewed = true;
        }
        if (hasRenewed && !master.IsArriving) Bonds.Tell(master);       // else his client would keep the record of the graduate
    }

    void PlanLesson(Player master)
    {
        var lessons = master.Note<Lessons>();
        if (lessons.Next > Clock.Now || !Bonds.PupilsOf(master).Exists(pupil => pupil.IsResident)) return;
        lessons.Next = Clock.In(secondsPerLevel);
        Clock.At(lessons.Next, () =>
        {
            if (master.Session is null) return;
            foreach (var pupil in Bonds.PupilsOf(master).Where(pupil => pupil.IsResident))
            {
                Bonds.Count(pupil, LessonKind.Kills, killsPerLevel);
                Bonds.Count(pupil, LessonKind.Quests, questsPerLevel);
                Get<Levels>().Raise(pupil, pupil.Level + 1);
            }
            PlanLesson(master);
        });
    }
}
