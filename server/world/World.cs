/*
 * Keeps the list of those who play and ties each Player to the Session that now speaks for him.
 * Login checks a ticket and goes on to Enter or, if the account already plays, leaves the ticket
 * on the session until Insist takes it up. Enter makes a new Player; Return finds the old one by
 * his session's key. Both end in Seat. Leave takes him off the list but not out of seats, so he
 * can still return.
 */
using com.quarn.common.message;

namespace Server;

/// <summary>Who plays at this moment. Brings players into the world, takes them back after a broken line, and sees them off.</summary>
public sealed class World
{
    readonly GameServer server;
    readonly List<Player> players = [];

    /// <summary>Who a session's key was given to; so a player whose line broke can come back without a login.</summary>
    readonly Dictionary<string, Player> seats = [];

    /// <summary>A player who is asked whether the same account should leave elsewhere.</summary>
    sealed class Doorstep
    {
        public Gate.Ticket? Ticket;
    }

    internal World(GameServer server)
    {
        this.server = server;
        server.On<C2GLogin>(Login);
        server.On<C2GCoercionLogin>(Insist);
        server.On<C2GRelogin>(Return);
        For<CGEnterSceneOk>((player, loaded) => player.Send(new GCEnterSceneOk { Flag = loaded.Flag }));
        For<CGRebornThere>(static (player, _) => player.StartAnew());
        For<CGChangeAttackState>(static (player, wish) => player.SetAttackMode(wish.State));
        For<CGSendMove>((player, step) => player.Stand(step.Pos, step.Direction));
        For<CGStopMove>((player, step) => player.Stand(step.StopPos, step.StopDirection));
    }

    /// <summary>
    /// This is the list itself and not a copy, so it changes under whoever loops over it while
    /// players come or leave.
    /// </summary>
    public IReadOnlyList<Player> Players => players;

    /// <summary>Whether new characters hear how the road began.</summary>
    public bool TellsStory { get; set; }

    public int Playing(Realm realm) => players.Count(player => player.Realm == realm);

    /// <summary>Sets what happens with a kind of message from those who play; nobody else's is heard.</summary>
    public void For<T>(Action<Player, T> handler) where T : PacketDistributed => server.On<T>((session, message) =>
    {
        if (players.Find(player => player.Session == session) is { } player) handler(player, message);
    });

    void Login(Session session, C2GLogin login)
    {
        const int unknown = 2;
        if (server.Gate.Take(login.LoginKey) is not { } ticket || ticket.Account.Id != login.AccountID || ticket.Key != session.Key)
        {
            session.Send(new G2CLoginResult { Result = unknown });
            session.End();
            return;
        }
        if (players.Exists(player => player.Account == ticket.Account))
        {
            session.Get<Doorstep>().Ticket = ticket;
            session.Send(new G2CHasOnline());
        }
        else Enter(session, ticket);
    }

    void Insist(Session session, C2GCoercionLogin login)
    {
        // Nothing happens unless Login has left a ticket here; clearing it makes a repeated
        // message do nothing.
        if (session.Get<Doorstep>() is not { Ticket: { } ticket } doorstep || ticket.Account.Id != login.AccountID) return;
        doorstep.Ticket = null;
        foreach (var player in players.Where(player => player.Account == ticket.Account).ToArray())
        {
            player.Send(new G2COtherLogin());
            player.Session.End();
            Leave(player);
        }
        Enter(session, ticket);
    }

    void Enter(Session session, Gate.Ticket ticket)
    {
        // Keys from earlier logins go, or a relogin with one would bring back the account's old
        // Player beside the new one.
        foreach (string old in seats.Where(seat => seat.Value.Account == ticket.Account).Select(seat => seat.Key).ToArray()) seats.Remove(old);
        var player = seats[ticket.Key] = new(ticket.Realm, ticket.Account, ticket.Role);
        // Has to be read before Played gets the present time.
        bool isNew = ticket.Role.Played == 0;
        ticket.Role.Played = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        // Has to come before EnterScene, which sends over player.Session.
        Seat(player, session);
        session.Send(new G2CLoginResult { Result = 0 });
        if (isNew && TellsStory) session.Send(new GCEnterFirstDungeonMsg());
        player.EnterScene();
        server.Players.Save();
    }

    void Return(Session session, C2GRelogin wish)
    {
        if (session.Key is { } key && seats.TryGetValue(key, out var player) && player.Account.Id == wish.AccountID && player.Role.Id == wish.PlayerID) Seat(player, session);
        else session.Send(new G2CRelogin());
    }

    void Seat(Player player, Session session)
    {
        var before = player.Session;
        // The new session is set before the old one is dropped: should the old one's Ended fire
        // then, it no longer matches player.Session, and the player stays.
        player.Session = session;
        if (!players.Contains(player)) players.Add(player);
        session.Ended += () =>
        {
            if (player.Session == session) Leave(player);
        };
        before?.Drop();
    }

    void Leave(Player player)
    {
        // Insist and the session's Ended may both come here for one player; the second finds him
        // gone and does nothing.
        if (!players.Remove(player)) return;
        server.Players.Save();
        server.Gate.Advance();
    }
}
