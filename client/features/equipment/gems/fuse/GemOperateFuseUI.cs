using Engine.UI;

/// <summary>The page that makes gems of those one level below.</summary>
[Control("GemOperate_Fuse")]
public sealed class GemOperateFuseUI : ShownPage
{
    const int firstKind = 801;

    [Child("left/selection")] readonly PopupList kindChoice = null!;
    [Child("left/sv_gemList")] readonly CellList gems = null!;
    [Child("right/btn_tips")] readonly Button btnTips = null!;
    [Child("right/arrow")] readonly Node arrow = null!;
    [Child("right/source")] readonly CombineSide sourceSide = null!;
    [Child("right/plus")] readonly Node plus = null!;
    [Child("right/other")] readonly CombineSide otherSide = null!;
    [Child("right/target")] readonly CombineSide targetSide = null!;
    [Child("right/gain")] readonly Label gain = null!;
    [Child("target/effect")] readonly Node effect = null!;
    [Child("right/setNum")] readonly Stepper count = null!;
    [Child("right/btn_fuse")] readonly Button btnFuse = null!;

    /// <summary>The first hole of each kind, which names it.</summary>
    List<HolePrototype> kinds = [];

    List<ItemPrototype> gemList = [];
    ItemPrototype? targetItem;
    FuseMaterial? source, other;
    int nowGemType;

    int targetMax => Math.Min(source?.MostGems ?? 0, other?.MostGems ?? int.MaxValue);

    protected override void OnWake()
    {
        kinds = [.. PrototypeManager.Instance.GetTableList<HolePrototype>().DistinctBy(hole => hole.HoleGemType)];
        kindChoice.Items = kinds.ConvertAll(hole => hole.GemTypeName);
        kindChoice.Changed += name => onBtnSelectClick(kinds[kindChoice.Items.IndexOf(name)]);
        count.Changed += refreshRight;
        btnFuse.OnClick(onBtnFuseClick);
        btnTips.OnClick(GemOperateUI.ShowHelp);
        ListenWhileShown(NotificationNames.PACKAGE_COMBINE_RESULT, handleGemFuseResult);
    }

    protected override void OnShown()
    {
        var handedIn = Node.GetAbove<GemOperateUI>()?.JumpPackageGem?.GetItemPrototype();
        nowGemType = handedIn?.typeDetail ?? firstKind;
        if (loadGemList()) Choose(gemList.FindIndex(gem => gem.PrototypeId == handedIn?.newSid));
    }

    protected override void OnDisabled() => TipsManager.Instance.HideTips();

    void onBtnSelectClick(HolePrototype kind)
    {
        if (kind.HoleGemType == nowGemType) return;
        nowGemType = kind.HoleGemType;
        int place = gems.SelectedIndex;
        if (loadGemList()) Choose(place);
    }

    bool loadGemList()
    {
        if (kinds.Find(hole => hole.HoleGemType == nowGemType) is not { } kind) return false;
        kindChoice.Value = kind.GemTypeName;
        if (GemSorts.sortFuseGems(GemModule.Instance.AllGemDict.GetValueOrDefault(nowGemType, [])) is not [_, ..] rows) return false;
        gemList = rows;
        gems.Show(gemList, onGemFuseItemClick);
        return true;
    }

    void Choose(int place)
    {
        targetItem = null;
        gems.Choose(Math.Clamp(place, 0, gemList.Count - 1));
        gems.ScrollTo(gems.SelectedIndex);
    }

    void onGemFuseItemClick(ItemPrototype target)
    {
        if (target == targetItem || ItemRow(target.PrototypeId - 1) is not { } lesser) return;
        (targetItem, source) = (target, new(lesser, lesser.costNum));
        other = lesser.extraCostNum != 0 && ItemRow(lesser.extraCostId) is { } extra ? new(extra, lesser.extraCostNum) : null;
        refreshRight(1);
    }

    void refreshRight(int nowFuseNum)
    {
        if (targetItem is null) return;
        count.Set(nowFuseNum, least: 1, most: targetMax);
        otherSide.Node.Active = plus.Active = other is not null;
        source?.ShowIn(sourceSide, count.Value);
        other?.ShowIn(otherSide, count.Value);
        int? made = targetMax >= count.Value ? count.Value : null;
        targetSide.Show(targetItem, $"{count.Value}");
        if (targetItem.itemComplement != 0) targetSide.ShowCounts(made, null);
        else targetSide.ShowCounts(null, made);
        gain.Text = targetItem.Desc;
        LayOut();
    }

    /// <summary>Without an extra material, source and result move in from both sides.</summary>
    void LayOut()
    {
        float step = otherSide.Node.LocalPosition.X - plus.LocalPosition.X;
        float reach = other is null ? step : 2 * step;
        Place(sourceSide.Node, -reach);
        Place(arrow, reach - step);
        Place(targetSide.Node, reach);

        static void Place(Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
    }

    void onBtnFuseClick()
    {
        if (source is not { } gem) return;
        int wanted = count.Value;
        if (targetMax == 0)
        {
            foreach (var material in (FuseMaterial?[])[gem, other])
                if (material is { MostGems: 0 }) MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, material.Row.Name);
        }
        else if (targetItem?.bindingWay == 1 && gem.Own < gem.PerGem * wanted) CombineMsgBoxUI.Warn(EnumBoundTipsType.GemFuse, Fuse);
        else Fuse();

        void Fuse() => PackageModule.SendCombineItem(gem.Row.PrototypeId, wanted);
    }

    void handleGemFuseResult(Notification result)
    {
        if (result.Content is not 1) return;
        gems.Show(gemList, onGemFuseItemClick);
        refreshRight(1);
        UIParticleController.PlaySetting(effect, (int)EnumSystemIntParam.CombineSucceed);
    }

    static ItemPrototype? ItemRow(int id) => PrototypeManager.Instance.GetPrototype<ItemPrototype>(id);
}
