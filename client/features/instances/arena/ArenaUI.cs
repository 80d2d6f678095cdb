using Engine.UI;

/// <summary>The arena's lobby: the player with his pet, and the page of his rank.</summary>
public sealed class ArenaUI : WindowUI
{
    [Child("Rank_Toggle")] readonly Toggle tgRank = null!;
    [Child("moneyGrid")] readonly Grid gridMoney = null!;
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Character")] readonly ModelView characterModel = null!;

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(gridMoney, UIType);
        pages.Add<ArenaRankUI>(tgRank);
        pages.Show(0);
        this.Follow(characterModel.ShowUser, NotificationNames.USER_CHANGE_EQUIP);
        characterModel.ShowPet(PetManager.Instance.Pet.Form?.Model);
    }

    public override void OnHideFullScreenUI() => characterModel.Node.Active = false;

    public override void OnRestoreFullScreenUI() => characterModel.Node.Active = true;
}
