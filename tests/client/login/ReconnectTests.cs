/*
 * Checks what becomes of a player in the world when his connection fails: a cut line, a server
 * that hangs up or restarts, and a second login on the same account. The tests break the
 * connection from outside, through a Line put before the server's realm, DropAll or RestartServer,
 * then step the game's time and answer its boxes. What counts is the end: the game's state, the
 * text in game.Box, the players in the server's world and how many C2GRelogin messages arrived.
 * Frames takes a number of steps and the seconds for each, so long waits pass quickly.
 */
using com.quarn.common.message;
using Tests.ServerRoom;

namespace Tests.ClientRoom.Login;

public class ReconnectTests
{
    /// <summary>
    /// Cuts of 5 and 30 seconds have to heal without a word, while after 300 seconds a box must be
    /// asking the player what to do.
    /// </summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(30, false)]
    [InlineData(300, true)]
    public void A_player_whose_line_was_cut_goes_on_where_he_was(int seconds, bool asked)
    {
        Line? line = null;
        // The Line is made in the callback, while the server is being set up, so it is in place
        // before the client connects. Once InWorld returns the variable is filled, and the next
        // line can take it over for disposal, which happens before that of the game.
        using var game = TestGame.InWorld(server => line = new(server.Realms[0]));
        using var _ = line;
        game.Until(() => game.Server.World.Players.Count == 1);
        var player = game.Server.World.Players[0];
        line!.Cut = true;
        game.Frames(seconds, 1);
        Assert.Equal(asked, game.Box is not null);
        line.Cut = false;
        // After the long cut the old connection is ended for good, so the player's OK has to lead
        // to a new one, which the server sees as one C2GRelogin. After a short cut the old
        // connection simply carries on.
        if (asked)
        {
            line.Drop();
            game.Answer(ok: true);
            game.Until(() => game.Server.CountOf<C2GRelogin>() == 1);
        }
        game.Until(() => ModuleHelper.loginModule is { ReconnectState: EnumReconnectState.Normal } && game.Box is null, seconds: .1f);
        // Another 100 steps of a tenth of a second, ten seconds in all, give a late box or logout
        // time to show. The player must still be the one noted before the cut, not a second one
        // beside him.
        game.Frames(100, .1f);
        Assert.Equal((GameStateManager.MainGameState, player), (game.State, Assert.Single(game.Server.World.Players)));
    }

    [Fact]
    public void A_line_that_mends_itself_leaves_the_players_own_question_open()
    {
        Line? line = null;
        using var game = TestGame.InWorld(server => line = new(server.Realms[0]));
        using var _ = line;
        game.Until(() => game.Server.World.Players.Count == 1);
        // A question that has nothing to do with the connection; it must survive both the cut and
        // the mending.
        Question.Ask("Sell it?", static () => { });
        line!.Cut = true;
        // Goes second by second and stops as soon as the state is no longer Normal, so the line is
        // mended early in the attempt. The limit of 60 turns an unnoticed cut into a failed
        // assertion instead of an endless loop.
        for (int seconds = 0; ModuleHelper.loginModule is { ReconnectState: EnumReconnectState.Normal } && seconds < 60; seconds++)
            game.Frames(1, 1);
        Assert.Equal(EnumReconnectState.Reconnecting, ModuleHelper.loginModule!.ReconnectState);
        line.Cut = false;
        game.Until(() => ModuleHelper.loginModule is { ReconnectState: EnumReconnectState.Normal }, seconds: .001f);     // or it asks him
        game.Frames(30);
        Assert.Equal("Sell it?", game.Box);
    }

    [Fact]
    public void Who_leaves_the_line_to_itself_is_asked_one_thing_at_a_time()
    {
        Line? line = null;
        using var game = TestGame.InWorld(server => line = new(server.Realms[0]));
        using var _ = line;
        line!.Cut = true;
        game.Until(() => game.Box is not null, seconds: 1);
        game.Answer(ok: true);
        // Box holds one text at a time. Waiting first for the offline text and then for its going
        // shows that the messages follow one another while the line is still cut.
        game.Until(() => game.Box == Lang.Reconnect_OffLine, seconds: 1);
        game.Until(() => game.Box != Lang.Reconnect_OffLine, seconds: 1);
        line.Cut = false;
        // The line is mended only now, and the old connection ended, so that this last OK can
        // bring about the one relogin that is counted.
        line.Drop();
        game.Answer(ok: true);
        game.Until(() => game.Server.CountOf<C2GRelogin>() == 1);
        game.Frames(30, .1f);
        Assert.Null(game.Box);
    }

    /// <summary>
    /// With 0 he answers at once; with 17 the box stands open for 17 steps of one second before the
    /// answer.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(17)]        // heartbeats go unanswered meanwhile
    public void A_player_whose_server_hung_up_comes_back_however_long_he_thinks(int seconds)
    {
        using var game = TestGame.InWorld();
        game.Server.DropAll();
        game.Until(() => game.Box is not null);
        game.Frames(seconds, 1);
        game.Answer(ok: true);
        // The relogin must have arrived and the box be gone; the player's place in the world is
        // awaited separately, as it may be filled later.
        game.Until(() => game.Server.CountOf<C2GRelogin>() == 1 && game.Box is null);
        game.Until(() => game.Server.World.Players.Count == 1);
        game.Frames(100, .1f);
        Assert.Equal((GameStateManager.MainGameState, null), (game.State, game.Box));
    }

    [Fact]
    public void When_another_window_takes_the_server_over_the_player_plays_on_where_he_stood_and_in_his_team()
    {
        // Declared before the game and so disposed after it: the restarted server has to find the
        // same folder again.
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path);
        using var mo = new RawClient(game.Server);
        mo.Play("Mo");
        // He founds the team himself and then admits Mo, which is why he must later be captain of
        // two.
        game.OnServer(me => me.Server.Features.Get<Server.Teams>().Found(me, TeamModule.NoTarget));
        game.OnServer(me => me.Server.Features.Get<Server.Teams>().Admit(me.Server.Features.Get<Server.Teams>().Of(me)!, me.Server.World.Find(mo.Id)!));
        var stood = game.Me.Position;
        // The answer below is given while no server is listening, so a refused connection belongs
        // to this test and is announced beforehand.
        game.Expect("Connection refused");
        game.RestartServer(meanwhile: () =>
        {
            game.Answer(ok: true);      // sooner than the other window is ready
            game.Frames(3, 1);
        });
        // The pattern fits only a world with exactly one player who has finished loading. Mo's raw
        // client does not come back by itself.
        game.Until(() => game.Server.World.Players is [{ IsLoading: false }], seconds: .1f);
        game.Frames(30);
        Assert.Equal((GameStateManager.MainGameState, null), (game.State, game.Box));
        // Mo still counts as a member although he is not in the world, so the team has outlived
        // the restart.
        Assert.Equal((stood, 2, true), (game.Me.Position, TeamModule.Instance.TeamMemberCount, TeamModule.Instance.IsCaptain));
    }

    /// <summary>
    /// Three ways in which the server's secret differs after the restart: replaced by 32 other
    /// bytes, without its first ten bytes, or with its first byte set to 255.
    /// </summary>
    [Theory]
    [InlineData("an older game's")]
    [InlineData("cut short")]
    [InlineData("damaged")]
    public void When_the_server_knows_him_no_longer_the_player_reads_that_he_has_to_log_in_again(string secret)
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path);
        // Bytes climbing by nine and wrapping at 256: 0, 9, 18 and so on, up to 31 * 9 = 279,
        // which becomes 23.
        byte[] ofAnOlderGame = [.. Enumerable.Range(0, 32).Select(number => (byte)(number * 9))];
        // The file is changed during the restart, so the new server starts with the changed secret
        // while the client still holds what the old one gave it.
        game.RestartServer(meanwhile: () => File.WriteAllBytes(folder["secret"], secret switch
        {
            "cut short" => File.ReadAllBytes(folder["secret"])[10..],
            "damaged" => [byte.MaxValue, .. File.ReadAllBytes(folder["secret"])[1..]],
            _ => ofAnOlderGame,
        }));
        game.Answer(ok: true);          // the line is gone for certain, so he is asked at once
        game.Until(() => game.State == GameStateManager.LoginState && game.Box is not null);
        Assert.Equal(Lang.Reconnect_OffLine, game.Box);
        game.Answer(ok: true);
        // Being sent back to the login must not be a dead end: the usual way through notices and
        // character list leads into the world again.
        game.Click(game.ReadNotices(), "login/enter");
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
        game.Until(() => game.State == GameStateManager.MainGameState);
    }

    [Theory]
    [InlineData("suspended")]
    [InlineData("newer piece")]
    public void Whom_the_login_would_refuse_does_not_come_back_by_his_old_line(string change)
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path);
        long id = game.Me.Id;
        game.RestartServer();
        // The change is made within the server, after the restart and before the player's OK, so
        // the relogin is the first to meet it. Both branches are assignments used as values; only
        // the chosen one is carried out.
        game.Server.Ask(() => change == "suspended"
            ? game.Server.Players.Find("yunxingke")!.SuspendedUntil = -1
            : game.Server.Store.Get<Server.Worn>(id).Pieces.Values.First().Id = 987654);
        game.Answer(ok: true);
        game.Until(() => game.State == GameStateManager.LoginState && game.Box is not null);
        // Besides the message, the world must be empty: a refused player may not be left standing
        // in it.
        Assert.Equal((Lang.Reconnect_OffLine, 0), (game.Box, game.Server.World.Players.Count));
    }

    [Fact]
    public void A_second_login_takes_the_place_of_the_first_which_is_told_so()
    {
        using var game = TestGame.InWorld();
        using var other = new RawClient(game.Server);
        // The raw client goes through the login by hand. It learns at the gate that the character
        // is already online, and only its C2GCoercionLogin then pushes the first player out and
        // brings it into the world.
        other.Send(new C2LGate { RoleID = other.LogIn("yunxingke").CurrentID });
        other.PassGate(other.Expect<L2CGateResult>());
        other.Expect<G2CHasOnline>();
        other.Send(new C2GCoercionLogin { AccountID = other.Account });
        Assert.Equal("Yun Xingke", other.Expect<GCEnterScene>().MySelf.CharName);
        game.Until(() => game.State == GameStateManager.LoginState && game.Box is not null);
        Assert.Equal(Lang.Login_OtherLogin, game.Box);
        game.Answer(ok: true);

        // Now the roles are exchanged: the game itself is told that the character is online,
        // forces its way in, and the raw client has to receive the notice.
        game.Click(game.ReadNotices(), "login/enter");
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
        game.Until(() => game.Box == Lang.Login_ForceOnLine);
        game.Answer(ok: true);
        game.Until(() => game.State == GameStateManager.MainGameState);
        other.Expect<G2COtherLogin>();
    }
}
