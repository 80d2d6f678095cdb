/*
 * Lists the skills that the identity's levels can give, and beside them the effects of those
 * already learnt. Refresh redraws everything from IdentityManager and RunBusinessManager; it runs
 * when the page is enabled and on changes of experience, level or identity.
 */
using Engine.UI;

/// <summary>The identity's skills, what the learnt ones do, and what caravans have paid today.</summary>
public sealed class IdentityPanelSkillPart : Component
{
    [Child("sv_leftSkills")] readonly CellList skills = null!;
    [Child("sv_rightAttrs/grid")] readonly Table effects = null!;
    [Child("noEffects")] readonly Node noEffects = null!;
    [Child("carBtn")] readonly Node carts = null!;
    [Child("dailyTotalRewardTitle")] readonly Node daily = null!;
    [Child("moneyName")] readonly Label moneyName = null!;
    [Child("moneyNum")] readonly Label moneyNum = null!;

    protected override void OnWake()
    {
        carts.OnClick(() => Screens.OpenMutexUI(EnumUIType.IdentitySecuricarPanel));
        this.Listen(Refresh, NotificationNames.IDENTITY_RERFESH_EXP_LEVEL, NotificationNames.IDENTITY_CHANGE_IDENTITY);
    }

    protected override void OnEnabled() => Refresh();

    void Refresh()
    {
        var identity = IdentityManager.Instance;
        // The cart button is for merchants alone, while the daily total further down is hidden
        // only from robbers.
        carts.Active = identity.identityCamp == EnumIdentityType.BusinessMan;
        // Levels that bring no skill are left out, as their cells would have nothing to show.
        skills.Show(IdentityLevelGrowPrototype.GetPrototypeListByIdentity(identity.identityCamp).Where(row => row.Skill is not null));
        // Ids without a skill row drop out in OfType, so they neither make an empty line nor keep
        // the "no effects" note away.
        var learnt = identity.skillIdList.Select(SkillLogicPrototype.Of).OfType<SkillLogicPrototype>().ToList();
        effects.Show(learnt, (Label line, SkillLogicPrototype skill) => line.Text = skill.Desc);
        noEffects.Active = learnt.Count == 0;
        daily.Active = identity.identityCamp != EnumIdentityType.Robber;
        ShowDailyReward((EnumAttributeType)RunBusinessManager.GetRewardType(), RunBusinessManager.Instance.DailyTotal);
    }

    void ShowDailyReward(EnumAttributeType currency, long paid)
    {
        moneyName.Text = currency == EnumAttributeType.Gold ? Lang.Gold : Lang.Coin;
        // Paid so far against the level's limit for that currency, such as 300/1000; without a
        // level row or an entry for the currency the limit reads 0.
        moneyNum.Text = $"{paid}/{IdentityManager.Instance.LevelRow?.DailyRewardLimitDict.GetValueOrDefault((int)currency) ?? 0}";
    }
}
