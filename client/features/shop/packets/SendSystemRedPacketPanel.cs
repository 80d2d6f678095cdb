using Engine.UI;

/// <summary>Shows the packets that new titles have brought, one after the other, to be handed out or put aside.</summary>
public sealed class SendSystemRedPacketPanel : WindowUI
{
    [Child("Packet/title")] readonly Label _lbTitle = null!;
    [Child("packetNum")] readonly Label _labPacketNum = null!;
    [Child("packetMoney")] readonly Label _labMoney = null!;
    [Child("packetMoney/icon")] readonly Picture moneyIcon = null!;
    [Child("desc")] readonly Label _lbDesc = null!;
    [Child("sendBtn")] readonly Button _btnSend = null!;
    GCSendSysRedPackMsg? _redPcketData;

    protected override Backdrop Backdrop => Backdrop.None;

    /// <summary>Who has no war group is asked to look for one.</summary>
    public static void SendToWarGroup(long uid)
    {
        if (!WarGroupManager.Instance.ShowJoinWargroupMessageBox(LangStringDefine.WARGROUP_LEARN_SKILL_NOT_JOIN))
            RedPacketModule.SendSystemRedPacket(uid);
    }

    public override void OnLoad()
    {
        _btnSend.OnClick(OnSendButtonClick);
        ShowRedPacket();
    }

    protected override void OnCloseClicked()
    {
        if (_redPcketData is { } packet) RedPacketManager.Instance.DeleteSystemRedPacketCache(packet.Uid);
        ShowRedPacket();
    }

    /// <summary>The oldest that waits; without one it closes.</summary>
    public void ShowRedPacket()
    {
        Intent.Renewed(Node);     // a second click isn't meant for the next packet
        _redPcketData = RedPacketManager.Instance.SystemRedList.FirstOrDefault();
        if (_redPcketData is null) Close();
        else Refresh(_redPcketData);
    }

    void Refresh(GCSendSysRedPackMsg packet)
    {
        if (EntityManager.User is not { } user || GloryPrototype.Of(packet.GloryId) is not { } glory
            || RedPacketPrototype.Of(glory.redPackId) is not { } row) return;
        (_lbTitle.Text, _labPacketNum.Text, _labMoney.Text) = (glory.Name, $"{row.num}", $"{row.moneyNum}");
        _lbDesc.Text = Lang.GloryRedPacketDesc.With(Markup.Literal(user.entityName));
        CostMoneyHelper.SetMoneyIcon(moneyIcon, row.receiveMoneyType);
    }

    void OnSendButtonClick()
    {
        if (_redPcketData is { } packet) SendToWarGroup(packet.Uid);
    }
}
