/// <summary>A wish for a warning on the ground; see <see cref="ShowSkillRange.ShowRange"/>.</summary>
public sealed record ShowRangeParam(
    ESkillSelectType type, Node? target, float rangeData1, float rangeData2, float showTime, Vector3 position, Vector3 forward,
    BaseEntity? caster = null);
