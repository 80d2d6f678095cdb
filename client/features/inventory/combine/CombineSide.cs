using Engine.UI;

/// <summary>
/// What goes into a combine, or what comes out: the item, and how many of it are bound and unbound. The part "combineSide".
/// </summary>
public sealed class CombineSide : Component
{
    [Child("itemTemplate")] readonly ItemCombineStuff slot = null!;
    [Child("itemName")] readonly Label title = null!;
    [Child("shares")] readonly Grid shares = null!;
    [Child("labBind")] readonly Label bound = null!;
    [Child("labFree")] readonly Label free = null!;

    public void Show(ItemPrototype row, string count)
    {
        slot.RefreshItem(row);
        slot.SetItemLabel(count);
        title.Text = SystemPrototype.GetColorStringByQuality(row.Quality, row.Name);
    }

    /// <summary>Leaves out a share of nothing.</summary>
    public void ShowShares(int boundCount, int freeCount, bool boundShort = false, bool freeShort = false)
    {
        ShowShare(bound, LangStringDefine.Bound_Item_Num, boundCount > 0 ? boundCount : null, boundShort);
        ShowShare(free, LangStringDefine.Unbound_Item_Num, freeCount > 0 ? freeCount : null, freeShort);
    }

    /// <summary>Shows each count that is given, a 0 too.</summary>
    public void ShowCounts(int? boundCount, int? freeCount, bool enough = true)
    {
        ShowShare(bound, LangStringDefine.Bound_Item_Num, boundCount, !enough);
        ShowShare(free, LangStringDefine.Unbound_Item_Num, freeCount, !enough);
    }

    void ShowShare(Label line, int text, int? count, bool isShort)
    {
        line.Node.Active = count is not null;
        UIUtility.SetLabelText(line, LangStringDefine.GetString(text, count ?? 0), !isShort);
        shares.Reposition();
    }
}
