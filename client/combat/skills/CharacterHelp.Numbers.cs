/*
 * Turns hits, buff ticks and the healing art into a text, a kind and whose head it belongs over.
 * Each source has its own overload that picks the kind, and they all end in the one that takes a
 * text.
 */
using System.Globalization;

/// <summary>Turns hits and heals into the numbers that rise over heads.</summary>
public sealed partial class CharacterHelp
{
    /// <summary>The attribute that says how much the healing art heals.</summary>
    const int healingOfMethod = 3601;

    public static HUDTextStringData ConvertHUDData(HurtInfo hurt)
    {
        var whom = TargetOf(hurt.ObjectId);
        // The order decides: a critical hit is shown as such whatever IsHit and Immuno say, and a
        // miss hides immunity.
        if (hurt.Crit == 1) return ConvertHUDData(hurt.Damage, EnumHUDType.Crit, whom);
        if (hurt.IsHit != 1) return ConvertHUDData("", EnumHUDType.Evade, whom);
        return hurt.Immuno == 1 ? ConvertHUDData("", EnumHUDType.Immune, whom) : ConvertHUDData(hurt.Damage, EnumHUDType.Normal, whom);
    }

    public static HUDTextStringData ConvertHUDData(GCPushBuffDamage push)
    {
        var whom = TargetOf(push.Guid);
        // Amounts below 1 keep their own sign, as in "-50"; a gain of 50 becomes "+50", in the HP
        // or MP kind only over the player himself.
        if (push.Damage < 1) return ConvertHUDData(push.Damage, EnumHUDType.Normal, whom);
        var kind = (whom, (EnumAttributeType)push.Attr) switch
        {
            (EnumHUDTarget.Mine, EnumAttributeType.HP) => EnumHUDType.HP,
            (EnumHUDTarget.Mine, EnumAttributeType.MP) => EnumHUDType.MP,
            _ => EnumHUDType.BuffRecovery,
        };
        return ConvertHUDData($"+{push.Damage}", kind, whom);
    }

    public static HUDTextStringData ConvertHUDData(XinFaPrototype method)
    {
        // A method without that attribute gives "+0".
        long healed = method.AttrList.Find(static gain => gain.Key == healingOfMethod)?.Value ?? 0;
        return ConvertHUDData($"+{healed}", EnumHUDType.HP, EnumHUDTarget.Mine);
    }

    public static HUDTextStringData ConvertHUDData(long number, EnumHUDType kind, EnumHUDTarget target) =>
        ConvertHUDData(number.ToString(CultureInfo.InvariantCulture), kind, target);

    public static HUDTextStringData ConvertHUDData(string text, EnumHUDType kind, EnumHUDTarget target) => new(kind, text, target);

    /// <summary>
    /// Holds a row for each level of a skill, so whoever wants one level has to filter further, as
    /// GetLogicPrototypeByProfessionAndPos does.
    /// </summary>
    public List<SkillLearnPrototype> GetLearnSkillsByProfession(int profession) =>
        SkillLearnPrototype.All.FindAll(row => row.profession == profession);

    static EnumHUDTarget TargetOf(long entityId) => EntityManager.IsUser(entityId) ? EnumHUDTarget.Mine : EnumHUDTarget.Other;
}
