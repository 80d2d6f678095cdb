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
        if (asset.AssetBundleName == "") LoadComplete(path, null);
        else if (isAsync) ResourcesManager.Instance.LoadAsync(asset.AssetBundleName, asset.AssetName, LoadComplete, this, true, true, warmUpCount);
        else LoadComplete(path, LoadNow(asset, warmUpCount));

        void LoadComplete(string name, EngineObject? body)
        {
            if (request != bodyRequest)
            {
                GiveBack(body);
                return;
            }
            if (body is Node node) TakeBody(node);
            Generate();
            fun?.Invoke();
        }
    }

    /// <summary>Loads a body and weapons, and shows them all at once.</summary>
    public void Create(AssetBundleBatch[] assets, InstanceLoadedCallBack? fun, bool isAsync)
    {
        DestoryBody();
        DestoryWeapons();
        var (body, weapons) = (bodyRequest, weaponRequest);
        Load(assets, isAsync, parts =>
        {
            foreach (var part in parts)
            {
                bool isWeapon = Is(part, weaponMark);
                if (isWeapon && weapons == weaponRequest) TakeWeapon(part);
                else if (!isWeapon && body == bodyRequest) TakeBody(part);
                else GiveBack(part);
            }
            Generate();
            if (body == bodyRequest) fun?.Invoke();
        });
    }

    public void CreateWeapon(string[] paths, InstanceLoadedCallBack? fun, bool isAsync)
    {
        DestoryWeapons();
        int request = weaponRequest;
        Load(WeaponBatch(paths), isAsync, parts =>
        {
            foreach (var part in parts)
                if (request == weaponRequest && Is(part, weaponMark)) TakeWeapon(part);
                else GiveBack(part);
            if (request != weaponRequest) return;
            Generate();
            fun?.Invoke();
        });
    }

    /// <summary>Loads wings in the background; the last ones stay until then.</summary>
    /// <param name="hangingPathList">The bone for each model.</param>
    public void CreateHangings(IReadOnlyDictionary<string, int> hangingPathList, InstanceLoadedCallBack? fun)
    {
        if (hangingPathList.Count == 0) return;
        int request = ++hangingRequest;
        var bones = hangingPathList.ToDictionary(pair => FilePathHelper.GetFileNameWithoutExtension(pair.Key), pair => pair.Value);
        Load([.. bones.Keys.Select(name => new AssetBundleBatch(ResourceAssetbundleDefine.PKG_ROLE_WINGS, name))], isAsync: true, wings =>
        {
            if (request != hangingRequest)
            {
                wings.ForEach(GiveBack);
                return;
            }
            DestoryHangingObjs();
            foreach (var wing in wings) _hangingObjs.Add((Adopt(wing), bones[wing.Name]));
            Generate();
            fun?.Invoke();
        });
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
        DestoryBody();
        ParticleManager.Instance.TakeOff(Node);
    }

    void Load(AssetBundleBatch[] assets, bool isAsync, Action<List<Node>> loaded)
    {
        if (isAsync) ResourcesManager.Instance.LoadAsync(assets, Complete, this, isInstance: true, isInPool: true, warmUpCount: 1);
        else Complete(assets.DistinctBy(asset => asset.AssetName).ToDictionary(asset => asset.AssetName, asset => LoadNow(asset)), []);

        void Complete(Dictionary<string, EngineObject?> objs, object?[] param)
        {
            foreach (var (name, part) in objs) part?.Name = name;
            loaded([.. objs.Values.OfType<Node>()]);
        }
    }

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
        GiveBack(_roleObj);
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
        weapon.Active = showsWeapon;
    }

    void Generate()
    {
        entity.HandleWeaponState();
        foreach (var (wing, bone) in _hangingObjs) AttachingSth(wing, bone);
        entity.ChangeLayer();
        Tint();
    }

    static bool Is(Node part, string mark) => part.Name.Contains(mark, StringComparison.Ordinal);
}
