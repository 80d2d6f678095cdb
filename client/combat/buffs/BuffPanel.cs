using Engine.UI;

/// <summary>Lists the player's buffs as they were when it opened; a click on it closes it.</summary>
public sealed class BuffPanel : WindowUI
{
    const int margin = 18;

    [Child("node/bg")] readonly Sprite _bg = null!;
    [Child("node/bufflist")] readonly Grid _grid = null!;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        _bg.OnClick(Close);
        ShowBuff();
    }

    void ShowBuff()
    {
        var buffs = EntityManager.User?.buffManager?.GetShowBuffs() ?? [];
        _grid.Show(buffs);
        _bg.Size = _bg.Size with { Y = buffs.Count * _grid.CellHeight + margin };
    }
}
