/// <summary>Learning skills, qigong and mental methods, and laying out the bar.</summary>
public sealed partial class SkillModule
{
    /// <summary>The healing art among the mental methods.</summary>
    public const int XINFA_QILIAOSHU_GROUP = 906000;

    /// <summary>
    /// The handlers of learning results take only this value as success and leave the skills as
    /// they are on any other.
    /// </summary>
    const int success = 1;

    static UserSkillManager Skills => UserSkillManager.Instance;

    /// <summary>
    /// Changes nothing here; the skill is replaced in handleLearnSkillResult, after the server
    /// agrees.
    /// </summary>
    public static void SendLearnSkill(int skillId, int useGold) => Send(new CGLearnSkill { SkillID = skillId, UseGold = useGold });

    public static void SendLearnQiGong(int type, int operate) => Send(new CGLearnQigong { Type = type, Operate = operate });

    /// <summary>Slots count from 0 here and from 1 on the wire.</summary>
    public static void SendSkillSet(int skillId, int pos, int oldPos) =>
        Send(new CGSkillSet { SkillId = skillId, Position = pos + 1, SkillPositon = oldPos + 1 });

    /// <summary>
    /// Answered by handleGetNewSkillResult, which adds the skill.
    /// </summary>
    public static void SendGetNewSkill(int skillId) => Send(new CGGetNewSkill { SkillId = skillId });

    public void SendCGMentalLevelUp(int curXinfaId) => Send(new CGMentalLevelUp { Id = curXinfaId });

    void handleLoginPushSkills(GCLoginPushSkills message)
    {
        // Must be read before SetProfession below overwrites ProfessionType; after it the two
        // would be equal and the qigong panel would never be told.
        bool turns = message.Type != (int)Skills.ProfessionType;        // its own message may have been lost with the line
        Skills.InitSkillList(message.skillInfoList);
        Skills.SetProfession(message.Type);
        // Comes after the skills have changed, as in the other handlers that alter them; keep that
        // order.
        HangUpManager.Instance.InitSkillStateInfo();
        TellWith(NotificationNames.REFRESH_ALL_SKILL_ICON);
        if (turns) TellWith(NotificationNames.SKILLPANEL_LEARN_QIGONG);
    }

    void handleLearnSkillResult(GCLearnSkillResult message)
    {
        if (message.Result != success) return;
        // A success that carries SkillID 0 shows no message.
        if (message.SkillID != 0) MessageTipsManager.ShowMessage(LangStringDefine.LearnSkillSuccess);
        // The new level takes over the old one's slot and its Skill object. If skill 101 lies in
        // slot 2 and becomes 102, slot 2 then holds 102 and 101 is gone from SkillDict. If the
        // player doesn't have the old skill, none is added.
        Skills.LearnSkill(message.OldSkillID, message.SkillID);
        HangUpManager.Instance.InitSkillStateInfo();
        TellWith(NotificationNames.REFRESH_LEARN_SKILL_SINGLE, message.OldSkillID, message.SkillID);
    }

    void handleAddSkill(GCAddSkill message)
    {
        // The position decides where it goes: 0 makes it the first blow of the normal chain, and a
        // position above 0 is a slot counted from 1, so 3 fills slot 2. Null info is only logged.
        Skills.AddSkill(message.Info);
        HangUpManager.Instance.InitSkillStateInfo();
        TellWith(NotificationNames.REFRESH_ALL_SKILL_ICON);
    }

    void handleLearnQiGongResult(GCLearnQigongResult message)
    {
        if (message.Result != success) return;
        // Writes the qigong to the user's entity as well as to the manager.
        Skills.SetProfession(message.Type);
        TellWith(NotificationNames.SKILLPANEL_LEARN_QIGONG);
    }

    void handleSkillSetResult(GCSkillSetResult message)
    {
        if (message.Result != success) return;
        // An entry with skill 0 empties its slot, so one answer can both fill the new slot and
        // clear the old one.
        foreach (var info in message.skillInfosList) Skills.AddSkill(info);
        HangUpManager.Instance.InitSkillStateInfo();
        TellWith(NotificationNames.REFRESH_ALL_SKILL_ICON);
        TellWith(NotificationNames.REFRESH_SETTING_SKILL, message);
    }

    void handleGetNewSkillResult(GCGetNewSkillResult message)
    {
        // HasSkillInfo is checked first because the lines below read SkillInfo without a test for
        // null.
        if (!message.HasSkillInfo || message.Result != success) return;
        Skills.AddSkill(message.SkillInfo);
        HangUpManager.Instance.InitSkillStateInfo();
        // There is no earlier level, so the new id is sent as both the old and the new one.
        TellWith(NotificationNames.REFRESH_LEARN_SKILL_SINGLE, message.SkillInfo.SkillId, message.SkillInfo.SkillId);
    }

    /// <summary>The healing art glows on the player for as long as it works.</summary>
    static void handleGCPushMental(GCPushMental message)
    {
        // Comes before the returns below, so the methods are updated even when no healing is at
        // work. A method is replaced only by one of a higher level at the same position.
        Skills.RefreshXinFaDict(message.mentalInfoList);
        // Takes the first healing entry with both times set; a 0 in either means that it isn't
        // running.
        var healing =
            message.mentalInfoList.FirstOrDefault(static info => Healing(info.Sid) is not null && info.StartTime != 0 && info.EndTime != 0);
        long now = TimeManager.Instance.GetCurrentTime();
        // The start belongs to the span and the end doesn't: at exactly EndTime there is no glow.
        // This also keeps the time left, used below, above 0.
        if (healing is null || now < healing.StartTime || now >= healing.EndTime) return;

        var effects = ParticelAttachManager.Instance;
        // An attach id other than 0 means that a glow is already there, so a repeated push doesn't
        // add a second one.
        if (EntityManager.User is not { characterInstance: not null } user || effects.QiLiaoShuAttachId != 0) return;
        long glow = effects.AddAttachFxByEffectID(SystemPrototype.GetIntConfig(EnumSystemIntParam.QiLiaoShuEffectId), user.entityId);
        effects.SetQiLiaoShuId(glow);
        // Passes on the time left: with EndTime 10000 and now 4000 that is 6000.
        effects.DestoryAttachedFx(glow, healing.EndTime - now);
    }

    void handleGCMentalLevelUpResult(GCMentalLevelUpResult message)
    {
        if (message.Result != success)
        {
            LogCtrl.Error("handleGCMentalLevelUpResult Failed.");
            return;
        }
        // LearnXinFa takes the new method only if its id is higher than the old one and both have
        // the same position. The notification below goes out either way.
        Skills.LearnXinFa(message.OldId, message.Sid);
        TellWith(NotificationNames.REFRESH_LEARN_XINFA, message.OldId, message.Sid);
    }

    static void handleGCTriggerMental(GCTriggerMental message)
    {
        // A method outside the healing group gives null and shows nothing. The number appears on
        // the user, as the message's Sid only picks the row.
        if (Healing(message.Sid) is { } row) EntityManager.User?.PlayHurtInfo(CharacterHelp.ConvertHUDData(row));
    }

    /// <summary>
    /// Both test and lookup: an unknown id and a row of another group give null alike.
    /// </summary>
    static XinFaPrototype? Healing(int id) =>
        XinFaPrototype.Of(id) is { Group: XINFA_QILIAOSHU_GROUP } row ? row : null;

    /// <summary>
    /// Passes this module as the sender, so the handlers that call it can't be static.
    /// </summary>
    void TellWith(string name, params object?[] parameters) => MessageController.Instance.SendNotification(name, this, null, parameters);
}
