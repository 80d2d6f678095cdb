/// <summary>The kinds of items that are for the pet; using one leads to the page that takes it.</summary>
public sealed class PetItems : ItemHandler
{
    public const int Form = 5, Food = 206, Training = 506, Stage = 507, SkillPage = 509, BookInk = 510, ActiveBook = 601, PassiveBook = 602;

    static readonly FromTables<ILookup<int, ItemPrototype>> byKind =
        new(() => ItemPrototype.All.ToLookup(row => row.typeDetail));

    public static IEnumerable<ItemPrototype> Of(int kind) => byKind.Value[kind];

    /// <summary>The items of a kind that are in the bag.</summary>
    public static List<ItemPrototype> Owned(int kind) => [.. Of(kind).Where(row => Count(row) > 0)];

    public static int Count(ItemPrototype row) => ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, row.PrototypeId) ?? 0;

    /// <summary>None for an item that isn't the pet's.</summary>
    public static PetPage? PageOf(ItemPrototype row) => row.typeDetail switch
    {
        Food => PetPage.Attributes,
        Training => PetPage.Training,
        Stage => PetPage.Stage,
        SkillPage or ActiveBook or PassiveBook => PetPage.Skills,
        Form => PetPage.Forms,
        BookInk => PetPage.Books,
        _ => null,
    };

    public override bool TryUse(PackageItem item, ItemPrototype row)
    {
        if (PageOf(row) is null) return false;
        PetModule.UsePetOperateItem(row);
        return true;
    }

    public override bool TryJump(SystemOpenLimitPrototype function, int itemId)
    {
        if (function.enumUIType != (int)EnumUIType.PetUI) return false;
        PetManager.Instance.OpenPetUI(int.TryParse(function.param, out int page) && page > 1 ? (PetPage)page : PetPage.Attributes);
        return true;
    }

    public override void OnBagChanged() => PetManager.Instance.CheckRedPoint();
}
