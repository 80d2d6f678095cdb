using System.Text.Encodings.Web;
using System.Text.Json;

namespace Server;

/// <summary>Who hears a chat line. The gang is the war group.</summary>
public enum ChatChannel { System = 1, World, Current, Team, Gang, Identity, Private, War, Event, MakeTeam }

/// <summary>A chat line as clients read it. A system line is from -1, and says "row,word,…".</summary>
sealed record ChatBody(long From, long To, string Name, ChatChannel Channel, string Content)
{
    static readonly JsonSerializerOptions json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public int Level { get; init; }
    public int PeakLevel { get; init; }
    public int VipLevel { get; init; }
    public int Touxian { get; init; }
    public int BodyType { get; init; }
    public int Job { get; init; } = 1;
    public int Sex { get; init; }
    public int Identity { get; init; }

    /// <summary>None for what is no body.</summary>
    public static ChatBody? Read(string? text)
    {
        try { return JsonSerializer.Deserialize<ChatBody>(text ?? ""); }
        catch (JsonException) { return null; }
    }

    public string Write() => JsonSerializer.Serialize(this, json);
}
