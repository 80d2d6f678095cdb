using Engine.UI;

/// <summary>Lists the player's buffs as they were when it opened; any click closes it.</summary>
public sealed class BuffPanel : WindowUI
{
    const int margin = 18, mostRows = 9;

    [Child("node/bg")] readonly Sprite _bg = null!;
    [Child("node/bufflist")] readonly Grid _grid = null!;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        _bg.OnClick(Close);
        OpenLists.Add(Node, Close);
        ShowBuff();
    }

    public override void OnRelease() => OpenLists.Remove(Node);

    void ShowBuff()
    {
        var buffs = EntityManager.User?.buffManager?.GetShowBuffs() ?? [];
        int columns = Math.Max(1, (buffs.Count + mostRows - 1) / mostRows), rows = (buffs.Count + columns - 1) / columns;
        _grid.CellsPerLine = columns;
        _grid.Show(buffs);
        _bg.Size = new(_bg.Width + (columns - 1) * _grid.CellWidth, rows * _grid.CellHeight + margin);
    }
}
