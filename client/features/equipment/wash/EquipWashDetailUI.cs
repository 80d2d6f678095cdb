/// <summary>The least and the most that washing can bring. Parameter: the id of the piece's row.</summary>
public sealed class EquipWashDetailUI : RangesUI
{
    protected override IEnumerable<Line> Lines => EquipWashPrototype.For(Param(0, otherwise: 0))
        .SelectMany(row => row.GetDict())
        .Select(range => new Line(range.Key, $"{range.Value[0]} - {range.Value[^1]}"));
}
