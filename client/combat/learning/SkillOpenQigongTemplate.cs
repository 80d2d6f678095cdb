/*
 * Draws one card of the qigong choice and carries out the choice. Show fills the card and binds
 * the button; a click asks for confirmation, and only the confirmed answer sends a request. Each
 * step reads Own, where 0 means that the player has no qigong yet, to tell a free first choice
 * from a paid change.
 */
using Engine.UI;

/// <summary>The card of a qigong: its skills, and the button that chooses it. The first choice is free.</summary>
public sealed class SkillOpenQigongTemplate : Component, ICell<OpenQiGongPrototype>
{
    /// <summary>
    /// Sent along with the qigong's id to tell the server which of the two is meant.
    /// </summary>
    const int firstChoice = 0, change = 1;

    [Child("title")] readonly Label _lblName = null!;
    [Child("picture")] readonly Picture _texture = null!;
    [Child("Skills")] readonly Grid _grid = null!;
    [Child("learnBtn")] readonly Button _learnBtn = null!;
    [Child("hasLearn")] readonly Label _lblHasLearn = null!;
    [Child("free")] readonly Label free = null!;
    [Child("costItem")] readonly UIItemNormalScr _costItemUI = null!;

    static int Own => (int)UserSkillManager.Instance.ProfessionType;

    public void Show(OpenQiGongPrototype row)
    {
        bool isOwn = row.PrototypeId == Own;
        _lblName.Text = row.Desc;
        Utilities.SetItemIcon(_texture, row.bgPath, makePix: false);
        (_lblHasLearn.Node.Active, _learnBtn.Node.Active, free.Node.Active) = (isOwn, !isOwn, Own == 0);
        // The lambda holds this row, so a card that is shown again for another row must bind its
        // button anew.
        _learnBtn.OnClick(() => OnOpenQigongClick(row));

        // No cost for the player's own qigong, which has no button, nor for a first choice; null
        // hides the item slot.
        var cost = isOwn || Own == 0 ? null : SystemPrototype.GetChangeQigongCost();
        _costItemUI.Node.Active = cost is not null;
        if (cost is not null) UIItemFreshUtility.FreshUICostItem(_costItemUI, (int)EnumBID.Item, cost, EFreshCountType.CostWithTotalNum);
        _grid.Show<UIItemNormalScr, OpenQiGongPrototype.Showpiece>(row.skillList.Where(static piece => piece.Text != ""), ShowSkill);
    }

    static void ShowSkill(UIItemNormalScr slot, OpenQiGongPrototype.Showpiece piece)
    {
        // May be null when the id has no row; the name below is then null too.
        var skill = SkillLogicPrototype.Of(piece.SkillId);
        UIItemFreshUtility.FreshUISkillItem(slot, skill);
        slot.SetScrMemberInfo(EItemInfoType.Name, true, skill?.Name);
        slot.SetScrMemberInfo(EItemInfoType.Desc, true, piece.Text);
    }

    static void OnOpenQigongClick(OpenQiGongPrototype row)
    {
        int text = Own == 0 ? LangStringDefine.ConfirmFirstQigong : LangStringDefine.ConfirLearnQigong;
        string question = LangStringDefine.GetString(text, row.Desc);
        Question.Ask(question, () => OnConfirmButtonClicked(row));
    }

    static void OnConfirmButtonClicked(OpenQiGongPrototype row)
    {
        // Own is read again at this point, so the answer follows the state at confirmation and not
        // at the click. A change is sent only if a cost exists and the player can pay it; a
        // missing cost compares as null and sends nothing.
        if (Own == 0) SkillModule.SendLearnQiGong(row.PrototypeId, firstChoice);
        else if (SystemPrototype.GetChangeQigongCost()?.IsCostEnough(showTip: true) == true)
            SkillModule.SendLearnQiGong(row.PrototypeId, change);
    }
}
