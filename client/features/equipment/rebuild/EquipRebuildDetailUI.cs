/// <summary>The most that rebuilding can bring. Parameter: the piece's row.</summary>
public sealed class EquipRebuildDetailUI : RangesUI
{
    protected override IEnumerable<Line> Lines => Param<EquipPrototype>(0).Value
        .Where(range => range.Key != (int)EnumAttributeType.Fighting)
        .OrderByDescending(range => range.Key)
        .Select(range => new Line(range.Key, $"{range.Value.ElementAtOrDefault(1)}"));
}
