/// <summary>Something that lasts on a figure for a while: a stun, a shield, a poison, a blessing.</summary>
public sealed partial class BuffPrototype : BasePrototype
{
    public int level { get; set; }

    /// <summary>Shown for as long as it lasts.</summary>
    [Row<ParticelPrototype>] public int[] effect { get; private set; } = [];

    /// <summary>Shown once, when it begins.</summary>
    [Row<ParticelPrototype>] public int[] addEffect { get; private set; } = [];

    /// <summary>Shown each time that it hurts or heals.</summary>
    [Row<ParticelPrototype>] public int[] hitEffect { get; private set; } = [];

    /// <summary>Milliseconds.</summary>
    public int lastTime { get; set; }

    public int attrId { get; set; }
    public float attrValue { get; set; }
    public bool canMove { get; set; }
    public bool canUseSkill { get; set; }

    /// <summary>It takes the place of a buff of the same group.</summary>
    public bool replaceByOrigin { get; set; }

    [Column("superType")] public int Group { get; set; }

    /// <summary>An <see cref="EnumBuffEffectType"/>.</summary>
    public int effectType { get; set; }

    /// <summary>An <see cref="EnumBuffEffectState"/>.</summary>
    public int effectState { get; set; }

    /// <summary>Of a shield, the first is what it takes.</summary>
    public int[] effectTypeParam { get; private set; } = [];

    [Column("buffAnimation")] public string addAnimation { get; private set; } = "";
    [Column("dellAnimation")] public string delAnimation { get; private set; } = "";
    public bool buffAnimationloop { get; set; }

    /// <summary>Red, green and blue, up to 255.</summary>
    [Column("colour")] public int[] color { get; private set; } = [];

    public bool maintainInDead { get; set; }

    /// <summary>It is listed to the player.</summary>
    public bool show { get; set; }

    /// <summary>The clothes whose model replaces the body.</summary>
    [Column("equipID"), Row<EquipPrototype>] public int equipId { get; set; }

    /// <summary>What it adds, by attribute.</summary>
    [Column("attrInfo")] public Dictionary<int, int> Attr { get; set; } = [];

    /// <summary>How it holds its bearer; none for most buffs.</summary>
    public EnumBuffEffectState? Control =>
        effectType == (int)EnumBuffEffectType.AddState && Enum.IsDefined((EnumBuffEffectState)effectState)
            ? (EnumBuffEffectState)effectState
            : null;

    /// <summary>An act that a buff makes its bearer play.</summary>
    public sealed record BuffAni(string aniName = "", bool loop = false);
}
