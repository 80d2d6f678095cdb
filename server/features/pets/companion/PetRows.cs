namespace Server;

/// <param name="Price">What unlocks it.</param>
[Table("PetBasis")]
sealed record PetFormRow(
    int Id, string Name, string English, [Column("attType")] bool UsesMagic, int NormalSkill, int BornSkill,
    [Column("basePrototype")] int Attributes, [Column("lllusionItem")] Goods Price)
{
    public const int First = 100001;
}

/// <param name="Conditions">Each a kind, a value, and for skills their level.</param>
[Table("PetEvolution")]
sealed record PetStageRow(
    [Column("attrInfo")] int Attributes, [Column("evolutionLimit")] int[][] Conditions, [Column("advancedItem")] Goods Items,
    [Column("cost")] Goods Money, [Column("nextLevel")] int Next, [Column("skillGrid")] int[] Grids);

[Table("PetSkillLevelUp")]
sealed record PetSkillRow(
    int Level, [Column("needRoleLevel")] int NeededLevel, [Column("nextLevel")] int Next, [Column("costItem")] Goods Price,
    int Power);

/// <param name="Gives">For each point and each of the pet's levels.</param>
/// <param name="Least">With <paramref name="Most"/>, what one training changes.</param>
[Table("PetTalent")]
sealed record PetTalentRow(int Id, Stat Cap, Dictionary<Stat, double> Gives, int Least, int Most)
{
    public Stat Talent => (Stat)Id;
}
