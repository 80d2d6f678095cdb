namespace Server;

/// <summary>The login server: shows an account its characters, makes and deletes them, and sends players on to the gate.</summary>
sealed class LoginDesk
{
    const int mostRoles = 4;

    /// <summary>Sword, glaive, bow and staff.</summary>
    static readonly int[] professions = [1, 2, 3, 5];

    readonly GameServer server;

    /// <summary>Who a session belongs to, once it has shown its key.</summary>
    sealed class Visitor
    {
        public long Account;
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
        var account = server.Accounts.Open(login.AccountID, login.BossKey);
        if (account?.Suspended(server.Clock.Now) == false)
        {
            session.Get<Visitor>().Account = account.Id;
            ShowRoles(session, account);
            return;
        }
        if (account is null) session.Refuse(Texts.Server_Get_AccountId_Error);
        else if (account.SuspendedUntil < 0) session.Refuse(Texts.Server_Login_Forbidden_Forever);
        else session.Refuse(Texts.Server_Login_Forbidden_Time,
            $"{DateTimeOffset.FromUnixTimeMilliseconds(account.SuspendedUntil):yyyy-MM-dd HH:mm}");
        session.End();
    }

    void ShowRoles(Session session, Account account)
    {
        var roles = Roles(session, account).ToList();
        var answer = new L2CLoginResult { CurrentID = roles.MaxBy(role => role.Played)?.Id ?? 0 };
        foreach (var role in roles) answer.AddRoles(role.Record());
        session.Send(answer);
    }

    /// <summary>Names that nobody has yet, in the language of whoever asks.</summary>
    void GiveNames(Session session)
    {
        const int batch = 20;
        var answer = new L2CRandomNameResult();
        foreach (string name in Free(Names.Men(server.Dice, batch))) answer.AddManname(name);
        foreach (string name in Free(Names.Women(server.Dice, batch))) answer.AddWomanname(name);
        session.Send(answer);

        IEnumerable<string> Free(IEnumerable<(string Chinese, string English)> names) => names
            .Where(name => !server.Players.Knows(session.Realm, name.Chinese) && !server.Players.Knows(session.Realm, name.English))
            .Select(name => Words.InAllLanguages(name.Chinese, name.English));
    }

    /// <summary>The new character goes straight into the world.</summary>
    void Create(Session session, Account account, C2LCreateRole wish)
    {
        server.Call.IfRefused(new C2LCreateRoleResult { Result = 0 });
        Require(professions.Contains(wish.Career % 100) && wish.Career / 100 is 1 or 2, Texts.JobNotOpen);
        string name = server.Players.FreeName(session.Realm, wish.RoleName);
        Require(Roles(session, account).Count() < mostRoles, Texts.Server_Account_Full);
        var role = server.Players.Create(session.Realm, name, wish.Career, server.Settings.Level).Role;
        role.Account = account.Id;
        account.RoleIds.Add(role.Id);
        session.Send(new C2LCreateRoleResult { Result = 1, Roles = role.Record() });
        Enter(session, account, role.Id);
    }

    void Delete(Session session, Account account, CLDelRole wish)
    {
        bool isHis = Roles(session, account).Any(role => role.Id == wish.PlayerID);
        if (isHis) server.World.GiveUp(server.World.Find(wish.PlayerID));
        server.Call.Then(() =>
        {
            bool gone = isHis && server.World.Find(wish.PlayerID) is null;
            if (gone) server.Players.Delete(session.Realm, wish.PlayerID);
            if (isHis && !gone) session.Refuse(Texts.Role_PlaysElsewhere);
            session.Send(new LCDelRoleResult { Result = gone ? 1 : 0, PlayerID = wish.PlayerID });
        });
    }

    void Enter(Session session, Account account, long roleId)
    {
        if (Roles(session, account).FirstOrDefault(role => role.Id == roleId) is not { } role) ShowRoles(session, account);  // just deleted
        else if (server.Players.Character(session.Realm, role.Id)?.IsKnown() != true) session.Refuse(Texts.FromNewerGame);
        else server.Gate.Ask(session, account.Id, role.Id);
    }

    IEnumerable<Role> Roles(Session session, Account account) => server.Players.RolesOf(account)
        .Where(role => role.Realm == session.Realm.Id);

    /// <summary>Hears a message only from those who have logged in.</summary>
    void For<T>(Action<Session, Account, T> handler) where T : PacketDistributed => server.On<T>((session, message) =>
    {
        if (server.Players.Find(session.Get<Visitor>().Account) is { } account) handler(session, account, message);
        else session.Refuse(Texts.Server_Get_AccountId_Error);
    });
}
