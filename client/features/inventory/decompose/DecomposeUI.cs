using Engine.UI;

/// <summary>The bag's view for taking pieces apart: what is chosen on the left, what could be on the right, and what it brings.</summary>
[Control("Character_Decompose")]
public sealed class DecomposeUI : Component
{
    [Child("listviewright")] readonly CellList listRight = null!;
    [Child("listviewleft")] readonly CellList listLeft = null!;
    [Child("btnDecompose")] readonly Button btnDecompose = null!;
    [Child("addBtn")] readonly Button btnAdd = null!;
    [Child("gd/{0}")] readonly Toggle[] qualities = null!;
    [Child("money")] readonly Label lblMoney = null!;

    int openNum;

    static EquipModule Equipment => EquipModule.Instance;

    IEnumerable<int> Qualities => Enumerable.Range(1, qualities.Length);

    List<int> Ticked => [.. Qualities.Where(quality => qualities[quality - 1].Value)];

    /// <summary>Begins with nothing chosen, and with the ticks of the last time.</summary>
    public void Show()
    {
        foreach (int quality in Qualities) qualities[quality - 1].Value = Equipment.GetDecomposeQualityList().Contains(quality);
        Begin(keepsChosen: false);
    }

    protected override void OnWake()
    {
        foreach (int quality in Qualities) qualities[quality - 1].OnClick(() => TellTick(quality));
        btnAdd.OnClick(AddTicked);
        btnDecompose.OnClick(Decompose);
        this.Listen(NotificationNames.EQUIP_REFRESH_DECOMPOSE, refreshAll);
        this.Listen(FollowBag, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.REFRESH_PACKAGE_ITEM);
    }

    void FollowBag()
    {
        if (Node.ActiveInTree) Begin(keepsChosen: true);
    }

    void Begin(bool keepsChosen)
    {
        openNum = Equipment.InitDecompose(keepsChosen);
        refreshAll();
    }

    void refreshAll()
    {
        Fill(listRight, Equipment.GetDecomposeData, EnumItemViewType.Decompose);
        Fill(listLeft, Equipment.GetUnDecomposeData, EnumItemViewType.UnDecompose);
        lblMoney.Text = $"{Equipment.GetDecomposeMoney()}";
    }

    void Fill(CellList list, Func<int, EquipDecomposeData?> pieceAt, EnumItemViewType view)
    {
        list.Select(-1);
        list.Show(Enumerable.Range(0, openNum), (UIItemNormalScr slot, int index) => FillSlot(slot, pieceAt(index)), index =>
        {
            if (pieceAt(index) is { } piece) TipsManager.Instance.ShowEquipTips(piece.Info, view);
            else
            {
                list.Select(-1);
                TipsManager.Instance.HideTips();
            }
        });
    }

    /// <summary>As it looks in the bag, with its bound mark and its arrow.</summary>
    static void FillSlot(UIItemNormalScr slot, EquipDecomposeData? piece) =>
        UIItemFreshUtility.FreshUIPackNormalItem(slot, piece is null ? null : ModuleHelper.packageModule?.GetPackItemByPid(piece.Info.Pid));

    void TellTick(int quality)
    {
        int tip = qualities[quality - 1].Value ? LangStringDefine.Decompose_Ticked : LangStringDefine.Decompose_Unticked;
        var named = HangUpPrototype.GetProtoListByType(HangUpPrototype.SettingType.Pick).Find(row => row.param == quality);
        MessageTipsManager.ShowMessage(tip, named?.Desc);
    }

    void AddTicked()
    {
        TipsManager.Instance.HideTips();
        if (Ticked is [_, ..] ticked) Equipment.DecomposeRightToLeft([.. ticked]);
        else MessageTipsManager.ShowMessage(LangStringDefine.Decompose_NoQuality);
    }

    void Decompose()
    {
        TipsManager.Instance.HideTips();
        Equipment.SendDecompose(Ticked);
    }
}
