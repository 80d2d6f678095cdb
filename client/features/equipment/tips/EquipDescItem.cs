/*
 * Draws one line of a tip in one of five forms, whose widgets all lie in the same control. Each
 * Init method picks its form through activeObj, which shows that group, hides the others and
 * remembers it for Height. Attributes go through ShowProp, which also sets the arrows from a
 * comparison with the worn piece.
 */
using Engine.UI;
using static EnumAttributeType;
using static EnumItemViewType;

/// <summary>One line of a piece's tip: a title, an attribute, a rule, some words, or stars.</summary>
[Control("Equip_Desc_Item")]
public sealed class EquipDescItem : Component
{
    /// <summary>
    /// The values index the array in activeObj, so both must keep the same order.
    /// </summary>
    public enum EnumEquipDescType { Title, Prop, Line, Desc, Strengthen }

    [Child("title")] readonly Widget GoTitle = null!;
    [Child("prop")] readonly Widget GoProp = null!;
    [Child("line")] readonly Widget GoLine = null!;
    [Child("desc")] readonly Label LblDesc = null!;
    [Child("strengthen")] readonly Widget GoStrengthen = null!;
    [Child("title/Label")] readonly Label LblTitle = null!;
    [Child("prop/name")] readonly Label LblPropName = null!;
    [Child("prop/num")] readonly Label LblPropNum = null!;
    [Child("prop/up")] readonly Node goUp = null!;
    [Child("prop/down")] readonly Node goDown = null!;
    [Child("strengthen/star{0}")] readonly Sprite[] SpRefineStars = null!;

    /// <summary>
    /// Null until an Init method has run, and Height is 0 until then.
    /// </summary>
    Widget? shown;

    [Setting] public Colour colorBase { get; set; }
    [Setting] public Colour colorQianghua { get; set; }
    [Setting] public Colour colorLianjin { get; set; }
    [Setting] public Colour colorMagic { get; set; }

    public float Height => shown?.Height ?? 0;

    /// <summary>The other end of an attack's range; 0 for other attributes.</summary>
    public static int PartnerOf(int key) => (EnumAttributeType)key is MinPhysicalAttack or MinMagicAttack ? key + 1 : 0;

    public void InitTitle(string name, EnumEquipPropViewType block)
    {
        activeObj(EnumEquipDescType.Title);
        (LblTitle.Text, LblTitle.Colour) = (name, ColourOf(block));
    }

    public void InitLine() => activeObj(EnumEquipDescType.Line);

    /// <param name="color">Markup like "[ff0000]".</param>
    public void InitDesc(string desc, string color = "")
    {
        activeObj(EnumEquipDescType.Desc);
        LblDesc.Text = color == "" ? desc : $"{color}{desc}[-]";
    }

    public void InitRefineStar(int rLevel, int maxLevel)
    {
        activeObj(EnumEquipDescType.Strengthen);
        EquipModule.ShowEquipRefineStars(SpRefineStars, rLevel, maxLevel);
    }

    public void InitWashProp(int key, int value, int equipId)
    {
        // The colour is put in as markup around both texts, so the labels themselves are white.
        // The comparison of 0 hides both arrows.
        string colour = EquipModule.GetWashColorString(key, value, EquipModule.MergeWash(equipId));
        ShowProp($"[{colour}]{CharacterHelp.GetAttributeName(key)}[-]", $"[{colour}]+{value}[-]", Colour.White, comparison: 0);
    }

    /// <param name="value2">The upper end of an attack; else 0.</param>
    public void InitProp(int key, int value1, int value2, EquipPrototype ep, EnumItemViewType viewType, EnumEquipPropViewType propType)
    {
        // Base values stand bare, while bonuses get a plus sign.
        string name = CharacterHelp.GetAttributeName(key), number = propType == EnumEquipPropViewType.Base ? $"{value1}" : $"+ {value1}";
        // Both ends of an attack share one line, such as "20 ~ 30", under a name for the whole
        // range. Without a row for that name, the attribute's own is kept.
        if (value2 > 0 && PartnerOf(key) != 0)
        {
            const int attackLine = 1, magicLine = 2;
            int line = key == (int)MinPhysicalAttack ? attackLine : magicLine;
            name = AttributeViewPrototype.Of(line)?.AttributeName ?? name;
            number += $" ~ {value2}";
        }
        // In these four views no rival is looked up, so no arrow appears.
        bool compares = viewType is not (Self or Chat or Operate or StorageToBag);
        var worn = compares ? EquipModule.Instance.GetRival(ep) : null;
        ShowProp(name, number, ColourOf(propType), worn is null ? 0 : Compare(key, value1, value2, worn, propType));
    }

    /// <summary>Above 0 where this is better than the worn piece. Attacks count by their middles.</summary>
    static long Compare(int key, long value1, int value2, EquipInfo worn, EnumEquipPropViewType propType)
    {
        var values = EquipEx.GetEquipValue(worn);
        // An attribute that the worn piece lacks counts as a gain.
        if (!values.TryGetValue(key, out int own)) return 1;
        // For the two bonus blocks value1 is a bonus, so it is set against the bonus that the worn
        // piece draws from its own level, not against its base value. A range is compared by its
        // middle only if the worn piece has the upper end too; otherwise the lower ends decide.
        return propType switch
        {
            EnumEquipPropViewType.Lianjin => value1 - EquipModule.CalculateLianjin(own, worn.Slevel),
            EnumEquipPropViewType.Strength => value1 - EquipModule.CalculateQianghua(key, worn.Row()?.AwakeGroupId ?? 0, worn.Rlevel),
            _ when value2 > 0 && values.TryGetValue(PartnerOf(key), out int ownMost) => Middle(value1, value2) - Middle(own, ownMost),
            _ => value1 - own,
        };

        // Halves round up, so 10 to 15 and 10 to 16 both give 13 and show no arrow. The sum is
        // taken in long, where two int values can't overflow.
        static long Middle(long least, long most) => (least + most + 1) / 2;
    }

    void ShowProp(string name, string number, Colour colour, long comparison)
    {
        // The group must be switched on first, since the arrows lie within it. A comparison of 0
        // leaves both arrows off.
        activeObj(EnumEquipDescType.Prop);
        (LblPropName.Text, LblPropName.Colour) = (name, colour);
        (LblPropNum.Text, LblPropNum.Colour) = (number, colour);
        (goUp.Active, goDown.Active) = (comparison > 0, comparison < 0);
    }

    Colour ColourOf(EnumEquipPropViewType block) => block switch
    {
        EnumEquipPropViewType.Strength => colorQianghua,
        EnumEquipPropViewType.Lianjin => colorLianjin,
        EnumEquipPropViewType.Wash => colorMagic,
        _ => colorBase,
    };

    void activeObj(EnumEquipDescType desc)
    {
        // Listed in the order of EnumEquipDescType. A new form needs its place in both.
        Widget[] groups = [GoTitle, GoProp, GoLine, LblDesc, GoStrengthen];
        shown = groups[(int)desc];
        foreach (var group in groups) group.Node.Active = group == shown;
        Name = shown.Name;
    }
}
