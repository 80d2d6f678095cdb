using System.Globalization;
using Engine.UI;

/// <summary>Goods on a shop's shelf, with their price and their badges.</summary>
[Control("ShopSellItem")]
public sealed class ShopCellItem : Component, ICell<ShopPrototype>
{
    const int tenthsSuffix = 2028;

    [Child("item")] readonly CommonIcon icon = null!;
    [Child("title")] readonly Label LblName = null!;
    [Child("price")] readonly Label LblPrice = null!;
    [Child("money")] readonly Picture SpMoney = null!;
    [Child("discount")] readonly Node GoDiscount = null!;
    [Child("discount/Label")] readonly Label LblDiscount = null!;
    [Child("hot")] readonly Label LblHot = null!;
    [Child("out")] readonly Node GoOut = null!;

    public void Show(ShopPrototype row)
    {
        icon.Init(row.Bid, row.Sid);
        icon.ShowGrey(row.IsSoldOut);
        LblName.Text = row.Item is { } item ? SystemPrototype.GetColorStringByQuality(item.Quality, item.Name) : "";
        CostMoneyHelper.SetMoneyIcon(SpMoney, row.MoneyType);
        LblPrice.Text = $"{row.UnitPrice}";
        LblHot.Text = row.IsSoldOut ? "" : SignOf(row);
        (GoOut.Active, GoDiscount.Active) = (row.IsSoldOut, row.Discount >= 1);
        if (row.Discount >= 1) LblDiscount.Text = DiscountText((float)row.Discount / row.Price);
    }

    static string SignOf(ShopPrototype row) => row.Sign switch
    {
        1 => Lang.ShopSignNew,
        2 => Lang.ShopSignPopular,
        3 => Lang.ShopSignPick,
        _ => "",
    };

    /// <summary>Chinese counts the tenths that are paid; in other languages that would read as a rating.</summary>
    static string DiscountText(float paid)
    {
        string suffix = SystemPrototype.GetStringParam(tenthsSuffix);
        return suffix == "%" ? $"-{(1 - paid) * 100:0}%" : (paid * 10).ToString("0.0", CultureInfo.InvariantCulture) + suffix;
    }
}
