using GloryData = GloryPrototypeGroup.GloryData;

/// <summary>Categories at the left, and the titles or achievements of the chosen one at the right.</summary>
/// <param name="redPointsChanged">The notification at which the categories look at their red points again.</param>
public abstract class GloryPage(string redPointsChanged) : Component
{
    [Child("typeList/Table")] readonly UITableCellSmooth categories = null!;
    [Child("gloryList")] protected readonly CellList rows = null!;

    readonly List<GloryTypeButton> btnGroupCells = [];

    protected int SelectType { get; set; }

    /// <summary>Their names by their numbers, in the order of the buttons.</summary>
    protected abstract IEnumerable<KeyValuePair<int, string>> Categories { get; }

    protected abstract bool HasRedPoint(int type);

    protected abstract void ShowRows();

    protected virtual void OnRowSelected(GloryData data) { }

    protected void Show(IEnumerable<GloryData>? entries) => rows.Show(entries ?? [], OnRowSelected);

    protected void Refresh()
    {
        if (!Node.ActiveInTree) return;
        ShowCategories();
        ShowRows();
    }

    protected override void OnWake()
    {
        this.Listen(Refresh, NotificationNames.GLORY_LISTITEM_REFRESH, NotificationNames.GLORY_OPEN_REFRESH);
        this.Listen(redPointsChanged, ShowCategories);
    }

    protected override void OnEnabled()
    {
        btnGroupCells.Clear();
        categories.Show(Categories, (GloryTypeButton button, KeyValuePair<int, string> category) =>
        {
            button.SetName(category.Key, category.Value);
            btnGroupCells.Add(button);
        }, category => Choose(category.Key));
        categories.BeginUiCellSmooth();
        Refresh();
    }

    void ShowCategories()
    {
        foreach (var button in btnGroupCells) button.Show(button.type == SelectType, HasRedPoint(button.type));
    }

    void Choose(int type)
    {
        SelectType = type;
        Refresh();
        rows.ScrollTo(0);
    }
}
