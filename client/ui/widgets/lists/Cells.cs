using Engine.UI;

/// <summary>
/// Fills a grid or table in one call, with a cell for every entry: rewards, attributes, rows of different heights. Its first
/// child is the cell that the others are copies of. What is long and scrolls is a <see cref="CellList"/>.
/// </summary>
public static class Cells
{
    /// <summary>For cells with an <see cref="ICell{T}"/>.</summary>
    public static void Show<T>(this CellLayout layout, IEnumerable<T> entries, Action<T>? clicked = null) =>
        layout.Fill(entries, ShowInCell, clicked);

    public static void Show<TCell, T>(this CellLayout layout, IEnumerable<T> entries, Action<TCell, T> fill, Action<T>? clicked = null)
        where TCell : Component, new() => layout.Fill(entries, (cell, entry) => fill(PartOf<TCell>(cell), entry), clicked);

    internal static void ShowInCell<T>(Node cell, T entry)
    {
        if (cell.Get<ICell<T>>() is { } own) own.Show(entry);
        else Log.Error($"{cell.Path} has no component that is an ICell<{typeof(T).Name}>.");
    }

    /// <summary>Carries out every change of a list's cells; a lesson that has lifted one out of its list lays it back meanwhile.</summary>
    public static Action<Node, Action> Rearrange { get; set; } = static (_, change) => change();

    internal static TCell PartOf<TCell>(Node cell) where TCell : Component, new() =>
        cell.GetBelow<TCell>(inactiveToo: true) ?? cell.Add<TCell>();

    /// <summary>
    /// Whether a place shows something else since an entry has joined or left the list. In another list nothing has moved.
    /// </summary>
    internal static bool HasMoved(object?[] before, object?[] now, int place) => (uint)place < Math.Min(before.Length, now.Length)
        && !Equals(before[place], now[place]) && (before.Contains(now[place]) || now.Contains(before[place]));

    /// <summary>What a layout's cells show.</summary>
    sealed class ShownEntries : Component
    {
        public object?[] Entries = [];
    }

    static void Fill<T>(this CellLayout layout, IEnumerable<T> entries, Action<Node, T> fill, Action<T>? clicked) =>
        Rearrange(layout.Node, () => layout.FillAll(entries, fill, clicked));

    static void FillAll<T>(this CellLayout layout, IEnumerable<T> entries, Action<Node, T> fill, Action<T>? clicked)
    {
        var shown = layout.Node.Need<ShownEntries>();
        object?[] before = shown.Entries, now = [.. entries];
        shown.Entries = now;
        var cells = layout.Node.Children;
        cells[0].Active = false;
        foreach (var (place, entryThere) in now.Index())
        {
            var entry = (T)entryThere!;
            var cell = place + 1 < cells.Count ? cells[place + 1] : layout.Node.AddChild(cells[0]);
            (cell.Name, cell.Active) = ($"{place}", true);
            BindHidden(cell);
            if (HasMoved(before, now, place)) Intent.Renewed(cell);
            fill(cell, entry);
            if (clicked is not null) cell.OnClick(() => clicked(entry));
        }
        for (int surplus = now.Length + 1; surplus < cells.Count; surplus++) cells[surplus].Active = false;
        layout.Reposition();
    }

    /// <summary>A cell on a hidden page hasn't woken, but needs its children to be filled.</summary>
    internal static void BindHidden(Node cell)
    {
        if (cell.ActiveInTree) return;
        foreach (var part in cell.GetAllBelow<Component>(inactiveToo: true)) Children.Bind(part, part.Node);
    }
}
