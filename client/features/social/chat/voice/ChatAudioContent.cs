/// <summary>A voice message: its file at the voice service, and its length in seconds.</summary>
public sealed record ChatAudioContent(string FileID, int Time)
{
    /// <summary>From the field of its tag; none when that is something else.</summary>
    public static ChatAudioContent? Parse(string field) =>
        field.Split('|') is [var file, var length, ..] && int.TryParse(length, out int seconds) ? new(file, seconds) : null;

    public override string ToString() => $"[msg:{(int)EnumChatData.Audio}:{FileID}|{Time}]";
}
