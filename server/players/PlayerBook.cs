namespace Server;

/// <summary>All accounts and characters, whether they play or not.</summary>
public sealed class PlayerBook
{
    readonly GameServer server;

    sealed class Index
    {
        public Dictionary<string, long> Accounts { get; } = [];
    }

    internal PlayerBook(GameServer server) => this.server = server;

    DocumentStore Store => server.Store;

    public Account? Find(long id) => Store.Get<Index>().Accounts.ContainsValue(id) ? Store.Get<Account>(id) : null;

    /// <summary>Letters count the same in either size, as in the names of characters; only older accounts may differ in no more.</summary>
    public Account? Find(string uid)
    {
        var accounts = Store.Get<Index>().Accounts;
        string? known = accounts.ContainsKey(uid)
            ? uid : accounts.Keys.FirstOrDefault(other => other.Equals(uid, StringComparison.OrdinalIgnoreCase));
        return known is null ? null : Store.Get<Account>(accounts[known]);
    }

    public IEnumerable<Role> RolesOf(Account? account) =>
        (account?.RoleIds ?? []).Select(Store.Get<Role>).Where(static role => role.Id != 0);        // some keep a deleted one

    /// <summary>All characters of a realm, residents too.</summary>
    public IEnumerable<Role> RolesOn(Realm realm) => Store.Owners<Role>().Select(Store.Get<Role>).Where(role => role.Realm == realm.Id);

    /// <summary>Whether a character or the game has this name.</summary>
    public bool Knows(Realm realm, string name, long except = 0) =>
        !Writing.IsFree(name, RolesOn(realm).Where(role => role.Id != except).Select(role => role.Name));

    /// <summary>The name as others will see it. Refuses one that nobody can take.</summary>
    /// <param name="renamed">The character that has a name already.</param>
    public string FreeName(Realm realm, string wanted, long renamed = 0)
    {
        const int widestName = 24;
        string name = Writing.Judge(wanted, widestName);
        Require(name != "", Texts.NameMissing);
        Require(!Knows(realm, name, renamed), Texts.NameTaken);
        return name;
    }

    /// <summary>
    /// Any character of a realm. One that doesn't play stands nowhere and hears nothing, but has its documents and can trade.
    /// </summary>
    public Player? Character(Realm realm, long id)
    {
        if (server.World.Find(id) is { } playing) return playing.Realm == realm ? playing : null;
        var role = Store.Get<Role>(id);
        return role.Realm == realm.Id ? new(server, realm, id) { IsResident = role.IsResident } : null;
    }

    /// <summary>The same on whichever realm it is.</summary>
    public Player? Character(long id) => server.World.Find(id)
        ?? (server.Realms.FirstOrDefault(realm => realm.Id == Store.Get<Role>(id).Realm) is { } realm ? Character(realm, id) : null);

    public Account Add(string uid) => Add(uid, Store.NextId());

    /// <summary>Makes a character with all that the features give a new one; above level 1 a seasoned one.</summary>
    public Player Create(Realm realm, string name, int career, int level = 1, bool resident = false)
    {
        var player = new Player(server, realm, Store.NextId()) { IsResident = resident };
        var role = player.Role;
        role.Id = player.Id;
        role.Realm = realm.Id;
        role.Name = name;
        role.Career = career;
        role.Created = server.Clock.Now;
        player.Did(new Created());
        if (level <= 1) return player;
        server.Features.Get<Levels>().Raise(player, level);
        player.Did(new Seasoned(player.Level));
        return player;
    }

    internal void Delete(Realm realm, long role)
    {
        Character(realm, role)?.Did(new Deleting());
        Store.Get<Account>(Store.Get<Role>(role).Account).RoleIds.Remove(role);
        Store.Delete(role);
    }

    Account Add(string uid, long id)
    {
        Store.Get<Index>().Accounts[uid] = id;
        var account = Store.Get<Account>(id);
        (account.Id, account.Uid) = (id, uid);
        return account;
    }
}
