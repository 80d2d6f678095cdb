using Engine.UI;

/// <summary>The functions that bring an item; a click leads there.</summary>
public sealed class ItemApproachInfo : Component
{
    const float padding = 8;

    [Child("Grid")] readonly Grid _grid = null!;

    /// <summary>With its heading.</summary>
    public float Height => _grid.Cells.Count * _grid.CellHeight - _grid.Node.LocalPosition.Y + padding;

    /// <param name="itemObtain">Rows of the functions' table; those that the game doesn't have are left out.</param>
    public void Refresh(int itemId, IReadOnlyList<int>? itemObtain)
    {
        if (itemObtain is null or []) return;
        var functions = itemObtain.Select(SystemOpenLimitPrototype.Of)
            .OfType<SystemOpenLimitPrototype>()
            .Where(SystemOpenLimitPrototype.All.Contains);
        _grid.Show(functions, function => Follow(function, itemId));
    }

    static void Follow(SystemOpenLimitPrototype function, int itemId)
    {
        Screens.CloseMutexUI(EnumUIType.ItemTipsWithApproachPanel, EnumUIType.ItemApproachPanel, EnumUIType.ItemTipsUI);
        ItemHelper.JumpToOrigin(function, itemId);
    }
}
