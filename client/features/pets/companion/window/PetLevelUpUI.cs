using Engine.UI;

/// <summary>Lists the pet's food in the bag; a click feeds it.</summary>
public sealed class PetLevelUpUI : WindowUI
{
    [Child("cb")] readonly Toggle tgCheckbox = null!;
    [Child("cb/Label")] readonly Label lblDesc = null!;
    [Child("sv")] readonly CellList sv = null!;
    [Child("progress")] readonly ProgressBar progress = null!;
    [Child("level")] readonly Label level = null!;

    protected override bool ClosesOnClickBeside => true;

    /// <summary>What he has fed stays in its place when it is used up: his next click isn't meant for something dearer.</summary>
    readonly HashSet<ItemPrototype> fed = [];

    static PetManager Manager => PetManager.Instance;

    public override void OnLoad()
    {
        lblDesc.Text = Lang.PetFeedUntilLevel;
        tgCheckbox.Value = Manager.IsUp;
        tgCheckbox.OnClick(() => Manager.IsUp = !Manager.IsUp);
        this.Follow(Show, NotificationNames.PET_REFRESH_RED_POINT);      // follows the pet and the bag
    }

    void Feed(ItemPrototype food)
    {
        if (!CostItemHelper.CostItem.Of(food.PrototypeId, 0, 1).Check()) return;
        fed.Add(food);
        if (Manager.IsAtMastersLevel) MessageTipsManager.ShowMessage(LangStringDefine.PetAtMastersLevel);
        else PetModule.SendFeed(food.PrototypeId, Manager.IsUp);
    }

    void Show()
    {
        level.Text = Lang.SomeLevel.With(Manager.Level);
        progress.ShowShare(Manager.Exp, Manager.NeededExp);
        var foods = PetItems.Of(PetItems.Food).Where(food => fed.Contains(food) || PetItems.Count(food) > 0);
        sv.Show(foods, (PetItemRow row, ItemPrototype food) => row.Show(food), Feed);
    }
}
