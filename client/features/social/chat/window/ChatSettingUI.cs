/*
 * Shows the player's stored chat switches as boxes, where a tick means that the channel is not
 * shielded. refreshUI fills them from ChatModule, and clicks only set isChange. The ok button
 * gathers the unticked channels and sends everything in one call; until then nothing is stored.
 */
using Engine.UI;
using static EnumChatChannel;

/// <summary>Which channels the strip shows, and whose voice messages play by themselves.</summary>
public sealed class ChatSettingUI : WindowUI
{
    static readonly EnumChatChannel[] spoken = [World, Team, Gang, Identity];
    static readonly EnumChatChannel[] all = [.. spoken, Current, War, EnumChatChannel.System, MakeTeam, Event];

    [Child("Frame")] readonly Sprite frame = null!;
    [Child("Voice")] readonly Node voice = null!;
    [Child("Grid1")] readonly Node shown = null!;
    [Child("Grid2")] readonly Node heard = null!;
    [Child("cbWifi")] readonly Toggle tgAudioWifi = null!;
    [Child("ok")] readonly Button ok = null!;

    bool isChange;

    public override void OnLoad()
    {
        ok.OnClick(btnOk_Click);
        refreshUI();
        if (LocalizationConfig.IsNotShowChatVoice()) LeaveVoiceOut();
    }

    void refreshUI()
    {
        var chat = ChatModule.Instance;
        foreach (var channel in all) Wire(Box(shown, channel), !chat.ShieldTextChannel.Contains(channel));
        foreach (var channel in spoken) Wire(Box(heard, channel), !chat.ShieldAudioChannel.Contains(channel));
        Wire(tgAudioWifi, chat.IsWifiAutoPlay);
    }

    /// <summary>
    /// The boxes are found by name, such as "cbWorld", with "cbJob" for Identity. A channel added
    /// to the arrays needs its box in the grid, or loading fails.
    /// </summary>
    static Toggle Box(Node grid, EnumChatChannel channel) => grid.Find(channel == Identity ? "cbJob" : $"cb{channel}")!.Get<Toggle>()!;

    static List<EnumChatChannel> Off(Node grid, EnumChatChannel[] channels) => [.. channels.Where(channel => !Box(grid, channel).Value)];

    /// <summary>The window closes up over the settings of what this edition doesn't have.</summary>
    void LeaveVoiceOut()
    {
        const float room = 186;
        voice.Active = false;
        frame.Height -= room;
        frame.Node.LocalPosition -= new Vector3(0, room / 2, 0);
        ok.Node.LocalPosition += new Vector3(0, room, 0);
    }

    void Wire(Toggle box, bool on)
    {
        // Set before the handler is attached, so filling the box can't count as a change.
        box.Value = on;
        box.OnClick(tg_Click);
    }

    /// <summary>
    /// Ticking a box and unticking it again counts too.
    /// </summary>
    void tg_Click() => isChange = true;

    void btnOk_Click()
    {
        if (isChange) ChatModule.SendShieldChannel(Off(shown, all), Off(heard, spoken), tgAudioWifi.Value);
        Close();
    }
}
