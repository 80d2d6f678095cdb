using System.Text.Encodings.Web;
using System.Text.Json;

namespace Server;

/// <summary>All accounts and characters. With a file they are there again tomorrow.</summary>
public sealed class PlayerBook
{
    static readonly JsonSerializerOptions json = new() { WriteIndented = true, IgnoreReadOnlyProperties = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string? file;
    readonly Pages pages;

    sealed class Pages
    {
        public long LastId { get; set; } = 10000;
        public List<Account> Accounts { get; set; } = [];
    }

    /// <summary>Reads the file, if there is one. One that can't be read is put aside under another name, never overwritten.</summary>
    internal PlayerBook(string? file, Action<string> log)
    {
        this.file = file;
        try { pages = file is not null && File.Exists(file) ? JsonSerializer.Deserialize<Pages>(File.ReadAllText(file)) ?? new() : new(); }
        catch (JsonException e)
        {
            string aside = $"{file}.{DateTime.UtcNow:yyyyMMddHHmmss}.unreadable";
            File.Move(file!, aside);
            log($"The characters in {file} can't be read ({e.Message}). The file is now {aside}.");
            pages = new();
        }
    }

    public IReadOnlyList<Account> Accounts => pages.Accounts;

    public Account? Find(long id) => pages.Accounts.Find(account => account.Id == id);

    public Account? Find(string uid) => pages.Accounts.Find(account => account.Uid == uid);

    public bool Knows(Realm realm, string name) =>
        pages.Accounts.Any(account => account.On(realm).Any(role => string.Equals(role.Name, name, StringComparison.OrdinalIgnoreCase)));

    /// <summary>A number that no account and no character has.</summary>
    public long NextId() => ++pages.LastId;

    public Account Add(string uid)
    {
        var account = new Account { Id = NextId(), Uid = uid };
        pages.Accounts.Add(account);
        return account;
    }

    /// <summary>The old file stays whole until the new one is complete.</summary>
    public void Save()
    {
        if (file is null) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file + ".new", JsonSerializer.Serialize(pages, json));
        File.Move(file + ".new", file, overwrite: true);
    }
}
