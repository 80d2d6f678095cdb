/*
 * Puts the learning pages behind their tabs and keeps up to date what they share: the experience
 * bar and the red points. OnLoad registers the pages, then subscribes to tab changes, shows the
 * first page and finally follows Changes. From then on a change of tab runs through OnTabClick,
 * which brings some pages back to their starting view, and a notification from Changes runs
 * through Refresh. The lessons and their CanLearn come from UserSkillManager.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The skill window. Its parameter, if any, is the number of the first tab, as a text.</summary>
public sealed class SkillLearnUI : WindowUI
{
    /// <summary>
    /// These numbers are both the keys under which the pages are registered and the values a caller
    /// may pass as the window's parameter, so renumbering them changes which page such a caller
    /// opens.
    /// </summary>
    const int skillPage = 0, qigongPage = 1, settingPage = 2, wargroupPage = 3, xinfaPage = 4;

    /// <summary>All that changes what the player has learnt, or can learn.</summary>
    internal static readonly string[] Changes =
    [
        REFRESH_USER_MONEY, PLAYER_ATTRIBUTE_SKILLEXP_CHANGE, PLAYER_ATTRIBUTE_LEVEL_CHANGE, REFRESH_PACKAGE_ALL_ITEM,
        REFRESH_LEARN_SKILL_SINGLE, REFRESH_LEARN_XINFA, REFRESH_ALL_SKILL_ICON, SKILLPANEL_LEARN_QIGONG,
    ];

    [Child("Pages")] readonly TabPages _tabGroup = null!;
    [Child("tableGroup/Grid")] readonly Grid _gdTab = null!;
    [Child("moneyGrid")] readonly Grid _moneyGrid = null!;
    [Child("skillTab")] readonly Toggle skillTab = null!;
    [Child("qigongTab")] readonly Toggle qigongTab = null!;
    [Child("settingTab")] readonly Toggle settingTab = null!;
    [Child("wargroupTab")] readonly Toggle wargroupTab = null!;
    [Child("xinfaTab")] readonly Toggle xinfaTab = null!;
    [Child("btnHelp")] readonly Button _btnHelp = null!;
    [Child("expProgress")] readonly ProgressBar _expProgressBar = null!;
    [Child("expProgress/Label")] readonly Label exp = null!;

    public int CurIndex => _tabGroup.Current;

    static UserSkillManager Skills => UserSkillManager.Instance;

    /// <summary>The war group's skills also wait for the war groups themselves.</summary>
    static EnumSystemOpen WarGroupFunction => SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.WarGroupButton)
        ? EnumSystemOpen.Skill_wargroup : EnumSystemOpen.WarGroupButton;

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(_moneyGrid, EnumUIType.Panel_SkillLearnUI);
        // The pages have to be registered before Show below can pick one of them by number.
        TabFunctionIsOpen();
        // Subscribed ahead of the first Show, so that a change it raises also reaches OnTabClick.
        _tabGroup.Changed += OnTabClick;
        // A missing parameter or one that isn't a number falls back to the skill page; "4" opens
        // the mental methods.
        _tabGroup.Show(int.TryParse(Param(0, ""), out int first) ? first : skillPage);
        _btnHelp.OnClick(OnSkillHelpClick);
        this.Follow(Refresh, Changes);
    }

    /// <summary>Puts each page behind its tab and its function. Three professions have no qigong.</summary>
    void TabFunctionIsOpen()
    {
        // Without a player this is null, which is none of the three professions, so the qigong tab
        // stays visible.
        var profession = (EnumProfession?)EntityManager.User?.profession;
        qigongTab.Node.Active = profession is not (EnumProfession.ZhanShi or EnumProfession.FaShi or EnumProfession.Mushi);
        _gdTab.Reposition();
        _tabGroup.Add<SkillLearnMainUI>(skillTab, EnumSystemOpen.Skill_skill, skillPage);
        // A hidden tab gets no page, so the number 1 stays unregistered for those professions; the
        // other pages keep their numbers.
        if (qigongTab.Node.Active) _tabGroup.Add<QigongPage>(qigongTab, EnumSystemOpen.Skill_qigong, qigongPage);
        _tabGroup.Add<SkillSettingPart>(settingTab, EnumSystemOpen.Skill_setting, settingPage);
        _tabGroup.Add<WarGroupLearnSkillUI>(wargroupTab, WarGroupFunction, wargroupPage);
        _tabGroup.Add<XinFaLearnMainUI>(xinfaTab, EnumSystemOpen.Skill_xinfa, xinfaPage);
    }

    void OnTabClick(int index)
    {
        _btnHelp.Node.Active = index == skillPage;
        // Entering the tab closes a choice that was left open, unless the player has no qigong
        // yet.
        if (index == qigongPage) _tabGroup.Get<QigongPage>()?.ShowOwn();
        if (index == settingPage) _tabGroup.Get<SkillSettingPart>()?.Show();
    }

    /// <summary>All pages draw on the same experience, so learning on one may put out the point of another.</summary>
    void Refresh()
    {
        if (EntityManager.User is not { } user) return;
        RefreshExp(user);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Skill_skill, AnyToLearn(Skills.ProfessionLessons));
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Skill_qigong, AnyToLearn(Skills.QigongLessons));
        // This point is set on the tab directly, so the check that the function is open is made
        // here; without it a closed function could show a point.
        xinfaTab.ShowRedPoint(SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Skill_xinfa) && AnyToLearn(Skills.XinFaLessons));

        static bool AnyToLearn(IEnumerable<Lesson> lessons) => lessons.Any(static lesson => lesson.CanLearn);
    }

    void RefreshExp(UserEntity user)
    {
        // A maximum of 0 would divide by zero. The cast comes before the division, so 50 of 200
        // gives 0.25 and not 0.
        _expProgressBar.Value = user.maxSkillExp < 1 ? 0 : (float)user.SkillExp / user.maxSkillExp;
        exp.Text = $"{user.SkillExp} / {user.maxSkillExp}";
    }

    static void OnSkillHelpClick() => Screens.OpenMutexUI(EnumUIType.Panel_Helpnote,
    [
        Lang.LEARN_SKILL_HELP_CONTEXT,
        Lang.LEARN_SKILL_HELP_TITLE,
    ]);
}
