using Engine.UI;

/// <summary>What was in a box. Parameter: its records.</summary>
public sealed class TreasureBoxPanel : WindowUI
{
    [Child("bg")] readonly Sprite _bg = null!;
    [Child("Grid")] readonly Grid _grid = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad() => Refresh(Param<IReadOnlyList<BackpackInfo>>(0));

    /// <summary>The frame grows with the lines and stays in the middle, and so do a few things in their one line.</summary>
    void Refresh(IReadOnlyList<BackpackInfo> found)
    {
        _grid.Show<UIItemNormalScr, BackpackInfo>(found, Fill, ShowTips);
        float more = (found.Count - 1) / _grid.CellsPerLine * _grid.CellHeight;
        _bg.Height += more;
        _bg.Node.LocalPosition += new Vector3(0, more / 2, 0);
        _grid.Node.LocalPosition += new Vector3(Math.Max(0, _grid.CellsPerLine - found.Count) * _grid.CellWidth / 2, 0, 0);
    }

    static void Fill(UIItemNormalScr slot, BackpackInfo entry)
    {
        UIItemFreshUtility.FreshUIPackNormalItem(slot, entry.Bid, entry.Sid, entry.Num, entry.IsBinding > 0);
        slot.Node.Find("name")!.Get<Label>()!.Text = Utilities.GetItemDataInfo(entry.Bid, entry.Sid, entry.Num)?.Name ?? "";
    }

    /// <summary>Only the kind tells: a server may write an empty piece into an item's record.</summary>
    static void ShowTips(BackpackInfo entry)
    {
        if (entry.Bid == (int)EnumBID.Item) TipsManager.Instance.ShowTips(entry.Bid, entry.Sid, EnumItemViewType.Other);
        else if (entry is { Bid: (int)EnumBID.Equip, HasEquipInfo: true })
            TipsManager.Instance.ShowEquipTips(entry.EquipInfo, EnumItemViewType.Other);
    }
}
