/*
 * Answers what the player can do with the pet now, and turns the answers into red points.
 * CheckRedPoint rebuilds PetRedPointDict from the bag, costs, level and stage, then updates the
 * main screen's point and notifies listeners. PetModule's handlers call it after changing the
 * pet's data, and PetItems when the bag changes. The presence of a page's key is its point, so a
 * page without entries of its own stores an empty list.
 */
using CostItem = CostItemHelper.CostItem;

/// <summary>What can be done with the pet just now, and the red points that lead there.</summary>
public sealed partial class PetManager
{
    const int trainCost = 3012, washSeconds = 2408;     // settings

    /// <summary>The pages that have a point, each with its grids, forms or books that have one.</summary>
    public Dictionary<PetPage, List<int>> PetRedPointDict { get; } = [];

    public static CostItem TrainCost => CostItem.Read(SystemPrototype.GetStringParam(trainCost));

    /// <summary>
    /// Without a user the master's level counts as 0, so this holds and food earns no point.
    /// </summary>
    public bool IsAtMastersLevel => Level >= (EntityManager.User?.level ?? 0);

    public bool IsTrainFull() => PetData.Talents.All(talent => Pet.Talent(talent) >= Pet.CapOf(talent));

    /// <summary>
    /// Only an IsMet of false blocks the stage; an empty Limit passes, but a missing stage row
    /// gives false.
    /// </summary>
    public bool IsRefineAllComplete() => Pet.Stage?.Limit.TrueForAll(condition => condition.IsMet != false) == true;

    /// <summary>Whether the pause after a training is over; if not, a tip says for how long.</summary>
    public bool CheckWashTime()
    {
        // LastWashTime starts at negative infinity, so the first training never waits. With a
        // pause of 5, a training at 100 and the clock at 102.4, 2.6 are left and the tip says 3.
        double left = LastWashTime + SystemPrototype.GetFloatParam(washSeconds) - Clock.Time;
        if (left > 0) MessageTipsManager.ShowMessage(LangStringDefine.WaitSeconds, (int)Math.Ceiling(left));
        return left <= 0;
    }

    /// <param name="msg">What is missing.</param>
    public bool IsUnlockPetBook(PetBookPrototype pbp, out string msg)
    {
        string missing = string.Join(" · ", pbp.Pets.Except(lsHuanhua).Select(form => PetBasisPrototype.Of(form)?.Name));
        msg = missing == "" ? "" : $"{Lang.PetBookNeedsForms}{missing}\n";
        // The forms' line ends in a line break, so both shortages can stand in one message. An
        // empty message is what counts as unlocked.
        if (Level < pbp.UnlockLevel) msg += $"{Lang.PetBookNeedsLevel}{pbp.UnlockLevel}";
        return msg == "";
    }

    public bool HasRedPoint(PetPage page, int entry) => PetRedPointDict.GetValueOrDefault(page)?.Contains(entry) == true;

    public void CheckRedPoint()
    {
        // Cleared even if the function is closed or the stage unknown; the count of 0 then turns
        // the main point off.
        PetRedPointDict.Clear();
        if (SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Pet) && Pet.Stage is { } stage) FindRedPoints(stage);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Pet, PetRedPointDict.Count > 0);
        MessageController.Instance.SendNotification(NotificationNames.PET_REFRESH_RED_POINT);
    }

    void FindRedPoints(PetRefinePrototype stage)
    {
        if (!IsAtMastersLevel && PetItems.Owned(PetItems.Food) is not []) PetRedPointDict[PetPage.Attributes] = [];
        if (TrainCost.IsMet && !IsTrainFull()) PetRedPointDict[PetPage.Training] = [];
        if (stage.NextLevel != 0 && stage.Cost.IsMet && IsRefineAllComplete()) PetRedPointDict[PetPage.Stage] = [];
        Mark(PetPage.Skills, stage.SkillGrid.Where(CanImprove));
        var forms = PetBasisPrototype.All;
        Mark(PetPage.Forms, forms.Where(form => PriceOf(form)?.IsMet == true).Select(form => form.PrototypeId));
        if (SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PetAuth))
            Mark(PetPage.Books, PetModule.Instance.GetHandBookList().Where(CanFeed).Select(book => book.GroupId));
    }

    /// <summary>None for a form that the pet has, or that costs nothing.</summary>
    public CostItem? PriceOf(PetBasisPrototype form) =>
        form.HuanhuaItem is [] || form.PrototypeId == PrototypeId || IsAlreadyHuanhua(form.PrototypeId)
            ? null
            : CostItem.Of(form.HuanhuaItem);

    /// <summary>
    /// An empty grid needs a learnable book in the bag; a filled one needs its skill's cost met and
    /// the pet's level high enough. A skill without a row gets no point.
    /// </summary>
    bool CanImprove(int grid) => GetSkillId(grid) == 0
        ? BooksFor(grid) is not []
        : PetSkillPrototype.Of(GetSkillId(grid)) is { Cost.IsMet: true } row && Level >= row.NeedPetLevel;

    bool CanFeed(PetBookPrototype book) =>
        book.NextId != 0 && IsUnlockPetBook(book, out _) && book.Cost.Exists(food => food.GetTotalOwnNum() > 0);

    void Mark(PetPage page, IEnumerable<int> entries)
    {
        // An empty result must not add the key, since the key alone would light the page.
        if (entries.ToList() is [_, ..] marked) PetRedPointDict[page] = marked;
    }
}
