using Engine.UI;
using static NotificationNames;

/// <summary>Texts that pop up over everybody in a fight. Each one who has had any keeps his place until he leaves.</summary>
[Control("HudPanel")]
public sealed class HudUI : Component
{
    const float secondsBetweenTrims = 200;

    [Child("HUDTextTemplate")] readonly Node _template = null!;

    readonly Dictionary<long, HUDText> _hudDic = [];

    /// <summary>Of those who have left, oldest first.</summary>
    readonly Queue<HUDText> listCache = new();

    Timer? trimming;

    /// <summary>Shows a text over somebody.</summary>
    public void AddHud(CharacterEntity entity, HUDTextStringData request)
    {
        if (!_hudDic.TryGetValue(entity.entityId, out var texts))
        {
            _hudDic[entity.entityId] = texts = GetHudText();
            RefreshUIFlowTarget(texts, entity);
        }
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
        if (!listCache.TryDequeue(out var texts)) texts = Node.AddChild(_template).Find("objectNode")!.Need<HUDText>();
        Place(texts).Active = true;
        return texts;
    }

    void EventCheckCacheCount()
    {
        while (listCache.Count > UIHeadPanel.CACHE_COUNT) Place(listCache.Dequeue()).Destroy();
    }

    static void RefreshUIFlowTarget(HUDText texts, CharacterEntity entity)
    {
        texts.Whose = entity;
        UIFollowTarget.Aim(Place(texts), entity.GetHeadUIBone());
    }

    /// <summary>The copy of the template, which follows the head.</summary>
    static Node Place(HUDText texts) => texts.Node.Parent!;
}
