/*
 * Lists the pet's forms and shows the model, attributes, born skill and price of the selected one.
 * Everything goes through cell_Click, which stores the selection, redraws the list and then the
 * details; opening the page, a click and PET_REFRESH_RED_POINT all use it. The button only sends a
 * request, and PET_HUANHUA plays the effect.
 */
using Engine.UI;

/// <summary>The page on which the player looks at the forms that his pet can take, unlocks them and chooses one.</summary>
public sealed class PetHuanhuaUI : PetPageBase
{
    /// <summary>
    /// The one form that btn_Click sends as null, which SendChangeForm turns into its "first" type
    /// without an id.
    /// </summary>
    const int firstForm = 100001;
    const int changeEffect = 760;       // setting
    const int stripeEvery = 4;

    [Child("header")] readonly PetHeader header = null!;
    [Child("sv")] readonly CellList list = null!;
    [Child("detail/gd")] readonly Grid gdAttr = null!;
    [Child("detail/skill")] readonly CommonIcon skillIcon = null!;
    [Child("detail/skillName")] readonly Label lblSkillName = null!;
    [Child("detail/skillDesc")] readonly Label lblSkillDesc = null!;
    [Child("detail/cost")] readonly CommonIcon icon = null!;
    [Child("detail/tips")] readonly Label lblTips = null!;
    [Child("detail/btn")] readonly Button btn = null!;
    [Child("effect")] readonly Node goEffect = null!;

    PetBasisPrototype? selected;

    static List<PetBasisPrototype> Forms => PetBasisPrototype.All;

    protected override void OnWake()
    {
        btn.OnClick(btn_Click);
        // Selecting the same form again redraws prices and tips with current data.
        ListenWhileShown(NotificationNames.PET_REFRESH_RED_POINT, () => cell_Click(selected));
        ListenWhileShown(NotificationNames.PET_HUANHUA, () => UIParticleController.PlaySetting(goEffect, changeEffect));
    }

    protected override void OnShown()
    {
        cell_Click(Manager.Pet.Form);
        // FindIndex gives -1 when the form is not in the list; Max turns that into the first cell.
        list.ScrollTo(Math.Max(0, Forms.FindIndex(form => form == selected)));
    }

    protected override void OnDisabled() => UIParticleController.StopAt(goEffect);

    void cell_Click(PetBasisPrototype? form)
    {
        selected = form;
        list.Show(Forms, (PetHuanhuaItem cell, PetBasisPrototype each) =>
            cell.Show(each, each == selected, Manager.HasRedPoint(PetPage.Forms, each.PrototypeId)), cell_Click);
        // With no form the list is still drawn, but the details keep their former content.
        if (form is not null) refreshUI(form);
    }

    void refreshUI(PetBasisPrototype form)
    {
        Window.ShowPetModel(form);
        header.Show(form.Name, form);
        // A missing attribute row gives an empty table, so each line then reads 0.
        var values = MonsterAttributePrototype.Of(form.AttributeId)?.BaseProp ?? [];
        var attrList = CharacterHelp.GetViewList(EnumViewType.PetForm);
        gdAttr.Show(attrList, (CharacterAttributeItem line, AttributeViewPrototype row) =>
            line.SetItemData(row.AttributeName, $"{values.GetValueOrDefault(row.AttributeType[0])}",
                attrList.IndexOf(row) % stripeEvery == 0));

        var born = new PetSkill(form.BornSkill, IsActive: true);
        skillIcon.Init(born.Row?.Icon ?? "", born.Row?.Quality ?? 1);
        skillIcon.OnClick(bornSkill_Click);
        (lblSkillName.Text, lblSkillDesc.Text) = (born.ColouredName, born.Row?.Desc ?? "");

        // A null price means there is nothing to pay, and the cost icon is hidden.
        var price = Manager.PriceOf(form);
        icon.Node.Active = price is not null;
        price?.ShowIn(icon);
        btn.Node.Active = form != Manager.Pet.Form;
        lblTips.Text = form == Manager.Pet.Form ? Lang.PetFormInUse
            : Manager.IsAlreadyHuanhua(form.PrototypeId) ? Lang.PetFormOwned : "";
    }

    /// <summary>
    /// selected is not null here, because refreshUI sets this handler only after cell_Click has
    /// stored a form.
    /// </summary>
    void bornSkill_Click() => new PetSkill(selected!.BornSkill, IsActive: true).ShowTips();

    void btn_Click()
    {
        // Check runs only when there is a price; a null price compares unequal to false and lets
        // the change through.
        if (selected is not { PrototypeId: var id } || id == Manager.PrototypeId || Manager.PriceOf(selected)?.Check() == false) return;
        PetModule.SendChangeForm(id == firstForm ? null : id);
    }
}
