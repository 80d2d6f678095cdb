/// <summary>A level of the second scale, which begins where the first ends.</summary>
public sealed class PeakLevelPrototype : BasePrototype
{
    public int Level { get; private set; }

    /// <summary>What it takes to reach the next.</summary>
    public long Exp { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        Level = XmlUtil.GetAttribute<int>(element, "level");
        Exp = XmlUtil.GetAttribute<long>(element, "needExp");
    }
}
