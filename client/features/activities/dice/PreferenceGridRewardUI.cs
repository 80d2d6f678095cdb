using Engine.UI;

/// <summary>What a roll has won; beyond two lines it scrolls. Parameter: the list of <see cref="Iteminfo"/>.</summary>
public sealed class PreferenceGridRewardUI : WindowUI
{
    const int perLine = 5, mostLines = 2;
    const float pitch = 80;

    [Child("listview")] readonly CellList prizes = null!;
    [Child("btnGet")] readonly Button btnGet = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        if (Param<object?>(0, otherwise: null) is not List<Iteminfo> { Count: > 0 } won)
        {
            Close();
            return;
        }
        btnGet.OnClick(Close);
        prizes.Show(won.Select(item => new GameReward(item.Bid, item.Sid, item.Num)));

        // A few prizes stand in the middle.
        int emptyColumns = Math.Max(0, perLine - won.Count);
        int emptyLines = Math.Max(0, mostLines - GiftManager.CalclateLine(won.Count, perLine));
        prizes.Node.LocalPosition += new Vector3(emptyColumns, -emptyLines, 0) * pitch / 2;
    }

    public override void OnRelease() => GiftManager.HideTipsGameReward();
}
