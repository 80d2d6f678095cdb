/*
 * Draws either a god weapon's skill or an emblem's stone in the same small cell. Each Refresh
 * overload works out icon, caption and marks, passes them to the private Show and binds its own
 * click. A skill opens its window; what a stone does depends on the tab, the emblem's record and
 * the stone's state, which the cell remembers from its last Refresh.
 */
using Engine.UI;

/// <summary>A small icon with a name below: a god weapon's skill, or a stone of an emblem.</summary>
public sealed class GodWeaponSkillItem : Component
{
    [Child("icon")] readonly Picture TxIcon = null!;
    [Child("select")] readonly Node GoSelect = null!;
    [Child("lock")] readonly Node GoLock = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("tips")] readonly Node LblTips = null!;

    /// <summary>
    /// Null until the cell has shown a stone; Index and GetGroupId give 0 then.
    /// </summary>
    EmblemStone? stoneData;
    EnumEmblemUIType stoneUIType;

    public int EmblemGroupId { get; private set; }

    /// <summary>The stone's place on its emblem.</summary>
    public int Index => stoneData?.Index ?? 0;

    /// <summary>
    /// Show clears the mark, so it must be set again after a Refresh.
    /// </summary>
    public bool Selected { set => GoSelect.Active = value; }

    public void Refresh(GodWeaponPrototype data, GodWeaponSkillPrototype skillData)
    {
        // A locked skill shows the level that it needs in place of its name: with the weapon at 4
        // and the skill at 10, the caption gives level 10. It can still be clicked.
        bool locked = data.Level < skillData.UnlockLevel;
        string name = locked ? Lang.GrowthLevel.With(skillData.UnlockLevel) : skillData.Name;
        Show(skillData.Icon, name, locked);
        this.OnClick(() => godWeaponSkill_Click(data, skillData));
    }

    /// <summary>A stone has the picture and the colour of the item that its stages cost.</summary>
    public void Refresh(EmblemStone data, int groupId, EnumEmblemUIType uiType)
    {
        (stoneData, EmblemGroupId, stoneUIType) = (data, groupId, uiType);
        var item = EmblemStone.ItemOf(data.Stage.Cost);
        string colour = SystemPrototype.GetColorStringByQuality(item?.Quality ?? 1);
        string levels = Lang.StoneLevels.With(colour, data.Strength.Level, data.Stage.Level);
        // An emblem counts as active once the module holds a record of its group; only then does
        // an inactive stone invite the player to activate it.
        bool emblemIsActive = EmblemModule.Instance.GetEmblemInfoByGroupId(groupId) is not null;
        Show(item?.Icon ?? "", data.IsActive ? levels : "", grey: !data.IsActive, invites: emblemIsActive && !data.IsActive);
        this.OnClick(stoneData_Click);
    }

    /// <summary>The stone's ladder that a tab works on.</summary>
    public int GetGroupId(EnumEmblemUIType ut) => ut switch
    {
        EnumEmblemUIType.EmblemUpdate => stoneData?.Stage.GroupId ?? 0,
        EnumEmblemUIType.StoneUpdate => stoneData?.Strength.GroupId ?? 0,
        _ => 0,
    };

    /// <param name="invites">Shows that it can be activated.</param>
    void Show(string icon, string name, bool locked = false, bool grey = false, bool invites = false)
    {
        // A stone whose item isn't found arrives here with an empty icon name.
        TxIcon.Texture = AssetBundleManager.Instance.LoadUITexture(icon);
        UIUtility.SetIconColor(TxIcon, grey ? EnumIconColor.Gray : EnumIconColor.Normal);
        LblName.Text = name;
        (GoLock.Active, LblTips.Active, Selected) = (locked, invites, false);
    }

    static void godWeaponSkill_Click(GodWeaponPrototype data, GodWeaponSkillPrototype skillData) =>
        Screens.OpenMutexUI(EnumUIType.GodWeaponSkillUI, [data, skillData]);

    void stoneData_Click()
    {
        // Stones of an emblem without a record don't react to clicks.
        if (EmblemModule.Instance.GetEmblemInfoByGroupId(EmblemGroupId) is not { } record) return;
        // On the EmblemUpdate tab any stone opens the details, active or not. On other tabs only
        // an active stone answers, by announcing this cell and its index. Only the stone's Refresh
        // binds this click, so stoneData is set by then.
        if (stoneUIType == EnumEmblemUIType.EmblemUpdate) Screens.OpenMutexUI(EnumUIType.EmblemDetailUI, [record, Index]);
        else if (stoneData!.IsActive) MessageController.Instance.SendNotification(NotificationNames.EMBLEM_STONE_SELECT, this, Index);
    }
}
