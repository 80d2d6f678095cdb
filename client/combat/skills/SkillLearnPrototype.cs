/// <summary>What it takes to raise a skill from one level to the next. The id is that of the level's skill row.</summary>
public sealed partial class SkillLearnPrototype : BasePrototype
{
    /// <summary>Who learns it: a profession or a qigong, as <see cref="EnumProfession"/>.</summary>
    public int profession { get; private set; }

    public int needRoleLevel { get; private set; }
    public int level { get; private set; }

    /// <summary>The row of the next level; 0 on the last.</summary>
    [Row<SkillLearnPrototype>] public int nextLevel { get; private set; }

    public int costExp { get; private set; }
    public CostMoneyHelper.CostMoney costMoney { get; } = new();
    public CostItemHelper costItem { get; } = new();

    /// <summary>Its place in the list of its profession; all levels share it.</summary>
    public int pos { get; private set; }

    /// <summary>The skill that the first battle puts into a slot of the bar.</summary>
    public static SkillLogicPrototype? GetLogicPrototypeByProfessionAndPos(int profession, int pos, int level) =>
        CharacterHelp.Instance.GetLearnSkillsByProfession(profession)
            .Select(static row => SkillLogicPrototype.Of(row.PrototypeId))
            .FirstOrDefault(skill => skill?.position == pos && skill.level == level);

    protected override void OnLoadData(XmlRow element)
    {
        costMoney.Parse(element.Text("costMoney"));
        costItem.Parse(element.Text("costItem"));
    }
}
