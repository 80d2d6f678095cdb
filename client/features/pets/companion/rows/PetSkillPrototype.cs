using CostItem = CostItemHelper.CostItem;

/// <summary>A level of one of the pet's skills; its id is that of the skill, or of a passive one's buff.</summary>
public sealed partial class PetSkillPrototype : BasePrototype
{
    /// <summary>The kind of book that teaches it: see <see cref="PetItems"/>.</summary>
    [Column("type")] public int SkillType { get; private set; }

    /// <summary>To leave this level.</summary>
    [Column("needRoleLevel")] public int NeedPetLevel { get; private set; }

    /// <summary>0 at the top.</summary>
    [Row<PetSkillPrototype>] public int NextLevel { get; private set; }

    /// <summary>None at the top.</summary>
    public CostItem? Cost { get; private set; }

    public int Power { get; private set; }
    public int Level { get; private set; }

    /// <summary>The same for all levels of a skill.</summary>
    public int PetSkillId { get; private set; }

    public PetSkill Skill => new(PrototypeId, SkillType == PetItems.ActiveBook);

    protected override void OnLoadData(XmlRow element) =>
        Cost = GetPrototypeListInt(element, "costItem") is [_, ..] cost ? CostItem.Of(cost) : null;
}
