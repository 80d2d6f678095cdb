/// <summary>A qigong as it is offered. Its id is its <see cref="EnumProfession"/>, its description its name.</summary>
public sealed partial class OpenQiGongPrototype : BasePrototype
{
    const int mostSkills = 3;

    [Column("Shading"), Icon] public string bgPath { get; private set; } = "";

    public List<Showpiece> skillList { get; } = [];

    /// <summary>A skill that the card shows, and a line about it.</summary>
    public sealed record Showpiece([property: Row<SkillLogicPrototype>] int SkillId, [property: Text] int TextId)
    {
        public string Text => GetString(TextId);
    }

    protected override void OnLoadData(XmlRow element)
    {
        PrototypeId = element.Int("profession");
        for (int number = 1; number <= mostSkills; number++)
            if (element.Int($"skill{number}") is > 0 and var skill)
                skillList.Add(new(skill, element.Int($"skill{number}_descId")));
    }
}
