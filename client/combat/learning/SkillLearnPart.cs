/*
 * Shows the price of one lesson and ties the learn button to it. Refresh is the way in: it holds
 * the player from EntityManager.User against the lesson's demands and hands the click to the
 * lesson itself. Nothing here listens for changes, so the owner has to call Refresh again when the
 * player or the lesson changes.
 */
using Engine.UI;

/// <summary>What the next level takes, in red where the player falls short, and the button that asks for it.</summary>
public sealed class SkillLearnPart : Component
{
    [Child("needs")] readonly Node needs = null!;
    [Child("maxLevel")] readonly Label _lbMaxLevel = null!;
    [Child("needs/level")] readonly Label _labNeedLv = null!;
    [Child("exp")] readonly Label _labNeedExp = null!;
    [Child("moneyLine")] readonly Node moneyLine = null!;
    [Child("money")] readonly Label _labNeedMoney = null!;
    [Child("moneyIcon")] readonly Picture _txMoneyIcon = null!;
    [Child("itemTemplate")] readonly UIItemNormalScr _uiCostItem = null!;
    [Child("Learn_Button")] readonly Button _btnLearn = null!;
    [Child("Learn_Button/Label")] readonly Label deed = null!;

    public void Refresh(Lesson lesson)
    {
        // Without a player there is nothing to compare with, so the previous contents stay, button
        // included.
        if (EntityManager.User is not { } user) return;
        (needs.Active, _lbMaxLevel.Node.Active) = (!lesson.IsLast, lesson.IsLast);
        UIUtility.SetLabelText(_labNeedLv, $"{lesson.NeedRoleLevel}", user.level >= lesson.NeedRoleLevel);
        UIUtility.SetLabelText(_labNeedExp, $"{lesson.CostExp}", user.SkillExp >= lesson.CostExp);
        RefreshCostMoney(lesson.CostMoney);

        _uiCostItem.Node.Active = lesson.CostItems.Count > 0;
        // With several items the last is the one shown; an empty list doesn't match, and its slot
        // was hidden just above.
        if (lesson.CostItems is [.., var item])
            UIItemFreshUtility.FreshUICostItem(_uiCostItem, (int)EnumBID.Item, item, EFreshCountType.CostWithTotalNum);

        // Level 0 counts as not yet learnt, just like a locked skill; from level 1 on the button
        // offers to raise.
        bool isFirst = lesson.IsLocked || lesson.Level == 0;
        string now = isFirst ? Lang.SkillLearn : Lang.SkillRaise;
        if (deed.Text != now) Intent.Renewed(_btnLearn.Node, Change.Known);      // who presses "Learn" again doesn't mean "Raise"
        deed.Text = now;
        _btnLearn.OnClick(lesson.EventClickLearn);
    }

    void RefreshCostMoney(CostMoneyHelper.CostMoney? cost)
    {
        // The pattern fails for null as well as for an amount of 0, so both hide the line.
        moneyLine.Active = cost is { money: > 0 };
        if (cost is not { money: > 0 }) return;
        UIUtility.SetLabelText(_labNeedMoney, $"{cost.money}", CostMoneyHelper.MoneyEnough(cost.moneyType, cost.money, exange: false));
        UIUtility.SetMoneyIcon(_txMoneyIcon, (int)cost.moneyType);
    }
}
