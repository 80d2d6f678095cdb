using Engine.UI;
using Attributes = System.Collections.Generic.IEnumerable<System.Collections.Generic.KeyValuePair<int, int>>;

/// <summary>The pane beside something that grows: its power, attributes and experience, its food, and the buttons that feed it.</summary>
public sealed class FeedingPane : Component
{
    const int once = 0, all = 1;

    [Child("fight")] readonly Label lblFight = null!;
    [Child("Attributes")] readonly CellList svRight = null!;
    [Child("pb")] readonly ProgressBar pbExp = null!;
    [Child("Materials")] readonly FeedingStrip gdRightBottom = null!;
    [Child("BtnUp")] readonly Button btnUpdate = null!;
    [Child("BtnAllUp")] readonly Button btnAllUpdate = null!;
    [Child("Why")] readonly Label why = null!;

    GrowthPrototype? shown;

    /// <summary>He wants to feed an item that he has: 0 once, 1 all that it takes.</summary>
    public event Action<int, int>? Fed;

    public void Show(GrowthPrototype row, int exp, int power, Attributes now, Attributes next)
    {
        if (row.Group != shown?.Group) gdRightBottom.Forget();
        shown = row;
        lblFight.Text = $"{power}";
        pbExp.ShowShare(row.NextId == 0 ? row.Exp : exp, row.Exp);
        if (row.NextId == 0) pbExp.Value = 1;
        svRight.Show(GrowthLine.Merge(now, next));
        gdRightBottom.Show(row.Cost);
    }

    /// <param name="reason">Why it is locked; empty when it isn't.</param>
    /// <param name="explains">Says in the buttons' place why they are gone.</param>
    public void ShowButtons(GrowthPrototype row, string reason, bool explains = true)
    {
        btnUpdate.Node.Active = btnAllUpdate.Node.Active = reason == "" && row.NextId != 0;
        bool atTop = reason == "" && row.NextId == 0;
        why.Text = !explains ? "" : atTop ? Lang.GrowthAtTop : reason;
    }

    protected override void OnWake()
    {
        btnUpdate.OnClick(() => sendUpdate(once));
        btnAllUpdate.OnSingleClick(() => sendUpdate(all));
    }

    void sendUpdate(int updateType)
    {
        if (shown is not { } row) return;
        if (row.NextId == 0) MessageTipsManager.ShowMessage(LangStringDefine.GrowthAtTop);
        else if (gdRightBottom.TryTake(out int item)) Fed?.Invoke(item, updateType);
    }
}
