/// <summary>The ranges of a normal and of a plus forging. Parameter: the recipe.</summary>
public sealed class EquipForgeDetailUI : RangesUI
{
    const string none = "0";

    protected override IEnumerable<Line> Lines
    {
        get
        {
            var recipe = Param<EquipForgePrototype>(0);
            foreach (var normal in recipe.NormalAttr)
            {
                // Ranges pair by attribute, not by place. Normal 5,10,20 and plus 5,15,30 make one
                // line, "10 - 20" and "15-30"; without a partner the plus side is "0".
                var plus = recipe.PlusAttr.Find(range => range[0] == normal[0]);
                yield return new(normal[0], $"{normal[1]} - {normal[2]}", plus is null ? none : $"{plus[1]}-{plus[2]}");
            }
            // Attributes that only a plus forging gives follow last.
            foreach (var plus in recipe.PlusAttr.Where(plus => !recipe.NormalAttr.Exists(normal => normal[0] == plus[0])))
                yield return new(plus[0], none, $"{plus[1]} - {plus[2]}");
        }
    }
}
