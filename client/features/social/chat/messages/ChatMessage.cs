/*
 * Holds one chat line and carries it to and from JSON. Coming in, Parse has Read take the fields
 * from the body, adds time and horn from the ChatInfo around it, and lets AnalyzeContent cut the
 * text into segments. Going out, ToString stamps the player as sender and ToSystemString the
 * system, and both end in ToBody. The stamps change the message itself, while ToBody only reads
 * it.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>One line of any channel, and the JSON body in which it travels.</summary>
public sealed partial class ChatMessage(EnumChatBodyType bodyType)
{
    public const long FromSystem = -1;

    /// <summary>
    /// The sign tells the sender: above 0 a player, below 0 the system, whose Content may be a row
    /// number with values. A body without this field gives 0, which counts as neither.
    /// </summary>
    public long From { get; set; }

    /// <summary>The receiver of a private line.</summary>
    public long To { get; set; }
    public string? Name { get; set; }
    public EnumChatChannel Channel { get; set; }
    public string? Content { get; set; }

    /// <summary>Seconds since 1970; no part of the body.</summary>
    public long SendTime { get; set; }
    public int Level { get; set; }
    public int PeakLevel { get; set; }
    public int VipLevel { get; set; }

    /// <summary>The sender's rank of honour.</summary>
    public int Touxian { get; set; }
    public string? Icon { get; set; }
    public EnumChatBodyType BodyType { get; set; } = bodyType;
    public bool IsSpeaker { get; set; }
    public EnumProfession Job { get; set; }
    public EnumSex Sex { get; set; }
    public EnumIdentityType Identity { get; set; }

    /// <summary>None for a body that can't be read. The channel that counts is the one in the body.</summary>
    public static ChatMessage? Parse(ChatInfo info, EnumChatChannel ch)
    {
        LogCtrl.Debug(info.Content);
        try
        {
            // Empty content, broken JSON and JSON that is no object all throw here, and the catch
            // below turns that into null.
            var message = Read(JsonNode.Parse(info.Content ?? "") as JsonObject ?? throw new FormatException("It is no object."));
            (message.SendTime, message.IsSpeaker) = (info.SendTime, info.Horn == 1);
            // Must follow Read, since the sign of From decides how the text is resolved.
            message.AnalyzeContent();
            return message;
        }
        catch (Exception e)
            when (e is JsonException or FormatException or OverflowException or ArgumentException or InvalidOperationException)
        {
            LogCtrl.Debug($"A line on {ch} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Makes the player the sender, and gives the body.</summary>
    public override string ToString()
    {
        // Overwrites the sender, so even writing the message into a log string changes it. Without
        // a user entity the sender stays as it was.
        if (EntityManager.User is { } user)
        {
            From = user.entityId;
            Name = user.entityName;
            Level = user.level;
            PeakLevel = user.peakLevel;
            (Job, Sex, VipLevel) = ((EnumProfession)user.profession, (EnumSex)user.sex, user.VIPLevel);
            (Touxian, Identity) = (user.GetIntAttribute((int)EnumAttributeType.HonorTitle), IdentityManager.Instance.identityCamp);
        }
        // Removes the two characters backslash and n as well as real line feeds.
        Content = Content?.Replace("\\n", "").Replace("\n", "");
        return ToBody();
    }

    /// <summary>Makes the system the sender, and gives the body.</summary>
    public string ToSystemString()
    {
        // The negative sender makes AnalyzeContent, on the reading side, look up Content as a row
        // number with its parameters.
        From = FromSystem;
        Name = "";
        Level = PeakLevel = VipLevel = 0;
        Job = EnumProfession.JianDun;
        Sex = EnumSex.Male;
        return ToBody();
    }

    /// <summary>The body with the sender as it stands.</summary>
    public string ToBody() => Json.Write(new
    {
        From, To, Name, Channel = (int)Channel, Content, Level, PeakLevel, VipLevel, Touxian, Icon,
        BodyType = (int)BodyType, IsSpeaker, Job = (int)Job, Sex = (int)Sex, Identity = (int)Identity,
    });

    static ChatMessage Read(JsonObject body)
    {
        // The keys are the property names, so renaming a property changes which bodies can be
        // read. IsSpeaker is written to the body but not read here, as Parse takes it from Horn.
        return new((EnumChatBodyType)Number(nameof(BodyType)))
        {
            Channel = (EnumChatChannel)Number(nameof(Channel), (int)EnumChatChannel.World),
            From = Id(nameof(From)),
            To = Id(nameof(To)),
            Name = Text(nameof(Name)),
            Content = Text(nameof(Content)) ?? "",
            Level = Number(nameof(Level)),
            PeakLevel = Number(nameof(PeakLevel)),
            VipLevel = Number(nameof(VipLevel)),
            Icon = Text(nameof(Icon)) ?? "",
            Job = (EnumProfession)Number(nameof(Job), (int)EnumProfession.JianDun),
            Sex = (EnumSex)Number(nameof(Sex)),
            Touxian = Number(nameof(Touxian)),
            Identity = (EnumIdentityType)Number(nameof(Identity)),
        };

        // A string and a number come out alike, so 5 and "5" read the same. A missing or null key
        // gives the default; a value that is no number, or too large a one, throws, and Parse then
        // gives null for the whole line.
        string? Text(string key) => body[key]?.ToString();
        long Id(string key) => Text(key) is { } text ? long.Parse(text, CultureInfo.InvariantCulture) : 0;
        int Number(string key, int otherwise = 0) => Text(key) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : otherwise;
    }
}
