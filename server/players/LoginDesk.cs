using com.quarn.common.message;

namespace Server;

/// <summary>The login server: shows an account its characters, makes and deletes them, and sends players on to the gate.</summary>
sealed class LoginDesk
{
    const int mostRoles = 4, longestName = 24;
    const int loginAgain = 4804, full = 4825, nameMissing = 5005, nameTaken = 5020, roadClosed = 5008;

    /// <summary>Sword, glaive, bow and staff.</summary>
    static readonly int[] professions = [1, 2, 3, 5];

    readonly GameServer server;

    /// <summary>Who a session belongs to, once it has shown its key.</summary>
    sealed class Visitor
    {
        public Account? Account;
    }

    public LoginDesk(GameServer server)
    {
        this.server = server;
        server.On<C2LLogin>(Login);
        For<C2LRandName>((session, _, _) => GiveNames(session));
        For<C2LCreateRole>(Create);
        For<CLDelRole>(Delete);
        For<C2LGate>((session, account, wish) => Enter(session, account, wish.RoleID));
    }

    void Login(Session session, C2LLogin login)
    {
        if (server.Accounts.Open(login.AccountID, login.BossKey) is not { } account || account.Suspended(DateTimeOffset.UtcNow))
        {
            session.Refuse(loginAgain);
            session.End();
            return;
        }
        session.Get<Visitor>().Account = account;
        ShowRoles(session, account);
    }

    void ShowRoles(Session session, Account account)
    {
        var roles = account.On(session.Realm).ToList();
        var answer = new L2CLoginResult { CurrentID = roles.MaxBy(role => role.Played)?.Id ?? 0 };
        foreach (var role in roles) answer.AddRoles(role.Record());
        session.Send(answer);
    }

    static void GiveNames(Session session)
    {
        const int batch = 20;
        var answer = new L2CRandomNameResult();
        foreach (string name in Names.Men(batch)) answer.AddManname(name);
        foreach (string name in Names.Women(batch)) answer.AddWomanname(name);
        session.Send(answer);
    }

    /// <summary>The new character goes straight into the world.</summary>
    void Create(Session session, Account account, C2LCreateRole wish)
    {
        string name = wish.RoleName.Trim();
        int refusal = !professions.Contains(wish.Career % 100) || wish.Career / 100 is not (1 or 2) ? roadClosed
            : name.Length is 0 or > longestName || name.Any(char.IsControl) ? nameMissing
            : server.Players.Knows(session.Realm, name) ? nameTaken
            : account.On(session.Realm).Count() >= mostRoles ? full
            : 0;
        if (refusal != 0)
        {
            session.Refuse(refusal);
            session.Send(new C2LCreateRoleResult { Result = 0 });
            return;
        }
        var role = new Role { Id = server.Players.NextId(), Realm = session.Realm.Id, Career = wish.Career, Name = name, Created = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() };
        account.Roles.Add(role);
        server.Players.Save();
        session.Send(new C2LCreateRoleResult { Result = 1, Roles = role.Record() });
        Enter(session, account, role.Id);
    }

    void Delete(Session session, Account account, CLDelRole wish)
    {
        bool gone = account.Roles.RemoveAll(role => role.Id == wish.PlayerID && role.Realm == session.Realm.Id) > 0;
        if (gone) server.Players.Save();
        session.Send(new LCDelRoleResult { Result = gone ? 1 : 0, PlayerID = wish.PlayerID });
    }

    void Enter(Session session, Account account, long roleId)
    {
        if (account.On(session.Realm).FirstOrDefault(role => role.Id == roleId) is { } role) server.Gate.Ask(session, account, role);
        else ShowRoles(session, account);       // it was deleted elsewhere in the meantime
    }

    /// <summary>Hears a message only from those who have logged in.</summary>
    void For<T>(Action<Session, Account, T> handler) where T : PacketDistributed => server.On<T>((session, message) =>
    {
        if (session.Get<Visitor>().Account is { } account) handler(session, account, message);
        else session.Refuse(loginAgain);
    });
}
