namespace Server;

/// <summary>Who plays at this moment. Brings players into the world, and sees them off.</summary>
public sealed partial class World
{
    /// <summary>So long a player whose line has broken in a private copy stays in it, where he stood.</summary>
    const int graceSeconds = 60;

    /// <summary>The result of a login without a ticket, with one for a character that has been deleted, or that can't be kept.</summary>
    const int unknown = 2;

    readonly GameServer server;

    /// <summary>Replaced, never changed: a rule may go through them while they come and go.</summary>
    Player[] players = [];

    /// <summary>A player without a line in a private copy.</summary>
    sealed class Absence
    {
        public long Ends;
    }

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
    }

    /// <summary>Of all realms, residents too.</summary>
    public IReadOnlyList<Player> Players => players;

    /// <summary>Somebody who plays now; <see cref="PlayerBook.Character"/> finds the others too.</summary>
    public Player? Find(long id) => Array.Find(players, player => player.Id == id);

    public IEnumerable<Player> On(Realm realm) => players.Where(player => player.Realm == realm);

    /// <summary>Those of a realm who are played by somebody.</summary>
    public IEnumerable<Player> RealOn(Realm realm) => On(realm).Where(player => !player.IsResident);

    public List<Player> ResidentsOn(Realm realm) => [.. On(realm).Where(player => player.IsResident)];

    /// <summary>How many real players a realm has now.</summary>
    public int Playing(Realm realm) => RealOn(realm).Count();

    /// <summary>Brings a character into the world, where it last stood. Nobody comes in dead.</summary>
    internal void Bring(Player player)
    {
        var last = player.Kept<Whereabouts>();
        bool isBack = player.Place is not null;
        if (last.Health > 0 && !isBack) (player.Sheet[Stat.HP], player.Sheet[Stat.MP]) = (last.Health, last.Mana);
        player.IsArriving = true;
        Join(player);
        var copy = server.Places.All.FirstOrDefault(place => place.Members.Contains(player.Id));
        if (copy is null) player.GoBack();
        else
        {
            player.Did(new Readmitted(copy));
            player.Enter(copy, isBack ? player.Position : null, isBack ? player.Facing : default);
        }
        server.Features.Tell(player, loaded: false);
    }

    /// <summary>Waits no longer for a player who has lost his line, if he is one.</summary>
    internal void GiveUp(Player? player)
    {
        if (player is { IsAway: true } && players.Contains(player)) Leave(player);
    }

    /// <summary>For who is still on the line this is no goodbye: what he was at has been broken off, and isn't lost.</summary>
    internal void SeeAllOff()
    {
        foreach (var player in players.Where(player => !player.IsResident)) Leave(player, isCutOff: player.Session is not null);
    }

    void Login(Session session, C2GLogin login)
    {
        if (session.Player is not null) return;
        server.Call.IfRefused(new G2CLoginResult { Result = unknown });
        if (server.Gate.Take(login.LoginKey) is not { } ticket || ticket.Account != login.AccountID || ticket.Key != session.Key)
        {
            session.Send(new G2CLoginResult { Result = unknown });
            session.End();
        }
        else if (PlayersOf(ticket.Account).Any(player => !player.IsAway))
        {
            session.Get<Doorstep>().Ticket = ticket;
            session.Send(new G2CHasOnline());
        }
        else Enter(session, ticket);
    }

    void Insist(Session session, C2GCoercionLogin login)
    {
        if (session.Get<Doorstep>() is not { Ticket: { } ticket } doorstep || ticket.Account != login.AccountID) return;
        doorstep.Ticket = null;
        foreach (var player in PlayersOf(ticket.Account))
        {
            player.Send(new G2COtherLogin());
            player.Session?.End();
            Part(player);
        }
        server.Call.Then(() => Enter(session, ticket));
    }

    void Enter(Session session, Gate.Ticket ticket)
    {
        foreach (var other in PlayersOf(ticket.Account).Where(other => other.Id != ticket.Role)) Leave(other);
        var player = server.Players.Character(ticket.Realm, ticket.Role);       // none if it was deleted meanwhile
        session.Send(new G2CLoginResult { Result = player is null ? unknown : 0 });
        if (player is null) return;
        bool isNew = player.Role.Played == 0 && player.Level == 1;
        if (isNew && server.Settings.TellsStory)
        {
            session.Send(new GCEnterFirstDungeonMsg());
            player.Did(new StoryBegan());
        }
        Connect(player, session);
        Bring(player);
        GiveSeat(ticket, player);
    }

    IEnumerable<Player> PlayersOf(long account) => players.Where(player => player.Role.Account == account);

    /// <summary>From now on he is online, wherever he goes; nothing if he is.</summary>
    internal void Join(Player player)
    {
        player.Role.Played = server.Clock.Now;
        if (players.Contains(player)) return;
        Keep([.. players, player]);
        Calendar.Turn(player);
        player.Did(new LoggedIn());
    }

    void Connect(Player player, Session session)
    {
        var before = player.Session;
        if (before == session) return;
        Link(player, session);
        session.Ended += () =>
        {
            if (player.Session == session) Part(player);
        };
        if (before is not null) server.Call.Then(before.Drop);
    }

    /// <summary>His line is gone. In the open world he is, too; a run isn't lost so soon.</summary>
    void Part(Player player)
    {
        if (player.Place is not { IsCopy: true })
        {
            Leave(player);
            return;
        }
        Link(player, null);
        long ends = player.Note<Absence>().Ends = server.Clock.In(graceSeconds);
        server.Clock.At(ends, () =>
        {
            if (player.Note<Absence>().Ends == ends) GiveUp(player);
        });
    }

    /// <summary>In calls of their own: whatever fails in a rule or on the disk, he is gone.</summary>
    internal void Leave(Player player, bool isCutOff = false)
    {
        Link(player, null);
        server.Call.Then(() => player.Did(new LoggedOut()));
        server.Call.Then(player.Remember);
        server.Call.Then(() =>
        {
            RememberPlace(player);
            Keep(Array.FindAll(players, other => other != player));
            server.Gate.Advance();
        });
        if (!isCutOff) server.Call.Then(player.Remove);
    }

    void Link(Player player, Session? session)
    {
        var before = player.Session;
        server.Call.Undo(() => Set(before));
        Set(session);

        void Set(Session? line)
        {
            player.Session?.Player = null;
            player.Session = line;
            line?.Player = player;
        }
    }

    void Keep(Player[] now)
    {
        var before = players;
        server.Call.Undo(() => players = before);
        players = now;
    }
}
