/*
 * Answers web requests about voice messages; key, upload and download yield null unless account
 * and key open an account. VoiceShelf lists the file ids, and each entry's Owner leads to the
 * VoiceClip with the sound. Once the shelf is full, a new clip takes over the oldest one's Owner,
 * so the stored sounds don't grow in number.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>Keeps the newest voice messages for those who have logged in. It can't turn speech into text.</summary>
sealed class VoiceClips : Feature
{
    const int mostKept = 200, mostSigns = 400_000, idLength = 32;

    /// <summary>The clips' documents by their file ids, the oldest first.</summary>
    sealed class VoiceShelf
    {
        public List<Entry> Clips = [];
    }

    sealed record Entry(string FileId, long Owner);

    sealed class VoiceClip
    {
        public string Sound = "";       // Base64
    }

    protected internal override void Start()
    {
        Server.Web.Answer("voice/key", asked => new { granted = IsPlayer(asked) ? "yes" : null });
        Server.Web.Answer("voice/upload", asked => new { fileId = IsPlayer(asked) ? Keep(asked["sound"]?.ToString()) : null });
        Server.Web.Answer("voice/download", asked => new { sound = IsPlayer(asked) ? Find(asked["fileId"]?.ToString()) : null });
        Server.Web.Answer("voice/text", _ => new { });
    }

    bool IsPlayer(JsonObject asked) =>
        long.TryParse(asked["account"]?.ToString(), out long id) && Server.Accounts.Open(id, asked["key"]?.ToString() ?? "") is not null;

    string? Keep(string? sound)
    {
        // The limit counts Base64 signs, so 400,000 of them hold about 300,000 bytes of sound.
        if (sound is not { Length: > 0 and <= mostSigns } || !Base64.IsValid(sound)) return null;
        var clips = Store.Get<VoiceShelf>().Clips;
        // The oldest Owner has to be read before its entry is removed below. Its sound is then
        // overwritten, and the old file id finds nothing.
        var entry = new Entry(RandomNumberGenerator.GetHexString(idLength), clips.Count < mostKept ? Store.NextId() : clips[0].Owner);
        if (clips.Count == mostKept) clips.RemoveAt(0);
        clips.Add(entry);
        Store.Get<VoiceClip>(entry.Owner).Sound = sound;
        return entry.FileId;
    }

    string? Find(string? fileId) =>
        Store.Get<VoiceShelf>().Clips.Find(clip => clip.FileId == fileId) is { } entry ? Store.Get<VoiceClip>(entry.Owner).Sound : null;
}
