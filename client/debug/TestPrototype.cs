using System.Globalization;

/// <summary>The least row, with one column that must be there.</summary>
public sealed class TestPrototype : BasePrototype
{
    public int selfData { get; private set; } = -1;

    protected override void OnLoadData(XmlRow element) =>
        selfData = int.Parse(element.Find("selfData") ?? throw new FormatException("selfData is missing."), CultureInfo.InvariantCulture);
}
