/// <summary>Keeps the lines of all channels and the player's chat settings, and sends what he says.</summary>
public sealed partial class ChatModule : BaseObject, IServerMessage, IUpdate
{
    /// <summary>What a link and an emoji count for, and how much a line may have.</summary>
    public const int Common_Num_Equip = 50, Common_Num_Emoji = 10, Common_Num_Max = 80;

    readonly Dictionary<EnumChatChannel, Queue<ChatMessage>> chatDict = Enum.GetValues<EnumChatChannel>()
        .Where(channel => channel != EnumChatChannel.Private).ToDictionary(channel => channel, _ => new Queue<ChatMessage>());
    readonly Dictionary<long, Queue<ChatMessage>> privateDict = [];
    readonly Queue<ChatMessage> tempQueue = [];
    readonly List<EnumChatChannel> textShieldList = [], audioShieldList = [];

    public static ChatModule Instance => Running!;

    /// <summary>None while the modules are away.</summary>
    public static ChatModule? Running => ModuleManager.Instance.GetModule<ChatModule>();

    public EnumUpdateOrder Order => EnumUpdateOrder.First;

    /// <summary>A queue holds one line more than this.</summary>
    public int Common_Num_ChatCount { get; set; } = 50;
    public EnumChatChannel Common_Open_Channel { get; set; } = EnumChatChannel.Event;
    public bool IsWifiAutoPlay { get; set; }
    public IReadOnlyList<EnumChatChannel> ShieldTextChannel => textShieldList;
    public IReadOnlyList<EnumChatChannel> ShieldAudioChannel => audioShieldList;

    /// <summary>The lists change when the server answers.</summary>
    public static void SendShieldChannel(List<EnumChatChannel> channels, List<EnumChatChannel> autoPlay, bool isWifiPlay)
    {
        var wish = new CGShieldChannel { Wifi = isWifiPlay ? 1 : 0 };
        foreach (var channel in channels) wish.AddChannels((int)channel);
        foreach (var channel in autoPlay) wish.AddAutoPlay((int)channel);
        Send(wish);
        MessageTipsManager.ShowMessage(LangStringDefine.Chat_SettingsSaved);
    }

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPushChatMsg>(handleGCPushChatMsg);
        net.Register<GCSendChatSetting>(handleGCShieldChannel);
        net.Register<GCNpcSpeak>(handleGCNpcSpeak);
        net.Register<GCPushLamp>(handleGCPushLamp);
    }

    public ChatMessage CreateSystemMessage(EnumChatChannel ch, string msg)
    {
        var message = new ChatMessage(EnumChatBodyType.Text) { Channel = ch, From = ChatMessage.FromSystem, Content = msg };
        Add(message);
        return message;
    }

    /// <summary>A line that only this player sees.</summary>
    public void Add(ChatMessage cm)
    {
        cm.SendTime = TimeManager.Instance.GetUnix();
        cm.AnalyzeContent();
        if (cm.ContentQueue is not null) addToDict(cm);
    }

    /// <summary>The oldest first.</summary>
    /// <param name="from">The partner, for private lines.</param>
    public List<ChatMessage> GetListByChannel(EnumChatChannel ch, long from = 0) =>
        [.. (ch == EnumChatChannel.Private ? privateDict.GetValueOrDefault(from) : chatDict.GetValueOrDefault(ch)) ?? []];

    public void Clear(EnumChatChannel ch) => chatDict.GetValueOrDefault(ch)?.Clear();

    public void OnUpdate(float ElapsedSeconds)
    {
        while (tempQueue.TryDequeue(out var message)) Tell(NotificationNames.CHAT_REFRESH, message);
        if (hasUnsavedLines) SaveHistory();
        WatchNpcLine();
        voice?.Poll();
    }

    protected override void OnLoad()
    {
        Listen(NotificationNames.USER_BUILD_END, LoadHistory);
        Listen(NotificationNames.REFRESH_SELECTROLE_UI, ForgetDeleted);
    }

    protected override void OnRelease()
    {
        SaveHistory();
        ReleaseVoice();
    }

    /// <summary>One without lines says that the player's own didn't go out.</summary>
    void handleGCPushChatMsg(GCPushChatMsg push)
    {
        if (push.chatInfosCount == 0)
        {
            channelColddown.Remove((EnumChatChannel)push.Channel);
            Tell(NotificationNames.CHAT_REFUSED);
        }
        foreach (var info in push.chatInfosList)
        {
            if (ChatMessage.Parse(info, (EnumChatChannel)push.Channel) is not { ContentQueue: not null } message) continue;
            if (message.IsBlocked) continue;
            addToDict(message);
            createABubble(message);
            if (!message.IsSpeaker) continue;
            Tell(NotificationNames.CHAT_SPEAKER, message);
            MessageTipsManager.ShowMessageForAcoustic(message.ToSpeakerString());
        }
    }

    void handleGCShieldChannel(GCSendChatSetting setting)
    {
        textShieldList.Clear();
        audioShieldList.Clear();
        textShieldList.AddRange(setting.channelsList.Distinct().Select(channel => (EnumChatChannel)channel));
        audioShieldList.AddRange(setting.autoPlayList.Distinct().Select(channel => (EnumChatChannel)channel));
        IsWifiAutoPlay = setting.Wifi != 0;
    }

    void addToDict(ChatMessage msg)
    {
        tempQueue.Enqueue(msg);
        if (msg.Channel == EnumChatChannel.Private)
        {
            bool isOwn = EntityManager.IsUser(msg.From);
            long partner = isOwn ? msg.To : msg.From;
            privateDict.TryAdd(partner, []);
            Keep(privateDict[partner], msg);
            hasUnsavedLines = true;
            if (!isOwn) FriendModule.Instance.AddRecent(msg);
        }
        else if (chatDict.TryGetValue(msg.Channel, out var lines)) Keep(lines, msg);
        else LogCtrl.Debug($"chatDict不包含：{msg.Channel}");
    }

    void Keep(Queue<ChatMessage> lines, ChatMessage line)
    {
        if (lines.Count > Common_Num_ChatCount) lines.Dequeue();
        lines.Enqueue(line);
    }
}
