/// <summary>The pet's skills and their cooldowns.</summary>
public sealed partial class PetManager
{
    /// <summary>Those that it casts, by their ids.</summary>
    public Dictionary<int, Skill> skillInstanceList { get; } = [];

    /// <summary>0 for an empty grid.</summary>
    public int GetSkillId(int grid) => Pet.SkillAt(grid).Id;

    public Skill? GetSkillInstanceById(int skillId) => skillInstanceList.GetValueOrDefault(skillId);

    public void UpdateSkill(int grid, int skillId)
    {
        Pet.dictSkill[grid] = skillId;
        InitSkillInstance();
    }

    public void AddSkillInstance(int skillId)
    {
        if (skillInstanceList.ContainsKey(skillId)) return;
        skillInstanceList[skillId] = new();
        skillInstanceList[skillId].Initialization(skillId);
    }

    public void StartSkillCD(int skillId)
    {
        if (GetSkillInstanceById(skillId) is not { } skill) return;
        skill.StartCD();
        LogCtrl.Debug("Pet {0} cools down from skill {1}, {2}.", _petEntityId, skillId, new PetSkill(skillId, IsActive: true).Name);
    }

    /// <param name="skillId">0 lets the pet choose.</param>
    public void CastSkill(int skillId)
    {
        if (_fightState == EnumPetFightState.Fight) PetEntity?.CastSkill(skillId);
    }

    /// <summary>How many of its skills from books have at least that level.</summary>
    public int GetSkillLevelCount(int level) => FromBooks().Count(skill => PetSkillPrototype.Of(skill.Id)?.Level >= level);

    /// <param name="isSkill">Of its active skills, else of its passive ones.</param>
    public List<int> GetSkillGroupIdList(bool isSkill) =>
        [.. FromBooks().Where(skill => skill.IsActive == isSkill && skill.Row is not null).Select(skill => skill.Group)];

    public int GetCurrentGroupId(int grid) => Pet.SkillAt(grid).Group;

    /// <summary>No other grid of its kind holds a skill of the same group.</summary>
    public bool IsCanReplaceSkill(int grid, PetSkill skill)
    {
        var groups = GetSkillGroupIdList(skill.IsActive);
        groups.Remove(GetCurrentGroupId(grid));
        return grid != PetSkill.BornGrid && !groups.Contains(skill.Group);
    }

    /// <summary>The books in the bag that can be learnt into a grid, in place of what it holds.</summary>
    public List<ItemPrototype> BooksFor(int grid)
    {
        int known = GetSkillId(grid);
        int? family = PetSkillPrototype.Of(known)?.PetSkillId;
        return PetItems.Owned(PetSkill.IsActiveGrid(grid) ? PetItems.ActiveBook : PetItems.PassiveBook).FindAll(book =>
            PetSkill.TaughtBy(book) is var skill && skill.Id != known && IsCanReplaceSkill(grid, skill)
            && (family is null || PetSkillPrototype.Of(skill.Id)?.PetSkillId != family));
    }

    IEnumerable<PetSkill> FromBooks() => Pet.dictSkill.Keys.Where(grid => grid > PetSkill.BornGrid).Select(Pet.SkillAt);

    /// <summary>Makes the instances agree with the grids; a skill that stays keeps its cooldown.</summary>
    void InitSkillInstance()
    {
        int[] cast = [.. Pet.dictSkill.Keys.Where(PetSkill.IsActiveGrid).Select(GetSkillId)];
        foreach (int gone in skillInstanceList.Keys.Except(cast).ToArray()) skillInstanceList.Remove(gone);
        Array.ForEach(cast, AddSkillInstance);
    }
}
