using System.Globalization;
using PrivateLines = System.Collections.Generic.Dictionary<long, System.Collections.Generic.Queue<ChatMessage>>;

/// <summary>
/// Keeps a character's private talks on this computer from one run to the next: a file with a line of JSON for each message.
/// </summary>
public sealed class FriendLocalRecord
{
    const string timeKey = "SendTime";

    public static FriendLocalRecord Instance { get; } = new();

    /// <summary>The character's id. Nothing is saved without one.</summary>
    public string FileName { get; private set; } = "";

    public int MaxCount { get; private set; }

    string FilePath => PathOf(FileName);

    public static string GetFriendFolder() => App.DataFolder + "/FRecord/";

    /// <summary>Drops what a character has talked about in private.</summary>
    public static void Forget(long character)
    {
        try { File.Delete(PathOf($"{character}")); }
        catch (DirectoryNotFoundException) { }      // nobody here has talked yet
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The private talks of a deleted character are still there: {e.Message}");
        }
    }

    /// <summary>Not the message's own text form, which makes the local player its sender.</summary>
    public static string ToJsonForLocal(ChatMessage message, long sendTime) =>
        string.Create(CultureInfo.InvariantCulture, $"{message.ToBody()[..^1]},\"{timeKey}\":{sendTime}}}");

    /// <summary>None for a line that is damaged.</summary>
    public static ChatMessage? Parse(string line)
    {
        try
        {
            if (Json.Read(line) is not Dictionary<string, object?> keys) return null;
            long sent = Convert.ToInt64(keys.GetValueOrDefault(timeKey), CultureInfo.InvariantCulture);
            return ChatMessage.Parse(new ChatInfo { Content = line, SendTime = sent }, EnumChatChannel.Private);
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or FormatException or InvalidCastException or OverflowException)
        {
            return null;
        }
    }

    public void Initial(string fileName, int maxCount) => (FileName, MaxCount) = (fileName, maxCount);

    /// <summary>The lines by partner, oldest first; none when there is no file to read.</summary>
    public PrivateLines? LoadLocalRecord()
    {
        if (LoadFile() is not { } lines) return null;
        var talks = new PrivateLines();
        foreach (string line in lines)
        {
            if (Parse(line) is not { Content.Length: > 0 } message) continue;
            long partner = message.From == EntityManager.UserId ? message.To : message.From;
            talks.TryAdd(partner, []);
            talks[partner].Enqueue(message);
        }
        return talks;
    }

    /// <summary>What doesn't fit is dropped from the front: the oldest lines of the earliest partners.</summary>
    public void SaveChatRecord(PrivateLines? talks)
    {
        if (talks is null || FileName == "") return;
        CreateFile(talks.Values.SelectMany(talk => talk).TakeLast(MaxCount).Select(message => ToJsonForLocal(message, message.SendTime)));
    }

    static string PathOf(string name) => Path.Join(GetFriendFolder(), $"{name}.txt");

    string[]? LoadFile()
    {
        try { return File.ReadAllLines(FilePath); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>The old file stays until the new one is whole.</summary>
    void CreateFile(IEnumerable<string> lines)
    {
        string draft = FilePath + ".new";
        try
        {
            Directory.CreateDirectory(GetFriendFolder());
            File.WriteAllLines(draft, lines);
            File.Move(draft, FilePath, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The private talks weren't saved: {e.Message}");
        }
    }
}
