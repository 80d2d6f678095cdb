using static EnumMessageTipsChannel;

/// <summary>
/// Tells the player something. Features give the number of a row of the message table and what belongs in its gaps; the row
/// says where it shows.
/// </summary>
public sealed partial class MessageTipsManager : Singleton<MessageTipsManager>
{
    public static void ShowMessage(int id, params object?[]? param)
    {
        if (CinemaManager.IsShowing || MessagePrototype.Of(id) is not { } row) return;
        if (row is { type: [], channelId: [] })
            LogCtrl.Error($"The player is told \"{row.Chinese}\", but row {id} has no type: nothing shows it.");
        for (int i = 0; i < param?.Length; i++)
            if (param[i] is string text) param[i] = LocalizationConfig.AnalyzeSystemMessage(text);
        ShowChatMessage(row, param);
    }

    /// <summary>Shows a row's tips, and leaves the chat out.</summary>
    public static void ShowMessage(MessagePrototype row, params object?[]? param) => ShowTips(row, TextOf(row, param));

    /// <summary>Shows a system line of the chat where its row's tips show.</summary>
    public static void ShowChatToMessage(MessagePrototype row, string text) => ShowTips(row, MessageTipsHelpr.ChatCreateMessages(text));

    static void ShowTips(MessagePrototype row, string text)
    {
        if (text == "") return;
        foreach (int channel in row.type) Instance.ShowMessageForType((EnumMessageTipsChannel)channel, text, row);
    }

    /// <summary>For what belongs into the chat above all, also during a cut-scene; the gaps are filled as they are given.</summary>
    public static void ShowChatMessage(int id, params object?[]? param)
    {
        if (MessagePrototype.Of(id) is { } row) ShowChatMessage(row, param);
    }

    /// <summary>Tells a row in its channels of the chat, and once where its tips show.</summary>
    public static void ShowChatMessage(MessagePrototype row, params object?[]? param)
    {
        string text = TextOf(row, param);
        foreach (int channel in row.channelId) ChatModule.Running?.CreateSystemMessage((EnumChatChannel)channel, text);
        if (row.channelId.Length > 0) ShowChatToMessage(row, text);
        else ShowTips(row, text);
    }

    /// <summary>Shows a message with a thing's name and icon in its gaps.</summary>
    public static void ShowMessageItemIcon(int id, BasePrototype? item, params object?[]? param)
    {
        if (MessagePrototype.Of(id) is not { } row) return;
        if (item is null) ShowMessage(row, param);
        else foreach (int channel in row.type)
            Instance.ShowMessageForType((EnumMessageTipsChannel)channel, MessageTipsHelpr.CreateIconMessages(row.Chinese, item, param), row);
    }

    /// <summary>What a player tells everybody; it passes over the main screen.</summary>
    public static void ShowMessageForAcoustic(string text) => Send(Acoustic, MessageTipsHelpr.CreateMessages(text), null);

    /// <summary>An announcement; those with a lower priority come first.</summary>
    public static void ShowMessageForMarquee(string text, int priority) => Send(Marquee, MessageTipsHelpr.CreateMessages(text), priority);

    public static void ShowMoneyNotEnoughMessage(EnumAttributeType money, params object?[]? param)
    {
        int id = money switch
        {
            EnumAttributeType.YuanBao => LangStringDefine.YuanbaoNotEnough,
            EnumAttributeType.LockYuanBao => LangStringDefine.BindYuanbaoNotEnough,
            EnumAttributeType.Gold => LangStringDefine.GoldNotEnough,
            EnumAttributeType.Coin => LangStringDefine.BinGoldNotEnough,
            _ => 0,
        };
        if (id != 0) ShowMessage(id, param);
    }

    /// <param name="param">What is told, whatever stands in its gaps: a row; without one, the text.</param>
    public void ShowMessageForType(EnumMessageTipsChannel channel, string text, object? param = null)
    {
        if (channel == TextBubble) ShowTextBubble(EntityManager.User, text, ChatBubble.UsualSeconds);
        else if (channel != EnumMessageTipsChannel.MessageBox)
            ShowMessageForType(channel, MessageTipsHelpr.CreateMessages(text, param), param ?? text);
        else if (CanShowMessage(channel)) UIControlCenter.UIPanelManager.OpenMessageBox(text);
        else LogCtrl.Debug($"{channel} 漂浮字 处于关闭 状态， 隐藏 ： {text}");
    }

    public void ShowMessageForType(EnumMessageTipsChannel channel, List<MessageIconContent> contents, object? param = null)
    {
        if (!CanShowMessage(channel)) LogCtrl.Debug($"{channel} 漂浮字 处于关闭 状态， 隐藏 ： ");
        else if (channel is TopPop or Marquee or Acoustic or Middle or Error or AchieveReward) ShowMiddleMessage(channel, contents, param);
        else LogCtrl.Error($"消息弹出类型错误  类型： {channel}");
    }

    /// <summary>Lets somebody say something, in a bubble over his head.</summary>
    public void ShowTextBubble(CharacterEntity? entity, string text, float seconds)
    {
        if (!CanShowMessage(TextBubble)) LogCtrl.Debug(" 漂浮字 处于关闭 状态， 隐藏 ： ");
        else if (entity is not null && text != "") ChatModule.Running?.CreateNpcBubble(entity, text, seconds);
    }

    /// <summary>The first tip opens the screen of the tips, and is the first that it shows.</summary>
    void ShowMiddleMessage(EnumMessageTipsChannel channel, List<MessageIconContent> contents, object? param)
    {
        if (channel == Error) AudioManager.Instance.Play(EnumCue.Refusal);
        if (ContainStatus(channel)) Send(channel, contents, param);
        else SetStatus(channel, true, channel, contents, param);
    }

    static string TextOf(MessagePrototype row, object?[]? param) =>
        param is null or [] ? row.Chinese : Utilities.FormatFailReturnOrigin(row.Chinese, param);

    static void Send(EnumMessageTipsChannel channel, List<MessageIconContent> contents, object? param) =>
        MessageController.Instance.SendNotification(NotificationNames.TIPS_SHOE_MESSAGE, null, null, channel, contents, param);
}
