/*
 * Sets the pet's current stage row beside the row that its NextLevel names. The page is redrawn
 * from the manager on showing and on the refresh notification, while a change of money redraws the
 * price alone. A click checks the conditions, then the item cost, and then gives the price to
 * CostMoneyHelper with the request as its callback.
 */
using Engine.UI;

/// <summary>The page on which the pet goes on to its next stage.</summary>
public sealed class PetRefineUI : PetPageBase
{
    [Child("left/now")] readonly Label lblCurrent = null!;
    [Child("left/next")] readonly Label lblNext = null!;
    [Child("left/onward")] readonly Node arrow = null!;
    [Child("left/Grid")] readonly Grid gdList = null!;
    [Child("ahead")] readonly Node ahead = null!;
    [Child("top")] readonly Node atTop = null!;
    [Child("gdCondition")] readonly Grid gdCondition = null!;
    [Child("gdCost")] readonly CommonIcon gdCost = null!;
    [Child("price")] readonly MoneyTemplateUI price = null!;
    [Child("refine")] readonly Button btnRefine = null!;

    protected override void OnWake()
    {
        btnRefine.OnClick(Refine);
        ListenWhileShown(NotificationNames.PET_REFRESH_RED_POINT, OnShown);
        ListenWhileShown(NotificationNames.REFRESH_USER_MONEY, ShowPrice);
    }

    protected override void OnShown()
    {
        if (Manager.Pet.Stage is not { } current) return;
        var next = PetRefinePrototype.Of(current.NextLevel);
        (lblCurrent.Text, lblNext.Text) = (StageText(current), next is null ? "" : StageText(next));
        (ahead.Active, arrow.Active, atTop.Active) = (next is not null, next is not null, next is null);
        var (now, then) = (AttributesOf(current), AttributesOf(next));
        // Lists just the attributes that both rows have. At the last stage the second dictionary
        // is empty, and so is the list.
        CharacterHonorTitleAttrItem.Show(gdList, now.Keys.Where(then.ContainsKey).Select(id => (id, $"{now[id]}", $"{then[id]}")));
        if (next is null) return;
        // The index starts at 0, so the first, third and fifth conditions get the stripe.
        gdCondition.Show(current.Limit.Index(), (PetRefineConditionItem line, (int Index, PetCondition Condition) entry) =>
            line.Init(entry.Condition, striped: entry.Index % 2 == 0));
        current.Cost.ShowIn(gdCost);
        ShowPrice();
    }

    static string StageText(PetRefinePrototype stage) => Lang.IdentityJie.With(stage.PrototypeId);

    static Dictionary<int, long> AttributesOf(PetRefinePrototype? stage) =>
        stage is null ? [] : MonsterAttributePrototype.Of(stage.AttrInfo)?.BaseProp ?? [];

    static void Refine()
    {
        if (!Manager.IsRefineAllComplete()) MessageTipsManager.ShowMessage(LangStringDefine.PetStageUnmet);
        else if (Manager.Pet.Stage is { Money: [var currency, var amount] } stage && stage.Cost.Check())
            CostMoneyHelper.Pay((EnumAttributeType)currency, amount, PetModule.SendRaiseStage);
    }

    void ShowPrice()
    {
        // The money notification calls this without going through OnShown, so it tests for a next
        // stage itself.
        if (Manager.Pet.Stage is { NextLevel: not 0, Money: [var currency, var amount] }) price.Show((EnumAttributeType)currency, amount);
    }
}
