using Engine.UI;
using static NotificationNames;

/// <summary>Texts that pop up over everybody in a fight. Each one who has had any keeps his place until he leaves.</summary>
[Control("HudPanel")]
public sealed class HudUI : Component
{
    const float secondsBetweenTrims = 200;

    [Child("HUDTextTemplate")] readonly Node _template = null!;
    [Child("HUDTextTemplate/objectNode")] readonly Node _aboveHead = null!;

    readonly Dictionary<long, HUDText> _hudDic = [];

    /// <summary>Of those who have left, oldest first.</summary>
    readonly Queue<HUDText> listCache = new();

    readonly List<Bounds> columns = [];

    Timer? trimming;

    /// <summary>Shows a text over somebody.</summary>
    public void AddHud(CharacterEntity entity, HUDTextStringData request)
    {
        if (!_hudDic.TryGetValue(entity.entityId, out var texts))
        {
            _hudDic[entity.entityId] = texts = GetHudText();
            RefreshUIFlowTarget(texts, entity);
        }
        if (!texts.isVisible) texts.Node.LocalPosition = new(BesideOthers(texts), HeightOf(texts, entity), 0);
        texts.CreateText(request.HUDType, request.Content, request.TargetType);
    }

    protected override void OnEnabled()
    {
        MessageController.Instance.AddNotification(SHOW_HUD_NUM, OnNotifyShowHud);
        MessageController.Instance.AddNotification(DEL_HUD_NUM, OnNotifyDelHud);
        MessageController.Instance.AddNotification(HEAD_REFRESH_TARGET, EventRefreshTarget);
        trimming = Repeat(secondsBetweenTrims, secondsBetweenTrims, EventCheckCacheCount);
    }

    protected override void OnDisabled()
    {
        MessageController.Instance.RemoveNotification(SHOW_HUD_NUM, OnNotifyShowHud);
        MessageController.Instance.RemoveNotification(DEL_HUD_NUM, OnNotifyDelHud);
        MessageController.Instance.RemoveNotification(HEAD_REFRESH_TARGET, EventRefreshTarget);
        trimming?.Cancel();
    }

    protected override void OnLastStep()
    {
        foreach (var (id, texts) in _hudDic)
            if (texts.isVisible && EntityManager.Instance.GetEntity<CharacterEntity>(id) is { } entity)
                texts.Node.LocalPosition = texts.Node.LocalPosition with { Y = HeightOf(texts, entity) };
    }

    /// <summary>Where heads are close together, as in a melee, one's numbers stand beside the other's instead of over them.</summary>
    float BesideOthers(HUDText texts)
    {
        const float most = 110;
        columns.Clear();
        foreach (var other in _hudDic.Values) if (other.isVisible) columns.Add(Column(other, other.Node.LocalPosition.X + other.Aside));
        return Column(texts, aside: 0).WayAside(columns, most) ?? 0;
    }

    static Bounds Column(HUDText texts, float aside)
    {
        var (foot, half) = (Place(texts).LocalPosition.AsVector2() + new Vector2(aside, 0), new Vector2(42, 65));
        return new(foot - half, foot + half);
    }

    /// <summary>A boss's head may stand above what can be seen, or behind the main screen: his numbers then come from his body.</summary>
    float HeightOf(HUDText texts, CharacterEntity entity)
    {
        const float bar = 50, numbers = 100, halfWidth = 42, downHisBody = .9f;
        float up = _aboveHead.LocalPosition.Y;
        if (UIRoot.Current is not { } root || Camera.Main is not { } camera) return up;
        var head = Place(texts).LocalPosition.AsVector2();
        var foot = head + new Vector2(0, up);
        float beyondTheTop = foot.Y + bar + numbers - root.Height / 2;
        float behind = Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?.WayBelow(
            new(foot - new Vector2(halfWidth, 0), foot + new Vector2(halfWidth, numbers))) ?? 0;
        float hidden = Math.Max(beyondTheTop, behind);
        if (hidden <= 0) return up;
        var feet = camera.WorldToViewport(entity.position);
        return up - Math.Clamp((head.Y - root.FromView(new(feet.X, feet.Y)).Y) * downHisBody, 0, hidden);
    }

    void OnNotifyShowHud(Notification notify)
    {
        if (notify is { Sender: CharacterEntity entity, Content: HUDTextStringData request }) AddHud(entity, request);
    }

    void OnNotifyDelHud(Notification notify)
    {
        if (notify.Content is long id && _hudDic.Remove(id, out var texts)) Add2Cache(texts);
    }

    /// <summary>Its labels end with being switched off, so its next owner finds none.</summary>
    void Add2Cache(HUDText texts)
    {
        Place(texts).Active = false;
        listCache.Enqueue(texts);
    }

    void EventRefreshTarget(Notification notify)
    {
        if (notify.Content is long id && _hudDic.TryGetValue(id, out var texts)
            && EntityManager.Instance.GetEntity<CharacterEntity>(id) is { } entity)
            RefreshUIFlowTarget(texts, entity);
    }

    HUDText GetHudText()
    {
        if (!listCache.TryDequeue(out var texts))
        {
            texts = Node.AddChild(_template).Find("objectNode")!.Need<HUDText>();
            texts.WayAside = WayAside;
            texts.IsInTheWay = IsInTheWay;
        }
        Place(texts).Active = true;
        return texts;
    }

    public static float? WayAside(Bounds texts, float most) => Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?.WayOfNumbers(texts, most);

    /// <summary>Over the player's own health, what is told or a mate's name, or half outside the window.</summary>
    public static bool IsInTheWay(Bounds text)
    {
        var edge = new Vector2(UIRoot.Current!.Width, UIRoot.Current.Height) / 2;
        return text.Min.X < -edge.X || text.Max.X > edge.X || text.Min.Y < -edge.Y || text.Max.Y > edge.Y
            || Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?.IsHidden(text) == true;
    }

    void EventCheckCacheCount()
    {
        while (listCache.Count > UIHeadPanel.CACHE_COUNT) Place(listCache.Dequeue()).Destroy();
    }

    static void RefreshUIFlowTarget(HUDText texts, CharacterEntity entity) => UIFollowTarget.Aim(Place(texts), entity.GetHeadUIBone());

    /// <summary>The copy of the template, which follows the head.</summary>
    static Node Place(HUDText texts) => texts.Node.Parent!;
}
