using Engine.UI;
using static LangStringDefine;

/// <summary>The page with who the player is, his bars and his main numbers.</summary>
[Control("CharacterAttribute_Base")]
public sealed class CharacterAttributeBase : Component
{
    [Child("Level/Level_Label")] readonly Label level = null!;
    [Child("Profession/Profession_Label")] readonly Label profession = null!;
    [Child("Profession/texProfession")] readonly Picture professionIcon = null!;
    [Child("Identity/labIdentity")] readonly Label identity = null!;
    [Child("Identity/texIdentity")] readonly Picture identityIcon = null!;
    [Child("Kill/labKill")] readonly Label kills = null!;
    [Child("HP/HP_Slider")] readonly ProgressBar health = null!;
    [Child("MP/MP_Slider")] readonly ProgressBar mana = null!;
    [Child("EXP/Exp_Slider")] readonly ProgressBar exp = null!;
    [Child("SkillExp/Exp_Slider")] readonly ProgressBar skillExp = null!;
    [Child("btnKillInfo")] readonly Button killInfo = null!;
    [Child("Infomation_Button")] readonly Button levelInfo = null!;
    [Child("Information/Grid")] readonly Grid lines = null!;

    /// <summary>The experience that those below the server's level get, in per cent of the usual.</summary>
    public static int ExpPercent(float addExp) => (int)Math.Ceiling((decimal)addExp * 100 + 100);

    protected override void OnWake()
    {
        killInfo.OnClick(() =>
            CharacterHelp.ShowHelpNote(Lang.KillValueTitle, CharacterHelp.GetKillValueDescribe(EntityManager.User)));
        levelInfo.OnClick(ExplainServerLevel);
        this.Listen(Refresh, NotificationNames.REFRESH_USER_ATTRIBUTE, NotificationNames.IDENTITY_CHANGE_IDENTITY);
    }

    protected override void OnEnabled() => Refresh();

    void Refresh()
    {
        if (!Node.ActiveInTree || EntityManager.User is not { EntityAttribute: { } attributes } user) return;
        CharacterAttributeItem.Show(lines, CharacterHelp.GetViewList(EnumViewType.PlayerPanel), attributes, stripeEvery: 2);
        (level.Text, kills.Text) = ($"{user.level}", attributes.GetStringValue((int)EnumAttributeType.KillValue));
        health.ShowShare(user.curHp, user.maxHp);
        mana.ShowShare(user.curMp, attributes.GetValue((int)EnumAttributeType.MaxMP));
        if (user.needExp > 0) exp.ShowShare(user.curExp, user.needExp);
        else exp.ShowFull();
        skillExp.ShowShare(user.SkillExp, user.maxSkillExp);
        CharacterFacts.ShowProfession(profession, professionIcon, user.professionData);
        CharacterFacts.ShowIdentity(identity, identityIcon, (int)IdentityManager.Instance.identityCamp);
    }

    static void ExplainServerLevel()
    {
        if (ModuleHelper.playerModule is not { ServerLevel: var serverLevel } module) return;
        int percent = ExpPercent(module.AddExp);
        string content = module.IsMaxLevel(serverLevel)
            ? Lang.DeArchiveTimeMax.With(serverLevel, percent)
            : Lang.DeArchiveTimeNext.With(serverLevel, module.GetLeftTime(), percent);
        CharacterHelp.ShowHelpNote(Lang.DeArchiveTimeMaxTitle, content);
    }
}
