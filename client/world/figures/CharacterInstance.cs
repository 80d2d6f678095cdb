/// <summary>
/// What is seen of an entity or its mount: a body, weapons and wings. They come from the pools one by one, and are put together
/// anew after each. Of two loads of the same part the later one counts, whichever ends first.
/// </summary>
public sealed partial class CharacterInstance : Component
{
    const string weaponMark = "wq_";

    readonly List<(Node Wing, int Bone)> _hangingObjs = [];
    Node? _roleObj, mainWeapon, minorWeapon;
    Animator? _animator;
    CharacterBoneInfo? _boneInfo;

    // The numbers of the latest requests.
    int bodyRequest, weaponRequest, hangingRequest;

    public CharacterEntity entity { get; set; } = null!;

    /// <summary>Whom a click on it means.</summary>
    public long entityId { get; set; }

    public Node tran => Node;

    /// <summary>The body; none until it has loaded.</summary>
    public Node? GetModelObj() => _roleObj;

    public static AssetBundleBatch[] WeaponBatch(IEnumerable<string> paths) =>
        [.. paths.Where(path => path != "").Select(path => new AssetBundleBatch(ResourceAssetbundleDefine.PKG_ROLE_WEAPON, path))];

    /// <summary>Loads a body, by a path like Role\NPC\guard. When that fails the last one stays; the call comes either way.</summary>
    public void Create(string path, InstanceLoadedCallBack? fun, bool isAsync, int warmUpCount = 1)
    {
        int request = ++bodyRequest;
        var asset = AssetBundleManager.Instance.GetRoleBatch(path);
        AssetBundleBatch[] assets = asset.AssetBundleName == "" ? [] : [asset];
        Load(assets, isAsync, LoadComplete);

        void LoadComplete()
        {
            if (request != bodyRequest) return;
            foreach (var body in Copies(assets, warmUpCount)) TakeBody(body);
            Generate(fun);
        }
    }

    /// <summary>Loads a body and weapons, and shows them all at once.</summary>
    public void Create(AssetBundleBatch[] assets, InstanceLoadedCallBack? fun, bool isAsync)
    {
        DestoryBody();
        DestoryWeapons();
        var (body, weapons) = (bodyRequest, weaponRequest);
        Load(assets, isAsync, LoadBatchComplete);

        void LoadBatchComplete()
        {
            if (weapons == weaponRequest) Copies(assets.Where(IsWeapon)).ForEach(TakeWeapon);
            if (body == bodyRequest) Copies(assets.Where(asset => !IsWeapon(asset))).ForEach(TakeBody);
            Generate(body == bodyRequest ? fun : null);
        }
    }

    public void CreateWeapon(string[] paths, InstanceLoadedCallBack? fun, bool isAsync)
    {
        DestoryWeapons();
        int request = weaponRequest;
        var assets = Array.FindAll(WeaponBatch(paths), IsWeapon);
        Load(assets, isAsync, LoadWeaponComplete);

        void LoadWeaponComplete()
        {
            if (request != weaponRequest) return;
            Copies(assets).ForEach(TakeWeapon);
            Generate(fun);
        }
    }

    /// <summary>Loads wings in the background; the last ones stay until then.</summary>
    /// <param name="hangingPathList">The bone for each model.</param>
    public void CreateHangings(IReadOnlyDictionary<string, int> hangingPathList, InstanceLoadedCallBack? fun)
    {
        if (hangingPathList.Count == 0) return;
        int request = ++hangingRequest;
        Load([.. hangingPathList.Keys.Select(AssetOf)], isAsync: true, LoadHangingsComplete);

        void LoadHangingsComplete()
        {
            if (request != hangingRequest) return;
            DestoryHangingObjs();
            foreach (var (path, bone) in hangingPathList)
                if (LoadNow(AssetOf(path)) is Node wing) _hangingObjs.Add((Adopt(wing), bone));
            Generate(fun);
        }

        static AssetBundleBatch AssetOf(string path) => new(ResourceAssetbundleDefine.PKG_ROLE_WINGS, path);
    }

    /// <summary>Loads something at once that goes along with the model; the caller gives it back.</summary>
    public Node? Carry(string path) => LoadNow(AssetBundleManager.Instance.GetRoleBatch(path)) is Node thing ? Adopt(thing) : null;

    /// <summary>A pooled copy of a model, or a set of moves, before this call returns.</summary>
    public static EngineObject? LoadNow(AssetBundleBatch asset, int warmUpCount = 1)
    {
        AssetBundleManager.Instance.LoadAssetBundle(asset.AssetBundleName);
        return ResourcesManager.Instance.Load(asset.AssetBundleName, asset.AssetName, isInstance: true, isInPool: true, warmUpCount);
    }

    public static void GiveBack(EngineObject? part)
    {
        if (part is Node { Destroyed: false } node) ResourcesManager.Instance.Delete(node);
    }

    /// <summary>Also those that are still loading.</summary>
    public void DestoryWeapons()
    {
        weaponRequest++;
        GiveBack(mainWeapon);
        GiveBack(minorWeapon);
        (mainWeapon, minorWeapon) = (null, null);
    }

    /// <summary>Also those that are still loading.</summary>
    public void DestoryHangingObjs()
    {
        hangingRequest++;
        foreach (var (wing, _) in _hangingObjs) GiveBack(wing);
        _hangingObjs.Clear();
    }

    public void Release()
    {
        DestoryWeapons();
        DestoryHangingObjs();
        if (_roleObj is null) LogCtrl.Debug("还没加完就删！！！_roleObj == null {0}", entity.entityName);
        DestoryBody();
        ParticleManager.Instance.TakeOff(Node);
    }

    void Load(AssetBundleBatch[] assets, bool isAsync, Action assemble)
    {
        if (isAsync) ActorManager.Instance.Models.Add(assets, this, assemble);
        else assemble();
    }

    static List<Node> Copies(IEnumerable<AssetBundleBatch> assets, int warmUpCount = 1) =>
        [.. assets.Select(asset => LoadNow(asset, warmUpCount)).OfType<Node>()];

    static bool IsWeapon(AssetBundleBatch asset) => asset.AssetName.Contains(weaponMark, StringComparison.Ordinal);

    void DestoryBody()
    {
        bodyRequest++;
        DropBody();
    }

    /// <summary>What hangs on its bones must not go into the pool with it.</summary>
    void DropBody()
    {
        if (_roleObj == null) return;
        mainWeapon?.SetParent(Node, keepWorld: false);
        minorWeapon?.SetParent(Node, keepWorld: false);
        foreach (var (wing, _) in _hangingObjs) wing.SetParent(Node, keepWorld: false);
        foreach (var rider in _roleObj!.GetAllBelow<CharacterInstance>(inactiveToo: true)) ActorManager.Instance.AddToRoot(rider);
        ParticleManager.Instance.TakeOff(_roleObj);
        GiveBack(Renew(_roleObj));
        (_roleObj, _animator, _boneInfo) = (null, null, null);
    }

    void TakeBody(Node body)
    {
        DropBody();
        _roleObj = Adopt(body);
        (_animator, _boneInfo) = (body.Get<Animator>(), body.Need<CharacterBoneInfo>());
        if (_freezeAnimation) _animator?.Speed = 0;
        entity.ModelChanges++;
    }

    void TakeWeapon(Node weapon)
    {
        ref var slot = ref Is(weapon, "dun_") || Is(weapon, "shield_") ? ref minorWeapon : ref mainWeapon;
        GiveBack(slot);
        slot = Adopt(weapon);
    }

    void Generate(InstanceLoadedCallBack? then)
    {
        entity.HandleWeaponState();
        ShowWeapon(showsWeapon);
        mainWeapon?.Get<Animator>()?.Leader = _animator;
        AttachHangingObjs();
        entity.ChangeLayer();
        Tint();
        TargetManager.Instance.ModelChanged(entity);
        then?.Invoke();
    }

    void AttachHangingObjs()
    {
        foreach (var (wing, bone) in _hangingObjs) AttachingSth(wing, bone);
    }

    static bool Is(Node part, string mark) => part.Name.Contains(mark, StringComparison.Ordinal);
}
