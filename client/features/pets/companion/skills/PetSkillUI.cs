/*
 * Shows the pet's skill grids and, for the selected one, either the books that can fill it or the
 * tabs for raising and replacing its skill. Select stores the grid and calls Refresh, which
 * redraws the grids and picks the panel by whether the grid holds a skill. Learning only sends a
 * request; the server's changes come back as notifications that select, redraw or shine on a grid.
 * The grid number is the key throughout: 0 is the born skill, 1 to 5 are active, 6 to 10 passive.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The page on which the pet learns skills from books, raises them and replaces them.</summary>
public sealed class PetSkillUI : PetPageBase
{
    const int learntEffect = 745;       // setting

    [Child("skills/born")] readonly PetSkillItem born = null!;
    [Child("skills/bornName")] readonly Label bornName = null!;
    [Child("skills/active")] readonly Grid active = null!;
    [Child("skills/passive")] readonly Grid passive = null!;
    [Child("goEffect")] readonly Node goEffect = null!;
    [Child("operate")] readonly Node goOperate = null!;
    [Child("operate/tgUp")] readonly Toggle tgUp = null!;
    [Child("operate/tgReplace")] readonly Toggle tgReplace = null!;
    [Child("operate/up")] readonly PetSkillUpPanel goUp = null!;
    [Child("operate/replace")] readonly CellList svReplace = null!;
    [Child("learn")] readonly Node goLearn = null!;
    [Child("learn/sv")] readonly CellList svLearn = null!;

    /// <summary>
    /// The cell that last drew each grid, kept so that Shine can find where to play the effect.
    /// </summary>
    readonly Dictionary<int, PetSkillItem> skills = [];
    int currentSelectIndex;

    protected override void OnWake()
    {
        tgUp.OnClick(() => ShowTab(replaces: false));
        tgReplace.OnClick(() =>
        {
            // The born skill cannot be replaced, so for its grid the click falls back to the
            // raising tab.
            ShowTab(replaces: currentSelectIndex != PetSkill.BornGrid);
            svReplace.ScrollTo(0);
        });
        ListenWhileShown(PET_SKILL_REFRESH, notification => Select((int)notification.Content!));
        ListenWhileShown(PET_SKILL_SELECT, notification => Select((int)notification.Content!));
        ListenWhileShown(PET_SKILL_EFFECT, notification => Shine((int)notification.Content!));
        ListenWhileShown(PET_REFRESH_RED_POINT, Refresh);       // follows every change of the pet and the bag
    }

    protected override void OnShown() => Select(Window.OpenSkillIndex);

    protected override void OnDisabled() => UIParticleController.StopAt(goEffect);

    void Select(int grid)
    {
        (currentSelectIndex, tgUp.Value) = (grid, true);
        // Runs after tgUp is set, because Refresh reads tgReplace to choose the tab; a new
        // selection thus starts on raising.
        Refresh();
        svLearn.ScrollTo(0);
    }

    void Refresh()
    {
        ShowGrids();
        // An id of 0 means that the grid has no skill.
        bool isEmpty = Manager.GetSkillId(currentSelectIndex) == 0;
        (goLearn.Active, goOperate.Active) = (isEmpty, !isEmpty);
        if (isEmpty) ShowBooks(svLearn);
        else ShowTab(tgReplace.Value);
    }

    void ShowGrids()
    {
        // 6 - 1 = 5 grids of each kind: Range(1, 5) gives 1 to 5, and Range(6, 5) gives 6 to 10,
        // which is PetSkill.LastGrid.
        const int each = PetSkill.FirstPassiveGrid - 1;
        ShowGrid(born, PetSkill.BornGrid);
        bornName.Text = Manager.Pet.SkillAt(PetSkill.BornGrid).ColouredName;
        active.Show<PetSkillItem, int>(Enumerable.Range(1, each), ShowGrid);
        passive.Show<PetSkillItem, int>(Enumerable.Range(PetSkill.FirstPassiveGrid, each), ShowGrid);
    }

    void ShowGrid(PetSkillItem cell, int grid)
    {
        skills[grid] = cell;
        cell.Show(Manager.Pet, grid);
        cell.Select(grid == currentSelectIndex);
        cell.ShowRedPoint(Manager.HasRedPoint(PetPage.Skills, grid));
    }

    void ShowTab(bool replaces)
    {
        (replaces ? tgReplace : tgUp).Value = true;
        (svReplace.Node.Active, goUp.Node.Active) = (replaces, !replaces);
        // Both book lists are filled by ShowBooks with the books for the selected grid; only the
        // CellList differs.
        if (replaces) ShowBooks(svReplace);
        else goUp.Show(currentSelectIndex);
    }

    void ShowBooks(CellList list) => list.Show(Manager.BooksFor(currentSelectIndex), (PetItemRow row, ItemPrototype book) =>
    {
        row.Show(book);
        row.Node.Find("btn")!.OnClick(() => Learn(book));
    });

    void Learn(ItemPrototype book)
    {
        // The list may be older than the bag, so the stack is looked up at the click; the message
        // needs the stack's own pid, not the book's prototype id.
        if (ModuleHelper.packageModule!.GetPackItemBySid(book.PrototypeId) is not { } stack) return;
        // Copied because the player may answer the question after another grid has been selected;
        // Send must use the grid that was asked about.
        int grid = currentSelectIndex;
        var (known, taught) = (Manager.Pet.SkillAt(grid), PetSkill.TaughtBy(book));
        // An empty grid learns at once; a filled one is overwritten only after IsCanReplaceSkill
        // agrees and the player confirms.
        if (known.Id == 0) Send();
        else if (Manager.IsCanReplaceSkill(grid, taught))
        {
            string question = Lang.PetReplaceSkill.With(taught.Name, known.Name, known.Level);
            Question.Ask(question, Send);
        }

        void Send() => PetModule.SendLearnSkill(grid, stack.pid);
    }

    void Shine(int grid)
    {
        // A grid that has not been drawn yet has no cell to shine on.
        if (!skills.TryGetValue(grid, out var cell)) return;
        goEffect.Position = cell.Node.Find("icon")!.Position;
        UIParticleController.PlaySetting(goEffect, learntEffect);
    }
}
