using Engine.UI;

/// <summary>The buttons that the player fights with: the normal attack, and a page of four slots out of eight.</summary>
public sealed class SkillUI : Component
{
    const int SKILL_CLICK_EFFECT_ID = 1027, SKILL_COUNT = 4;

    [Child("btn_normalAttack")] readonly SkillUIButton btnNormalAttack = null!;
    [Child("btn_skill_{0}")] readonly SkillUIButton[] btnSkillList = null!;
    [Child("btn_switchPage")] readonly Button btnSwitchPage = null!;
    [Child("btn_switchPage/num")] readonly Label lblPageNum = null!;
    [Child("SwitchTarget")] readonly Button _btnSwitchTarget = null!;

    static UserSkillManager Skills => UserSkillManager.Instance;

    protected override void OnStart()
    {
        btnNormalAttack.OnClick(onBtnNormalAttackClick);
        btnSwitchPage.OnClick(onBtnSwitchPageClick);
        _btnSwitchTarget.OnClick(OnSwitchTargetButtonClicked);
        foreach (var (index, slot) in btnSkillList.Index())
        {
            slot.index = index;
            slot.SetParticle(SKILL_CLICK_EFFECT_ID);
            slot.OnClick(() => onBtnSkillClick(slot));
        }
        this.Listen(NotificationNames.USER_CAST_SKILL, handleSkillCDStart);
        this.Follow(handleRefreshNormalSkillIcon, NotificationNames.REFRESH_NORMAL_SKILL_ICON);
        this.Follow(handleRefreshAllSkillIcon, NotificationNames.REFRESH_ALL_SKILL_ICON);
        this.Follow(refreshSkillIcon, NotificationNames.REFRESH_LEARN_SKILL_SINGLE, NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE);
        this.Follow(handleOpenUI, NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    static void OnSwitchTargetButtonClicked() => TargetManager.Instance.SelectTarget(TargetManager.Instance.SwitchNextTarget());

    static void onBtnNormalAttackClick() => EntityManager.User?.CastSkill(Skills.CurNormalSkillId);

    static void onBtnSkillClick(SkillUIButton slot)
    {
        if (EntityManager.User is not { } user || Skills.GetSkillByID(slot.skillId) is null) return;
        LogCtrl.Debug("onBtnSkillClick {0}", slot.skillId);
        user.CastSkill(slot.skillId);
        slot.PlayParticle();
    }

    void onBtnSwitchPageClick()
    {
        Skills.SetSkillStartIndex(Skills.SkillStartIndex == 0 ? SKILL_COUNT : 0);
        refreshSkillIcon();
    }

    void handleRefreshAllSkillIcon()
    {
        refreshSkillIcon();
        handleRefreshNormalSkillIcon();
    }

    void refreshPage() => lblPageNum.Text = $"{Skills.SkillStartIndex / SKILL_COUNT + 1}";

    void refreshSkillIcon()
    {
        refreshPage();
        int level = EntityManager.User?.level ?? 0;
        foreach (var slot in btnSkillList)
        {
            var skill = Skills.GetSkillByID(slot.skillId);
            slot.Refresh(skill?.SkillLogicConfig, locked: skill is null && level < Skills.GetSkillOpenLevelByPosIndex(slot.Position));
            slot.StartCD(skill?.cdInstance);
        }
    }

    void handleRefreshNormalSkillIcon() => btnNormalAttack.Refresh(Skills.CurNormalSkillId, locked: false);

    /// <summary>The slot of the skill sweeps its own cooldown, the others that are ready sweep the common one.</summary>
    void handleSkillCDStart(Notification notification)
    {
        if (notification.Content is not int cast) return;
        if (SkillLogicPrototype.Of(cast) is not { isNormal: false }) return;
        foreach (var slot in btnSkillList)
        {
            if (Skills.GetSkillByID(slot.skillId) is not { } skill) continue;
            if (skill.SkillId == cast) slot.StartCD(skill.cdInstance);
            else if (!skill.IsCD()) slot.StartCD(EntityManager.User?.GetCommonInstance());
        }
    }

    void handleOpenUI()
    {
        btnSwitchPage.Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.SkillChange);
        _btnSwitchTarget.Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.ChangeTarget);
    }
}
