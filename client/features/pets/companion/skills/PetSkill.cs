/// <summary>A skill of a pet, whichever table has it: an active one is a skill's row, a passive one a buff's.</summary>
public readonly record struct PetSkill(int Id, bool IsActive)
{
    public const int NormalGrid = -1, BornGrid = 0, FirstPassiveGrid = 6, LastGrid = 10;

    public BasePrototype? Row => Id == 0 ? null
        : IsActive ? SkillLogicPrototype.Of(Id)
        : BuffPrototype.Of(Id);

    public string Name => Row?.Name ?? "";

    public string ColouredName => Row is { } row ? SystemPrototype.GetColorStringByQuality(row.Quality, row.Name) : "";

    /// <summary>A pet has one active and one passive skill of a group at most.</summary>
    public int Group => Row switch { SkillLogicPrototype skill => skill.Group, BuffPrototype buff => buff.Group, _ => 0 };

    public int Level => Row switch { SkillLogicPrototype skill => skill.level, BuffPrototype buff => buff.level, _ => 0 };

    public static bool IsActiveGrid(int grid) => grid < FirstPassiveGrid;

    public static PetSkill TaughtBy(ItemPrototype book) =>
        book.typeDetail == PetItems.ActiveBook ? new(book.IntParam, IsActive: true) : new(book.BuffId, IsActive: false);

    public void ShowTips() =>
        Screens.OpenMutexUI(EnumUIType.SkillTipsUI, [IsActive ? SkillTipsUI.SkillKind : SkillTipsUI.BuffKind, Row]);
}
