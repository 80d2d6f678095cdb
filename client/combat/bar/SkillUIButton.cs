/// <summary>A button of the skill bar: shows its skill, and sweeps a cooldown.</summary>
public sealed class SkillUIButton : Component
{
    /// <summary>A copy, so that the next cast doesn't move a sweep that has begun.</summary>
    readonly ClientCDInstance _cdIns = new();

    bool _startCD;
    ParticelPrototype? config;

    /// <summary>On its page.</summary>
    public int index { get; set; }

    /// <summary>On the whole bar, from 0.</summary>
    public int Position => index + UserSkillManager.Instance.SkillStartIndex;

    public int skillId => UserSkillManager.Instance.GetSkillIdByPosIndex(Position);

    UIItemNormalScr ItemUI => field ??= Node.Need<UIItemNormalScr>();

    /// <summary>The effect of a click.</summary>
    public void SetParticle(int id) => config = ParticelPrototype.Of(id);

    public void PlayParticle()
    {
        if (config is not null) Node.Need<UIParticleController>().Play(config);
    }

    public void Refresh(int skillId, bool locked) => Refresh(SkillLogicPrototype.Of(skillId), locked);

    public void Refresh(SkillLogicPrototype? row, bool locked)
    {
        UIItemFreshUtility.FreshUISkillItem(ItemUI, row, locked);
        if (row is null) _startCD = false;
        else if (row.isNormal) ItemUI.SetScrMemberInfo(EItemInfoType.Lv, false);       // a chain has no levels
    }

    public void StartCD(ClientCDInstance? cd)
    {
        if (cd is null) return;
        _cdIns.ContinueCD(cd.CDEndTime, cd.CDTime);
        Sweep();
    }

    protected override void OnStep()
    {
        if (_startCD) Sweep();
    }

    void Sweep()
    {
        _startCD = _cdIns.IsCD();
        ItemUI.SetCDProgress(EItemInfoType.CD, _startCD, _cdIns.GetCDProgress());
    }
}
