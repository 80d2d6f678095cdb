/*
 * Draws the sign-in page from GiftManager's answers and keeps no sign-in state of its own. Build
 * lays out the bar's marks and creates a prize for each cumulative row; Refresh then fills the
 * days, prizes and counters, so it relies on Build having run. Clicks send requests, and the page
 * hears of the outcome through the two notifications that it names to its base.
 */
using Engine.UI;

/// <summary>The page of the sign-in: the cycle's days, below a bar with the prizes for many of them.</summary>
[Control("Gift_NodeRegister")]
public sealed class GiftNodeRegister() : WelfarePage(NotificationNames.GIFT_REFRESH_REGISTER, NotificationNames.GIFT_REGISTER_CUMUL)
{
    const int longMark = 39;

    [Child("Top/labCount")] readonly Label _labCount = null!;
    [Child("Top/labSumCount")] readonly Label _labSumCount = null!;
    [Child("Top/bar")] readonly ProgressBar bar = null!;
    [Child("Top/gridCut")] readonly Grid _gridCut = null!;
    [Child("Top/girdCumulative")] readonly Node _girdCumulative = null!;
    [Child("viewContent/gird")] readonly Grid _gird = null!;
    [Child("Top/btnInfomation")] readonly Button _btnInfomation = null!;

    /// <summary>
    /// In the order of the cumulative table's rows; Refresh pairs the two by position.
    /// </summary>
    readonly List<GiftRegisterCumulativeItem> prizes = [];

    static GiftManager Gifts => GiftManager.Instance;

    protected override void Build()
    {
        _btnInfomation.OnClick(() => CharacterHelp.ShowHelpNote(LangStringDefine.SignIn_HelpTitle, LangStringDefine.SignIn_Help));
        int most = Gifts.GetMaxCumulateCount();
        // An empty table gives -1, and a largest param of 0 would divide by zero below. No prizes
        // are made then, so the loop in Refresh has nothing to fill.
        if (most < 1) return;
        var rows = GiftManager.GetMapCumulativeRegister().Values;
        // A whole-number division: a bar 700 wide with 30 days gives cells of 23, and a prize for
        // 7 days stands at 161.
        _gridCut.CellWidth = (int)bar.Node.Get<Widget>()!.Width / most;
        _gridCut.Show(Enumerable.Range(0, most), (Sprite mark, int days) =>
        {
            // The marks run from 0 to most - 1; the one for 0 is hidden.
            mark.Enabled = days > 0;
            if (rows.Any(row => row.param == days)) mark.Size = mark.Size with { Y = longMark };
        });
        foreach (var row in rows)
        {
            var cell = _girdCumulative.AddChild(UIUtility.LoadUIControl("Gift_RegisterCumulativeItem")!);
            (cell.Name, cell.LocalPosition) = ($"{row.PrototypeId}", new(_gridCut.CellWidth * row.param, 0, 0));
            prizes.Add(cell.Need<GiftRegisterCumulativeItem>());
        }
    }

    protected override void Refresh()
    {
        _gird.Show(GiftManager.GetMapRegister().Values, (DayCell cell, RegisterPrototype day) => Show(cell, day));
        foreach (var (prize, row) in prizes.Zip(GiftManager.GetMapCumulativeRegister().Values)) prize.SetContent(row);
        _labCount.Text = $"{Gifts.GetRegisterMakeUpNum()}";
        _labSumCount.Text = $"{Gifts.GetCumulateCount()}/{Gifts.GetMaxCumulateCount()}";
        bar.ShowShare(Gifts.GetCumulateCount(), Gifts.GetMaxCumulateCount());
    }

    /// <summary>
    /// The make-up action is null except on the day on offer, so other past days get isPast without
    /// a way to make them up.
    /// </summary>
    static void Show(DayCell cell, RegisterPrototype day)
    {
        int id = day.PrototypeId;
        cell.Show(day.Name, day.GetReward(), Claim.StateOf(Gifts.IsRegister(id), Gifts.CanRegister(id)), () => Gifts.RegisterGetReward(day),
            isPast: id < GiftModule.Instance.RegisterCurDay, makeUp: Gifts.CanMakeUp(id) ? () => Gifts.RegisterMakeUp(day) : null);
    }
}
