/*
 * Lists the god weapons on the left, shows the chosen one with its skills in the middle, and its
 * growth and food on the right. The choice is kept as a group in curSelectGroup, and rows are
 * looked up afresh from the module, since feeding moves a weapon to another row. Clicks and the
 * module's update posts both redraw through refreshMiddle and refreshRight; the red point post
 * redraws the list and the buttons. Feeding goes out through sendUpdate, and its outcome comes
 * back as those posts.
 */
using Engine.UI;

/// <summary>The page on which the player chooses a god weapon, looks at it and feeds it.</summary>
[Control("GodWeapon_Update")]
public sealed class GodWeaponUpdateUI : ShownPage
{
    const int skillEffect = 745;        // a setting

    [Child("left/sv")] readonly CellList svLeft = null!;
    [Child("middle/info")] readonly Button btnInfo = null!;
    [Child("middle/name")] readonly Label lblName = null!;
    [Child("middle/lv")] readonly Label lblLevel = null!;
    [Child("middle/gd")] readonly Grid gdMiddle = null!;
    [Child("roleParent")] readonly GodWeaponStage stage = null!;
    [Child("right")] readonly FeedingPane feeding = null!;

    /// <summary>
    /// The effect nodes started by refreshMiddle, kept so that OnDisabled can stop them.
    /// </summary>
    readonly List<Node> shining = [];
    /// <summary>
    /// The groups from the last red point post, which GrowthOf reads for each cell.
    /// </summary>
    List<int> groupsWithRedPoint = [];
    int curSelectGroup;

    static GodWeaponModule Module => GodWeaponModule.Instance;

    /// <summary>
    /// Null while curSelectGroup is a group that isn't in the list, as after the reset to 0.
    /// </summary>
    GodWeaponPrototype? Selected => Module.GetGodWeaponList().Find(row => row.Group == curSelectGroup);

    protected override void OnWake()
    {
        btnInfo.OnClick(btnInfo_Click);
        feeding.Fed += sendUpdate;
        ListenWhileShown(NotificationNames.GOD_WEAPON_REFRESH_RED_POINT, notification => handleRedpoint(notification.Content as List<int>));
        ListenWhileShown(NotificationNames.GOD_WEAPON_UPDATE_REFRESH, notification =>
            handleUpdate(notification.Content as GodWeaponUpdateData));
    }

    protected override void OnShown() => loadWeaponList(Node.GetAbove<GodWeaponUI>()?.TakeItem() ?? 0);

    protected override void OnDisabled() => shining.ForEach(UIParticleController.StopAt);

    static void btnInfo_Click() => CharacterHelp.ShowHelpNote(LangStringDefine.GodWeaponHelpTitle, LangStringDefine.GodWeaponHelp);

    /// <param name="selectCostId">The first weapon that eats this item is chosen; else the first of all.</param>
    void loadWeaponList(int selectCostId)
    {
        var rows = Module.GetGodWeaponList();
        // Its post reaches handleRedpoint, which fills the list; hence it comes before a cell is
        // chosen.
        Module.CheckRedPoint();
        // Without the reset, GodWeaponItem_Click would ignore the choice of the weapon that was
        // chosen before.
        curSelectGroup = 0;
        // Item 0, or one that no weapon eats, gives -1 from FindIndex, which Max turns into the
        // first cell.
        svLeft.Choose(Math.Max(0, rows.FindIndex(row => row.Eats(selectCostId))));
    }

    /// <summary>Also brings the cells up to date, for a weapon may have grown or been unlocked.</summary>
    void handleRedpoint(List<int>? groups)
    {
        // A post without a list keeps the groups known so far.
        groupsWithRedPoint = groups ?? groupsWithRedPoint;
        var rows = Module.GetGodWeaponList().ToDictionary(row => row.Group);
        svLeft.Show(rows.Keys, (GodWeaponItem cell, int group) => cell.Show(GrowthOf(rows[group])), GodWeaponItem_Click);
        if (Selected is { } selected) ShowButtons(selected);
    }

    Growth GrowthOf(GodWeaponPrototype row) =>
        new(row.Icon, row.Name, row.Level, row.NextId == 0, Module.IsUnLock(row, out string reason) ? null : reason,
            groupsWithRedPoint.Contains(row.Group));

    void GodWeaponItem_Click(int group)
    {
        if (group == curSelectGroup) return;
        curSelectGroup = group;
        if (Selected is not { } row) return;
        refreshMiddle(row, null);
        // A weapon without a record is shown at its first row with a fresh record that exists only
        // for display.
        refreshRight(row, Module.GetServerData(group) ?? GodWeaponModule.GenerateInitServerData(row));
    }

    void handleUpdate(GodWeaponUpdateData? update)
    {
        // Updates of other weapons are dropped here; their cells are redrawn by the red point post
        // that the module sends after each update.
        if (update?.Data is not { } row || row.Group != curSelectGroup) return;
        refreshMiddle(row, update);
        refreshRight(row, update.ServerData);
    }

    void refreshMiddle(GodWeaponPrototype data, GodWeaponUpdateData? updateData)
    {
        (lblName.Text, lblLevel.Text) = (data.Name, Lang.GrowthLevel.With(data.Level));
        stage.ShowGodWeaponModel(data);
        gdMiddle.Show(GodWeaponModule.GetSkills(data.Group), (GodWeaponSkillItem cell, GodWeaponSkillPrototype skill) =>
        {
            cell.Refresh(data, skill);
            // A plain click passes no update, so nothing shines. With one, a skill of level 10
            // shines when feeding goes from level 8 to 12, but not from 10 to 12.
            if (updateData?.Unlocks(skill) != true) return;
            shining.Add(cell.Node.Find("effect")!);
            UIParticleController.PlaySetting(shining[^1], skillEffect);
        });
    }

    void refreshRight(GodWeaponPrototype data, GodWeapon serverData)
    {
        ShowButtons(data);
        var next = GodWeaponPrototype.Of(data.NextId);
        // Attributes may repeat, for FeedingPane sums them: base 100, 2 per point at 30 experience
        // and a learnt skill's 50 show as 210. The next side takes the next level's base without
        // experience, and is empty at the top.
        feeding.Show(data, serverData.Exp, serverData.Power, [.. data.Grown(serverData.Exp), .. Learnt(data)],
            next is null ? [] : [.. next.AttributeBase, .. Learnt(next)]);

        static IEnumerable<KeyValuePair<int, int>> Learnt(GodWeaponPrototype row) =>
            GodWeaponModule.GetSkills(row.Group).Where(skill => skill.UnlockLevel <= row.Level).SelectMany(skill => skill.AttributeValue);
    }

    void ShowButtons(GodWeaponPrototype data) => feeding.ShowButtons(data, Module.IsUnLock(data, out string reason) ? "" : reason);

    void sendUpdate(int item, int updateType)
    {
        // Sends the row of the server's record; for a weapon without one, nothing is sent.
        if (Module.CurrentRow(curSelectGroup) is { } row) GodWeaponModule.SendCGAddGodExp(row.PrototypeId, item, updateType);
    }
}
