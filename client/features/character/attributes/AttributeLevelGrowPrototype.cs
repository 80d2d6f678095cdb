/// <summary>What a level of a profession asks for and allows.</summary>
public sealed class AttributeLevelGrowPrototype : BasePrototype
{
    public int Level { get; private set; }
    public int Profession { get; private set; }

    /// <summary>From this level to the next.</summary>
    public long NeedExp { get; private set; }

    public int UnLockSkill { get; private set; }
    public int FightingCapacity { get; private set; }
    public string AttrInfo { get; private set; } = "";

    /// <summary>What rewards that grow with the level are counted from.</summary>
    public int basexp { get; private set; }

    /// <summary>The most skill experience that can be saved up.</summary>
    public int maxSkillExp { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        Level = XmlUtil.GetAttribute<int>(element, "level");
        Profession = XmlUtil.GetAttribute<int>(element, "Profession");
        NeedExp = XmlUtil.GetAttribute<long>(element, "needExp");
        UnLockSkill = XmlUtil.GetAttribute<int>(element, "skill");
        FightingCapacity = XmlUtil.GetAttribute<int>(element, "fightingCapacity");
        AttrInfo = XmlUtil.GetAttribute<string>(element, "attrInfo");
        basexp = XmlUtil.GetAttribute<int>(element, "basexp");
        maxSkillExp = XmlUtil.GetAttribute<int>(element, "maxSkillExp");
    }
}
