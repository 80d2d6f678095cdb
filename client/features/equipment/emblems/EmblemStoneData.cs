/// <summary>A stone's socket on an emblem.</summary>
/// <param name="UpdateId">Its first stage.</param>
/// <param name="StrengthId">Its first step of strengthening.</param>
public sealed record EmblemStoneData(int Index, int UpdateId, int StrengthId, Vector3 Position)
{
    public static EmblemStoneData Parse(string text) => text.Split(',') is [var index, var stage, var strength, var x, var y]
        ? new(XmlUtil.ParseString<int>(index), XmlUtil.ParseString<int>(stage), XmlUtil.ParseString<int>(strength),
            new(XmlUtil.ParseString<float>(x), XmlUtil.ParseString<float>(y), 0))
        : throw new FormatException("A stone has five numbers: index, first stage, first strengthening, x and y.");
}
