/*
 * Shows the wishing tree by the phase of the week, which the module derives from the weekday, and
 * by the player's WishTreeData. Refresh redraws button, counters, phase marks and fruits; Use
 * sends the request that fits the phase. The server's result changes the data in the module, which
 * then sends the notification that this page listens to.
 */
using Engine.UI;
using static GiftNodeWishingTreeModule;
using static LangStringDefine;

/// <summary>The page of the wishing tree.</summary>
[Control("Gift_NodeWishingTree")]
public sealed class GiftNodeWishingTree() : WelfarePage(NotificationNames.GIFT_WISHTREE_REFRESH)
{
    [Child("button")] readonly Button _UseBtn = null!;
    [Child("button/Label")] readonly Label _UseBtnLab = null!;
    [Child("btnInfomation")] readonly Button _HelpBtn = null!;
    [Child("FreeLabel")] readonly Label _TimesLab = null!;
    [Child("tips")] readonly Label labTips = null!;
    [Child("gridReward")] readonly Node RewardParent = null!;
    [Child("gridReward/fruit")] readonly Node objCell = null!;
    [Child("today{0}")] readonly Node[] phases = null!;
    [Child("from{0}")] readonly Label[] beginnings = null!;

    /// <summary>
    /// Grows to the largest number of fruits shown so far and is reused; ShowFruits hides the
    /// surplus.
    /// </summary>
    readonly List<WishTreeFruit> itemList = [];

    static WishTreeData Tree => Instance.WishData;

    public override void OnDisableUI() => Screens.CloseMutexUI(EnumUIType.WishTreeDetailUI);

    protected override void Build()
    {
        labTips.Text = Lang.WishTree_Rules;
        _UseBtn.OnClick(Use);
        _HelpBtn.OnClick(() => Screens.OpenUI(EnumUIType.WishTreeDetailUI, [WishTreePrototype.All]));
        this.Listen(NotificationNames.GIFT_WISHTREE_REFRESH, grown =>
        {
            // The content is a fruit's name after a watering, null after a data push or a harvest,
            // and empty if the tree has no fruit. Just the first gives a message, and then only
            // while the page is visible.
            if (Node.ActiveInTree && grown.Content is string { Length: > 0 } fruit) MessageTipsManager.ShowMessage(WishTree_Grew, fruit);
        });
    }

    protected override void Refresh()
    {
        var phase = WishState;
        bool isHarvested = phase == WishingTreeState.Receive && Tree.Status;
        _UseBtnLab.Text = phase == WishingTreeState.Receive ? Lang.WishTree_Harvest : Lang.WishTree_Water;
        _UseBtn.Interactive = phase != WishingTreeState.None && !isHarvested;
        // With 3 waterings allowed and 1 done, the label gets 2 and 3.
        _TimesLab.Text = phase == WishingTreeState.Sow ? Lang.WishTree_WaterLeft.With(Max_Time - Tree.Num, Max_Time) : "";
        // The marks are matched by the number of the enum value, so their order must follow
        // WishingTreeState.
        foreach (var (index, mark) in phases.Index()) mark.Active = index == (int)phase;
        foreach (var (index, from) in beginnings.Index())
        {
            // The index becomes a state as well, and StartOf looks it up among three first days; a
            // fourth label would run past that array.
            var start = StartOf((WishingTreeState)index);
            from.Text = Lang.WishTree_From.With(GetWeekDayStr(ActivityPrototype.OpenTime.WeekdayOf(start)), $"{start:HH:mm}");
        }
        ShowFruits(phase == WishingTreeState.None ? [] : Tree.FruitList, isHarvested);
    }

    void ShowFruits(IReadOnlyList<WishTreePrototype> fruits, bool isHarvested)
    {
        while (itemList.Count < fruits.Count) itemList.Add(RewardParent.AddChild(objCell).Get<WishTreeFruit>()!);
        foreach (var (slot, fruit) in itemList.Index())
        {
            // With five fruits made and three to show, the last two are switched off and not
            // filled.
            fruit.Node.Active = slot < fruits.Count;
            if (fruit.Node.Active) fruit.Init(fruits[slot], slot, isHarvested);
        }
    }

    static void Use()
    {
        // The guarded cases stand before the plain ones of the same phase, which catch what is
        // left and explain the refusal. In phase None nothing happens.
        switch (WishState)
        {
            case WishingTreeState.Receive when Tree.FruitList.Count > 0: SendMsgCGWishTreeReward(); break;
            case WishingTreeState.Receive: MessageTipsManager.ShowMessage(WishTree_NoFruit); break;
            case WishingTreeState.Sow when Tree.Num < Max_Time: SendMsgCGWaterWishTree(); break;
            case WishingTreeState.Sow: MessageTipsManager.ShowMessage(WishTree_Watered); break;
        }
    }
}
