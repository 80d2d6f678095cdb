using Engine.UI;
using static EnumItemViewType;

/// <summary>
/// Tells about a piece, beside the worn one of its part, and offers what can be done with it where the player clicked.
/// Parameters: the view; the piece, or its stack; for a worn one its part; for another player's his holes and his level.
/// </summary>
public sealed partial class EquipTipsPanel : BaseUI
{
    const float gap = 4;

    [Child("Tips")] readonly Widget whole = null!;
    [Child("Tips/Container")] readonly EquipTipsDetails goDetail = null!;
    [Child("Tips/self")] readonly EquipTipsDetails wornDetail = null!;
    [Child("Tips/btnBg")] readonly Sprite spBtnBg = null!;
    [Child("btnBg/btns")] readonly Grid gdBtn = null!;
    [Child("Tips/closeBtn")] readonly Button close = null!;

    EnumItemViewType viewType = Bag;
    EquipInfo equipInfo = null!;
    EquipPrototype equip = null!;
    PackageItem? packageItem;

    static int playerLevel => EntityManager.User?.level ?? 0;

    int slotId => Param(2, otherwise: 0);

    List<GemHoleData> otherHoleList => Param<List<GemHoleData>>(3, []);

    int otherPlayerLevel => Param(4, otherwise: 0);

    public override void SetUI(object?[] uiParams)
    {
        viewType = Param(0, Bag);
        packageItem = uiParams.ElementAtOrDefault(1) as PackageItem;
        equipInfo = (packageItem?.info?.EquipInfo ?? uiParams.ElementAtOrDefault(1) as EquipInfo)!;
    }

    public override void OnLoad()
    {
        if (equipInfo.Row() is not { } row)
        {
            Close();
            return;
        }
        equip = row;
        Screens.Set2Top(Node);
        var (holes, level) = viewType switch
        {
            Self => (GemModule.Instance.HolesOf(slotId), playerLevel),
            Other => (otherHoleList, otherPlayerLevel),
            _ => ([], playerLevel),
        };
        goDetail.Init(equip, viewType, equipInfo, packageItem, holes, level);
        showCurrentWear();
        initUI();
        Lay();
        close.OnClick(onClosePanel);
        this.Listen(CloseIfGone, NotificationNames.REFRESH_PACKAGE_ITEM, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
        if (viewType is None or Other or Chat or Operate) UIExtraManager.SetUIToMessageBlock(Node, _ => onClosePanel(), isMask: false);
    }

    void showCurrentWear()
    {
        bool compares = viewType is None or Bag or Other or Gift or BagToStorage;
        var worn = compares ? EquipModule.Instance.GetRival(equip) : null;
        wornDetail.Node.Active = worn is not null;
        if (worn.Row() is { } row) wornDetail.Init(row, Self, worn!, packageItem, GemModule.Instance.HolesOf((int)row.Part), playerLevel);
    }

    /// <summary>From left to right: the worn piece, this one, the buttons.</summary>
    void Lay()
    {
        float left = 0, height = 0;
        foreach (var pane in (Widget[])[wornDetail.Frame, goDetail.Frame, spBtnBg])
        {
            if (!pane.Node.Active) continue;
            pane.Node.LocalPosition = new(left, 0, 0);
            (left, height) = (left + pane.Width + gap, Math.Max(height, pane.Height));
        }
        close.Node.LocalPosition += goDetail.Node.LocalPosition;
        whole.Size = new(left - gap, height);
        TipPlace.BesidePointer(whole);
    }

    void CloseIfGone()
    {
        if (viewType == Bag && InBag is null) onClosePanel();
    }

    void onClosePanel()
    {
        MessageController.Instance.SendNotification(NotificationNames.EQUIP_HIDE_SELECT, this);
        Close();
    }
}
