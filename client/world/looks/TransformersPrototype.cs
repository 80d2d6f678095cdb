/// <summary>A transformation: another body, with weapons for each profession, and perhaps wings.</summary>
public sealed partial class TransformersPrototype : AppearancePrototype
{
    /// <summary>The number in the names of a profession's columns; the first two are swapped with the third.</summary>
    static readonly (int Profession, int Column)[] weaponColumns = [(2, 1), (3, 2), (1, 3), (4, 4), (5, 5), (6, 6)];

    readonly Dictionary<int, (string[] Models, int[] Effects)> weapons = [];

    [Model] public string modelM { get; private set; } = "";
    [Model] public string modelW { get; private set; } = "";
    [Column("effectTransformers"), Row<ParticelPrototype>] public int[] effectTransformersId { get; private set; } = [];
    [Column("winsId"), Row<WingsPrototype>] public int wingId { get; private set; }

    public string GetModelPath(int sex) => sex == (int)EnumSex.Male ? modelM : modelW;

    public string[]? GetWeaponPath(int profession) => weapons.GetValueOrDefault(profession).Models;

    public int[]? GetWeaponEffeect(int profession) => weapons.GetValueOrDefault(profession).Effects;

    /// <summary>The icon for women.</summary>
    [Icon] public string Icon1 { get; private set; } = "";

    // For the servers and the tables' authors.
    public int buffId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        foreach (var (profession, column) in weaponColumns)
        {
            string models = element.Text($"modelWeapon{column}");
            weapons[profession] = (models.Split(';', StringSplitOptions.RemoveEmptyEntries),
                element.Ints($"modelWeapon{column}Effect", XmlUtil.Bar));
        }
    }
}
