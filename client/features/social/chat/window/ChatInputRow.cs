using Engine.UI;

/// <summary>Where the player writes or speaks a line. It takes emoji, and one link to a thing.</summary>
public sealed class ChatInputRow : Component
{
    [Child("text")] readonly Node textArea = null!;
    [Child("text/bg")] readonly TextInput _inputContent = null!;
    [Child("text/send")] readonly Button _btnSend = null!;
    [Child("text/face")] readonly Button _btnEmoji = null!;
    [Child("text/audio")] readonly Button toVoice = null!;
    [Child("voice")] readonly Node voiceArea = null!;
    [Child("voice/keys")] readonly Button toText = null!;
    [Child("voice/record")] readonly Button _btnMic = null!;

    readonly Dictionary<long, (string, ChatItemInfo?)> drafts = [];
    ChatItemInfo? itemInfo;

    /// <summary>What has left the field, until the server has put it out.</summary>
    (string Text, ChatItemInfo? Link)? underWay;

    /// <summary>Where the line goes.</summary>
    public EnumChatChannel Channel { get; set; }

    /// <summary>The receiver of a private line. What was written for another waits until he is chosen again.</summary>
    public long Peer
    {
        get;
        set
        {
            if (value == field) return;
            drafts[field] = (_inputContent.Value, itemInfo);
            (_inputContent.Value, itemInfo) = drafts.GetValueOrDefault(field = value, ("", null));
            underWay = null;
        }
    }

    /// <summary>Sends in the row's place, and says whether it went; only then is the input emptied.</summary>
    public Func<string, ChatItemInfo?, bool>? Send { get; set; }

    /// <summary>The chat window stays open beneath a private talk that began in it.</summary>
    bool TakesInserts =>
        Running && (Channel == EnumChatChannel.Private || Screens.GetUIObject(EnumUIType.Panel_SocialUI) is null);

    /// <summary>How long a text counts as: links and emoji have their own weights.</summary>
    public static int calculateCharNum(string text, ChatItemInfo? link)
    {
        int weight = 0;
        if (link is not null && text.Contains(link.Name)) (weight, text) = (ChatModule.Common_Num_Equip, text.Replace(link.Name, ""));
        foreach (var tag in ChatMessage.Tags().EnumerateMatches(text)) weight += ChatModule.Common_Num_Emoji - tag.Length;
        return weight + text.Trim().Length;
    }

    public void TakeKeys() => Focus.Set(_inputContent);

    public void ShowVoice(bool shown) => (voiceArea.Active, textArea.Active) = (shown, !shown);

    protected override void OnWake()
    {
        _btnSend.OnClick(btnSend_Click);
        _inputContent.Submitted += _ => btnSend_Click();
        _btnEmoji.OnClick(() => Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.ChatOtherUI));
        toVoice.OnClick(() => ShowVoice(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.TeamVoice, sendMsg: true)));
        toText.OnClick(() => ShowVoice(false));
        _btnMic.OnHold(pressed => ChatModule.Instance.ShowChatAudioUI(Channel, pressed, Peer));
        this.Listen(NotificationNames.CHAT_EMOJI, AddEmoji);
        this.Listen(NotificationNames.CHAT_ITEM, AddLink);
        this.Listen(NotificationNames.CHAT_REFRESH, line =>
        {
            if (line.Content is ChatMessage { From: var from } && EntityManager.IsUser(from)) underWay = null;
        });
        this.Listen(NotificationNames.CHAT_REFUSED, TakeBack);
        if (!LocalizationConfig.IsNotShowChatVoice()) return;

        // The field takes the room of the microphone.
        float room = _inputContent.Node.LocalPosition.X - toVoice.Node.LocalPosition.X;
        toVoice.Node.Active = false;
        _inputContent.Node.LocalPosition -= new Vector3(room, 0, 0);
        _inputContent.Node.Get<Widget>()!.Width += room;
        _inputContent.Label!.Width += room;
    }

    void AddEmoji(Notification notification)
    {
        if (!TakesInserts) return;
        _inputContent.Value += notification.Content as string;
        TakeKeys();       // or the rest of the sentence would steer the figure
    }

    void AddLink(Notification notification)
    {
        const StringComparison anyCase = StringComparison.OrdinalIgnoreCase;
        if (!TakesInserts || notification.Content is not ChatItemInfo link) return;
        if (itemInfo is not null && _inputContent.Value.Contains(itemInfo.Name, anyCase))
            _inputContent.Value = _inputContent.Value.Replace(itemInfo.Name, link.Name, anyCase);
        else _inputContent.Value += link.Name;
        itemInfo = link;
        TakeKeys();
    }

    void btnSend_Click()
    {
        if (!(Send ?? SendOnChannel)(_inputContent.Value, itemInfo)) return;
        underWay = (_inputContent.Value, itemInfo);
        (_inputContent.Value, itemInfo) = ("", null);
    }

    void TakeBack()
    {
        if (underWay is { } refused && _inputContent.Value == "") (_inputContent.Value, itemInfo) = refused;
        underWay = null;
    }

    bool SendOnChannel(string text, ChatItemInfo? link)
    {
        text = text.Trim();
        if (!ChatModule.CheckSpeaker(Channel)) return false;
        if (text != "" && calculateCharNum(text, link) <= ChatModule.Common_Num_Max)
            return ChatModule.Instance.SendChat(new(EnumChatBodyType.Text)
            {
                Channel = Channel, To = Peer, Content = link?.Expand(text) ?? text
            });
        MessageTipsManager.ShowMessage(text == "" ? LangStringDefine.Chat_Empty : LangStringDefine.Chat_Max);
        return false;
    }
}
