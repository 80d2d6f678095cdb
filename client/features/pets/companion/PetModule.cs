/*
 * Sends the player's pet requests to the server, answers lookups of the books, and opens the pet
 * window for an item used from the bag. The static Send methods only post a message and return
 * nothing, so a page that calls one has to redraw on a later notification. dictBooks holds the
 * player's own progress, while the rows of PetBookPrototype hold the rules; GetHandBookList joins
 * the two. On load it also listens for the player's level, which can trigger a new request for the
 * pet.
 */
using static NotificationNames;

/// <summary>Asks the server about the pet, and keeps its books and the training that isn't saved yet.</summary>
public sealed partial class PetModule : BaseObject, IServerMessage
{
    /// <summary>
    /// Values of CGPetChangeMsg.Type: toFirst goes out without a PetSid, toOther needs one.
    /// </summary>
    const int toFirst = 0, toOther = 1;

    /// <summary>
    /// Keyed by the book's group, which stays the same as the book grows; the TemplateID inside
    /// names the row of its present level.
    /// </summary>
    readonly Dictionary<int, PetBook> dictBooks = [];
    GCPetTrainResult? trainResult;

    public static PetModule Instance => ModuleManager.Instance.GetModule<PetModule>()!;

    static PetManager Manager => PetManager.Instance;

    public static void SendRenameMsg(string name) => Send(new CGRenameMsg { PetName = name });

    public static void SendCallPet(PetManager.EnumPetFightState state) => Send(new CGCallPetMsg { Type = (int)state });

    public static void SendGetPetInfo() => Send(new CGGetPetInfoMsg());

    public static void SendRevive() => Send(new CGPetReliveMsg());

    /// <summary>
    /// The flag travels as a number: 1 feeds until the next level, 0 feeds once.
    /// </summary>
    public static void SendFeed(int food, bool untilNextLevel) => Send(new CGPetAddExp { ItemSid = food, IsUp = untilNextLevel ? 1 : 0 });

    public static void SendTrain(bool often) => Send(often ? new CGPetTrainMore() : new CGPetTrainMsg());

    public static void SendKeepTraining() => Send(new CGPetTrainSaveMsg());

    public static void SendRaiseStage() => Send(new CGUpStageMsg());

    /// <param name="form">None for the form that it was born with.</param>
    public static void SendChangeForm(int? form) =>
        Send(form is { } other ? new CGPetChangeMsg { Type = toOther, PetSid = other } : new CGPetChangeMsg { Type = toFirst });

    public static void SendLearnSkill(int grid, long book) => Send(new CGPetLearnSkillMsg { Grid = grid, ItemGuid = book });

    public static void SendRaiseSkill(int grid) => Send(new CGPetSkillLevelUpMsg { Grid = grid });

    public static void SendCGAddPetBookExp(int templateId, int itemId, int updateType) =>
        Send(new CGAddPetBookExp { TemplateID = templateId, Item = itemId, Type = updateType });

    /// <summary>
    /// Null when the player has no entry for that group, so callers must be ready for it.
    /// </summary>
    public PetBook? GetPetBookDataByGroupId(int groupId) => dictBooks.GetValueOrDefault(groupId);

    /// <summary>Each book at the player's level of it, or at its first.</summary>
    public List<PetBookPrototype> GetHandBookList() =>
    [
        .. PetBookPrototype.All.Where(row => row.IsOpen).GroupBy(row => row.GroupId)
            .Select(levels => PetBookPrototype.Of(GetPetBookDataByGroupId(levels.Key)?.TemplateID ?? 0) ?? levels.First()),
    ];

    /// <summary>Tells of the unsaved training again.</summary>
    public void GetLastTrainResult()
    {
        if (trainResult is not null) Tell(PET_TRAIN_SHOW, trainResult);
    }

    public static void UsePetOperateItem(ItemPrototype item)
    {
        if (!SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Pet, sendMsg: true)) return;
        // An item that belongs to no page opens the attributes page.
        var page = PetItems.PageOf(item) ?? PetPage.Attributes;
        // The books have an opening condition of their own, on top of the pet's; sendMsg lets the
        // check tell the player why nothing opens.
        if (page == PetPage.Books && !SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PetAuth, sendMsg: true)) return;
        Screens.CloseMutexUI(EnumUIType.ItemTipsUI, EnumUIType.CharacterUI);
        // Only a definite false warns: with no stage row the comparison is null and stays silent.
        // The warning does not stop the window from opening.
        if (page == PetPage.Stage && Manager.Pet.Stage?.Cost.Takes(item.PrototypeId) == false)
            MessageTipsManager.ShowMessage(LangStringDefine.PetItemOfOtherStage);
        Screens.OpenMutexUI(EnumUIType.PetUI, [(int)page, item.typeDetail]);
    }

    protected override void OnLoad() => Listen(PLAYER_ATTRIBUTE_LEVEL_CHANGE, handleLevelUp);

    static void handleLevelUp(Notification notification)
    {
        if (SystemOpenLimitPrototype.GetPrototypeByUI((int)EnumSystemOpen.Pet) is not { } function) return;
        if (EntityManager.User is not { professionData: { } profession } user) return;
        // Equality, not "at least", so the request goes out on reaching that one level and not on
        // each level after it.
        if (user.level == function.GetParamByRace(profession.race)) Send(new CGGetPetInfoMsg());
        if (Manager.IsInit) Manager.CheckRedPoint();        // it may now eat again
    }
}
