using static NotificationNames;

/// <summary>
/// The plates over the heads of all who are near the player. Entities tell by notifications when they come and go; twice a
/// second the panel looks who is near.
/// </summary>
public sealed partial class UIHeadPanel : BaseUI
{
    public const int MaxDistance = 30;      // metres, whatever the height
    public const int CACHE_COUNT = 20;
    const float secondsBetweenLooks = .5f, secondsBetweenTrims = 200;

    [Child("objectEnable")] readonly Node _objectEnable = null!;
    [Child("objectDisable")] readonly Node _objectDisable = null!;

    readonly Dictionary<long, UIHeadInfo> m_HeadInfos = [];

    /// <summary>All who may have a plate, and whether it is shown.</summary>
    readonly Dictionary<long, bool> mapTempCharacters = [];

    readonly Queue<UIHeadInfo> listCacheItems = new();
    double lastTime;

    /// <summary>Holds all plates in use; inactive, it hides them.</summary>
    public Node headInfoRootTran => _objectEnable;

    public override void OnLoad()
    {
        this.Listen(CREAT_HEAD_UI, notify => With(notify, CheckUserDistance));
        this.Listen(DEL_HEAD_UI, notify => RemoveHeadInfo(IdOf(notify)));
        this.Listen(REFRESH_HEAD_UI, notify => With(notify, entity => m_HeadInfos.GetValueOrDefault(entity.entityId)?.Refresh(entity)));
        this.Listen(HEAD_REFRESH_TARGET,
            notify => With(notify, entity => m_HeadInfos.GetValueOrDefault(entity.entityId)?.RefreshFollowTarget(entity)));
        this.Listen(REFRESH_TEAM_DATA, _ => RefreshAllEntity());
        Repeat(secondsBetweenTrims, secondsBetweenTrims, EventCheckCacheCount);
    }

    public override void OnRelease()
    {
        foreach (long id in m_HeadInfos.Keys.ToArray()) RemoveHeadInfo(id);
    }

    public override void OnUpdate(float deltaTime)
    {
        if (Clock.RealTime - lastTime < secondsBetweenLooks) return;
        lastTime = Clock.RealTime;
        FindCovers();
        ShowUserPosition();
        rankedTarget = null;
    }

    /// <summary>Gives somebody a plate, now or as soon as he is near.</summary>
    public void CheckUserDistance(CharacterEntity entity)
    {
        mapTempCharacters.TryAdd(entity.entityId, false);
        SetHeadInfoIsShow(entity, HasPlate(entity));
    }

    public void SetHeadInfoIsShow(CharacterEntity entity, bool isShow)
    {
        if (mapTempCharacters.ContainsKey(entity.entityId)) mapTempCharacters[entity.entityId] = isShow;
        if (!m_HeadInfos.TryGetValue(entity.entityId, out var plate))
        {
            if (isShow) CreateHeadInfo(entity);
        }
        else if (isShow) plate.Show(entity);
        else plate.Hide();
    }

    public void RemoveHeadInfo(long entityId)
    {
        mapTempCharacters.Remove(entityId);
        if (!m_HeadInfos.Remove(entityId, out var plate)) return;
        rankedTarget = null;
        if (plate.Entity is { } entity) entity.uiHeadInfo = null;
        plate.Node.SetParent(_objectDisable, keepWorld: false);
        plate.Node.Active = false;
        listCacheItems.Enqueue(plate);
    }

    void CreateHeadInfo(CharacterEntity entity)
    {
        if (!PlanesManager.ShowDisplayPlate(entity.EntityBid, entity.EntitySid) || GetHeadTemplete() is not { } plate) return;
        m_HeadInfos[entity.entityId] = entity.uiHeadInfo = plate;
        rankedTarget = null;
        plate.Init(entity);
    }

    UIHeadInfo? GetHeadTemplete()
    {
        if (!listCacheItems.TryDequeue(out var plate)) return UIUtility.LoadAndInstance<UIHeadInfo>(_objectEnable, "HeadUIItem");
        plate.Node.SetParent(_objectEnable, keepWorld: false);
        plate.Node.Active = true;
        return plate;
    }

    /// <summary>Shows and hides plates as people come near and go away. The maps may change while it walks through them.</summary>
    void ShowUserPosition()
    {
        if (EntityManager.User is null) return;
        foreach (var (id, shown) in mapTempCharacters)
        {
            if (EntityManager.Instance.GetEntity<CharacterEntity>(id) is not { } entity) RemoveHeadInfo(id);
            else if (HasPlate(entity) != shown) SetHeadInfoIsShow(entity, !shown);
        }
    }

    void RefreshAllEntity()
    {
        foreach (var plate in m_HeadInfos.Values) plate.Refresh();
    }

    void EventCheckCacheCount()
    {
        while (listCacheItems.Count > CACHE_COUNT) listCacheItems.Dequeue().Node.Destroy();
    }

    /// <summary>Who is near has one, but no name walks about without a body.</summary>
    static bool HasPlate(CharacterEntity entity) => !entity.IsLeftOut && EntityManager.User is { } user &&
        Vector2.DistanceSquared(new(entity.position.X, entity.position.Z),
            new(user.position.X, user.position.Z)) <= MaxDistance * MaxDistance;

    static long IdOf(Notification notify) => long.TryParse($"{notify.Content}", out long id) ? id : 0;

    static void With(Notification notify, Action<CharacterEntity> call)
    {
        if (EntityManager.Instance.GetEntity<CharacterEntity>(IdOf(notify)) is { } entity) call(entity);
    }
}
