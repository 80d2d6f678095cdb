using Engine.UI;

/// <summary>An item's icon in its frame, with a count and a name if wanted. It can keep its count in step with the bag.</summary>
[Control("CommonIconItem")]
public sealed class CommonIcon : Component, ICell<GameReward>
{
    // What the file has of these is used.
    [Setting] public Button? BtnTips;
    [Setting] public Label? LblNum;
    [Setting] public Picture? TxIcon;
    [Setting] public Sprite? SpQuality;
    [Setting] public Sprite? SpEmpty;
    [Setting] public Label? LblName;
    [Setting] public Node? GoSelect;

    int num, totalNum;
    bool isShowTouchTips, isShowTotalNum, isShowName, bound;
    EquipInfo? equipInfo;
    int[] sids = [];
    Action<CommonIcon, int, int[]>? customChange;

    /// <summary>The kind of thing (EnumBID) and its row.</summary>
    public int bid { get; private set; }
    public int Sid { get; private set; }

    /// <param name="num">How many are shown, or needed.</param>
    /// <param name="totalNum">How many the player has.</param>
    /// <param name="isShowTouchTips">A click tells more about it.</param>
    /// <param name="isShowTotalNum">Shows "owned/needed".</param>
    public void Init(int bid, int sid, int num = 1, int totalNum = 0, bool isShowTouchTips = true,
        bool isShowTotalNum = false, bool isShowName = false)
    {
        equipInfo = null;
        this.bid = bid;
        Sid = sid;
        this.num = num;
        this.totalNum = totalNum;
        (this.isShowTouchTips, this.isShowTotalNum, this.isShowName) = (isShowTouchTips, isShowTotalNum, isShowName);
        SetInteractive(true);
        Utilities.SetActive(GoSelect, false);
        Show();
    }

    public void Show(GameReward reward) => Init(reward.Type, reward.ID, reward.Count);

    /// <summary>Shows just this piece of equipment.</summary>
    public void Init(EquipInfo info, bool isShowName = false)
    {
        Init((int)EnumBID.Equip, info.Sid, 1, 1, isShowName: isShowName);
        equipInfo = info;
    }

    /// <summary>Shows an icon that stands for nothing in the tables.</summary>
    public void Init(string icon, int quality)
    {
        SetInteractive(false);
        ShowBare(icon, quality);
        Utilities.SetActive(SpEmpty, false);
        Utilities.SetActive(GoSelect, false);
    }

    /// <summary>Shows that there is room for something.</summary>
    public void InitEmpty()
    {
        ShowBare("", quality: 1);
        Utilities.SetActive(TxIcon, false);
        Utilities.SetActive(SpEmpty, true);
    }

    public void ShowGrey(bool grey)
    {
        if (TxIcon is not { Texture: not null }) return;
        var colour = grey ? EnumIconColor.Gray : EnumIconColor.Normal;
        UIUtility.SetIconColor(TxIcon, colour);
        UIUtility.SetIconColor(SpQuality, colour);
    }

    /// <summary>Counts these things anew whenever the bag changes.</summary>
    public void BindItemChange(params int[] ids) => BindItemChange(null, ids);

    /// <param name="change">Does what is to be done instead; it gets the icon, the kind and the ids.</param>
    public void BindItemChange(Action<CommonIcon, int, int[]>? change, params int[] ids)
    {
        (customChange, sids) = (change, ids);
        if (bound) return;
        bound = true;
        this.Listen(OnItemChange, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.REFRESH_PACKAGE_ITEM);
    }

    /// <summary>Marks the thing as one that may drop here.</summary>
    public void ShowDrop(bool show) => Utilities.SetActive(Node.Find("drop"), show);

    public void Select(int id) => Utilities.SetActive(GoSelect, id == Sid);

    public void SetName(string text) => SetText(LblName, text);

    public void SetNum(int count, bool zeroInRed = false) =>
        SetText(LblNum, UIUtility.GetConditionStr($"{count}", count > 0 || !zeroInRed));

    protected override void OnWake() => BtnTips?.OnClick(OnClickTips);

    void Show()
    {
        if (Utilities.GetItemDataInfo(bid, Sid, num) is not { } info)
        {
            LogCtrl.Debug($"ItemDataInfo构建失败！ bid:{bid} sid:{Sid}");
            return;
        }
        SetText(LblNum, isShowTotalNum ? $"{UIUtility.GetConditionStr($"{totalNum}", totalNum >= num)}/{info.Num}"
            : num > 1 ? $"{info.Num}" : "");
        SetName(isShowName ? SystemPrototype.GetColorStringByQuality(info.Quality, info.Name) : "");
        SetIcon(info.Icon);
        UIItemFreshUtility.ChangeItemQualityBg(SpQuality, info.Quality);
        if (BtnTips is not null) BtnTips.Enabled = isShowTouchTips;
        Utilities.SetActive(SpEmpty, false);
    }

    void ShowBare(string icon, int quality)
    {
        isShowTouchTips = false;        // there is nothing to tell about
        SetName("");
        SetText(LblNum, "");
        SetIcon(icon);
        UIItemFreshUtility.ChangeItemQualityBg(SpQuality, quality);
    }

    void OnItemChange()
    {
        if (customChange is not null)
        {
            customChange(this, bid, sids);
            return;
        }
        totalNum = ModuleHelper.packageModule?.GetItemNum(bid, sids) ?? 0;
        Show();
    }

    void OnClickTips()
    {
        if (!isShowTouchTips) return;
        if (equipInfo is not null) TipsManager.Instance.ShowEquipTips(equipInfo, EnumItemViewType.Operate);
        else TipsManager.Instance.ShowTips(bid, Sid, bid == (int)EnumBID.Equip ? EnumItemViewType.Operate : EnumItemViewType.Other);
    }

    void SetIcon(string icon)
    {
        if (TxIcon is null) return;
        TxIcon.Node.Active = true;
        TxIcon.Texture = AssetBundleManager.Instance.LoadUITexture(icon);
    }

    void SetInteractive(bool interactive)
    {
        if (BtnTips is not null) BtnTips.Interactive = interactive;
    }

    static void SetText(Label? label, string text)
    {
        if (label is not null) label.Text = text;
    }
}
