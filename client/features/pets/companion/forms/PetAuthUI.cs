/*
 * Shows the list of books with the details of the selected one, and feeds it. currentSelectId, a
 * group id, is the only state kept here; the book and its row are looked up afresh at each use, so
 * server changes show at the next Refresh. Feeding only sends a request, and the page is drawn
 * again when PET_REFRESH_RED_POINT arrives.
 */
using Engine.UI;

/// <summary>The page of the books that collect the pet's forms, and grow on what they are fed.</summary>
public sealed class PetAuthUI : PetPageBase
{
    const int once = 0, untilNextLevel = 1;

    [Child("sv")] readonly CellList list = null!;
    [Child("petName")] readonly Label lblName = null!;
    [Child("bookLevel")] readonly Label lblLevel = null!;
    [Child("detail/score")] readonly Label lblScore = null!;
    [Child("detail/prop")] readonly CellList propList = null!;
    [Child("detail/pb")] readonly ProgressBar pb = null!;
    [Child("detail/svItems")] readonly FeedingStrip gdItems = null!;
    [Child("detail/lock")] readonly Label lblLock = null!;
    [Child("detail/btn")] readonly Button btnAuth = null!;
    [Child("detail/btnOneKey")] readonly Button btnAuthAuto = null!;

    /// <summary>
    /// A group id, not a row's id; 0 when there are no open books.
    /// </summary>
    int currentSelectId;

    static PetModule Module => PetModule.Instance;

    PetBook? Book => Module.GetPetBookDataByGroupId(currentSelectId);

    protected override void OnWake()
    {
        btnAuth.OnClick(() => Feed(once));
        btnAuthAuto.OnSingleClick(() => Feed(untilNextLevel));
        ListenWhileShown(NotificationNames.PET_REFRESH_RED_POINT, Refresh);     // follows every feeding
    }

    protected override void OnShown()
    {
        currentSelectId = Module.GetHandBookList().FirstOrDefault()?.GroupId ?? 0;
        // OnShown does not call Refresh itself; drawing hangs on the notification that Refresh
        // listens for.
        Manager.CheckRedPoint();
        list.ScrollTo(0);
    }

    void Refresh()
    {
        list.Show(Module.GetHandBookList(), (PetHuanhuaItem cell, PetBookPrototype row) =>
        {
            bool locked = !Manager.IsUnlockPetBook(row, out _);
            cell.Show(row, row.GroupId == currentSelectId, Manager.HasRedPoint(PetPage.Books, row.GroupId), row.Level, locked);
        }, Select);
        ShowDetails();
    }

    void Select(PetBookPrototype row)
    {
        // A click on the selected book stops here, so the feeding strip is not reset.
        if (row.GroupId == currentSelectId) return;
        currentSelectId = row.GroupId;
        // Must come before Refresh, which hands the strip the new book's Cost.
        gdItems.Forget();
        Refresh();
    }

    void ShowDetails()
    {
        // Without an entry from the server the details stay as they were.
        if (Book is not { } book || PetBookPrototype.Of(book.TemplateID) is not { } row) return;
        var next = PetBookPrototype.Of(row.NextId);
        (lblName.Text, lblLevel.Text, lblScore.Text) = (row.Name, LevelText(row.Level), $"{book.Power}");
        // At the top level the bar is drawn full, row.Exp of row.Exp; below it, 30 of 120 fills a
        // quarter.
        pb.ShowShare(next is null ? row.Exp : book.Exp, row.Exp);
        // IsUnlockPetBook has to stand first: it assigns missing, which the next line reads.
        btnAuth.Node.Active = btnAuthAuto.Node.Active = Manager.IsUnlockPetBook(row, out string missing) && next is not null;
        lblLock.Text = missing == "" && next is null ? Lang.GrowthAtTop : missing.TrimEnd();
        gdItems.Show(row.Cost);
        // Each point of experience adds its gain at once: a gain of 2 with 30 points gives 60 on
        // top of the level's base.
        var grown = row.AttributeLevel.Select(gain => KeyValuePair.Create(gain.Key, gain.Value * book.Exp));
        propList.Show(GrowthLine.Merge([.. row.AttributeBase, .. grown], next?.AttributeBase ?? []));
        Window.ShowMutilModel(row);
    }

    void Feed(int type)
    {
        if (PetBookPrototype.Of(Book?.TemplateID ?? 0) is not { } row) return;
        // Tested before TryTake, so that at the top no food is asked for.
        if (row.NextId == 0) MessageTipsManager.ShowMessage(LangStringDefine.GrowthAtTop);
        else if (gdItems.TryTake(out int item)) PetModule.SendCGAddPetBookExp(row.PrototypeId, item, type);
    }
}
