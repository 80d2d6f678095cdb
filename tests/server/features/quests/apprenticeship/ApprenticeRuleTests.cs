/*
 * Checks the bond between master and apprentice: how residents offer themselves, how two players
 * bind themselves and graduate, what is paid for a level, and what remains when the master's
 * character is deleted. Levels and teams are set up on the server, while consent, claims and
 * graduation mostly go through client messages. Several requests are sent twice on purpose, and
 * Single then proves that only one of them took effect.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class ApprenticeRuleTests
{
    [Fact]
    public void Residents_come_to_who_has_signed_up_and_say_why_but_not_between_two_players_who_suit_each_other()
    {
        using var test = new TestServer(new() { Residents = true });
        var (master, pupil) = (test.Join(), test.Join("Mei"));
        test.Do(master, me => test.Server.Features.Get<Levels>().Raise(me, 35));
        test.Do(pupil, me => test.Server.Features.Get<Levels>().Raise(me, 20));
        pupil.Hear(new CGSignUp { Type = 1 });
        test.Pass(60);
        master.Hear(new CGSignUp { Type = 0 });
        test.Pass(90);
        var heard = pupil.Hear();
        // Each Hear also takes in what has come since the last one, so this covers the whole time
        // since the pupil signed up: one resident has said why he would come, but none has
        // invited.
        Assert.Single(heard.OfType<GCPushErrorMsg>(), tip => tip.ErrorCode == Texts.Novitiate_WantsToTeach);
        Assert.Empty(heard.OfType<GCInviteJoinTeam>());

        var teams = test.Server.Features.Get<Teams>();
        // In a team the pupil gets no invitation, and below none while in a fight. Each obstacle
        // is removed again before the next is tried.
        test.Do(pupil, me => teams.Admit(teams.Found(me, Team.NoTarget), test[master]));
        test.Pass(60);
        Assert.Empty(pupil.Hear().OfType<GCInviteJoinTeam>());
        pupil.Hear(new CGLeaveTeam { Reason = 1 });

        test.Do(pupil, static me => me.Sheet[Stat.FightState] = 1);
        test.Pass(60);
        Assert.Empty(pupil.Hear().OfType<GCInviteJoinTeam>());
        test.Do(pupil, static me => me.Sheet[Stat.FightState] = 0);
        test.Pass(20);
        heard = pupil.Hear();
        // FindIndex gives -1 if no invitation came. Take(-1) is then empty and the assertion
        // fails, so it proves both that a resident invited and that he gave his reason first.
        int invitation = heard.FindIndex(one => one is GCInviteJoinTeam);
        Assert.Contains(heard.Take(invitation).OfType<GCPushErrorMsg>(), tip => tip.ErrorCode == Texts.Novitiate_WantsToTeach);
    }

    [Fact]
    public void Two_players_are_bound_only_by_consent_stay_so_over_a_restart_and_graduate_once()
    {
        using var test = new TestServer(keeps: true);
        var (master, pupil) = (test.Join(), test.Join("Mei"));
        test.Do(master, me => test.Server.Features.Get<Levels>().Raise(me, 35));
        test.Do(pupil, me => test.Server.Features.Get<Levels>().Raise(me, 20));
        TeamUp();
        master.Hear(new CGAddFriend { PlayerID = pupil.Id });
        var consent = new CGApplyChoice { Operate = 1, MasterID = master.Id };
        // Consent to a proposal that nobody has made binds no one. The same message works once the
        // master has asked.
        Assert.Empty(pupil.Hear(consent).OfType<GCUpdateNovitiateInfo>());
        master.Hear(new CGTakeAsMaster { Guid = pupil.Id });
        Assert.Single(pupil.Hear(consent, consent).OfType<GCUpdateNovitiateInfo>());

        test.Restart();
        (master, pupil) = (test.Join(), test.Join("Mei"));
        var claim = new CGGetNovitiateReward { Id = 1, Type = 0, Guid = pupil.Id };
        // The bond was made before the restart, so an answer to this claim shows that it was kept.
        // The second claim goes unanswered.
        Assert.Equal(pupil.Id, master.Hear(claim, claim).OfType<GCGetNovitiateReward>().Single().Guid);

        TeamUp();
        var agreement = new CGGraduateChoice { Operate = 1 };
        // As with the bond, agreeing before the master has asked does nothing.
        Assert.Empty(pupil.Hear(agreement).OfType<GCGraduateChoiceResult>());
        master.Hear(new CGGraduate { Guid = pupil.Id });
        // The apprentice is told 0 where the master is told the apprentice's id.
        Assert.Equal(0, pupil.Hear(agreement, agreement).OfType<GCGraduateChoiceResult>().Single().Guid);
        Assert.Equal(pupil.Id, master.Hear().OfType<GCGraduateChoiceResult>().Single().Guid);

        // Reads the two variables when it is called, so after the restart it teams up the new
        // connections. The class name is needed because this local function hides the static
        // method.
        void TeamUp() => ApprenticeRuleTests.TeamUp(test, master, pupil);
    }

    [Fact]
    public void A_level_is_paid_once_to_apprentice_and_master_whoever_teaches_him_next()
    {
        const int levelFifteen = 1, waitSeconds = 1800;
        using var test = new TestServer();
        var pupil = test.Join("Mei");
        test.Do(pupil, me => test.Server.Features.Get<Levels>().Raise(me, 20));
        // The same pupil learns from two masters in turn, and each turn yields what pupil and
        // master were paid for the same level.
        int[][] paid = [.. new[] { "Lin", "Mo" }.Select(name =>
        {
            var master = test.Join(name);
            test.Do(master, me => test.Server.Features.Get<Levels>().Raise(me, 35));
            TeamUp(test, master, pupil);
            master.Hear(new CGAddFriend { PlayerID = pupil.Id }, new CGTakeAsMaster { Guid = pupil.Id });
            Assert.Single(pupil.Hear(new CGApplyChoice { Operate = 1, MasterID = master.Id }).OfType<GCUpdateNovitiateInfo>());
            int byPupil = pupil.Hear(new CGGetNovitiateReward { Id = levelFifteen, Type = 1 }).OfType<GCGetNovitiateReward>().Count();
            pupil.Hear(new CGDelMaster());
            // The master's share comes by letter. Each master has his own mailbox, so the second
            // count doesn't include the first one's letter.
            int letters = test[master].Kept<Mailbox>().Pieces.Count(letter => letter.Attachments.Contains(new(EnumBID.Money, (int)Stat.Gold, 500)));
            test.Do(pupil, me => test.Server.Features.Get<Teams>().Dismiss(me));
            // The bond, the team and the waiting time all have to be over before the next master's
            // turn.
            test.Skip(TimeSpan.FromSeconds(waitSeconds));
            return new[] { byPupil, letters };
        })];
        Assert.Equal([[1, 1], [0, 0]], paid);
    }

    static void TeamUp(TestServer test, RawClient master, RawClient pupil) => test.Do(master, me =>
    {
        var teams = test.Server.Features.Get<Teams>();
        // A master who has a team already keeps it as it is, and the pupil isn't added.
        if (teams.Of(me) is null) teams.Admit(teams.Found(me, Team.NoTarget), test[pupil]);
    });

    [Fact]
    public void Who_deletes_his_character_leaves_his_apprentice_what_that_has_reached()
    {
        const int partingMail = 50102;
        using var test = new TestServer();
        var (master, pupil) = (test.Join(), test.Join("Mei"));
        test.Do(pupil, me =>
        {
            // The bond has two sides, the apprentice's Master and the master's Pupils, and both
            // are written by hand here.
            var (bond, teacher) = (me.Kept<Apprenticeship>(), test[master]);
            bond.Master = teacher.Id;
            bond.Counts[LessonKind.Level] = 25;
            teacher.Kept<Apprenticeship>().Pupils.Add(me.Id);
            teacher.Did(new Deleting());
            // These assertions follow in the same call, so what Deleting sets off must be done
            // when Did returns.
            Assert.Equal(0, bond.Master);
            Assert.True(Assert.Single(me.Kept<Mailbox>().Pieces, letter => letter.Row == partingMail).HoldsGoods());
        });
    }
}
