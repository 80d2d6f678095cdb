/// <summary>Private lines, out and in.</summary>
public sealed partial class FriendManager
{
    /// <summary>Sends a line to the current partner. False when it hasn't left, so that the player keeps his words.</summary>
    public bool SendChatMessage(string? text, ChatItemInfo? link)
    {
        // The partner's id is taken once here and used for the checks and the message alike.
        if (CurChatFriend is not { PlayerID: var partner })
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Friend_Not_Select);
            return false;
        }
        // Blank text is refused without a tip, unlike the other refusals.
        if (string.IsNullOrWhiteSpace(text)) return false;
        if (IsFriend(EnumFriendType.BlackList, partner))
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Friend_Is_BlackList);
            return false;
        }
        // The length is counted from the text and its link before Expand, so it can differ from
        // the length of the Content that is sent.
        if (ChatInputRow.calculateCharNum(text, link) > ChatModule.Common_Num_Max)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Chat_Max);
            return false;
        }
        return ChatModule.Instance.SendChat(new ChatMessage(EnumChatBodyType.Text)
        {
            Channel = EnumChatChannel.Private, To = partner, From = EntityManager.UserId, Content = link?.Expand(text) ?? text,
        });
    }

    void OnChat(Notification notification)
    {
        if (notification.Content is not ChatMessage { Channel: EnumChatChannel.Private } message) return;
        // Both ends are compared because own lines come through here too. If player 7 talks with
        // 9, a line from 7 matches by To and one from 9 by From. Such a line goes to the open talk
        // and leaves no unread mark.
        if (IsCurrentFriend(message.To) || IsCurrentFriend(message.From))
        {
            MessageController.Instance.SendNotification(NotificationNames.FRIEND_CHAT_CONTENTY, this, message);
            return;
        }
        bool isOwn = EntityManager.IsUser(message.From);
        // The mark is kept under the other end of the talk, never under the player himself; the
        // cue sounds for lines from others.
        RefreshPendingFriend(isOwn ? message.To : message.From, EnumOperateType.Addition);
        if (!isOwn) AudioManager.Instance.Play(EnumCue.Notice);
    }
}
