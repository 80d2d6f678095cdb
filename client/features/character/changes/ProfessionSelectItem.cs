/*
 * Shows one profession as a card and, on a click, checks the player's money before it asks and
 * sends the row's id. The inherited Show draws the card and gets Choose as its action.
 */
using Engine.UI;

/// <summary>A profession to change to, and the price.</summary>
public sealed class ProfessionSelectItem : ChoiceCard, ICell<ProfessionChoicePrototype>
{
    [Child("selectBtn/lblCost")] readonly Label lblCost = null!;
    [Child("selectBtn/texIconCost")] readonly Picture texCostIcon = null!;

    /// <summary>
    /// Falls to 0 without a login module, which Choose takes as a reason to do nothing.
    /// </summary>
    static int Price => ModuleHelper.loginModule?.SwitchProfessionCost ?? 0;

    public void Show(ProfessionChoicePrototype row)
    {
        Show(row, row.professionDescIcon, isOwn: (int)row.profession == EntityManager.User?.profession, () => Choose(row));
        lblCost.Text = $"{Price}";
        UIUtility.SetMoneyIcon(texCostIcon, (int)EnumAttributeType.YuanBao);
    }

    static void Choose(ProfessionChoicePrototype row)
    {
        if (Price <= 0 || EntityManager.User is not { } user) return;
        if (user.GetIntAttribute((int)EnumAttributeType.YuanBao) < Price) MessageTipsManager.ShowMessage(LangStringDefine.YuanbaoNotEnough);
        else Ask(LangStringDefine.Switch_Profession_Tips, row,
            () => LoginModule.SendModifyRoleData(row.PrototypeId, EnumModifyRoleType.SwitchProfession));
    }
}
