using System.Text.Json;

namespace Server;

/// <summary>
/// All that outlasts the server: one document for each owner and class, named after the class. A rule asks for a document
/// and changes it; the call commits it. Ask anew in each call: after a failed one the old object is no longer the document.
/// </summary>
public sealed class DocumentStore : IDisposable
{
    /// <summary>The owner of what belongs to the whole machine. Realms own by their ids, all others by <see cref="NextId"/>.</summary>
    public const long Everybody = 0;

    readonly Action<string> log;
    readonly Dictionary<(long Owner, Type Type), Document> open = [];
    readonly List<Document> touched = [];
    readonly List<long> deleted = [];
    bool onlyReads;

    sealed class Document(long owner, Type type)
    {
        public readonly long Owner = owner;
        public readonly Type Type = type;
        public object Value = null!;
        public string Kept = "";
        public bool Touched;

        public string Write() => JsonSerializer.Serialize(Value, Type, DocumentJson.Options);

        public void Read(string json) =>
            Value = JsonSerializer.Deserialize(json, Type, DocumentJson.Options) ?? throw new JsonException("It is null.");
    }

    sealed class Ids
    {
        public long Last = 10_000;
    }

    internal DocumentStore(string? folder, Action<string> log) => (this.log, Database) = (log, Database.Open(folder, log));

    internal Database Database { get; }

    /// <summary>The document, to read or to change; a new one if the owner has none.</summary>
    public T Get<T>(long owner = Everybody) where T : class, new()
    {
        if (!open.TryGetValue((owner, typeof(T)), out var document)) open[(owner, typeof(T))] = document = Load<T>(owner);
        if (onlyReads) return (T)document.Value;
        if (!document.Touched) touched.Add(document);
        document.Touched = true;
        return (T)document.Value;
    }

    /// <summary>Who has ever changed a document of this class, in this call too.</summary>
    public IEnumerable<long> Owners<T>() where T : class, new()
    {
        var fresh = Changed().Where(change => change.Document.Type == typeof(T)).Select(change => change.Document.Owner).ToList();
        return Database.Owners(NameOf(typeof(T))).Union(fresh).Except(deleted);
    }

    /// <summary>A number that nothing has had: for characters, items, letters, war groups.</summary>
    public long NextId() => ++Get<Ids>().Last;

    /// <summary>Forgets all documents of an owner.</summary>
    public void Delete(long owner) => deleted.Add(owner);

    public void Dispose() => Database.Dispose();

    /// <summary>Asks something that changes no document, so that the call's end needn't write them all out to find that out.</summary>
    internal T Reading<T>(Func<T> question)
    {
        (bool before, onlyReads) = (onlyReads, true);
        try { return question(); }
        finally { onlyReads = before; }
    }

    internal long[] ChangedOwners() => touched.Count == 0 ? [] : [.. Changed().Select(change => change.Document.Owner).Distinct()];

    internal void Commit()
    {
        if (touched.Count == 0 && deleted.Count == 0) return;
        var changes = Changed().ToList();
        if (changes.Count > 0 || deleted.Count > 0)
            Database.Change(deleted, changes.Select(change => (change.Document.Owner, NameOf(change.Document.Type), change.Json)));
        foreach (var (document, json) in changes) document.Kept = json;
        foreach (long owner in deleted)
            foreach (var key in open.Keys.Where(key => key.Owner == owner).ToArray()) open.Remove(key);
        Settle();
    }

    internal void Revert()
    {
        foreach (var document in touched) document.Read(document.Kept);
        Settle();
    }

    void Settle()
    {
        foreach (var document in touched) document.Touched = false;
        touched.Clear();
        deleted.Clear();
    }

    IEnumerable<(Document Document, string Json)> Changed() =>
        touched.Select(document => (Document: document, Json: document.Write())).Where(change => change.Json != change.Document.Kept);

    Document Load<T>(long owner) where T : class, new()
    {
        var document = new Document(owner, typeof(T)) { Value = new T() };
        string name = NameOf(typeof(T));
        if (Database.Read(owner, name) is { } json)
        {
            try { document.Read(json); }
            catch (JsonException e)
            {
                string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{name}.{n}.unreadable")
                    .First(n => Database.Read(owner, n) is null);
                Database.Change([], [(owner, aside, json), (owner, name, "{}")]);
                log($"The document {name} of {owner} can't be read ({e.Message}). It is now {aside}.");
            }
        }
        document.Kept = document.Write();
        return document;
    }

    static string NameOf(Type type) => type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}" : type.Name;
}
