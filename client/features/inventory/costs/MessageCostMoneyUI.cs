using Engine.UI;

/// <summary>
/// Asks whether something is worth its price. Parameters: the question, the costs (a list of <see cref="GameReward"/>), what
/// to do when the player agrees and can pay, and the captions of the two buttons.
/// </summary>
public sealed class MessageCostMoneyUI : WindowUI
{
    [Child("costItem")] readonly UIItemNormalScr _costItem = null!;
    [Child("btnOK/Label")] readonly Label _labOk = null!;
    [Child("btnCancel/Label")] readonly Label _labCancel = null!;
    [Child("free")] readonly Node _free = null!;
    [Child("labContent")] readonly Label _labContent = null!;
    [Child("btnOK")] readonly Button _btnOK = null!;
    [Child("btnCancel")] readonly Button _btnCancel = null!;

    List<GameReward> _costData = [];
    Action? _callback;

    public override void SetUI(object?[] uiParams)
    {
        (_labContent.Text, _costData, _callback) = (Param<string>(0), Param<List<GameReward>>(1), Param<Action?>(2, null));
        if (Param(3, "") is { Length: > 0 } okText) _labOk.Text = okText;
        if (Param(4, "") is { Length: > 0 } cancelText) _labCancel.Text = cancelText;
        ShowCosts();
    }

    public override void OnLoad()
    {
        _btnOK.OnClick(OnConfirm);
        _btnCancel.OnClick(Close);
    }

    /// <summary>One slot for each cost, side by side around the middle.</summary>
    void ShowCosts()
    {
        float step = _costItem.Node.Get<Widget>()!.Width + 12;
        var middle = _costItem.Node.LocalPosition;
        for (int i = 0; i < _costData.Count; i++)
        {
            var slot = i == 0 ? _costItem : _costItem.Node.Parent!.AddChild(_costItem.Node).Get<UIItemNormalScr>()!;
            slot.Node.LocalPosition = middle with { X = middle.X + (i - (_costData.Count - 1) / 2f) * step };
            UIItemFreshUtility.FreshUICostGameReward(slot, _costData[i]);
        }
        bool isFree = _free.Active = _costData is [{ Count: 0 }];
        _costItem.Node.Active = _costData.Count > 0 && !isFree;
    }

    void OnConfirm()
    {
        Close();
        if (_costData.Count == 0) LogCtrl.Error($"  Count Error {_costData.Count}");
        else CostRewardHelper.Pay(_costData, () => _callback?.Invoke());
    }
}
