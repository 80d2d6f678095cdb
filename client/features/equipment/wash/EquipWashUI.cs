using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The page on which the player rolls new extra lines for a piece, and keeps them or the old ones.</summary>
[Control("EquipOperate_Wash")]
public sealed class EquipWashUI : EquipPage
{
    const int fighting = (int)EnumAttributeType.Fighting;

    [Child("Compare")] readonly PieceCompare compare = null!;
    [Child("ScrollViewCurrent")] readonly ScrollView svPropCurrent = null!;
    [Child("ScrollViewCurrent/Grid")] readonly Grid gdPropCurrent = null!;
    [Child("ScrollViewNew")] readonly ScrollView svPropNew = null!;
    [Child("ScrollViewNew/Grid")] readonly Grid gdPropNew = null!;
    [Child("curFight")] readonly Label lblCurFight = null!;
    [Child("nextFight")] readonly Label lblNewFight = null!;
    [Child("Waiting")] readonly Node waiting = null!;
    [Child("up")] readonly Node goUp = null!;
    [Child("down")] readonly Node goDwon = null!;
    [Child("GridCost")] readonly Grid gdCost = null!;
    [Child("BtnWash")] readonly Button btnWash = null!;
    [Child("BtnChange")] readonly Button btnChange = null!;
    [Child("tanhao")] readonly Button btnInfo = null!;

    readonly List<EquipWashItem> lsProp = [];

    /// <summary>What the locks are on.</summary>
    (long Piece, List<(int, int)> Lines) shown = (0, []);

    int curFight, newFight;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Wash;

    List<int> Locked => [.. lsProp.Where(row => row.IsLock).Select(row => row.CurAttId)];

    protected override void OnWake()
    {
        OnClickWithPiece(btnWash, btnWash_Click);
        OnClickWithPiece(btnChange, btnChange_Click);
        OnClickWithPiece(btnInfo, btnInfo_Click);
        ListenWhileShown(NotificationNames.EQUIP_WASH_RESULT, _ => handleWashResult());
        ListenWhileShown(NotificationNames.EQUIP_WASH_LOCK, notification => handleLock(notification.Sender as EquipWashItem));
    }

    protected override void refreshNull() => compare.Show(null, WhyNone);

    protected override void refreshUI(EquipInfo piece)
    {
        var lines = piece.saveWashInfoListList.Select(line => (line.AttrId, line.AttrVal)).ToList();
        var locked = piece.Pid == shown.Piece && lines.SequenceEqual(shown.Lines) ? Locked : null;
        shown = (piece.Pid, lines);
        lsProp.Clear();
        bool unwashed = piece is { saveWashInfoListList.Count: 0, lastWashInfoListList.Count: 0 };
        compare.Show(piece, unwashed ? LangStringDefine.WashNoLines : 0);
        loadProp(piece);
        if (locked is not null) lsProp.ForEach(row => row.IsLock = locked.Contains(row.CurAttId));
        bool pending = piece.lastWashInfoListList.Count > 0;
        (btnChange.Node.Active, waiting.Active) = (pending, !pending);
        (goUp.Active, goDwon.Active) = (pending && newFight > curFight, pending && newFight < curFight);
        loadCost(piece);
    }

    void loadProp(EquipInfo piece)
    {
        var ranges = EquipModule.MergeWash(piece.Sid);
        int place = 0;
        gdPropCurrent.Show(piece.saveWashInfoListList.Where(IsAttribute), (EquipWashItem row, EquipWashInfo line) =>
        {
            row.InitCurrent(line, ranges, place++);
            lsProp.Add(row);
        });
        gdPropNew.Show(piece.lastWashInfoListList.Where(IsAttribute), (EquipWashItem row, EquipWashInfo line) =>
            row.InitNew(line, ranges, place++));
        svPropCurrent.ResetPosition();
        svPropNew.ResetPosition();
        curFight = ShowFight(lblCurFight, piece.saveWashInfoListList);
        newFight = ShowFight(lblNewFight, piece.lastWashInfoListList);

        static bool IsAttribute(EquipWashInfo line) => line.AttrId != fighting;
    }

    static int ShowFight(Label label, IEnumerable<EquipWashInfo> lines)
    {
        int? fight = EquipEx.GetWashedFight(lines);
        label.Text = fight is null ? "" : Lang.Fighting.With(fight);
        return fight ?? 0;
    }

    void loadCost(EquipInfo piece) => gdCost.Show([Cost(piece)], (CommonIcon slot, CostItem cost) => cost.ShowIn(slot));

    /// <summary>Every lock costs as much again.</summary>
    CostItem Cost(EquipInfo piece)
    {
        var once = CostItem.Of(piece.Row()!.WashCost);
        return CostItem.Of(once.boundItemId, once.unboundItemId, once.num * (Locked.Count + 1));
    }

    /// <summary>One line must stay free, and the line of the power counts as a line. Says so when there are too many.</summary>
    bool CheckLocks(EquipInfo piece)
    {
        int most = piece.saveWashInfoListList.Count - 2;
        if (Locked.Count <= Math.Max(0, most)) return true;
        MessageTipsManager.ShowMessage(LangStringDefine.Equip_Wash_Limit_Lock_Num, most);
        return false;
    }

    void handleLock(EquipWashItem? row)
    {
        if (Selected is not { } piece) return;
        if (!CheckLocks(piece)) row?.IsLock = false;
        loadCost(piece);
    }

    static void btnInfo_Click(EquipInfo piece) => Screens.OpenMutexUI(EnumUIType.EquipWashDetailUI, [piece.Sid]);

    void btnWash_Click(EquipInfo piece)
    {
        if (!CheckLocks(piece) || !Cost(piece).Check() || !PetManager.Instance.CheckWashTime()) return;
        var locked = Locked;
        AskIf(newFight > curFight, LangStringDefine.WashOverBetter, () => EquipModule.WashEquip((int)piece.Row()!.Part, piece.Pid, locked));
    }

    void btnChange_Click(EquipInfo piece)
    {
        if (piece.lastWashInfoListList.Count == 0) MessageTipsManager.ShowMessage(LangStringDefine.Equip_Wash_Change_Not_Enough);
        else AskIf(newFight < curFight, LangStringDefine.WashSaveWeaker, () =>
            EquipModule.SaveWashEquip((int)piece.Row()!.Part, piece.Pid));
    }

    void handleWashResult()
    {
        if (Selected is { lastWashInfoListList.Count: > 0 })
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Equip_Wash_Success);
            compare.Shine(SystemPrototype.EquipWashSuccess, withFlash: true);
        }
        else if (Selected is { saveWashInfoListList.Count: > 0 })
            MessageTipsManager.ShowMessage(LangStringDefine.Equip_Wash_Change_Success);
        Refresh();
    }
}
