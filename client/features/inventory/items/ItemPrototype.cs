/// <summary>An item that fits into a bag.</summary>
public sealed partial class ItemPrototype : BasePrototype
{
    /// <summary>From a bound item's id to that of its unbound twin.</summary>
    public const int Unbinding = 100_000;

    [Text] public int TypeNameId { get; private set; }

    /// <summary>The level that it takes to use it.</summary>
    public int level { get; private set; }

    /// <summary>Milliseconds.</summary>
    public float coolDown { get; private set; }

    /// <summary>Items of a group cool down together.</summary>
    public int coolDownGroup { get; private set; }

    public int duration { get; private set; }

    /// <summary>Lies on the ground.</summary>
    [Asset] public string model { get; private set; } = "";

    /// <summary>The most in one slot.</summary>
    public int pile { get; private set; }

    /// <summary>The most that are used at once.</summary>
    public int useMax { get; private set; }

    [Column("isSales")] public bool CanSale { get; private set; }

    /// <summary>In silver.</summary>
    public int price { get; private set; }

    public EnumItemType type { get; private set; }

    /// <summary>A kind within the kind, like <see cref="EnumItemSubType"/>.</summary>
    public int typeDetail { get; private set; }

    /// <summary>Milliseconds that using it takes; 0 for at once.</summary>
    public float useSchedule { get; private set; }

    public int isAuto { get; private set; }
    public int BuffId { get; private set; }

    /// <summary>The mount, the wings or the companion's skill that it gives.</summary>
    public int IntParam { get; private set; }

    public bool isUse { get; private set; }
    public bool isDecrement { get; private set; }

    /// <summary>1 bound.</summary>
    public int bindingWay { get; private set; }

    /// <summary>1 when the market takes it.</summary>
    public int isAuction { get; private set; }

    /// <summary>What it needs to know: a place, or looks for him and for her.</summary>
    public string stringParam { get; private set; } = "";

    /// <summary>The function that using it opens.</summary>
    [Column("itemSys"), Row<SystemOpenLimitPrototype>] public int sysJump { get; private set; }

    /// <summary>The functions that bring it.</summary>
    [Row<SystemOpenLimitPrototype>] public int[] itemObtain { get; private set; } = [];

    /// <summary>The same thing, bound or not.</summary>
    [Row<ItemPrototype>] public int itemComplement { get; private set; }

    /// <summary>Pieces of it that make one of the next.</summary>
    public int costNum { get; private set; }

    [Column("extraCostItem"), Row<ItemPrototype>] public int extraCostId { get; private set; }
    public int extraCostNum { get; private set; }

    /// <summary>What it can be made into.</summary>
    [Row<ItemPrototype>] public int newSid { get; private set; }

    /// <summary>The silver that this takes.</summary>
    public int costSum { get; private set; }

    /// <summary>A gem's level.</summary>
    public int ItemLevel { get; private set; }

    public bool HideInFuse { get; private set; }

    /// <summary>What using it adds, by EnumAttributeType.</summary>
    public Dictionary<int, int> attrList { get; private set; } = [];

    public string typeName => GetString(TypeNameId);

    /// <summary>Whether the player's level allows its use; he is told if not.</summary>
    public bool CheckLevel()
    {
        if (EntityManager.User is not { } user) return false;
        if (user.level < level) MessageTipsManager.ShowMessage(LangStringDefine.UseItem_LessLevel, level);
        return user.level >= level;
    }

    protected override string GetIcon() => IconForUser;

    protected override void OnLoadData(XmlRow element)
    {
        HideInFuse = element.Int("compoundShow") == 2;
        XmlUtil.ParseString(element.Text("attrInfo"), XmlUtil.Bar, XmlUtil.Commas, out int[][] gains);
        attrList = gains.ToDictionary(static gain => gain.ElementAtOrDefault(0), static gain => gain.ElementAtOrDefault(1));
    }
}
