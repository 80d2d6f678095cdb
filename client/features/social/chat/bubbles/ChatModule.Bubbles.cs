using Engine.UI;

/// <summary>Words outside the chat: bubbles over heads, of which the NPCs' take turns, and the marquee.</summary>
public sealed partial class ChatModule
{
    /// <summary>Units of the interface for a metre over a head.</summary>
    const float Common_Bubble_Ratio = 70;
    const int headBone = 11;

    readonly Queue<GCNpcSpeak> npcSpeakQueue = [];
    bool isShowNpcSpeak;
    CharacterEntity? npcSpeaker;
    ChatBubble? npcBubble;

    public void CreateNpcBubble(CharacterEntity? be, string msg, float time)
    {
        if (!Says(be, msg, time)) ShowNextNpcBubble();
    }

    /// <summary>Shows what a character was to say before he had a model.</summary>
    public void ShowPendingBubble(CharacterEntity speaker)
    {
        const float overFeet = 2.4f;
        if (speaker is not { tbChatBubble: var (msg, time), characterInstance: { } model }) return;
        speaker.tbChatBubble = null;
        (npcSpeaker, npcBubble) = (speaker, ChatBubble.Show(model.tran, overFeet, msg, time, isNpcSpeak: true));
    }

    /// <summary>Passes over the lines of those who have left.</summary>
    public void ShowNextNpcBubble()
    {
        (npcSpeaker, npcBubble, isShowNpcSpeak) = (null, null, false);
        while (!isShowNpcSpeak && npcSpeakQueue.TryDequeue(out var line))
            isShowNpcSpeak = Says(Speaker(line.Guid), LangStringDefine.GetString(line.MsgID), line.Time);
    }

    public void CreateNpcMessage(BaseEntity item, string content, EnumChatChannel current) =>
        Add(new(EnumChatBodyType.Text) { Name = item.entityName, From = ChatMessage.FromSystem, Content = content, Channel = current });

    bool Says(CharacterEntity? speaker, string text, float seconds)
    {
        (npcSpeaker, npcBubble) = (speaker, null);
        if (speaker is null || CinemaManager.IsShowing || PlanesManager.Hides(speaker)) return false;
        if (!HasHead(speaker)) speaker.tbChatBubble = (text, seconds);
        else npcBubble = BubbleOver(speaker, text, seconds, isNpcSpeak: true);
        return true;
    }

    static CharacterEntity? Speaker(long id) =>
        EntityManager.IsUser(id) ? EntityManager.User : EntityManager.Instance.GetEntity(id) as CharacterEntity;

    /// <summary>Before its body has loaded, a figure is but a point on the ground.</summary>
    static bool HasHead(CharacterEntity speaker) => speaker.characterInstance?.GetModelObj() != null;

    static ChatBubble? BubbleOver(CharacterEntity speaker, string text, float seconds, bool isNpcSpeak)
    {
        float height = speaker.uiHeadInfo is { } plate ? Bounds.Of(plate.Node).Size.Y : 0;
        var bone = speaker.GetBoneByIndex(headBone) ?? speaker.GetHeadUIBone();
        return ChatBubble.Show(bone, height / Common_Bubble_Ratio, text, seconds, isNpcSpeak, speaker.uiHeadInfo);
    }

    static void createABubble(ChatMessage msg)
    {
        if (msg is not { BodyType: EnumChatBodyType.Text, IsByPlayer: true, Channel: EnumChatChannel.Current or EnumChatChannel.Team })
            return;
        if (Speaker(msg.From) is { } sender && HasHead(sender))
            BubbleOver(sender, msg.ToBubbleString(), ChatBubble.UsualSeconds, isNpcSpeak: false);
    }

    static void handleGCPushLamp(GCPushLamp push)
    {
        foreach (var lamp in push.lampDatasList)
        {
            if (TextOf(lamp) is { Length: > 0 } text) MessageTipsManager.ShowMessageForMarquee(text, lamp.Priority);
            else LogCtrl.Error($"  Null Content : {lamp.Content} MSG ID  {lamp.MsgID}");
        }
    }

    static string? TextOf(LampData lamp)
    {
        if (lamp.MsgID < 1) return LocalizationConfig.GetLocalizationJsonString(lamp.Content);
        if (MessagePrototype.Of(lamp.MsgID) is not { } row) return null;
        return ChatMessage.Filled(row, string.IsNullOrEmpty(lamp.Content) ? [] : lamp.Content.Split(','));
    }

    void handleGCNpcSpeak(GCNpcSpeak line)
    {
        npcSpeakQueue.Enqueue(line);
        if (!isShowNpcSpeak) ShowNextNpcBubble();
    }

    /// <summary>A line that can no longer end by itself doesn't hold up the others: its speaker has left, or its bubble is lost.</summary>
    void WatchNpcLine()
    {
        if (!isShowNpcSpeak || npcBubble is { Destroyed: false }) return;
        bool awaitsModel = npcSpeaker is { tbChatBubble: not null } && Speaker(npcSpeaker.entityId) == npcSpeaker;
        if (!awaitsModel) ShowNextNpcBubble();
    }
}
