/// <summary>Something that lasts on a figure for a while: a stun, a shield, a poison, a blessing.</summary>
public sealed class BuffPrototype : BasePrototype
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

    public int Group { get; set; }

    /// <summary>An <see cref="EnumBuffEffectType"/>.</summary>
    public int effectType { get; set; }

    /// <summary>An <see cref="EnumBuffEffectState"/>.</summary>
    public int effectState { get; set; }

    /// <summary>Of a shield, the first is what it takes.</summary>
    public int[] effectTypeParam { get; private set; } = [];

    public string addAnimation { get; private set; } = "";
    public string delAnimation { get; private set; } = "";
    public bool buffAnimationloop { get; set; }

    /// <summary>Red, green and blue, up to 255.</summary>
    public int[] color { get; private set; } = [];

    public bool maintainInDead { get; set; }

    /// <summary>It is listed to the player.</summary>
    public bool show { get; set; }

    /// <summary>The clothes whose model replaces the body.</summary>
    [Row<EquipPrototype>] public int equipId { get; set; }

    /// <summary>What it adds, by attribute.</summary>
    public Dictionary<int, int> Attr { get; set; } = [];

    /// <summary>How it holds its bearer; none for most buffs.</summary>
    public EnumBuffEffectState? Control =>
        effectType == (int)EnumBuffEffectType.AddState && Enum.IsDefined((EnumBuffEffectState)effectState)
            ? (EnumBuffEffectState)effectState
            : null;

    /// <summary>An act that a buff makes its bearer play.</summary>
    public sealed record BuffAni(string aniName = "", bool loop = false);

    protected override void OnLoadData(XmlRow element)
    {
        level = element.Int("level");
        effect = element.Ints("effect", XmlUtil.Bar);
        lastTime = element.Int("lastTime");
        attrId = element.Int("attrId");
        attrValue = element.Float("attrValue");
        canMove = element.Bool("canMove");
        canUseSkill = element.Bool("canUseSkill");
        addEffect = element.Ints("addEffect", XmlUtil.Bar);
        hitEffect = element.Ints("hitEffect", XmlUtil.Bar);
        replaceByOrigin = element.Bool("replaceByOrigin");
        Group = element.Int("superType");
        effectType = element.Int("effectType");
        effectState = element.Int("effectState");
        effectTypeParam = element.Ints("effectTypeParam", [',', '|']);
        addAnimation = element.Text("buffAnimation");
        delAnimation = element.Text("dellAnimation");
        buffAnimationloop = element.Bool("buffAnimationloop");
        color = element.Ints("colour", XmlUtil.Commas);
        maintainInDead = element.Bool("maintainInDead");
        show = element.Bool("show");
        equipId = element.Int("equipID");
        Attr = GetPrototypeIntDictionary(element, "attrInfo");
    }
}
