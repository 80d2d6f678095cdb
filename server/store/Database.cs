using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The SQLite file: one text for each owner and name. A copy beside it, made when the file was last found sound, stands in for
/// a damaged one.
/// </summary>
sealed class Database : IDisposable
{
    public const string FileName = "game.db";

    /// <summary>Raise it with a change of the documents that earlier versions of the game would misread.</summary>
    const int format = 1;

    const int corrupt = 11, notADatabase = 26;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];
    readonly Action<string>? log;

    /// <param name="log">Hears why no copy could be made; without it there is none.</param>
    Database(string source, Action<string>? log = null)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            connection.Open();
            if (Command("PRAGMA quick_check(1)").ExecuteScalar() is string verdict and not "ok")
                throw new SqliteException(verdict, corrupt);
            if (Command("PRAGMA user_version").ExecuteScalar() is long saved and > format)
                throw new NewerCharactersException(Path.GetDirectoryName(source)!, saved);
            // With a write-ahead log, NORMAL keeps every commit when the process dies, and the file whole when the power does.
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = NORMAL");
            Run("CREATE TABLE IF NOT EXISTS documents (owner INTEGER, name TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, name))");
            Run($"PRAGMA user_version = {format}");     // a file that takes no writing says so now, and not at the player's first step
            this.log = log;
            KeepCopy();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>What this start found; none while all is well.</summary>
    public Damage? Damage { get; private init; }

    /// <summary>Without a folder all lies in memory. A file that can't be read is put aside, never overwritten.</summary>
    public static Database Open(string? folder, Action<string> log)
    {
        if (folder is null) return new(":memory:");
        RequireWritable(folder);
        try { return OpenOrFallBack(Path.Combine(folder, FileName), log); }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new UnwritableFolderException(folder, e);
        }
    }

    /// <summary>Makes the folder and tries it, so that a full disk is never taken for a damaged file.</summary>
    public static void RequireWritable(string folder)
    {
        const int page = 4096;
        try
        {
            string trial = Path.Combine(Directory.CreateDirectory(folder).FullName, Path.GetRandomFileName());
            using var file = File.Create(trial, bufferSize: 0, FileOptions.DeleteOnClose);
            file.Write(new byte[page]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new UnwritableFolderException(folder, e); }
    }

    /// <summary>Without a file the copy takes its place, too: this start may have been cut off where the last one put it aside.</summary>
    static Database OpenOrFallBack(string file, Action<string> log, Damage? damage = null)
    {
        string copy = CopyOf(file);
        bool fallsBack = !File.Exists(file) && File.Exists(copy);
        if (fallsBack) File.Move(copy, file);
        try { return new(file, log) { Damage = damage is null ? null : damage with { HasCopy = fallsBack } }; }
        catch (SqliteException e) when (e.SqliteErrorCode is corrupt or notADatabase)
        {
            string aside = PutAside(file, "unreadable");
            log($"The characters in {file} can't be read ({e.Message}). The file is now {aside}.");
            return OpenOrFallBack(file, log, damage ?? new(aside, HasCopy: false));
        }
    }

    static string CopyOf(string file) => file + ".copy";

    /// <summary>Reads the whole file, so a damaged one never takes the place of a sound copy.</summary>
    void KeepCopy()
    {
        if (log is null) return;
        string copy = CopyOf(connection.DataSource), draft = copy + ".new";
        try
        {
            File.Delete(draft);
            try
            {
                Run("VACUUM INTO $1", draft);
                using (var whole = File.OpenWrite(draft)) whole.Flush(flushToDisk: true);
                File.Move(draft, copy, overwrite: true);
            }
            finally { File.Delete(draft); }     // half a copy would take the room that the characters need
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The characters have no new copy: {e.Message}");
        }
    }

    /// <summary>Gives a file, and the log beside it, a name that no other has.</summary>
    public static string PutAside(string file, string ending)
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{file}.{number}.{ending}").First(name => !File.Exists(name));
        foreach (string part in (string[])["-wal", "-shm", ""])
            if (File.Exists(file + part)) File.Move(file + part, aside + part);
        return aside;
    }

    public string? Read(long owner, string name) =>
        Command("SELECT json FROM documents WHERE owner = $1 AND name = $2", owner, name).ExecuteScalar() as string;

    public List<long> Owners(string name)
    {
        using var rows = Command("SELECT owner FROM documents WHERE name = $1 ORDER BY owner", name).ExecuteReader();
        var owners = new List<long>();
        while (rows.Read()) owners.Add(rows.GetInt64(0));
        return owners;
    }

    /// <summary>Deletes all of some owners' documents and writes others: all of it or nothing.</summary>
    public void Change(IEnumerable<long> deleted, IEnumerable<(long Owner, string Name, string Json)> written)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            foreach (var (owner, name, json) in written) Run("INSERT OR REPLACE INTO documents VALUES ($1, $2, $3)", owner, name, json);
            foreach (long owner in deleted) Run("DELETE FROM documents WHERE owner = $1", owner);
            Run("COMMIT");
        }
        catch (SqliteException)
        {
            bool rolledBack = SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) != 0;     // a full disk does that by itself
            if (!rolledBack) Run("ROLLBACK");
            throw;
        }
    }

    public void Run(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteNonQuery();

    public void Dispose()
    {
        KeepCopy();
        foreach (var command in commands.Values) command.Dispose();
        connection.Dispose();
    }

    SqliteCommand Command(string sql, params ReadOnlySpan<object> values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            commands[sql] = command = new(sql, connection);
            for (int i = 1; i <= values.Length; i++) command.Parameters.Add(new($"${i}", null));
        }
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        return command;
    }
}
