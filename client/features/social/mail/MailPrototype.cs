/// <summary>The words of a mail that the server names by number.</summary>
public sealed partial class MailPrototype : BasePrototype
{
    [Text] public int TitleId { get; private set; }
    [Text] public int ContentId { get; private set; }

    /// <summary>The server's business.</summary>
    public string accessory { get; private set; } = "";

    public string title => GetString(TitleId);

    /// <summary>With gaps for the mail's parameters.</summary>
    public string content => GetString(ContentId);
}
