/*
 * Shows one channel's conversation with its input row, and loudspeaker lines one after another in
 * a bar above. Every change of channel goes through showChannel, which keeps the tab, the input
 * and the conversation in step with currentChannel. On opening and after a change of scene,
 * checkChannel first replaces a battle channel that isn't available. New lines arrive through
 * handleChat, while OnUpdate works off speakerQueue. The main screen's strip is hidden from OnLoad
 * until OnRelease.
 */
using Engine.UI;
using static EnumChatChannel;

/// <summary>The chat window: one public channel at a time, and what comes through the loudspeaker.</summary>
public sealed class ChatUI : WindowUI
{
    const int speakerWidth = 520, speakerShowTime = 5;
    const EnumSceneType siege = (EnumSceneType)190;

    /// <summary>
    /// The names are those of the button nodes. showChannel looks a tab up by its channel, so each
    /// channel it is given needs an entry here.
    /// </summary>
    static readonly (string Name, EnumChatChannel Channel)[] tabs =
    [
        ("world", World), ("team", Team), ("gang", Gang), ("identity", Identity), ("current", Current),
        ("system", EnumChatChannel.System), ("makeTeam", MakeTeam), ("event", Event), ("war", War),
    ];

    [Child("parent")] readonly TweenPosition slide = null!;
    [Child("parent/btns")] readonly Node buttons = null!;
    [Child("lines")] readonly ChatConversation lines = null!;
    [Child("input")] readonly ChatInputRow input = null!;
    [Child("parent/notice")] readonly Node notice = null!;
    [Child("parent/setting")] readonly Button settings = null!;
    [Child("parent/speaker1")] readonly Button openSpeaker = null!;
    [Child("parent/speaker")] readonly Sprite speaker = null!;
    [Child("parent/speaker/line")] readonly Node speakerLine = null!;
    [Child("parent/speaker/look")] readonly Label speakerLook = null!;
    [Child("parent/kr")] readonly Node editionNotice = null!;

    readonly Queue<ChatMessage> speakerQueue = [];
    EnumChatChannel currentChannel;
    double speakerEndShowTime;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        foreach (var (name, channel) in tabs) buttons.Find(name)!.OnClick(() => showChannel(channel));
        settings.OnClick(() => Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.ChatSettingUI));
        openSpeaker.OnClick(() => Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.SpeakerUI));
        this.Listen(NotificationNames.CHAT_REFRESH, handleChat);
        this.Listen(NotificationNames.CHAT_SPEAKER, notification => speakerQueue.Enqueue((ChatMessage)notification.Content!));
        this.Listen(NotificationNames.FRIEND_REFRESH_LIST, OnListChanged);
        // If the channel is still allowed, showChannel returns at once and the conversation stays
        // as it is.
        this.Listen(NotificationNames.CHANGE_SCENE, () => showChannel(checkChannel(currentChannel)));
        editionNotice.Active = Game.Instance.languageType == EnumLanguageType.KR;
        showChannel(checkChannel(ChatModule.Instance.Common_Open_Channel));
        MessageController.Instance.SendNotification(NotificationNames.CHAT_MAINUI_ENABLE, this, false);
    }

    public override void OnUpdate(float deltaTime)
    {
        // A line keeps the bar for its full time, however many wait. With an empty queue the end
        // time has passed, so a new line appears at the next update.
        if (Clock.Time < speakerEndShowTime) return;
        speaker.Node.Active = speakerQueue.TryDequeue(out var next);
        if (next is null) return;
        const int padding = 5;      // two lines end above the conversation
        Utilities.DestroyChildren(speakerLine);
        var item = UIUtility.LoadAndInstance<ChatItem>(speakerLine, "ChatSysItem")!;
        item.InitData(next, speakerWidth, speakerLook, isCanClick: true, padding, isInMainUI: false);
        (speaker.Height, speakerEndShowTime) = (item.Height, Clock.Time + speakerShowTime);
    }

    public override void OnRelease()
    {
        // The channel is kept for the next opening, unless none was ever shown. The module may
        // already be gone by now.
        if (currentChannel != default) ChatModule.Running?.Common_Open_Channel = currentChannel;
        MessageController.Instance.SendNotification(NotificationNames.CHAT_MAINUI_ENABLE, this, true);
    }

    protected override void OnCloseClicked()
    {
        // Close waits for the slide to end, or the window would vanish before the movement is
        // seen.
        slide.SetFinished(_ => Close());
        slide.PlayBackward();
    }

    /// <summary>The battle's channel is only there in a battle.</summary>
    EnumChatChannel checkChannel(EnumChatChannel wanted)
    {
        // Without a scene module or a scene row the pattern doesn't match, which counts as no
        // battle.
        bool isAtWar = ModuleHelper.sceneModule?.sceneMapPrototype?.SceneType is EnumSceneType.GreatWall or siege;
        buttons.Find("war")!.Active = isAtWar;
        return wanted == War && !isAtWar ? Event : wanted;
    }

    void showChannel(EnumChatChannel channel)
    {
        // A second click on the open tab must not load the conversation again.
        if (channel == currentChannel) return;
        input.Channel = currentChannel = channel;
        buttons.Find(Array.Find(tabs, tab => tab.Channel == channel).Name)!.Get<Toggle>()!.Value = true;
        // Players can't write in these three, so the notice takes the place of the input.
        bool isReadOnly = channel is EnumChatChannel.System or Event or MakeTeam;
        (notice.Active, input.Node.Active) = (isReadOnly, !isReadOnly);
        input.ShowVoice(false);
        loadChannelContent();
    }

    void loadChannelContent() => lines.Show(ChatModule.Instance.GetListByChannel(currentChannel).Where(line => !line.IsBlocked));

    void OnListChanged(Notification notification)
    {
        if (notification.Content is not EnumFriendType.BlackList) return;
        // Rebuilt only if a line on show is now from a blocked sender; other changes to the list
        // leave the conversation alone.
        if (lines.Node.GetAllBelow<ChatItem>().Any(item => item.Message.IsBlocked)) loadChannelContent();
    }

    void handleChat(Notification notification)
    {
        // Lines of other channels need no handling here, since loadChannelContent takes them from
        // ChatModule when their tab is chosen.
        if (notification.Content is ChatMessage line && line.Channel == currentChannel) lines.Add(line);
    }
}
