using System.Globalization;
using System.Text;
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

    /// <summary>False while another program holds the file: its talks have to be loaded before anything is saved.</summary>
    public bool IsRead { get; private set; }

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

    public void Initial(string fileName, int maxCount) => (FileName, MaxCount, IsRead) = (fileName, maxCount, false);

    /// <summary>The lines by partner, oldest first; none when there is no file to read.</summary>
    public PrivateLines? LoadLocalRecord()
    {
        IsRead = SmallFile.TryRead(FilePath, static text => Encoding.UTF8.GetString(text).Split('\r', '\n'), out var lines);
        if (lines is null) return null;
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
        var lines = talks.Values.SelectMany(talk => talk).TakeLast(MaxCount)
            .Select(message => ToJsonForLocal(message, message.SendTime) + "\n");
        SmallFile.Write(FilePath, Encoding.UTF8.GetBytes(string.Concat(lines)));
    }

    static string PathOf(string name) => Path.Join(GetFriendFolder(), $"{name}.txt");
}
