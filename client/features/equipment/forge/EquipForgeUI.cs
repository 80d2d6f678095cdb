/*
 * Lets the player pick a level, then a recipe, then a normal or a plus forging. A level goes
 * through loadListByLevel, which fills the list and passes a first recipe to Choose; Choose stores
 * it in currentData, draws it and sets the toggle that decides which forge button is seen.
 * btnForge_Click checks the costs, has the silver paid and sends the request. The result comes
 * back as a notification and only redraws the costs and product.
 */
using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The page on which the player makes a new piece from a recipe.</summary>
[Control("EquipOperate_Forge")]
public sealed class EquipForgeUI : ShownPage
{
    const int normal = 1, plus = 2;
    const int normalEffect = 726, plusEffect = 727;      // settings

    [Child("forgeGroup")] readonly PopupList levelChoice = null!;
    [Child("sv")] readonly CellList sv = null!;
    [Child("Recipe")] readonly Node details = null!;
    [Child("cost{0}")] readonly CommonIcon[] costs = null!;
    [Child("create")] readonly CommonIcon product = null!;
    [Child("ProductName")] readonly Label productName = null!;
    [Child("Price")] readonly MoneyTemplateUI price = null!;
    [Child("lock")] readonly Toggle tgLock = null!;
    [Child("btnNormal")] readonly Button btnNormal = null!;
    [Child("btnPlus")] readonly Button btnPlus = null!;
    [Child("btnInfo")] readonly Button btnInfo = null!;

    List<int> levels = [];
    int defaultSelectLevel, currentSelectLevel;
    EquipForgePrototype? preselected, currentData;

    protected override void OnWake()
    {
        // The page around this one may name a recipe to open with; 0 stands for none.
        long wanted = Node.GetAbove<EquipOperateUI>()?.TakeDefaultPid() ?? 0;
        preselected = EquipForgePrototype.All.Find(recipe => recipe.PrototypeId == wanted);
        // Taken from all recipes, open or not, so a level can be offered whose list is empty.
        levels = [.. EquipForgePrototype.All.Select(recipe => recipe.Level).Distinct()];
        defaultSelectLevel = preselected?.Level ?? levels.FirstOrDefault();
        levelChoice.Items = levels.ConvertAll(Heading);
        // The popup reports the heading's text, so the level is found by building each heading
        // again; two levels must not share one.
        levelChoice.Changed += heading => selectLevel_Click(levels.Find(level => Heading(level) == heading));
        tgLock.Changed += _ => tgLock_Change();
        btnNormal.OnClick(() => btnForge_Click(normal));
        btnPlus.OnClick(() => btnForge_Click(plus));
        btnInfo.OnClick(btnInfo_Click);
        ListenWhileShown(NotificationNames.EQUIP_FORGE_RESULT, result => handleResult(result.Content as int?));
    }

    protected override void OnShown()
    {
        levelChoice.Close();
        // Comes before the popup's value is set: currentSelectLevel then already matches, and a
        // Changed raised by that value doesn't load the list a second time.
        loadListByLevel(defaultSelectLevel);
        levelChoice.Value = Heading(defaultSelectLevel);
    }

    static string Heading(int level) => Lang.SomeLevel.With(level);

    void selectLevel_Click(int level)
    {
        if (level != currentSelectLevel) loadListByLevel(level);
    }

    void loadListByLevel(int level)
    {
        currentSelectLevel = level;
        var offered = EquipForgePrototype.All.FindAll(recipe => recipe.Level == level && recipe.IsOpen);
        // The preselected recipe counts for the first load only; after that each level starts with
        // its first open recipe.
        var first = preselected ?? offered.FirstOrDefault();
        preselected = null;
        sv.Show(offered, forgeItem_Click);
        // -1 clears the selection, both for an empty level and for a recipe that isn't among those
        // offered.
        sv.Select(first is null ? -1 : offered.IndexOf(first));
        if (sv.SelectedIndex >= 0) sv.ScrollTo(sv.SelectedIndex);
        Choose(first);
    }

    void forgeItem_Click(EquipForgePrototype recipe)
    {
        // Choosing the same recipe again would reset the toggle that the player may have changed.
        if (recipe != currentData) Choose(recipe);
    }

    /// <summary>The flame is offered with each recipe; from then on it is his choice.</summary>
    void Choose(EquipForgePrototype? recipe)
    {
        currentData = recipe;
        details.Active = recipe is not null;
        if (recipe is null) return;
        Draw(recipe);
        // Starts on plus only if the bag has the fourth cost.
        tgLock.Value = CostItem.Of(recipe.Cost4).IsMet;
        // Called directly, so that the buttons are right even when the toggle's value stays the
        // same and raises no change.
        tgLock_Change();
    }

    void Draw(EquipForgePrototype recipe)
    {
        foreach (var (cost, slot) in recipe.Costs.Zip(costs)) cost.ShowIn(slot);
        // A piece made only for display: it carries the row's id and nothing else.
        var piece = new EquipInfo { Sid = recipe.EquipId };
        product.Init(piece);
        productName.Text = piece.Row().ColouredName();
        price.Show(EnumAttributeType.Coin, recipe.CostMoney);
    }

    /// <summary>
    /// One button is always hidden: plus shows while the toggle is on, normal while it is off.
    /// </summary>
    void tgLock_Change() => (btnNormal.Node.Active, btnPlus.Node.Active) = (!tgLock.Value, tgLock.Value);

    void btnInfo_Click() => Screens.OpenMutexUI(EnumUIType.EquipForgeDetailUI, [currentData]);

    void btnForge_Click(int kind)
    {
        // A normal forging skips the last cost and checks three, a plus checks all four; the first
        // that fails ends it.
        if (currentData is not { } recipe || !recipe.Costs.SkipLast(kind == plus ? 0 : 1).All(cost => cost.Check())) return;
        // The request is handed to Pay as a callback, so it is sent only once Pay runs it.
        CostMoneyHelper.Pay(EnumAttributeType.Coin, recipe.CostMoney, () => EquipModule.ForgeEquip(recipe.PrototypeId, kind));
    }

    void handleResult(int? kind)
    {
        // A result without a kind gets the normal effect.
        Node.Need<PieceLight>().Shine(kind == plus ? plusEffect : normalEffect);
        MessageTipsManager.ShowMessage(LangStringDefine.EquipForged);
        // Draw instead of Choose, which would set the toggle anew; the costs are shown against
        // what is left in the bag.
        if (currentData is { } recipe) Draw(recipe);
    }
}
