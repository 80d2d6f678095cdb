/*
 * Keeps a book of growth for each of three kinds of looks and fills it from the server's messages.
 * Pushes and feeding results are turned into FancyDressRecords and end in the private Take, which
 * stores them, posts an update for each and works out the red points again. The Feed methods only
 * send; the records change when the server's message arrives. A change of the player's level or
 * VIP level also renews the red points.
 */
using static NotificationNames;

/// <summary>The growth of appellations, fashions and wings, and its red points.</summary>
public sealed class FancyDressModule : BaseObject, IServerMessage
{
    public static FancyDressModule Instance => ModuleManager.Instance.GetModule<FancyDressModule>()!;

    /// <summary>
    /// The table is given as a function, so it is read at each lookup and not when the module is
    /// made.
    /// </summary>
    public FancyDressBook dictAppellation { get; } =
        new(FANCY_DRESS_APPELLATION_UPDATE_REFRESH, () => AppellationPrototype.All);

    public FancyDressBook dictExteriorFoster { get; } =
        new(FANCY_DRESS_FASHION_UPDATE_REFRESH, () => ExteriorFosterPrototype.All);

    public FancyDressBook dictWingsFoster { get; } =
        new(FANCY_DRESS_WINGS_UPDATE_REFRESH, () => WingsFosterPrototype.All);

    public override void CheckRedPoint()
    {
        var hungry = new Dictionary<EnumFancyDressUIType, List<int>>();
        Check(EnumFancyDressUIType.Appellation, dictAppellation);
        Check(EnumFancyDressUIType.Fashion, dictExteriorFoster);
        Check(EnumFancyDressUIType.Wings, dictWingsFoster);
        // Posted even when the dictionary is empty, so that listeners learn that no group is
        // hungry any more.
        Post(FANCY_DRESS_REFRESH_RED_POINT, hungry);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.FancyDress, hungry.Count > 0);

        void Check(EnumFancyDressUIType kind, FancyDressBook book)
        {
            // Kinds without a hungry group get no entry; that is why the count above can serve as
            // the test for the red point.
            if (book.Hungry() is [_, ..] groups) hungry[kind] = groups;
        }
    }

    public static void FeedAppellation(int row, int item, int type) =>
        Send(new CGAddSalutationExp { TemplateID = row, Item = item, Type = type });

    public static void FeedFashion(int row, int item, int type) => Send(new CGAddClothesExp { TemplateID = row, Item = item, Type = type });

    public static void FeedWings(int row, int item, int type) => Send(new CGAddLimbExp { TemplateID = row, Item = item, Type = type });

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPushSalutationInfo>(handleGCPushSalutationInfo);
        net.Register<GCPushClothesInfo>(handleGCPushClothesInfo);
        net.Register<GCPushLimbInfo>(handleGCPushLimbInfo);
        net.Register<GCAddSalutationExpResult>(handleGCAddSalutationExpResult);
        net.Register<GCAddClothesExpResult>(handleGCAddClothesExpResult);
        net.Register<GCAddLimbExpResult>(handleGCAddLimbExpResult);
    }

    protected override void OnLoad()
    {
        Listen(PLAYER_ATTRIBUTE_LEVEL_CHANGE, handleLevelUp);
        Listen(PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, handleLevelUp);
    }

    /// <summary>
    /// One overload for each message type; Select(Record) finds the right one by the type of the
    /// list's elements.
    /// </summary>
    static FancyDressRecord Record(Salutation one) => new(one.TemplateID, one.Exp, one.Power, one.GroupID);

    static FancyDressRecord Record(Clothes one) => new(one.TemplateID, one.Exp, one.Power, one.GroupID);

    static FancyDressRecord Record(Limb one) => new(one.TemplateID, one.Exp, one.Power, one.GroupID);

    void handleLevelUp(Notification notification) => CheckRedPoint();

    void handleGCPushSalutationInfo(GCPushSalutationInfo push) =>
        Take(dictAppellation, push.Operate, push.SalutationsList.Select(Record));

    void handleGCPushClothesInfo(GCPushClothesInfo push) =>
        Take(dictExteriorFoster, push.Operate, push.ClothessList.Select(Record));

    void handleGCPushLimbInfo(GCPushLimbInfo push) =>
        Take(dictWingsFoster, push.Operate, push.LimbsList.Select(Record));

    /// <summary>
    /// A result without a salutation becomes null, which Fed passes over.
    /// </summary>
    void handleGCAddSalutationExpResult(GCAddSalutationExpResult fed) =>
        Fed(dictAppellation, fed.Result, fed.HasSalutation ? Record(fed.Salutation) : null);

    void handleGCAddClothesExpResult(GCAddClothesExpResult fed) =>
        Fed(dictExteriorFoster, fed.Result, fed.HasClothes ? Record(fed.Clothes) : null);

    void handleGCAddLimbExpResult(GCAddLimbExpResult fed) =>
        Fed(dictWingsFoster, fed.Result, fed.HasLimb ? Record(fed.Limb) : null);

    void Take(FancyDressBook book, int operate, IEnumerable<FancyDressRecord> records)
    {
        // Copied because it is walked twice; the pushes hand in a lazy Select, which would build
        // the records anew each time.
        List<FancyDressRecord> told = [.. records];
        // Operate 0 marks a full list: the book is emptied first, and groups that aren't in it are
        // forgotten. With another value a push of group 4 alone replaces group 4 and leaves the
        // rest.
        book.Take(told, complete: operate == 0);
        // Comes after the whole push is stored, so a listener that looks into the book finds every
        // record of it. Row gives null for an id that the table lacks, and the update passes that
        // on.
        foreach (var record in told) Post(book.Notification, new FancyDressUpdateData(book.Row(record.TemplateID), record));
        CheckRedPoint();
    }

    void Fed(FancyDressBook book, int result, FancyDressRecord? record)
    {
        // Anything but 0 would do: it makes Take merge the one fed group and keep the others.
        const int some = 1;
        // A result of 0, or one without a record, leaves the book as it is and posts nothing.
        if (result != 0 && record is not null) Take(book, some, [record]);
    }
}
