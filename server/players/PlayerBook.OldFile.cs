using System.Text.Json;

namespace Server;

/// <summary>Takes over the characters that earlier versions kept in one JSON file.</summary>
public sealed partial class PlayerBook
{
    sealed record OldFile(long LastId, OldAccount[]? Accounts);

    sealed record OldAccount(long Id, string? Uid, long SuspendedUntil, List<string>? Keys, Role[]? Roles);

    /// <summary>
    /// The file is renamed after the commit; if the server dies between the two, accounts that are known are passed over.
    /// </summary>
    internal void TakeOverOldFile()
    {
        if (server.Settings.Folder is not { } folder || Path.Combine(folder, "players.json") is var file && !File.Exists(file)) return;
        OldFile old;
        try { old = JsonSerializer.Deserialize<OldFile>(File.ReadAllText(file)) ?? throw new JsonException("It is null."); }
        catch (JsonException e)
        {
            server.Log($"The characters in {file} can't be read ({e.Message}). The file is now {Database.PutAside(file, "unreadable")}.");
            return;
        }
        server.Do(() =>
        {
            Store.SkipIds(old.LastId);
            foreach (var account in old.Accounts ?? []) TakeOver(account);
            server.Call.Then(() => Database.PutAside(file, "taken-over"));
        });
    }

    /// <summary>Their places stay behind: the maps have changed since.</summary>
    void TakeOver(OldAccount old)
    {
        if (old.Uid is null || Find(old.Uid) is not null) return;
        var account = Add(old.Uid, Find(old.Id) is null && Store.Get<Role>(old.Id).Id == 0 ? old.Id : Store.NextId());
        (account.SuspendedUntil, account.Keys) = (old.SuspendedUntil, old.Keys ?? []);
        foreach (var before in old.Roles ?? [])
        {
            var realm = server.Realms.FirstOrDefault(realm => realm.Id == before.Realm) ?? server.Realms[0];
            var role = Create(realm, before.Name, before.Career).Role;
            role.Account = account.Id;
            role.Level = before.Level;
            role.Created = before.Created;
            role.Played = before.Played;
            account.RoleIds.Add(role.Id);
        }
    }
}
