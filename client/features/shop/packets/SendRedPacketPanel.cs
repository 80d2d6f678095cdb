using Engine.UI;
using static RedPacketPrototype;

/// <summary>Fills a red packet for the war group or the world.</summary>
public sealed class SendRedPacketPanel : WindowUI
{
    [Child("wargroupType")] readonly Toggle _togWargroup = null!;
    [Child("yuanbaoType")] readonly Toggle _togYuanbao = null!;
    [Child("packetNum")] readonly AmountInput _inputNum = null!;
    [Child("packetMoney")] readonly AmountInput _inputMoney = null!;
    [Child("packetMoney/icon")] readonly Picture _txSendMoneyIcon = null!;
    [Child("desc")] readonly TextInput _lbDesc = null!;
    [Child("score")] readonly Label _lblScore = null!;
    [Child("sendBtn")] readonly Button _btnSend = null!;
    RedPacketPrototype? _prototype;

    public override void OnLoad()
    {
        _lbDesc.Placeholder = Lang.Packet_Blessing;
        _btnSend.OnClick(OnSendButtonClick);
        _togYuanbao.Changed += SelectYuanbaoTog;
        _inputMoney.Changed += RedPacketMoneyChange;
        RefreshByPrototype(GoldPacket);
    }

    void SelectYuanbaoTog(Toggle toggle) => RefreshByPrototype(toggle.Value ? YuanbaoPacket : GoldPacket);

    void RedPacketMoneyChange(int money) => _lblScore.Text = Lang.PointsGained.With((long)money * _prototype?.rankNumBase);

    void RefreshByPrototype(int prototypeId)
    {
        _prototype = RedPacketPrototype.Of(prototypeId);
        if (_prototype is not { } row) return;
        var packets = RedPacketManager.Instance;
        int _maxSendMoney = prototypeId == GoldPacket
            ? packets.maxGoldNum - packets.curGoldNum
            : packets.maxYuanbaoNum - packets.curYuanbaoNum;
        _inputNum.Reset(row.num, row.maxNum, row.numStage);
        _inputMoney.Reset(row.moneyNum, Math.Clamp(_maxSendMoney, 0, row.maxMoneyNum), row.moneyStage);
        CostMoneyHelper.SetMoneyIcon(_txSendMoneyIcon, row.sendMoneyType);
    }

    void OnSendButtonClick()
    {
        if (_prototype is not { } row) return;
        if (_inputNum.Value is not { } shares || _inputMoney.Value is not { } money)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.ChooseAnAmount);
            return;
        }
        var target = _togWargroup.Value ? SendType.Wargroup : SendType.World;
        string blessing = _lbDesc.Value == "" ? _lbDesc.Placeholder : _lbDesc.Value;
        CostMoneyHelper.Pay(row.sendMoneyType, money,
            () => RedPacketModule.SendRedPacket(target, row.PrototypeId, shares, money, blessing));
    }
}
