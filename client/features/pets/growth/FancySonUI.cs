using Engine.UI;

/// <summary>The page on which the player chooses one of a kind's groups, looks at it and feeds it.</summary>
public abstract class FancySonUI(int helpTitle, int help) : ShownPage
{
    [Child("left/sv")] readonly CellList groups = null!;
    [Child("middle/info")] readonly Button btnInfo = null!;
    [Child("middle/LookName")] readonly Label lblName = null!;
    [Child("middle/lv")] readonly Label lblLevel = null!;
    [Child("roleParent")] readonly ModelView figure = null!;
    [Child("txIcon")] readonly Picture txIcon = null!;
    [Child("txTitle")] readonly Label txTitle = null!;
    [Child("BtnJump")] readonly Button btnJump = null!;
    [Child("right")] readonly FeedingPane feeding = null!;

    int curSelectGroup;
    AppearancePrototype? shownLook;

    protected abstract FancyDressBook Book { get; }

    GrowthPrototype? Selected => Book.GetList().Find(row => row.Group == curSelectGroup);

    protected abstract void Send(int templateId, int item, int type);

    protected override void OnWake()
    {
        btnInfo.OnClick(() => CharacterHelp.ShowHelpNote(helpTitle, help));
        btnJump.OnClick(OnBtnJumpClick);
        feeding.Fed += (item, type) =>
        {
            if (Book.CurrentRow(curSelectGroup) is { } row) Send(row.PrototypeId, item, type);
        };
        ListenWhileShown(NotificationNames.FANCY_DRESS_REFRESH_RED_POINT, _ => ShowGroups());
        ListenWhileShown(Book.Notification, notification =>
        {
            if (notification.Content is FancyDressRecord record && record.GroupID == curSelectGroup) ShowSelected();
        });
    }

    protected override void OnShown()
    {
        int item = Node.GetAbove<FancyDressUI>()?.TakeItem() ?? 0;
        curSelectGroup = 0;
        ShowGroups();
        groups.Choose(Math.Max(0, Book.GetList().FindIndex(row => row.Eats(item))));
    }

    /// <summary>A fashion is named and pictured as the player's sex wears it.</summary>
    static BasePrototype FaceOf(GrowthPrototype row) => FancyDressBook.LookOf(row) as ExteriorPrototype ?? (BasePrototype)row;

    void ShowGroups()
    {
        var (rows, hungry) = (Book.GetList().ToDictionary(row => row.Group), Book.Hungry());
        groups.Show(rows.Keys, (GodWeaponItem cell, int group) =>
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
        ShowSelected();
    }

    void ShowSelected()
    {
        if (Selected is not { } row) return;
        var record = Book.GetServerData(row.Group);
        refreshMiddle(row);
        ShowButtons(row);
        feeding.Show(row, record?.Exp ?? 0, record?.Power ?? 0, row.Grown(record?.Exp ?? 0), Book.Row(row.NextId)?.AttributeBase ?? []);
    }

    void refreshMiddle(GrowthPrototype row)
    {
        (lblName.Text, lblLevel.Text) = (FaceOf(row).Name, LangStringDefine.GetString(LangStringDefine.GrowthLevel, row.Level));
        var title = PrototypeManager.Instance.GetPrototype<GloryPrototype>((row as AppellationPrototype)?.UnlockTitleId ?? 0);
        txIcon.Node.Active = title is not null;
        txTitle.Text = title?.Name ?? "";
        if (title is not null) Utilities.SetItemIcon(txIcon, title.Icon == "" ? row.Icon : title.Icon, false);
        if (FancyDressBook.LookOf(row) is { } look && look != shownLook) figure.ShowUserIn(shownLook = look);
    }

    void ShowButtons(GrowthPrototype row)
    {
        string reason = Book.LockOf(row);
        btnJump.Node.Active = reason != "" && row is not AppellationPrototype;
        feeding.ShowButtons(row, reason, explains: !btnJump.Node.Active);
    }

    void OnBtnJumpClick()
    {
        if (Selected is not { } row || FancyDressBook.LookOf(row) is not { } look) return;
        var kind = look is WingsPrototype ? EnumSystemOpen.Apperance_wing : EnumSystemOpen.Apperance_fashion;
        SurfaceManager.OpenSurfaceUI((int)kind, look.PrototypeId);
    }
}
