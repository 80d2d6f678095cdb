/// <summary>Fills a list whose cells are the part "stripedRow".</summary>
public static class StripedRows
{
    public static void ShowStriped<TRow, T>(this CellList list, IEnumerable<T> entries, Action<T>? clicked = null)
        where TRow : Component, ICell<T>, new() =>
        list.Show(entries, (TRow row, T entry) =>
        {
            row.Node.Find("bg")!.Active = row.Node.GetAbove<ListItemBase>()!.ItemIndex % 2 == 0;
            row.Show(entry);
        }, clicked);
}
