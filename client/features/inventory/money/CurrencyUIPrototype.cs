/// <summary>The currencies that a screen shows in its purses; the id is the screen's.</summary>
public sealed class CurrencyUIPrototype : BasePrototype
{
    const int columns = 10;

    [Row<InitPrototype>] public List<int> showCurrencyIdList { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        PrototypeId = (int)Enum.Parse<EnumUIType>(element.Text("uiName"));
        showCurrencyIdList =
            [.. Enumerable.Range(1, columns).Select(i => element.Int($"baseId{i}")).Where(id => id > 0)];
    }
}
