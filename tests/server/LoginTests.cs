/*
 * Takes raw clients through login, the making and deleting of characters, the gate and the queue,
 * and checks the answers. The steps have an order: C2LLogin with account and key, then
 * C2LCreateRole or C2LGate, then an L2CGateResult, whose key PassGate uses on a new connection.
 * Expect drops the messages it passes over, so answers have to be awaited in the order in which
 * they come. Each test gets a new server on a new folder; tests that skip time, cut a player off
 * or need residents start a TestServer instead.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class LoginTests : IDisposable
{
    readonly TempFolder folder = new();
    /// <summary>
    /// Characters_belong_to_one_server_and_outlast_it puts a second server here, and Dispose then
    /// closes that one.
    /// </summary>
    GameServer server;

    public LoginTests() => server = GameServer.Start(new() { Folder = folder.Path });

    /// <summary>
    /// The server goes first, since it works in the folder.
    /// </summary>
    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The stranger is refused with the same code before any login and with a wrong key. The wrong
    /// key also ends the line, which Expect meets as the end of the stream.
    /// </summary>
    [Fact]
    public void Only_the_key_of_the_account_opens_its_characters()
    {
        using var owner = new RawClient(server);
        owner.LogIn("Lin");
        using var stranger = new RawClient(server);
        stranger.Send(new C2LCreateRole { Career = 101, RoleName = "Nobody" });
        Assert.Equal(4804, stranger.Expect<ErrorMessage>().ErrorCode);
        stranger.Send(new C2LLogin { AccountID = owner.Account, BossKey = "guessed" });
        Assert.Equal(4804, stranger.Expect<ErrorMessage>().ErrorCode);
        Assert.Throws<EndOfStreamException>(stranger.Expect<L2CLoginResult>);
    }

    /// <summary>
    /// The time is in milliseconds since 1970, in UTC: 33,000,000,000 seconds are 381,944 days and
    /// 10:40 hours. With -1 there is no date to tell, so another code comes without words. The
    /// first login has to succeed, because it brings the account and key that the second one sends.
    /// </summary>
    [Theory]
    [InlineData(-1, 4805)]
    [InlineData(33_000_000_000_000, 4806, "3015-09-24 10:40")]
    public void Who_is_suspended_after_the_service_let_him_in_reads_so(long until, int reason, params string[] words)
    {
        using var client = new RawClient(server);
        client.LogIn("Lin");
        server.Ask(() => server.Players.Find("Lin")!.SuspendedUntil = until);
        client.Send(new C2LLogin { AccountID = client.Account, BossKey = client.BossKey });
        var refusal = client.Expect<ErrorMessage>();
        Assert.Equal((reason, string.Join(' ', words)), (refusal.ErrorCode, string.Join(' ', refusal.paramsList)));
    }

    /// <summary>
    /// Ling makes sure that the accounts aren't equal merely because all names lead to one, or
    /// because only the first letters count.
    /// </summary>
    [Fact]
    public void An_account_is_known_whatever_the_size_of_its_letters()
    {
        using RawClient first = new(server), second = new(server), other = new(server);
        first.LogIn("Lin");
        second.LogIn("lIN");
        other.LogIn("Ling");
        Assert.Equal(first.Account, second.Account);
        Assert.NotEqual(first.Account, other.Account);
    }

    /// <summary>
    /// The account first makes a Lin, which the first row then runs into. Mei is free, so in the
    /// last two rows it is the career that is refused. A refusal is two messages, the reason and
    /// then a result of 0, and the test relies on that order.
    /// </summary>
    [Theory]
    [InlineData(101, "Lin", 5020)]              // somebody has that name
    [InlineData(101, " ", 5005)]
    [InlineData(104, "Mei", 5008)]
    [InlineData(301, "Mei", 5008)]
    public void A_character_that_can_not_be_is_refused_with_a_reason(int career, string name, int reason)
    {
        using var client = new RawClient(server);
        client.LogIn("Lin");
        client.Send(new C2LCreateRole { Career = 101, RoleName = "Lin" });
        Assert.Equal(1, client.Expect<C2LCreateRoleResult>().Result);
        client.Send(new C2LCreateRole { Career = career, RoleName = name });
        Assert.Equal(reason, client.Expect<ErrorMessage>().ErrorCode);
        Assert.Equal(0, client.Expect<C2LCreateRoleResult>().Result);
    }

    /// <summary>
    /// U+200C and U+200D are format characters, neither letters nor signs one can see, so a check
    /// by character class could easily turn these names away.
    /// </summary>
    [Theory]
    [InlineData("\u0645\u06cc\u200c\u0631\u0648\u0645")]           // Persian, with a sign that keeps two letters apart
    [InlineData("\ud83d\udc69\u200d\ud83d\ude80")]               // an emoji of two
    public void Signs_that_join_letters_are_no_reason_against_a_name(string name)
    {
        using var client = new RawClient(server);
        client.LogIn("Lin");
        client.Send(new C2LCreateRole { Career = 101, RoleName = name });
        Assert.Equal(1, client.Expect<C2LCreateRoleResult>().Result);
    }

    [Fact]
    public void Who_waits_for_a_minute_at_the_gate_has_to_log_in_anew()
    {
        const int unknown = 2;
        using var town = new TestServer();
        var client = town.Connect();
        client.LogIn("Lin");
        client.Send(new C2LCreateRole { Career = 101, RoleName = "Lin" });
        var gate = client.Expect<L2CGateResult>();
        // The gate's key was handed out before the jump, so it is 61 seconds old when it is used,
        // just over the minute.
        town.Skip(TimeSpan.FromSeconds(61));
        client.PassGate(gate);
        Assert.Equal(unknown, client.Expect<G2CLoginResult>().Result);
    }

    /// <summary>
    /// Both clients use one account, so the refusal is due to the open game of the first and not to
    /// a foreign owner.
    /// </summary>
    [Fact]
    public void A_character_who_plays_elsewhere_isnt_deleted_and_his_owner_reads_why()
    {
        using RawClient playing = new(server), desk = new(server);
        playing.Play("Lin");
        desk.LogIn("Lin");
        desk.Send(new CLDelRole { PlayerID = playing.Id });
        Assert.Equal(Texts.Role_PlaysElsewhere, desk.Expect<ErrorMessage>().ErrorCode);
        Assert.Equal(0, desk.Expect<LCDelRoleResult>().Result);
    }

    [Fact]
    public void An_account_knows_nothing_of_a_deleted_character_when_the_server_has_started_anew()
    {
        using var town = new TestServer(keeps: true);
        var lin = town.Join();
        // He has to leave the world first, as a character in play isn't deleted.
        town.Cut(lin);
        var desk = town.Connect();
        desk.LogIn("Lin");
        desk.Send(new CLDelRole { PlayerID = lin.Id });
        Assert.Equal(1, desk.Expect<LCDelRoleResult>().Result);
        town.Restart();
        // Asked of the restarted server, so the answer comes from what was stored and not from the
        // old server's memory.
        Assert.Empty(town.Server.Ask(() => town.Server.Players.Find("Lin")!.RoleIds.ToList()));
    }

    [Fact]
    public void An_account_that_still_lists_a_deleted_character_gets_the_list_of_servers()
    {
        using var town = new TestServer();
        var lin = town.Join();
        // Puts an id on the account's list that belongs to no character, as if a deletion had left
        // it behind.
        town.Do(lin, me => town.Server.Players.Find("Lin")!.RoleIds.Add(me.Id + 1));
        Assert.Equal(1, (int)lin.Ask("client/list", new { uid = "Lin" })["success"]!);
    }

    [Fact]
    public void No_name_that_the_server_makes_up_belongs_to_a_resident()
    {
        using var town = new TestServer(new() { Residents = true });
        town.Join();
        var client = town.Connect();
        client.LogIn("Mei");
        client.Send(new C2LRandName());
        var offer = client.Expect<L2CRandomNameResult>();
        var taken = town.Server.Ask(() => town.Server.Players.RolesOn(town.Server.Realms[0]).Select(role => role.Name).ToList());
        Assert.NotEmpty(offer.mannameList);
        // Entries are split at | and #, so that single names are compared. Without the check
        // above, an empty offer would pass as well.
        Assert.Empty(offer.mannameList.Concat(offer.womannameList).SelectMany(name => name.Split('|', '#')).Intersect(taken));
    }

    [Fact]
    public void Characters_belong_to_one_server_and_outlast_it()
    {
        (int X, int Z) step;
        using (var client = new RawClient(server, server.Realms[1]))
        {
            client.LogIn("Lin");
            client.Send(new C2LCreateRole { Career = 205, RoleName = "霜华" });
            client.PassGate(client.Expect<L2CGateResult>());
            var start = client.Expect<GCEnterScene>().MySelf.Pos;
            step = (start.X + 5000, start.Z - 7000);
            // Hear returns only after the server has answered a heartbeat sent behind these
            // requests, so the step has been dealt with before the server is closed.
            client.Hear(new CGEnterSceneOk { Flag = 1 }, new CGStopMove { StopPos = new() { X = step.X, Z = step.Z } });
        }
        // The old server has to let go of the folder before the new one opens it.
        server.Dispose();
        server = GameServer.Start(new() { Folder = folder.Path });
        using var first = new RawClient(server);
        // The same account has no characters on the first realm, though it has one on the second.
        Assert.Empty(first.LogIn("Lin").rolesList);
        using var second = new RawClient(server, server.Realms[1]);
        var role = Assert.Single(second.LogIn("Lin").rolesList);
        Assert.Equal(("霜华", 205), (role.RoleName, role.Career));
        second.Send(new C2LGate { RoleID = role.RoleID });
        second.PassGate(second.Expect<L2CGateResult>());
        Assert.Equal(step, second.Expect<GCEnterScene>().MySelf.Pos is var place ? (place.X, place.Z) : default);
    }

    [Fact]
    public void Players_before_a_full_server_wait_in_line()
    {
        // With one place, An gets in and the others queue. Each client waits for its character
        // before the next one starts, which fixes the order as An, Bai, Cao.
        server.Realms[0].MostPlayers = 1;
        var players = new[] { "An", "Bai", "Cao" }.Select(name =>
        {
            var client = new RawClient(server);
            client.LogIn(name);
            client.Send(new C2LCreateRole { Career = 101, RoleName = name });
            Assert.Equal(1, client.Expect<C2LCreateRoleResult>().Result);
            return client;
        }).ToArray();
        players[0].PassGate(players[0].Expect<L2CGateResult>());
        players[0].Expect<GCEnterScene>();
        Assert.Equal(1, players[1].Expect<L2CQueueResult>().Index);
        Assert.Equal(2, players[2].Expect<L2CQueueResult>().Index);
        players[0].Dispose();
        players[1].PassGate(players[1].Expect<L2CGateResult>());
        players[1].Expect<GCEnterScene>();
        // Cao may first be told again that he is second, so other numbers are passed over. If 1
        // never comes and the line falls silent, Expect runs into its timeout.
        while (players[2].Expect<L2CQueueResult>().Index != 1) { }
        foreach (var client in players) client.Dispose();
    }

    [Fact]
    public void A_ticket_lets_one_in_once_and_only_with_its_key()
    {
        using var client = new RawClient(server);
        client.LogIn("Lin");
        client.Send(new C2LCreateRole { Career = 101, RoleName = "Lin" });
        var gate = client.Expect<L2CGateResult>();
        using var thief = new RawClient(server);
        // The gate's key has two halves around the @: the first encrypts the line, the second is
        // sent as the login key. The thief has only the second and sends it unencrypted.
        thief.Send(new C2GLogin { AccountID = client.Account, LoginKey = gate.LoginKey.Split('@')[1] });
        Assert.NotEqual(0, thief.Expect<G2CLoginResult>().Result);
        client.PassGate(gate);
        Assert.NotEqual(0, client.Expect<G2CLoginResult>().Result);        // the thief has spent it
    }
}
