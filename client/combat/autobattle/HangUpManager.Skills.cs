/// <summary>Which skills the auto-battle casts.</summary>
public sealed partial class HangUpManager
{
    /// <summary>The row and the group of the transformation, which has a switch though it isn't on the bar.</summary>
    public const int tranformerSkillId = 400000;

    /// <summary>A switch for each group of skills that has ever been on the bar.</summary>
    public List<SkillStateInfo> skillGroupIdList { get; private set; } = [];

    static UserSkillManager Skills => UserSkillManager.Instance;

    /// <summary>New skills are switched on, except the transformation and those that would leap out of the fight.</summary>
    public void InitSkillStateInfo()
    {
        foreach (int id in GetEquipSkillIdList())
            if (SkillLogicPrototype.Of(id) is { } row && SwitchOf(row.Group) is null)
                SetUseSkillState(row.Group, id != tranformerSkillId && row.state != ESkillMoveState.JumpBack);
    }

    public List<int> GetEquipSkillIdList()
    {
        var ids = Skills.SkillPosDict.Values.Where(static id => id > 0).ToList();
        if (SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Apperance_transformer)) ids.Insert(0, tranformerSkillId);
        return ids;
    }

    /// <summary>The first on the bar that is switched on and can be cast now; 0 for none.</summary>
    public int GetNextCastSkillId()
    {
        if (EntityManager.User is not { } user) return 0;
        foreach (int id in Skills.SkillPosDict.Values)
            if (IsSkillSetOpen(id) && Skills.GetSkillByID(id) is { } skill && !skill.IsCD() && skill.IsCostEnough(user.curMp)) return id;
        return 0;
    }

    /// <summary>Transforms him as soon as he can, if he has switched that on.</summary>
    public void CastTransform()
    {
        var forms = TransformersModule.Instance;
        if (!IsHangUp || forms.CurrentSelectId < 1 || !TransformersModule.HasFullSp) return;
        if (SwitchOf(tranformerSkillId) is { State: 1 }) TransformersModule.SendMsgCGTransformers(forms.CurrentSelectId);
    }

    public bool IsSkillSetOpen(int skillId) => SkillLogicPrototype.Of(skillId) is { } row && SwitchOf(row.Group) is { State: 1 };

    public void SetUseSkillState(int group, bool on)
    {
        if (SwitchOf(group) is not { } state) skillGroupIdList.Add(state = new() { SkillSid = group });
        state.State = on ? 1 : 0;
    }

    SkillStateInfo? SwitchOf(int group)
    {
        foreach (var state in skillGroupIdList)
            if (state.SkillSid == group) return state;
        return null;
    }
}
