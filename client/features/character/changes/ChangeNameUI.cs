/*
 * Takes the typed name, trims it and leaves the checks, the question and the sending to
 * CharacterHelp. OnLoad ties the button and the input's submission to the same Rename, and has the
 * cost drawn again when the bag changes.
 */
using Engine.UI;

/// <summary>Takes a new name for the character, and shows what that costs.</summary>
public sealed class ChangeNameUI : WindowUI
{
    [Child("Content/btnOK")] readonly Button ok = null!;
    [Child("Content/btnCancel")] readonly Button cancel = null!;
    [Child("Content/btnBuy")] readonly Button buy = null!;
    [Child("Content/costItem")] readonly UIItemNormalScr cost = null!;
    [Child("Content/costName")] readonly Label costName = null!;
    [Child("Content/inputName")] readonly TextInput input = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        ok.OnClick(Rename);
        cancel.OnClick(Close);
        buy.OnClick(() => CostRewardHelper.ApproachOfAchieving(CharacterHelp.RenameCost));
        input.Submitted += _ => Rename();
        input.KeepToOneLine();
        // Trimmed as in Rename, so that the present name with spaces around it doesn't count as
        // new. An empty text passes this test; ChangePlayerName refuses it.
        ok.Awaits(input, static text => text.Trim() != EntityManager.User?.entityName);
        this.Follow(ShowCost, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.REFRESH_PACKAGE_ITEM);
    }

    void ShowCost()
    {
        var reward = CharacterHelp.RenameCost;
        UIItemFreshUtility.FreshUICostGameReward(cost, reward, EFreshCountType.CostOnly);
        costName.Text = ItemPrototype.Of(reward?.ID ?? 0)?.Name ?? "";
    }

    void Rename() => CharacterHelp.ChangePlayerName(input.Value.Trim());
}
