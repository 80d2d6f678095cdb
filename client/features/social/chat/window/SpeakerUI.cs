/*
 * Sends typed or dictated text to the world channel as a loudspeaker line. OnLoad ties the
 * controls and notifications to the methods below and puts the chat module into speech-to-text,
 * which OnRelease undoes. Send checks the text and the item count, then hands the line to
 * ChatModule without closing; the window closes when CHAT_SPEAKER brings a line from the player
 * himself.
 */
using Engine.UI;

/// <summary>A line for everybody, at the price of one loudspeaker. It can be dictated.</summary>
public sealed class SpeakerUI : WindowUI
{
    const int limitNum = 50, speakerId = 40100602;

    [Child("input")] readonly TextInput ipContent = null!;
    [Child("send")] readonly Button btnSend = null!;
    [Child("laba")] readonly Button btnSpeaker = null!;
    [Child("charnum")] readonly Label lblChar = null!;
    [Child("cost")] readonly Label lblCost = null!;

    /// <summary>
    /// Without a package module the count is 0, so Send refuses and the cost shows red.
    /// </summary>
    static int getSpeakerNum() => ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, speakerId) ?? 0;

    /// <summary>
    /// Counting and sending share this trimmed text: " hi " counts 2, and spaces alone are refused
    /// as empty.
    /// </summary>
    string Text => ipContent.Value.Trim();

    public override void OnLoad()
    {
        ipContent.Changed += _ => ShowCount();
        btnSend.OnClick(Send);
        ipContent.Submitted += _ => Send();
        lblCost.OnClick(() => TipsManager.Instance.ShowTips((int)EnumBID.Item, speakerId, EnumItemViewType.Other));
        btnSpeaker.OnHold(pressed => ChatModule.Instance.ShowChatAudioUI(EnumChatChannel.World, pressed, 0));
        btnSpeaker.Node.Active = !LocalizationConfig.IsNotShowChatVoice();
        // Dictation replaces what was typed; content that isn't a string empties the field.
        this.Listen(NotificationNames.CHAT_AUDIO_SPEECHTOTEXT, notification => ipContent.Value = notification.Content as string ?? "");
        this.Listen(NotificationNames.CHAT_SPEAKER, CloseWhenHeard);
        this.Follow(ShowCost, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
        ShowCount();
        ChatModule.Instance.SetVoiceMode(VoiceMode.SpeechToText);
    }

    /// <summary>
    /// The mode is kept by the module and would outlast the window.
    /// </summary>
    public override void OnRelease() => ChatModule.Running?.SetVoiceMode(VoiceMode.Messages);

    static string Fraction(int count, int of, bool isRed) => $"{UIUtility.GetConditionStr($"{count}", !isRed)}/{of}";

    void ShowCost() => lblCost.Text = Fraction(getSpeakerNum(), 1, isRed: getSpeakerNum() == 0);

    /// <summary>
    /// The limit itself is allowed: 50 shows as met and can be sent, 51 turns red and Send refuses
    /// it.
    /// </summary>
    void ShowCount() => lblChar.Text = Fraction(Text.Length, limitNum, isRed: Text.Length > limitNum);

    /// <summary>Until the server has put his line out, the words stay here.</summary>
    void CloseWhenHeard(Notification notification)
    {
        if (notification.Content is ChatMessage { From: var from } && EntityManager.IsUser(from)) Close();
    }

    void Send()
    {
        if (Text == "") MessageTipsManager.ShowMessage(LangStringDefine.Chat_Empty);
        else if (Text.Length > limitNum) MessageTipsManager.ShowMessage(LangStringDefine.Chat_Max);
        else if (getSpeakerNum() == 0)
            MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough,
                ItemPrototype.Of(speakerId)?.Name);
        else ChatModule.Instance.SendSpeaker(new(EnumChatBodyType.Text) { Channel = EnumChatChannel.World, Content = Text });
    }
}
