/*
 * Lets the player shake the money tree and shows what the next shake costs and yields.
 * GiftNodeMoneyTreeModule holds which row is next; Refresh reads it, along with the player's
 * money, and redraws the page. A click pays the row's price and sends the request. The answer
 * comes back as notifications, for which Play starts the normal or the critical effect.
 */
using Engine.UI;
using static EnumAttributeType;

/// <summary>The page of the money tree.</summary>
[Control("Gift_NodeMoneyTree")]
public sealed class GiftNodeMoneyTree() : WelfarePage(NotificationNames.GIFT_MONEY_TREE, NotificationNames.REFRESH_USER_MONEY)
{
    [Child("button")] readonly Button _dianBtn = null!;
    [Child("cost")] readonly MoneyTemplateUI cost = null!;
    [Child("free")] readonly Node free = null!;
    [Child("effect")] readonly Node _goEffect = null!;
    [Child("normalEffect")] readonly Node _goNormalEffect = null!;
    [Child("model")] readonly ModelView _model = null!;
    [Child("tips")] readonly Node lblTips = null!;
    [Child("DayNum")] readonly Label _dayNum = null!;
    [Child("FreeNum")] readonly Label _freeNum = null!;
    [Child("MinNum")] readonly Label _minNumber = null!;
    [Child("MinNumIcon")] readonly Node coin = null!;
    [Child("coins/Label")] readonly Label _labValue = null!;
    [Child("jade/Label")] readonly Label _yuanbaoLabel = null!;
    [Child("boundJade/Label")] readonly Label _lockYuanbaoLabel = null!;
    [Child("Addition_Button")] readonly Button _btnAddition = null!;

    /// <summary>
    /// The row whose tree stands on the page, kept so that a refresh doesn't load the same model
    /// again.
    /// </summary>
    MoneyTreePrototype? shown;

    static MoneyTreePrototype? treePrototype => GiftNodeMoneyTreeModule.Instance.Next;

    /// <summary>
    /// Stops both effects, so that neither is still playing when the page is shown again.
    /// </summary>
    public override void OnDisableUI()
    {
        UIParticleController.StopAt(_goEffect);
        UIParticleController.StopAt(_goNormalEffect);
    }

    protected override void Build()
    {
        _dianBtn.OnClick(OnClickDianButton);
        _btnAddition.OnClick(() => RechargePage.Open(closeOthers: false));
        this.Listen(NotificationNames.GIFT_MONEY_TREE, shake => Play(shake, _goNormalEffect, SystemPrototype.MoneyTreeEffect));
        this.Listen(NotificationNames.GIFT_MONEYTREE_CIRT, shake => Play(shake, _goEffect, SystemPrototype.MoneyTreeCirtEffect));
    }

    protected override void Refresh()
    {
        BangyuanNumChange();
        MoneyShow();
    }

    void MoneyShow()
    {
        _labValue.Text = $"{CostMoneyHelper.Owned(Coin)}";
        _yuanbaoLabel.Text = $"{CostMoneyHelper.Owned(YuanBao)}";
        _lockYuanbaoLabel.Text = $"{CostMoneyHelper.Owned(LockYuanBao)}";
    }

    /// <summary>Shows the next shake: its price, its yield, its tree, and how many follow.</summary>
    void BangyuanNumChange()
    {
        var (next, rows) = (treePrototype, MoneyTreePrototype.All);
        // When no shake is left, next is null, the comparison is false for every row, and both
        // numbers become 0. With rows 1 to 20 and row 3 next, 18 are left. The free number counts
        // just the unbroken run from the next row on: if 3 and 4 are free and 5 is not, it is 2.
        var left = rows.FindAll(row => row.PrototypeId >= next?.PrototypeId);
        (_dianBtn.Node.Active, lblTips.Active) = (next is not null, next is null);
        (cost.Node.Active, free.Active) = (next is { IsFree: false }, next is { IsFree: true });
        if (next is { IsFree: false }) cost.Show(LockYuanBao, next.cost);
        (_dayNum.Text, _freeNum.Text) = ($"{left.Count}", $"{left.TakeWhile(row => row.IsFree).Count()}");
        _minNumber.Text = next?.money ?? Lang.Nothing;
        coin.Active = next is not null;
        // Once the day's shakes are spent, the first row's tree stands in, so the page isn't left
        // without one.
        if ((next ?? rows.FirstOrDefault()) is { } tree && tree != shown) ShowMoneyTreeModel(shown = tree);
    }

    static void OnClickDianButton()
    {
        // A free shake takes the same way with its cost below 1; with no shake left a click does
        // nothing.
        if (treePrototype is { } next) CostMoneyHelper.Pay(LockYuanBao, next.cost, GiftNodeMoneyTreeModule.SendMsgCGGetMoneyTreeMsg);
    }

    void ShowMoneyTreeModel(MoneyTreePrototype row)
    {
        // The place, turn and size come from the row, as each model needs its own. A model that
        // can't be shown is only logged.
        if (_model.Show(row.model) is not { } tree) LogCtrl.Debug("没有模型");
        else (tree.LocalPosition, tree.LocalRotation, tree.LocalScale) =
            (row.tranSformP, Rotations.FromAngles(row.tranSformR), row.tranSformS);
    }

    /// <summary>A new day's tree is told without content: nobody has shaken it.</summary>
    void Play(Notification shake, Node place, int effectSetting)
    {
        // A hidden page plays nothing.
        if (Node.ActiveInTree && shake.Content is not null) UIParticleController.PlaySetting(place, effectSetting);
    }
}
