/*
 * Shows the skill chosen in the list and sends the requests to learn it, by item, by money once or
 * by money ten times. RefreshDetail stores the row and fills the parts; the buttons, bound once in
 * OnWake, act on the row stored last. Each way passes SkillCanLearn before its cost is looked at.
 * Nothing is changed here after a request: the new level arrives through WarGroupManager, and the
 * page then calls RefreshDetail again.
 */
using Engine.UI;
using static WarGroupModule;
using static WarGroupSkillPrototype;

/// <summary>The chosen skill of the war group, and the three ways to learn it.</summary>
public sealed class WarGroupLearnSkillDetail : Component
{
    const int manyLessons = 10;

    [Child("levelnode")] readonly LevelNode _levelNode = null!;
    [Child("attrImprove")] readonly AttrNode _attrNode = null!;
    [Child("learnCondition")] readonly ConditionNode _conditionNode = null!;
    [Child("costItem")] readonly UIItemNormalScr _costItem = null!;
    [Child("costGrid")] readonly Grid _costGrid = null!;
    [Child("costTenGrid")] readonly Grid _costTenGrid = null!;
    [Child("userItemBtn")] readonly Button _userItemBtn = null!;
    [Child("learnBtn")] readonly Button _learnBtn = null!;
    [Child("learnTenBtn")] readonly Button _learnTenBtn = null!;
    [Child("helpBtn")] readonly Button _helpBtn = null!;

    /// <summary>
    /// Null until the first RefreshDetail; until then the three learning buttons do nothing.
    /// </summary>
    WarGroupSkillPrototype? _config;

    static WarGroupManager Group => WarGroupManager.Instance;

    public void RefreshDetail(WarGroupSkillPrototype config)
    {
        _config = config;
        _levelNode.Refresh(config);
        _attrNode.Refresh(config);
        _conditionNode.Refresh(config);
        UIItemFreshUtility.FreshUICostItem(_costItem, (int)EnumBID.Item, config.costItem, 0, 1, EFreshCountType.OwnNum);
        RefreshCostMoney();
    }

    protected override void OnWake()
    {
        _userItemBtn.OnSingleClick(OnUseItemButtonClicked);
        _learnBtn.OnClick(OnLearnButtonClicked);
        _learnTenBtn.OnClick(OnLearnTemButtonClicked);
        _helpBtn.OnClick(
            () => CharacterHelp.ShowHelpNote(LangStringDefine.WARGROUP_SKILL_HELP_TITLE, LangStringDefine.WARGROUP_SKILL_HELP_CONTEXT));
    }

    void RefreshCostMoney()
    {
        ShowCosts(_costGrid, 1);
        ShowCosts(_costTenGrid, manyLessons);
    }

    /// <summary>
    /// Lists the money and the merit of a lesson, each for the given number of lessons. The prices
    /// are static and so don't depend on the chosen skill.
    /// </summary>
    static void ShowCosts(Grid grid, int times) =>
        grid.Show([costMoney, costMenggong], (MoneyTemplateUI line, CostMoneyHelper.CostMoney cost) => line.Refresh(cost, times));

    /// <summary>Tells him why not.</summary>
    static bool SkillCanLearn(WarGroupSkillPrototype config)
    {
        // When this returns true the attempt ends here, without a second message about the skill.
        if (Group.ShowJoinWargroupMessageBox(LangStringDefine.WARGROUP_LEARN_SKILL_NOT_JOIN)) return false;
        // A slot that the group has no row for counts as level 0. If the group teaches level 5, a
        // player at 4 may learn and one at 5 is told that he has reached the limit; at 0 he is
        // told that the skill isn't open.
        int taught = Group.GetWargroupSkillByPos(config.pos)?.skillLevel ?? 0;
        if (config.skillLevel < taught) return true;
        MessageTipsManager.ShowMessage(
            taught < 1 ? LangStringDefine.WARGROUP_SKILL_NOT_OPEN_CANNOT_LEARN : LangStringDefine.WARGROUP_USER_SKILL_MAX);
        return false;
    }

    void OnUseItemButtonClicked()
    {
        if (_config is not { } row || !SkillCanLearn(row)) return;
        if (row.HasCostItem) SendLearnSkillRequest(row.PrototypeId, ELearnSkillType.Item);
        else CostItemHelper.ShowNotEnoughTip(row.costItem);
    }

    void OnLearnButtonClicked() => LearnForMoney(ELearnSkillType.MoneyOnce);

    void OnLearnTemButtonClicked() => LearnForMoney(ELearnSkillType.MoneyTen);

    /// <summary>
    /// Both money buttons come here and differ only in the way that is sent. The row is taken
    /// before Pay, so the request names the skill that was chosen at the click even if another is
    /// chosen before the callback runs.
    /// </summary>
    void LearnForMoney(ELearnSkillType way)
    {
        if (_config is not { } row || !SkillCanLearn(row)) return;
        CostMoneyHelper.Pay(costMoney.moneyType, costMoney.money, () =>
        {
            // Merit is tested inside the callback, so only once Pay has let the money through.
            if (costMenggong.IsEnough(1)) SendLearnSkillRequest(row.PrototypeId, way);
            else MessageTipsManager.ShowMessage(LangStringDefine.BangGongNotEnough);
        });
    }
}
