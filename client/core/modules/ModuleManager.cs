/// <summary>The feature modules by class name.</summary>
public sealed class ModuleManager
{
    /// <summary>
    /// Named once for both the list and the test in RegisterAllModule, so that the two can't drift
    /// apart.
    /// </summary>
    const string OnlyInTestEditions = "EmblemModule";

    static ModuleManager? instance;

    readonly Dictionary<string, BaseObject> dicModulesData = [];

    /// <summary>The modules of the game, in the order in which they load.</summary>
    public static readonly string[] Names =
    [
        "LoginModule", "SceneModule", "ChatModule", "PlayerModule", "SkillModule", "PackageModule", "MissionModule", "EquipModule",
        "DropItemModule", "FriendModule", "PetModule", "DungeonModule", "MailModule", "ShopModule", "TransformersModule",
        "IdentityModule", "HangUpModule", "TeamModule", "RunBusinessModule", "WarGroupModule", "ClimbTowerModule", "TreasureMapModule",
        "ActivityModule", "GreatWallModule", "TeamConfirmModule", "TitleModule", "MountModule", "ExteriorModule", "WingsModule",
        "RankModule", "ShrineModule", "NoviceGuideModule", "MarketStallModule", "StorageModule", "FortressModule", "NovitiateModule",
        "CharacterModule", "GiftModule", "GiftOnlineModule", "GiftChangeModule", "GiftCumulativeLoginModule", "GiftNodeMoneyTreeModule",
        "RechargeWelfareModule", "PreferenceModule", "RedPacketModule", "DailyGiftModule", "TimeBossModule", "BossHomeModule",
        "GodWeaponModule", "PurchaseGiftModule", "GiftNodeWishingTreeModule", "BackFlowModule", "GiftJourneyModule", "ArenaModule",
        "FancyDressModule", "LootingModule", "LimitDungeonModule", "GemModule", OnlyInTestEditions,
    ];

    /// <summary>
    /// Has to stand below Names: static fields are initialised from top to bottom, and above it
    /// Names would still be null.
    /// </summary>
    static readonly Type[] all = GameClasses.Named<BaseObject>(Names);

    public static ModuleManager Instance => instance ??= new();

    public static void RegisterAllModule()
    {
        foreach (var type in all)
        {
            // Tested before the object is made, so in other editions GetModule gives null for it,
            // and callers have to expect that.
            if (type.Name == OnlyInTestEditions && !Game.Instance.IsTestEdition) continue;
            // Caught for each module, so that one failure doesn't keep the later ones from
            // loading. A module that throws in OnLoad is already registered by then and stays
            // findable.
            try { Instance.LoadModulesData(type); }
            catch (Exception e) { Log.Error($"{type.Name} didn't load: {e}"); }
        }
    }

    public void LoadModulesData(Type type) => ((BaseObject)Activator.CreateInstance(type)!).Load();

    /// <summary>
    /// BaseObject.Load calls this before OnLoad, so a module can already be looked up while its own
    /// OnLoad runs.
    /// </summary>
    public void RegisterModule(BaseObject obj) => RegisterModule(KeyOf(obj.GetType()), obj);

    public void RegisterModule(string key, BaseObject obj)
    {
        dicModulesData.TryAdd(key, obj);
        if (obj is IUpdate update) Game.Instance.RegisterUpdateObject(update);
        if (obj is IServerMessage server) server.RegisterMessageHandler();
    }

    public BaseObject? GetModule(string key) => dicModulesData.GetValueOrDefault(key);

    public T? GetModule<T>() where T : BaseObject => GetModule(KeyOf(typeof(T))) as T;

    /// <summary>
    /// Ends the same whether it starts here or at the module's Release. The nested call removes the
    /// entry before OnRelease runs, so OnRelease no longer finds its own module here.
    /// </summary>
    public void UnRegisterModule(string key)
    {
        if (!dicModulesData.TryGetValue(key, out var module)) return;
        module.Release();       // comes back here, and finds the module released
        if (module is IUpdate update) Game.Instance.UnRegisterUpdateObject(update);
        dicModulesData.Remove(key);
    }

    public void UnRegisterModule(BaseObject obj) => UnRegisterModule(KeyOf(obj.GetType()));

    public void UnReleaseModule(string key) => GetModule(key)?.ReleaseData();

    public void UnRegisterAllModule()
    {
        // Goes through a copy of the keys, as each turn removes entries; a key that went meanwhile
        // is passed over.
        foreach (string key in dicModulesData.Keys.ToArray())
        {
            try { UnRegisterModule(key); }
            catch (Exception e) { Log.Error($"{key} didn't end well: {e}"); }
        }
        // Catches what is left when a module throws before its entry is removed, or joins during
        // the loop.
        dicModulesData.Clear();
        // The shortcuts keep module objects of their own and would go on handing out released
        // ones.
        ModuleHelper.Release();
    }

    public void CheckModuleRedPoint<T>() where T : BaseObject => GetModule(KeyOf(typeof(T)))?.CheckRedPoint();

    static string KeyOf(Type type) => type.FullName!;
}
