using Engine.UI;

/// <summary>The page on which the player chooses one of a kind's groups, looks at it and feeds it.</summary>
public abstract class FancySonUI(EnumFancyDressUIType kind, int helpTitle, int help) : ShownPage
{
    [Child("left/sv")] readonly CellList weaponList = null!;
    [Child("middle/info")] readonly Button btnInfo = null!;
    [Child("middle/LookName")] readonly Label lblName = null!;
    [Child("middle/lv")] readonly Label lblLevel = null!;
    [Child("middle/lblTips")] readonly Label lblTips = null!;
    [Child("BtnJump")] readonly Button btnJump = null!;
    [Child("right")] readonly FeedingPane feeding = null!;

    int curSelectGroup;

    protected abstract FancyDressBook Book { get; }

    protected FancyDressUI Window => Node.GetAbove<FancyDressUI>()!;

    GrowthPrototype? Selected => Book.GetList().Find(row => row.Group == curSelectGroup);

    protected abstract void Feed(int row, int item, int type);

    /// <summary>On the window's stage.</summary>
    protected abstract void ShowLook(GrowthPrototype row);

    protected override void OnWake()
    {
        lblTips.Text = Lang.CollectMore;
        btnInfo.OnClick(OnBtnInfoClick);
        btnJump.OnClick(OnBtnJumpClick);
        feeding.Fed += sendUpdate;
        ListenWhileShown(NotificationNames.FANCY_DRESS_REFRESH_RED_POINT, OnRefreshRedPoint);
        ListenWhileShown(Book.Notification, handleUpdate);
    }

    protected override void OnShown()
    {
        int selectCostId = Window.TakeItem();
        curSelectGroup = 0;
        FancyDressModule.Instance.CheckRedPoint();      // its notification fills the list
        int first = Math.Max(0, Book.GetList().FindIndex(row => row.Eats(selectCostId)));
        weaponList.Choose(first);
        weaponList.ScrollTo(first);
    }

    /// <summary>A fashion is named and pictured as the player's sex wears it.</summary>
    static BasePrototype FaceOf(GrowthPrototype row) => FancyDressBook.LookOf(row) as ExteriorPrototype ?? (BasePrototype)row;

    /// <summary>Also brings the cells up to date, for a group may have grown or been unlocked.</summary>
    void OnRefreshRedPoint(Notification notification)
    {
        var hungry = (notification.Content as Dictionary<EnumFancyDressUIType, List<int>>)?.GetValueOrDefault(kind) ?? [];
        var rows = Book.GetList().ToDictionary(row => row.Group);
        weaponList.Show(rows.Keys, (GodWeaponItem cell, int group) =>
        {
            var (row, face, reason) = (rows[group], FaceOf(rows[group]), Book.LockOf(rows[group]));
            cell.Show(new(face.Icon, face.Name, row.Level, row.NextId == 0, reason == "" ? null : reason, hungry.Contains(group)));
        }, GodWeaponItem_Click);
        if (Selected is { } selected) ShowButtons(selected);
    }

    void GodWeaponItem_Click(int group)
    {
        if (group == curSelectGroup) return;
        curSelectGroup = group;
        if (Selected is not { } row) return;
        refreshMiddle(row);
        refreshRight(row, Book.GetServerData(group) ?? FancyDressBook.GenerateInitServerData(row));
    }

    void handleUpdate(Notification notification)
    {
        if (notification.Content is not FancyDressUpdateData { Data: { } row } update || row.Group != curSelectGroup) return;
        refreshMiddle(row);
        refreshRight(row, update.ServerData);
    }

    void refreshMiddle(GrowthPrototype data)
    {
        (lblName.Text, lblLevel.Text) = (FaceOf(data).Name, Lang.GrowthLevel.With(data.Level));
        ShowLook(data);
    }

    void refreshRight(GrowthPrototype data, FancyDressRecord serverData)
    {
        ShowButtons(data);
        feeding.Show(data, serverData.Exp, serverData.Power, data.Grown(serverData.Exp), Book.Row(data.NextId)?.AttributeBase ?? []);
    }

    void sendUpdate(int item, int updateType)
    {
        if (Book.CurrentRow(curSelectGroup) is { } row) Feed(row.PrototypeId, item, updateType);
    }

    void OnBtnInfoClick() => CharacterHelp.ShowHelpNote(helpTitle, help);

    void ShowButtons(GrowthPrototype row)
    {
        string reason = Book.LockOf(row);
        btnJump.Node.Active = reason != "" && row is not AppellationPrototype;
        feeding.ShowButtons(row, reason, explains: !btnJump.Node.Active);
    }

    void OnBtnJumpClick()
    {
        if (Selected is not { } row || FancyDressBook.LookOf(row) is not { } look) return;
        var shelf = look is WingsPrototype ? EnumSystemOpen.Apperance_wing : EnumSystemOpen.Apperance_fashion;
        SurfaceManager.OpenSurfaceUI((int)shelf, look.PrototypeId);
    }
}
