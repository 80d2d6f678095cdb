/*
 * Edits the skill bar, two pages of four slots, around one piece of state: selectIndex, the chosen
 * slot. Every choice of slot or page ends in Select, which redraws the sockets and the skill list.
 * The list cells answer by notification: one asks for a description, the other for the skill to be
 * put into the slot. That request goes to the server, and the bar is redrawn when
 * REFRESH_ALL_SKILL_ICON arrives.
 */
using Engine.UI;

/// <summary>Lays out the bar: the player chooses a slot, then the skill for it. Nothing moves before the server has said so.</summary>
public sealed class SkillSettingPart : Component
{
    /// <summary>Slots on a page.</summary>
    const int length = 4;

    /// <summary>For a skill that isn't on the bar; it is -1 on the wire.</summary>
    const int nowhere = -2;

    [Child("Setting/Main_Skill_Item_{0}")] readonly UIItemNormalScr[] skillItemArr = null!;
    [Child("Setting/page")] readonly Label lblPageNum = null!;
    [Child("Setting/Control_Button")] readonly Button btnChangePage = null!;
    [Child("Skill_View")] readonly CellList lvSkills = null!;
    [Child("skillDescPart")] readonly SkillDescPart _descPart = null!;

    /// <summary>The chosen slot of the bar, from 0.</summary>
    int selectIndex;

    /// <summary>
    /// The integer division drops the place within the page: slot 6 gives 6 / 4 * 4 = 4, and page 2
    /// below.
    /// </summary>
    int beginIndex => selectIndex / length * length;
    int curPage => selectIndex / length + 1;

    static UserSkillManager Skills => UserSkillManager.Instance;

    /// <summary>
    /// Without a player the comparison with null is false, so the slot counts as closed.
    /// </summary>
    static bool IsOpen(int slot) => EntityManager.User?.level >= Skills.GetSkillOpenLevelByPosIndex(slot);

    /// <summary>Anew, at the first slot of its page.</summary>
    public void Show() => onSkillClick(0);

    protected override void OnStart()
    {
        foreach (var (index, socket) in skillItemArr.Index()) socket.OnClick(() => onSkillClick(index));
        btnChangePage.OnClick(onBtnChangePageClick);
        this.Listen(NotificationNames.SKILL_SETTING_SELECT_SKILL, LeftSkillSelect);
        // Selects the same slot again, because its skill or its lock may have changed meanwhile.
        this.Follow(() => Select(selectIndex), NotificationNames.REFRESH_ALL_SKILL_ICON, NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE);
        this.Listen(NotificationNames.REFRESH_SETTING_SKILL, NotifyRefresh);
        this.Listen(NotificationNames.SEND_SETTING_SKILL, SetSelectSkill);
    }

    /// <summary>
    /// Sockets know only their place on the page; socket 1 on the second page is slot 5.
    /// </summary>
    void onSkillClick(int index) => Select(beginIndex + index);

    void onBtnChangePageClick() => Select(beginIndex == 0 ? length : 0);

    /// <summary>
    /// The manager's SettingSkillId has to be set before the list is shown, since each cell
    /// compares itself with it to hide its button, and the search below uses it too.
    /// </summary>
    void Select(int slot)
    {
        selectIndex = slot;
        Skills.SettingSkillId = Skills.GetSkillIdByPosIndex(slot);
        refreshEquipSkill();

        var lessons = SkillLesson.Of(Skills.GetSettingSkillList()).ToList();
        lvSkills.Show<SkillSettingSkillItem, SkillLesson>(
            lessons, static (cell, lesson) => cell.Show(lesson), SkillSettingSkillItem.OnItemBtnClick);
        int inSlot = lessons.FindIndex(static lesson => lesson.Row.PrototypeId == Skills.SettingSkillId);
        // An empty slot matches no lesson, so the list keeps its selection, or takes the first row
        // if it had none.
        lvSkills.Choose(inSlot >= 0 ? inSlot : Math.Max(0, lvSkills.SelectedIndex));
    }

    void refreshEquipSkill()
    {
        lblPageNum.Text = $"{curPage}/2";
        foreach (var (index, socket) in skillItemArr.Index()) ShowSlot(socket, beginIndex + index);
    }

    void ShowSlot(UIItemNormalScr socket, int slot)
    {
        var skill = Skills.GetSkillByID(Skills.GetSkillIdByPosIndex(slot));
        // A slot that holds a skill never shows as locked, even below its opening level.
        bool locked = skill is null && !IsOpen(slot);
        UIItemFreshUtility.FreshUISkillItem(socket, skill?.SkillLogicConfig, locked);
        socket.SetScrMemberInfo(EItemInfoType.Select, slot == selectIndex);
        int opensAt = Skills.GetSkillOpenLevelByPosIndex(slot);
        string below = locked ? Lang.SKILL_LEVEL.With(opensAt) : $"{slot + 1}";
        socket.SetScrMemberInfo(EItemInfoType.Desc, true, UIUtility.GetConditionStr(below, !locked));
    }

    /// <summary>
    /// Looks the lesson up by id in a fresh list; an id that isn't in it leaves the description as
    /// it was.
    /// </summary>
    void LeftSkillSelect(Notification notification)
    {
        if (notification.Content is not int skill) return;
        if (SkillLesson.Of(Skills.GetSettingSkillList()).FirstOrDefault(lesson => lesson.Row.PrototypeId == skill) is { } chosen)
            _descPart.Refresh(chosen);
    }

    void SetSelectSkill(Notification notification)
    {
        // Sends the skill, the chosen slot and the slot the skill lies in now. A closed slot sends
        // nothing.
        if (notification.Content is int skill && IsOpen(selectIndex))
            SkillModule.SendSkillSet(skill, selectIndex, Skills.SlotOf(skill) ?? nowhere);
    }

    void NotifyRefresh(Notification notification)
    {
        // Positions from the server count from 1. On the second page, position 6 gives 6 - 1 - 4 =
        // 1, the second socket; position 2 gives -3, which finds no socket and plays nothing.
        foreach (var moved in notification.GetParam<GCSkillSetResult>(0).skillInfosList)
            if (skillItemArr.ElementAtOrDefault(moved.Postion - 1 - beginIndex) is { } socket)
                UIParticleController.PlaySetting(socket.Node, SystemPrototype.SkillSettingEffect);
    }
}
