/// <summary>A link that waits in a chat input: the name that stands there, and the tag that is sent for it.</summary>
public sealed record ChatItemInfo(string Name, string Info)
{
    /// <summary>Hands a thing's link to whichever chat input is open.</summary>
    public static void Offer(string name, string tag) =>
        MessageController.Instance.SendNotification(NotificationNames.CHAT_ITEM, null, new ChatItemInfo($"[{name}]", tag));

    public string Expand(string text) => text.Replace(Name, Info);
}
