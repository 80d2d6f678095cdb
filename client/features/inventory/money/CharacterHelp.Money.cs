using Engine.UI;

/// <summary>The purses of a window.</summary>
public sealed partial class CharacterHelp
{
    /// <summary>Fills a window's "moneyGrid" with the currencies that the table names for the screen; none without a row.</summary>
    public List<MoneyBaseItem>? SetMoneyItems(Grid grid, EnumUIType screen)
    {
        if (CurrencyUIPrototype.Of((int)screen) is not { } row) return null;
        var purses = row.showCurrencyIdList.Select(id => CreateMoneyItem(grid.Node, id)).OfType<MoneyBaseItem>().ToList();
        foreach (var purse in purses) purse.Initial(row);
        grid.Reposition();
        return purses;
    }

    public MoneyBaseItem? CreateMoneyItem(Node parent, int id)
    {
        var purse = UIUtility.LoadAndInstance<MoneyBaseItem>(parent, "Character_Money_Item");
        purse?.type = (EnumAttributeType)id;
        return purse;
    }
}
