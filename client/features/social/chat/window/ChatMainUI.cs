/*
 * Collects new public chat lines and draws the latest few on the main screen. handleChat puts a
 * line into tempList, OnLateStep has loadList turn what waits into items, and Arrange stacks them
 * and drops what no longer fits. EventOpenFunction decides which buttons show, from the unlocked
 * functions, isWindowOpen and isChoosing, so it has to run after either flag changes. The chat
 * window hides and restores the strip through CHAT_MAINUI_ENABLE.
 */
using Engine.UI;

/// <summary>The main screen's strip with the newest public lines, the way to friends and mail, and the microphone.</summary>
[Control("MainChat")]
public sealed class ChatMainUI : Component, IRedPointable
{
    const int mostLines = 4, lineWidth = 340, margins = 5;

    [Child("Chat")] readonly Node GoClickArea = null!;
    [Child("Lines")] readonly Panel TbCommon = null!;
    [Child("Lines/Cells")] readonly Node cells = null!;
    [Child("Empty")] readonly Node empty = null!;
    [Child("Template")] readonly Label LblTemplate = null!;
    [Child("Friend_Button")] readonly Button btnFriend = null!;
    [Child("Friend_Button/Reds")] readonly Node RedPointParent = null!;
    [Child("Friend_Button/Reds/redPoint")] readonly Node RedPoint = null!;
    [Child("Friend_Button/Mail")] readonly Node ObjEmailTip = null!;
    [Child("Mic")] readonly Button BtnMic = null!;
    [Child("SelectChannel")] readonly Button BtnSelectChannel = null!;
    [Child("SelectChannel/Label")] readonly Label LblCurrentChannel = null!;
    [Child("Channels")] readonly TweenScale TsChannel = null!;
    [Child("Channels/Back")] readonly Button BtnBack = null!;

    /// <summary>
    /// Oldest first: index 0 is the top line and the first to go.
    /// </summary>
    readonly List<ChatItem> queueCommon = [];

    /// <summary>What has come since the strip was last drawn; only what it has room for.</summary>
    readonly Queue<ChatMessage> tempList = [];
    /// <summary>
    /// Where the microphone speaks. It doesn't filter the lines shown.
    /// </summary>
    EnumChatChannel currentChannel = EnumChatChannel.World;
    bool isWindowOpen, isChoosing;

    public void RefreshRedPoint(EnumSystemOpen systemOpen, bool show)
    {
        if (systemOpen == EnumSystemOpen.Social_Friend) RedPoint.Active = show;
        else if (systemOpen == EnumSystemOpen.Social_Mail) RefreshMailTip();
    }

    protected override void OnWake()
    {
        btnFriend.OnClick(EventClickFriend);
        GoClickArea.OnClick(GoClickArea_Click);
        BtnMic.OnHold(BtnMic_Click);
        BtnSelectChannel.OnClick(() => BtnSelectChannel_Click(open: true));
        BtnBack.OnClick(() => BtnSelectChannel_Click(open: false));
        foreach (var channel in
            (EnumChatChannel[])[EnumChatChannel.World, EnumChatChannel.Identity, EnumChatChannel.Team, EnumChatChannel.Gang])
            TsChannel.Node.Find($"{channel}")!.OnClick(() => BtnChannel_Click(channel));
        this.Listen(NotificationNames.CHAT_REFRESH, handleChat);
        this.Listen(NotificationNames.CHAT_MAINUI_ENABLE, handleEnable);
        this.Listen(NotificationNames.FRIEND_REFRESH_LIST, DropUnwanted);
        this.Follow(EventOpenFunction, NotificationNames.SYSTEM_OPEN_FUNCTION);
        this.Follow(RefreshMailTip, NotificationNames.MAIL_REFRESH);
        MainUIRedPointListioner.RegisterRedPoint(this);
        RedPoint.Active = MainUIRedPointListioner.GetRedPointState(EnumSystemOpen.Social_Friend);
    }

    protected override void OnDestroyed() => MainUIRedPointListioner.UnResgisterRedPoint(this);

    protected override void OnLateStep()
    {
        // While the strip is hidden, lines wait in tempList and are drawn once it shows again.
        if (tempList.Count > 0 && GoClickArea.Active) loadList();
    }

    static void EventClickFriend() => Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.Panel_SocialUI);

    /// <summary>
    /// No receiver is needed, as the channels offered here are all public.
    /// </summary>
    void BtnMic_Click(bool pressed) => ChatModule.Instance.ShowChatAudioUI(currentChannel, pressed, 0);

    static void GoClickArea_Click()
    {
        if (SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.ChatSelect, sendMsg: true))
            Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.ChatUI);
    }

    void EventOpenFunction()
    {
        btnFriend.Node.Active = Shows(EnumSystemOpen.Social);
        GoClickArea.Active = Shows(EnumSystemOpen.ChatSelect);
        // The microphone needs both the unlocked function and an edition with voice. The channel
        // button depends on it, and also steps aside while the list of channels is open.
        BtnMic.Node.Active = Shows(EnumSystemOpen.TeamVoice) && !LocalizationConfig.IsNotShowChatVoice();
        BtnSelectChannel.Node.Active = BtnMic.Node.Active && !isChoosing;
        LblCurrentChannel.Text = ChatCommonPrototype.Of(currentChannel)?.Desc ?? "";

        bool Shows(EnumSystemOpen function) => !isWindowOpen && SystemOpenLimitManager.Instance.IsAlreadyOpen(function);
    }

    void RefreshMailTip()
    {
        // A mail that holds a reward keeps the tip on even without a red point. Without a mail
        // module the comparison with true gives false.
        ObjEmailTip.Active = MainUIRedPointListioner.GetRedPointState(EnumSystemOpen.Social_Mail)
            || ModuleManager.Instance.GetModule<MailModule>()?.GetMapAllData().Values.Any(mail => mail.HoldsReward) == true;
        // The friends' red point sits below this node, so the mail tip takes its place while it is
        // on.
        RedPointParent.Active = !ObjEmailTip.Active;
    }

    void handleEnable(Notification notification)
    {
        // The chat window sends false when it opens and true when it is released, so the value is
        // turned round here.
        isWindowOpen = notification.Content is false;
        EventOpenFunction();
        // Channels switched off in the settings have no notification here; their lines leave when
        // the chat window opens or closes.
        DropUnwanted();
    }

    void handleChat(Notification notification)
    {
        if (notification.Content is not ChatMessage { Channel: not EnumChatChannel.Private } line || IsUnwanted(line)) return;
        // With four lines waiting, a fifth pushes out the first, so a busy channel can't pile up
        // items to draw.
        if (tempList.Count == mostLines) tempList.Dequeue();
        tempList.Enqueue(line);
    }

    static bool IsUnwanted(ChatMessage line) => line.IsBlocked || ChatModule.Running?.ShieldTextChannel.Contains(line.Channel) == true;

    /// <summary>A channel that is switched off, or a sender who is blocked, also leaves what the strip shows already.</summary>
    void DropUnwanted()
    {
        // FindAll returns a list of its own, so Drop may take items out of queueCommon during the
        // loop.
        foreach (var item in queueCommon.FindAll(item => IsUnwanted(item.Message))) Drop(item);
        Arrange();
    }

    /// <summary>At once, or it would be drawn once more below the line that takes its place.</summary>
    void Drop(ChatItem item)
    {
        queueCommon.Remove(item);
        item.Node.DestroyNow();
    }

    void loadList()
    {
        while (tempList.TryDequeue(out var line))
        {
            // Asked a second time, because the sender may have been blocked or the channel
            // switched off while the line waited.
            if (IsUnwanted(line)) continue;
            var item = UIUtility.LoadAndInstance<ChatItem>(cells, "ChatMainItem")!;
            item.InitData(line, lineWidth, LblTemplate, isCanClick: true, heightPadding: 0, isInMainUI: true);
            queueCommon.Add(item);
            // Checked after each addition, so the list is never more than one over and a single
            // drop is enough.
            if (queueCommon.Count > mostLines) Drop(queueCommon[0]);
        }
        Arrange();
    }

    /// <summary>Long lines push older ones out, whole: none is cut at the upper edge.</summary>
    void Arrange()
    {
        while (queueCommon.Count > 1 && queueCommon.Sum(item => item.Height) > TbCommon.Height - margins) Drop(queueCommon[0]);
        // The loop above spares the last line even if it is higher than the panel, so this turns
        // on only when there was no line at all.
        empty.Active = queueCommon.Count == 0;
        // Each line starts where the one above ends: heights of 20, 40 and 20 give positions 0,
        // -20 and -60.
        float y = 0;
        foreach (var item in queueCommon)
        {
            item.Node.LocalPosition = new(0, y, 0);
            y -= item.Height;
        }
    }

    void BtnChannel_Click(EnumChatChannel channel)
    {
        // A channel the player may not use leaves the former choice in place; the list closes
        // either way.
        if (ChatModule.CheckMember(channel)) currentChannel = channel;
        BtnSelectChannel_Click(open: false);
    }

    void BtnSelectChannel_Click(bool open)
    {
        isChoosing = open;
        TsChannel.Node.Active = true;
        // The flag is read when the movement ends, not now. A list reopened while it was closing
        // therefore stays visible.
        TsChannel.SetFinished(_ => TsChannel.Node.Active = isChoosing);
        if (open) TsChannel.PlayForward();
        else TsChannel.PlayBackward();
        // Also renews the label, which is why BtnChannel_Click sets the channel before it calls
        // this.
        EventOpenFunction();
    }
}
