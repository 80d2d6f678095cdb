/// <summary>Which of a pet's two lists of attributes.</summary>
public enum EnumPetAttributeType { Attribute1 = 0, Train = 2 }

/// <summary>What the server has told of a pet: the player's own, or that of somebody he looks at.</summary>
public sealed class PetData
{
    /// <summary>From a talent's attribute to that of its cap.</summary>
    const int toCap = EnumAttributeType.PetTalentPPMax - EnumAttributeType.PetTalentPP;

    readonly Dictionary<int, int> dictAttr = [], dictTrain = [];

    public static IReadOnlyList<int> Talents { get; } =
        [.. Enumerable.Sequence((int)EnumAttributeType.PetTalentPP, (int)EnumAttributeType.PetTalentEndurance, 1)];

    /// <summary>Until its master names it, it is called by its form.</summary>
    public string Name { get => field == "" ? Form?.Name ?? "" : field; set; } = "";

    public int PrototypeId { get; set; }
    public int Level { get; set; }
    public int StageLevel { get; set; }
    public int GrowNum { get; private set; }
    public long FightScore { get; private set; }

    /// <summary>By grid.</summary>
    public Dictionary<int, int> dictSkill { get; } = [];

    public PetBasisPrototype? Form => PetBasisPrototype.Of(PrototypeId);

    public PetRefinePrototype? Stage => PetRefinePrototype.Of(StageLevel);

    /// <summary>What the record leaves out stays as it is.</summary>
    public void Take(PetInfo info)
    {
        if (info.HasId) PrototypeId = info.Id;
        if (info.HasPetName) Name = info.PetName;
        if (info.HasLevel) Level = info.Level;
        if (info.HasStageLevel) StageLevel = info.StageLevel;
        if (info.HasFightScore) FightScore = info.FightScore;
        if (info.HasPetGrow) GrowNum = info.PetGrow;
        Take(info.attribute2List.DistinctBy(value => value.Key), info.attributeTrainList.DistinctBy(value => value.Key));
        foreach (var skill in info.skillInfoList.DistinctBy(skill => skill.Grid)) dictSkill[skill.Grid] = skill.SkillSid;
    }

    public void Take(GCPushAttrChange push)
    {
        if (push.HasPetGrow) GrowNum = push.PetGrow;
        if (push.HasFightScore) FightScore = push.FightScore;
        Take(push.attribute2List, push.attributeTrainList);
    }

    public int GetValue(EnumPetAttributeType type, int attribute) => GetValue(type, attribute, out _);

    public int GetValue(EnumPetAttributeType type, int attribute, out bool isPresent)
    {
        int value = 0;
        var values = type switch { EnumPetAttributeType.Attribute1 => dictAttr, EnumPetAttributeType.Train => dictTrain, _ => null };
        isPresent = values is not null && values.TryGetValue(attribute, out value);
        return value;
    }

    /// <summary>With what training has added.</summary>
    public int Talent(int talent) => GetValue(EnumPetAttributeType.Attribute1, talent) + GetValue(EnumPetAttributeType.Train, talent);

    public int CapOf(int talent) => GetValue(EnumPetAttributeType.Attribute1, talent + toCap);

    public bool IsOpen(int grid) => grid == PetSkill.BornGrid || Stage?.SkillGrid.Contains(grid) == true;

    /// <summary>Its id is 0 in an empty grid.</summary>
    public PetSkill SkillAt(int grid) => new(dictSkill.GetValueOrDefault(grid), PetSkill.IsActiveGrid(grid));

    /// <summary>As the lists of attributes read them.</summary>
    public AttributeData Attributes()
    {
        var data = new AttributeData();
        data.SetAttributeValue([.. dictAttr.Select(value => new CharacterAttr { Key = value.Key, Value = value.Value })], null);
        return data;
    }

    void Take(IEnumerable<AttrValue> attributes, IEnumerable<AttrValue> trained)
    {
        foreach (var value in attributes) dictAttr[value.Key] = value.Value;
        foreach (var value in trained) dictTrain[value.Key] = value.Value;
    }
}
