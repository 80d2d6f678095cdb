/// <summary>A skill of a profession or a qigong, to be learnt or raised.</summary>
public sealed record SkillLesson(SkillLearnPrototype Step, SkillLogicPrototype Skill)
    : Lesson(Skill, Step.pos, Skill.level, IsLast: Step.nextLevel < 1, Step.needRoleLevel)
{
    public override string Description => Skill.GetDescription();
    /// <summary>
    /// A locked skill is asked for without payment (see Ask), so it shows no experience and no
    /// money; its items are listed all the same.
    /// </summary>
    public override int CostExp => IsLocked ? 0 : Step.costExp;
    public override IReadOnlyList<CostItemHelper.CostItem> CostItems => Step.costItem.costItemList;
    public override CostMoneyHelper.CostMoney? CostMoney => IsLocked ? null : Step.costMoney;
    public override bool CanLearn => UserSkillManager.Instance.CanLearnSkill(Step);
    public override bool IsPassive => Skill.type == ESkillType.Passive;
    public override int CostMp => Skill.costMp;
    /// <summary>
    /// Looked up anew at each read, so the same lesson turns from locked to unlocked once the
    /// manager holds the skill.
    /// </summary>
    public override bool IsLocked => UserSkillManager.Instance.GetSkillByID(Skill.PrototypeId) is null;

    /// <summary>
    /// Null gives an empty sequence, and a step without a skill row is left out. It is lazy: each
    /// enumeration looks the rows up again.
    /// </summary>
    public static IEnumerable<SkillLesson> Of(IEnumerable<SkillLearnPrototype>? steps)
    {
        foreach (var step in steps ?? [])
            if (SkillLogicPrototype.Of(step.PrototypeId) is { } skill) yield return new(step, skill);
    }

    protected override void Ask()
    {
        // An unlocked skill goes through Pay, which gets the request as a callback instead of
        // having it sent here.
        if (IsLocked) SkillModule.SendGetNewSkill(Step.PrototypeId);
        else CostMoneyHelper.Pay(Step.costMoney.moneyType, Step.costMoney.money, () => SkillModule.SendLearnSkill(Step.PrototypeId, 0));
    }
}
