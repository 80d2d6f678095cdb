/// <summary>A mental method, to be raised.</summary>
public sealed record XinFaLesson(XinFaPrototype Method)
    : Lesson(Method, Method.Pos, Method.Level, IsLast: Method.NextLevelId < 1, Method.NeedRoleLevel)
{
    public override string Description => Method.GetDesc();
    public override int CostExp => Method.CostExp;
    /// <summary>
    /// A method without a cost item gives an empty list, never null, so callers can count it.
    /// </summary>
    public override IReadOnlyList<CostItemHelper.CostItem> CostItems => Method.CostItem is { } item ? [item] : [];
    public override bool CanLearn => UserSkillManager.Instance.CanLearnXinFa(Method);
    public override bool IsPassive => true;

    /// <summary>
    /// Sends the id of the present level, not of the next one; without a skill module nothing is
    /// sent.
    /// </summary>
    protected override void Ask() => ModuleHelper.skillModule?.SendCGMentalLevelUp(Method.PrototypeId);
}
