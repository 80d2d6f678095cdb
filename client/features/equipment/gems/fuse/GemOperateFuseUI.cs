/*
 * Turns lesser gems, and for some an extra material, into gems one level higher. The kind chosen
 * in the popup fills the list through loadGemList, and the row chosen there sets targetItem,
 * sourceItem and otherItem in onGemFuseItemClick. From these refreshRight draws the right side for
 * the number in the stepper. The button only sends a request; the combine result and bag
 * notifications then bring the page up to date.
 */
using Engine.UI;

/// <summary>The page that makes gems of those one level below.</summary>
[Control("GemOperate_Fuse")]
public sealed class GemOperateFuseUI : ShownPage
{
    /// <summary>
    /// The kind, as an item's typeDetail, that is listed when the window was opened without any
    /// gem.
    /// </summary>
    const int firstKind = 801;

    [Child("left/selection")] readonly PopupList kindChoice = null!;
    [Child("left/sv_gemList")] readonly CellList svGems = null!;
    [Child("right/btn_tips")] readonly Button btnTips = null!;
    [Child("right/arrow")] readonly Node arrow = null!;
    [Child("right/source")] readonly CombineSide sourceGo = null!;
    [Child("right/plus")] readonly Node plus = null!;
    [Child("right/other")] readonly CombineSide otherGo = null!;
    [Child("right/target")] readonly CombineSide targetGo = null!;
    [Child("right/gain")] readonly Label gain = null!;
    [Child("target/effect")] readonly Node effect = null!;
    [Child("right/setNum")] readonly Stepper count = null!;
    [Child("right/btn_fuse")] readonly Button btnFuse = null!;

    /// <summary>The first hole of each kind, which names it.</summary>
    readonly OrderedDictionary<int, HolePrototype> gemTypeDict = [];

    List<ItemPrototype> gemList = [];
    ItemPrototype? targetItem;
    FuseMaterial? sourceItem, otherItem;
    int nowGemType;

    /// <summary>How many gems can be made of what the bag has: of the lesser gems, of the extra material, and of both.</summary>
    int source2TargetMax => sourceItem?.MostGems ?? 0;
    /// <summary>
    /// Without an extra material the limit is int.MaxValue, so that it drops out of the minimum in
    /// targetMax.
    /// </summary>
    int other2TargetMax => otherItem?.MostGems ?? int.MaxValue;
    /// <summary>
    /// The scarcer material decides: 9 lesser gems at 3 each allow 3, but 4 extras at 2 each allow
    /// only 2, so the result is 2.
    /// </summary>
    int targetMax => Math.Min(source2TargetMax, other2TargetMax);

    bool needOther => otherItem is not null;

    int nowGemItemIndex => svGems.SelectedIndex;

    protected override void OnWake()
    {
        // TryAdd keeps the first hole of each kind. The popup's names are made in the same order,
        // so a name's index there is also its kind's index in gemTypeDict.
        foreach (var hole in HolePrototype.All) gemTypeDict.TryAdd(hole.HoleGemType, hole);
        kindChoice.Items = [.. gemTypeDict.Values.Select(hole => hole.GemTypeName)];
        kindChoice.Changed += name => onBtnSelectClick(gemTypeDict.GetAt(kindChoice.Items.IndexOf(name)).Value);
        count.Changed += refreshRight;
        btnFuse.OnSingleClick(onBtnFuseClick);
        btnTips.OnClick(GemOperateUI.onBtnTipsClick);
        ListenWhileShown(NotificationNames.PACKAGE_COMBINE_RESULT, handleGemFuseResult);
        ListenWhileShown(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, _ => handleBagChange());
    }

    protected override void OnShown()
    {
        var window = Node.GetAbove<GemOperateUI>();
        var (handedIn, wanted) = (window?.JumpPackageGem?.GetItemPrototype(), window?.WantedGem);
        nowGemType = (wanted ?? handedIn)?.typeDetail ?? firstKind;
        // A wanted gem is looked up itself, a handed-in stack by its newSid, the gem it turns
        // into. With neither, or with one not listed, FindIndex gives -1 and Choose takes the
        // first row.
        if (loadGemList()) Choose(gemList.FindIndex(gem => gem.PrototypeId == (wanted?.PrototypeId ?? handedIn?.newSid)));
    }

    protected override void OnDisabled() => TipsManager.Instance.HideTips();

    void onBtnSelectClick(HolePrototype kind)
    {
        if (kind.HoleGemType == nowGemType) return;
        nowGemType = kind.HoleGemType;
        // Read before the list is replaced, so that the same row is chosen in the new kind; Choose
        // clamps it if the new list is shorter.
        int place = nowGemItemIndex;
        if (loadGemList()) Choose(place);
    }

    /// <summary>
    /// False means that the kind is unknown or has nothing to make. The former gemList then stays,
    /// and the callers choose no row.
    /// </summary>
    bool loadGemList()
    {
        if (!gemTypeDict.TryGetValue(nowGemType, out var kind)) return false;
        kindChoice.Value = kind.GemTypeName;
        // Only a list with at least one row gets through: Choose clamps to Count - 1, and
        // Math.Clamp throws when the upper bound is below the lower.
        if (GemSorts.sortFuseGems(GemModule.Instance.AllGemDict.GetValueOrDefault(nowGemType, [])) is not [_, ..] rows) return false;
        gemList = rows;
        refreshListNum();
        return true;
    }

    void refreshListNum() => svGems.Show(gemList, onGemFuseItemClick);

    void Choose(int place)
    {
        // Forgetting the target lets onGemFuseItemClick accept the same gem again; otherwise its
        // first check would return early. In a list of 5, place -1 becomes 0 and place 9 becomes
        // 4.
        targetItem = null;
        svGems.Choose(Math.Clamp(place, 0, gemList.Count - 1));
        svGems.ScrollTo(nowGemItemIndex);
    }

    void onGemFuseItemClick(ItemPrototype target)
    {
        // Ids end in the level, so the lesser gem has the id one below: one ending in 05 is made
        // from the one ending in 04. The costs stand in the lesser gem's row, not in the target's.
        if (target == targetItem || ItemPrototype.Of(target.PrototypeId - 1) is not { } lesser) return;
        (targetItem, sourceItem) = (target, new(lesser, lesser.costNum));
        otherItem = lesser.extraCostNum != 0 && ItemPrototype.Of(lesser.extraCostId) is { } extra ? new(extra, lesser.extraCostNum) : null;
        refreshRight(1);
    }

    void refreshRight(int nowFuseNum)
    {
        if (targetItem is null) return;
        // The stepper is set first, because all that follows reads count.Value and not the number
        // asked for.
        count.Set(nowFuseNum, least: 1, most: targetMax);
        otherGo.Node.Active = plus.Active = needOther;
        sourceItem?.refreshItemNum(sourceGo, count.Value);
        otherItem?.refreshItemNum(otherGo, count.Value);
        refreshTargetItemNum(targetItem);
        gain.Text = targetItem.Desc;
        LayOut();
    }

    /// <summary>Says of which binding the new gems are, when they can be made.</summary>
    void refreshTargetItemNum(ItemPrototype item)
    {
        // With targetMax 0 and a count of 1 this is null, so no number of new gems is promised.
        int? made = targetMax >= count.Value ? count.Value : null;
        targetGo.Show(item, $"{count.Value}");
        if (item.itemComplement != 0) targetGo.ShowCounts(made, null);
        else targetGo.ShowCounts(null, made);
    }

    /// <summary>Without an extra material, source and result move in from both sides.</summary>
    void LayOut()
    {
        // The distance between plus and the extra material is the unit. If it is 100, source,
        // arrow and target stand at -200, 100 and 200 with an extra material, and at -100, 0 and
        // 100 without.
        float step = otherGo.Node.LocalPosition.X - plus.LocalPosition.X;
        float reach = needOther ? 2 * step : step;
        Place(sourceGo.Node, -reach);
        Place(arrow, reach - step);
        Place(targetGo.Node, reach);

        static void Place(Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
    }

    void onBtnFuseClick()
    {
        if (sourceItem is not { } gem) return;
        // Compared below with Own alone, which leaves out the unbound complement. With 2 bound
        // gems and 3 needed, an unbound one would be used up, so the player is asked first.
        int wanted = count.Value, needSourceNum = gem.PerGem * wanted;
        if (targetMax == 0)
        {
            // Names each material that isn't enough for even one gem; the pattern passes over a
            // missing extra material.
            foreach (var material in (FuseMaterial?[])[gem, otherItem])
                if (material is { MostGems: 0 }) MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, material.Row.Name);
        }
        else if (targetItem?.bindingWay == 1 && gem.Own < needSourceNum) CombineMsgBoxUI.Warn(EnumBoundTipsType.GemFuse, Fuse);
        else Fuse();

        // Uses the gem and number held since the click, so a change on the page while the question
        // is open doesn't alter the request.
        void Fuse() => PackageModule.SendCombineItem(gem.Row.PrototypeId, wanted);
    }

    /// <summary>
    /// The rows show how many the player owns, so they are redrawn too. The chosen number is kept,
    /// within the new targetMax.
    /// </summary>
    void handleBagChange()
    {
        refreshListNum();
        refreshRight(count.Value);
    }

    void handleGemFuseResult(Notification result)
    {
        // Only content 1 counts as success; anything else leaves the number as it was and plays no
        // effect.
        if (result.Content is not 1) return;
        refreshRight(1);
        UIParticleController.PlaySetting(effect, (int)EnumSystemIntParam.CombineSucceed);
    }
}
