/// <summary>Who may speak where, and how often. A sent line shows when the server pushes it back.</summary>
public sealed partial class ChatModule
{
    readonly Dictionary<EnumChatChannel, float> channelColddown = [];

    static float Now => (float)Clock.Time;

    /// <summary>Whether the player has the level for a channel and belongs to it; if not, he is told.</summary>
    public static bool CheckSpeaker(EnumChatChannel channel)
    {
        int least = ChatCommonPrototype.Of(channel)?.SLv ?? 0;
        if (EntityManager.User?.level >= least) return CheckMember(channel);
        MessageTipsManager.ShowMessage(LangStringDefine.Chat_Level_Tips, least);
        return false;
    }

    /// <summary>Whether the player belongs to a channel; if not, he is told.</summary>
    public static bool CheckMember(EnumChatChannel channel)
    {
        int? refusal = channel switch
        {
            EnumChatChannel.Team when !TeamModule.Instance.IsInTeam => LangStringDefine.Chat_No_Team,
            EnumChatChannel.Gang when EntityManager.User is not { warGroupId: > 0 } => LangStringDefine.NoWarGroupYet,
            EnumChatChannel.Identity when !IdentityManager.Instance.HasIdentity => LangStringDefine.Chat_No_Identity,
            _ => null,
        };
        if (refusal is { } tip) MessageTipsManager.ShowMessage(tip);
        return refusal is null;
    }

    /// <param name="t">The seconds that are left.</param>
    public bool IsCanSay(EnumChatChannel channel, float time, out int t)
    {
        t = 0;
        int coolDown = ChatCommonPrototype.Of(channel)?.Cooldown ?? 0;
        if (coolDown == 0 || !channelColddown.TryGetValue(channel, out float last) || last + coolDown < time) return true;
        t = coolDown - (int)(time - last);
        return false;
    }

    public void RecordChannelTime(EnumChatChannel channel, float time) => channelColddown[channel] = time;

    /// <summary>False when the channel's cool-down refuses it.</summary>
    public bool SendChat(ChatMessage cm, bool isSystem = false)
    {
        if (!TakeTurn(cm.Channel)) return false;
        string body = isSystem ? cm.ToSystemString() : cm.ToString();
        Send(new CGSendChatMsg { Channel = (int)cm.Channel, TargetId = cm.To, Content = body });
        return true;
    }

    public bool SendSpeaker(ChatMessage cm)
    {
        if (!TakeTurn(cm.Channel)) return false;
        Send(new CGUseTrumpetMsg { Channel = (int)cm.Channel, TargetId = cm.To, Content = cm.ToString() });
        return true;
    }

    /// <summary>Sends a system text with a link to a screen.</summary>
    public void SendOpenUI(EnumChatChannel ch, EnumUIType uiType, bool isCloseOthers, int msgId, int clickMsgId, params int[] param)
    {
        int[] numbers = [(int)uiType, isCloseOthers ? 1 : 0, .. param];
        string tag = $"[msg:{(int)EnumChatData.UI}:{LangStringDefine.GetString(clickMsgId)}:{string.Join(':', numbers)}]";
        SendChat(new(EnumChatBodyType.Text) { Channel = ch, Content = LangStringDefine.GetString(msgId, tag) }, isSystem: true);
    }

    bool TakeTurn(EnumChatChannel channel)
    {
        bool may = IsCanSay(channel, Now, out int left);
        if (may) RecordChannelTime(channel, Now);
        else MessageTipsManager.ShowMessage(LangStringDefine.Chat_Cooldown, left);
        return may;
    }
}
