using Engine.UI;

/// <summary>Takes a few words to go with an application. Parameter: the list of the groups' ids.</summary>
public sealed class WarGroupSendApplyUI : WindowUI
{
    [Child("input")] readonly CountedInput _inputMsg = null!;
    [Child("msgList")] readonly Node _defaultMsgList = null!;
    [Child("okBtn")] readonly Button send = null!;

    List<long> _selectWarGroupIdList = [];

    protected override bool ClosesOnClickBeside => true;

    public override void SetUI(object?[] uiParams) => _selectWarGroupIdList = Param<List<long>>(0);

    public override void OnLoad()
    {
        foreach (var row in _defaultMsgList.Children) row.OnClick(() => Copy(row));
        Copy(_defaultMsgList.Children[0]);
        send.OnSingleClick(Send);
    }

    void Copy(Node row) => _inputMsg.Value = row.GetBelow<Label>()!.Text;

    void Send()
    {
        string text = _inputMsg.Value;
        if (text == "") MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_APPLYMESSAGE_NOT_EMPTY);
        else if (text.Length > _inputMsg.Most) MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_APPLYMESSAGE_TOOLONG);
        else WarGroupModule.SendWarGroupApplyRequest(_selectWarGroupIdList, text);
    }
}
