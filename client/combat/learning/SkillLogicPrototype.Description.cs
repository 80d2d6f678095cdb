/*
 * Turns the placeholders in a skill's text into numbers from its own row and from the buffs it
 * triggers. Placeholders.Fill hands over each placeholder as words: the first selects the value,
 * the rest are arguments for attributes and buffs.
 */
using static Placeholders;

/// <summary>What a skill's description may name.</summary>
public sealed partial class SkillLogicPrototype
{
    public string GetDescription() => Describe(Desc);

    /// <summary>
    /// Null marks a name that isn't known here. With a damageFactor of 150 and a damageNum of 2,
    /// "damageFactor" shows 3, the total over all hits.
    /// </summary>
    public string Describe(string text) => Fill(text, words => words[0] switch
    {
        "targetRange1" => Number(targetRange1),
        "targetRange2" => Number(targetRange2),
        "castDistance" => Number(castDistance),
        "damageNum" => $"{damageNum}",
        "targetNum" => $"{targetNum}",
        "damageFactor" => Number(damageFactor * damageNum / 100),
        "cdTime" => Number(cdTime / 1000),
        "statevalue" => Number(MathF.Ceiling(statevalue)),
        "extraDamageFactor" => $"{Math.Ceiling(((decimal)ExtraDamageFactor - 1) * 100)}",       // as a float, 1.1 would give 11
        "extendAttr" => Attribute(extendAttrList, words.ElementAtOrDefault(1)),
        "nextExtendAttr" => Attribute(NextAttrList, words.ElementAtOrDefault(1)),
        "triggerBuff" => DescribeBuffs(words[1..]),
        _ => null,
    });

    string? DescribeBuffs(string[] arguments)
    {
        // Ids without a buff row drop out here, so the code below meets no null buff.
        var buffs = trigerBuffList.Keys.Select(BuffPrototype.Of).OfType<BuffPrototype>();
        // The order counts: the two-word form must come before the open one, which takes
        // "effectTypeParam" alone and reads the first parameter. Places are written from 1, so "2"
        // reads index 1.
        return arguments switch
        {
            [] => string.Join('\n', buffs.Select(NameAndLevel)),
            ["effectTypeParam", var place] => int.TryParse(place, out int number) ? Parameters(number - 1) : null,
            ["effectTypeParam", ..] => Parameters(0),
            ["attrInfo", var attribute, ..] when int.TryParse(attribute, out int key) =>
                string.Concat(buffs.Where(buff => buff.Attr.ContainsKey(key)).Select(buff => buff.Attr[key])),
            _ => null,
        };

        static string NameAndLevel(BuffPrototype buff) => $"{buff.Name} {Lang.BuffLevel.With(buff.level)}";

        string Parameters(int index) => string.Concat(buffs.Select(buff => buff.effectTypeParam.ElementAtOrDefault(index)));
    }
}
