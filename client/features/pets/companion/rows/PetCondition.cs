/// <summary>Something that must be true before the pet goes on to its next stage.</summary>
/// <param name="Extra">The level that <paramref name="Value"/> skills must have.</param>
public sealed record PetCondition(int Type, int Value, int Extra)
{
    const int petLevel = 1, mastersLevel = 2, growth = 3, skills = 4;

    /// <summary>None for an unknown kind, which holds nothing back.</summary>
    public bool? IsMet => Type switch
    {
        petLevel => PetManager.Instance.Level >= Value,
        mastersLevel => EntityManager.User?.level >= Value,
        growth => PetManager.Instance.GrowNum >= Value,
        skills => PetManager.Instance.GetSkillLevelCount(Extra) >= Value,
        _ => null,
    };

    public string Text => Type switch
    {
        petLevel => Lang.PetNeedsLevel.With(Value),
        mastersLevel => Lang.PetNeedsMastersLevel.With(Value),
        growth => Lang.PetNeedsGrowth.With(Value),
        skills => Lang.PetNeedsSkills.With(Value, Extra),
        _ => "",
    };

    public static PetCondition Of(List<int> entry) =>
        new(entry.ElementAtOrDefault(0), entry.ElementAtOrDefault(1), entry.ElementAtOrDefault(2));
}
