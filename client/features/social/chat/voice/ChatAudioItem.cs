/*
 * Shows a voice clip's length on the side for the player's own or another's clip, and plays it on
 * a click. Init must run first, since click and unread marks go by the file ID it stores.
 */
using Engine.UI;

/// <summary>A voice message in a chat line; a click plays it.</summary>
public sealed class ChatAudioItem : Component
{
    [Child("bg")] readonly Node GoBg = null!;
    [Child("other")] readonly Node GoOther = null!;
    [Child("self")] readonly Node GoSelf = null!;
    [Child("other/time")] readonly Label LblTime1 = null!;
    [Child("self/time")] readonly Label LblTime2 = null!;
    [Child("unread{0}")] readonly Node[] GoUnread = null!;

    string strFileId = "";

    public void Init(ChatAudioContent content, bool isShowSelf)
    {
        (GoSelf.Active, GoOther.Active) = (isShowSelf, !isShowSelf);
        (isShowSelf ? LblTime2 : LblTime1).Text = $"{content.Time}''";
        strFileId = content.FileID;
        GoBg.OnClick(GoBg_Click);
        this.Follow(handleRead, NotificationNames.CHAT_AUDIO_ALREADREAD);
    }

    void GoBg_Click() => ChatModule.Instance.PlayRecrod(strFileId, isClearAutoPlay: true);

    /// <summary>
    /// The handler isn't told which clip was heard, so each item looks for its own ID in the list.
    /// </summary>
    void handleRead() => activeUnread(!ChatModule.Instance.AlreadyReadList.Contains(strFileId));

    void activeUnread(bool show)
    {
        foreach (var mark in GoUnread) mark.Active = show;
    }
}
