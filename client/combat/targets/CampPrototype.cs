/// <summary>How a camp stands to the others, as <see cref="EnumCamp"/>: -1 hostile, 0 neutral, 1 friendly.</summary>
public sealed class CampPrototype : BasePrototype
{
    /// <summary>
    /// By the other camp's id; filled in OnLoadData.
    /// </summary>
    readonly Dictionary<int, int> _relations = [];

    /// <summary>
    /// A camp without a row is neutral to all.
    /// </summary>
    public static int GetRelation(int selfCamp, int targetCamp) =>
        CampPrototype.Of(selfCamp)?.GetRelationByCampId(targetCamp) ?? 0;

    /// <summary>
    /// A camp that isn't listed gives 0, neutral.
    /// </summary>
    public int GetRelationByCampId(int campId) => _relations.GetValueOrDefault(campId);

    protected override void OnLoadData(XmlRow element)
    {
        // Only a piece of exactly two numbers, camp and relation, counts. For a repeated camp the
        // first stays.
        foreach (string piece in element.Texts("hostileRelation", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(piece, XmlUtil.Commas) is [var camp, var relation] && !_relations.TryAdd(camp, relation))
                LogCtrl.Error("阵营关系中有重复的数据 {0}", PrototypeId);
    }
}
