/*
 * Lists the wanted items and keeps one of them chosen that is in the bag. Refresh redraws
 * everything after a choice and when the bag changes; the OK button passes the stack to the
 * callback in the second parameter and closes the window. What the hand-over leads to is up to
 * that callback.
 */
using Engine.UI;

/// <summary>Lets the player hand over what an NPC has asked for.</summary>
public sealed class MissionItemListUI : WindowUI
{
    [Child("listview/grid")] readonly Grid _grid = null!;
    [Child("btnOK")] readonly Button _btnOK = null!;
    [Child("Name")] readonly Label chosenName = null!;

    GameReward? chosen;

    protected override bool ClosesOnClickBeside => true;

    /// <summary>The first parameter; the second hears which stack he has chosen.</summary>
    List<GameReward> Wanted => Param<List<GameReward>>(0, []);

    public override void OnLoad()
    {
        _btnOK.OnClick(HandOver);
        this.Follow(Refresh, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
    }

    static PackageItem? InBag(GameReward? wanted) => wanted is null ? null : ModuleHelper.packageModule?.GetPackItemBySid(wanted.ID);

    void Refresh()
    {
        // A choice stands while the bag still holds it. Otherwise the first wanted item found
        // there takes its place, or null when there is none, which empties the name.
        if (InBag(chosen) is null) chosen = Wanted.Find(wanted => InBag(wanted) is not null);
        _grid.Show<UIItemNormalScr, GameReward>(Wanted, Fill, Choose);
        // Centres the row by moving it back half the distance between its first and last cell:
        // three items 100 wide give -100, a single one 0.
        _grid.Node.LocalPosition = new(-_grid.CellWidth * (Wanted.Count - 1) / 2, 0, 0);
        chosenName.Text = chosen is null ? ""
            : $"{ItemPrototype.Of(chosen.ID)?.Name} ×{chosen.Count}";
    }

    void Fill(UIItemNormalScr slot, GameReward wanted)
    {
        UIItemFreshUtility.FreshUIPackNormalItem(slot, InBag(wanted));
        slot.SetScrMemberInfo(EItemInfoType.Select, wanted == chosen);
    }

    void Choose(GameReward wanted)
    {
        // An item that the bag lacks can't be chosen, so a click on it changes nothing.
        if (InBag(wanted) is null) return;
        chosen = wanted;
        Refresh();
    }

    void HandOver()
    {
        // The stack is looked up at the click and not kept from the choice, so the callback gets
        // what the bag holds now. With none the window stays open.
        if (InBag(chosen) is not { } stack)
        {
            LogCtrl.Debug(" Please Select Item  ");
            return;
        }
        Param<Action<PackageItem>?>(1, null)?.Invoke(stack);
        Close();
    }
}
