using System.Collections;
using System.Runtime.CompilerServices;

namespace Server;

/// <summary>So many of one thing: an item, a piece of equipment, or a number that is kept, like silver or experience.</summary>
/// <param name="Id">The row of an item or a piece, else the attribute.</param>
public readonly record struct Good(EnumBID Kind, int Id, long Count)
{
    public bool FillsBag => Kind is EnumBID.Item or EnumBID.Equip;

    public Iteminfo Record() => new() { Bid = (int)Kind, Sid = Id, Num = (int)Math.Min(Count, int.MaxValue) };
}

/// <summary>A price or a reward. Prices can be added up and multiplied; a count that no honest client sends refuses the request.</summary>
[CollectionBuilder(typeof(Goods), nameof(Of))]
public sealed class Goods : IReadOnlyCollection<Good>
{
    readonly Good[] goods;

    Goods(Good[] goods) => this.goods = goods;

    public static Goods None { get; } = new([]);

    public int Count => goods.Length;

    public static Goods Of(params ReadOnlySpan<Good> goods)
    {
        foreach (var good in goods) Require(good.Count >= 0, Refusal.NoClick);
        return new([.. goods.ToArray().Where(good => good.Count > 0)]);
    }

    public static Goods Money(Stat currency, long amount) => Of(new Good(EnumBID.Money, (int)currency, amount));

    public static Goods Exp(long amount) => Money(Stat.Exp, amount);

    public static Goods Item(int id, long count = 1) => Of(new Good(EnumBID.Item, id, count));

    public static Goods Piece(int id, long count = 1) => Of(new Good(EnumBID.Equip, id, count));

    /// <summary>Entries between bars: "kind,id,count", "currency,amount", "item,count", "[kind,]bound item,item,count".</summary>
    public static Goods Parse(string text) => [.. Columns.Read<long[][]>(text).Select(Entry)];

    public static Goods operator +(Goods some, Goods more) => [.. some, .. more];

    public static Goods operator *(Goods goods, long times)
    {
        Require(times >= 0 && goods.All(good => times <= long.MaxValue / good.Count), Refusal.NoClick);
        return [.. goods.Select(good => good with { Count = good.Count * times })];
    }

    /// <summary>The same goods, with one entry for each thing.</summary>
    public Goods Merged() =>
        [.. goods.GroupBy(good => good with { Count = 0 }, (good, same) => good with { Count = same.Sum(one => one.Count) })];

    public IEnumerator<Good> GetEnumerator() => goods.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => string.Join('|', goods.Select(good => $"{(int)good.Kind},{good.Id},{good.Count}"));

    static Good Entry(long[] numbers) => numbers switch
    {
        [.., < 0] => throw new FormatException("A count can't be negative."),
        [(int)EnumBID.Item or (int)EnumBID.Equip, var id, var count] => new((EnumBID)numbers[0], (int)id, count),
        [(int)EnumBID.Money or (int)EnumBID.Player or (int)EnumBID.Attribute, var id, var count] => new(EnumBID.Money, (int)id, count),
        [var id, var count] when Purse.Holds((Stat)id) => new(EnumBID.Money, (int)id, count),
        [var id, var count] => new(EnumBID.Item, (int)id, count),
        [var bound, var id, var count] => new(EnumBID.Item, (int)(bound > 0 ? bound : id), count),
        [(int)EnumBID.Item, var prior, _, var count] => new(EnumBID.Item, (int)prior, count),
        _ => throw new FormatException("An entry has two or three numbers, or four for an item with its backup."),
    };
}

/// <summary>Why something came into a bag; clients choose their tips by it.</summary>
public enum GoodsSource
{
    Normal = 0, GM = 1, WearOrOff = 2, Make = 3, ToPackage = 4, Award = 5, Email = 6, Pick = 7, ShopOff = 10, Decompose = 11,
}
