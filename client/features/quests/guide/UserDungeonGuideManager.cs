using static GuideInstancingPrototype;

/// <summary>The skills, looks and transformation that the player has on loan in the first battle.</summary>
public sealed class UserDungeonGuideManager : Singleton<UserDungeonGuideManager>
{
    /// <summary>Skill ids by slot of the bar, from 0.</summary>
    readonly Dictionary<int, int> _skillIndexes = [];

    readonly Dictionary<int, Skill> _skills = [];
    int _curDungeonId, _curProcess;
    int? lentBody, lentWeapon;

    public static int bornDungeonId => SystemPrototype.GetBornDungeonId();

    /// <summary>0 for none.</summary>
    public int transformId { get; private set; }

    static GuideInstancingPrototype? prototype =>
        EntityManager.User is { } user ? GetPrototypeByProfessionSex((EnumProfession)user.profession, (EnumSex)user.sex) : null;

    public bool IsInGuideDungeon() => _curDungeonId > 0 && _curDungeonId == bornDungeonId;

    public int GetSkillIdByIndex(int index) => _skillIndexes.GetValueOrDefault(index);

    public Skill? GetSkillById(int id) => _skills.GetValueOrDefault(id);

    public void SetCurDungeonId(int id, int progress)
    {
        (_curDungeonId, _curProcess) = (id, progress);
        InitEvent();
        LogCtrl.Debug("新手引导副本设置ID  {0} 进度 {1}", id, progress);
    }

    /// <summary>Puts the loans on again, after the server has dressed him in his own.</summary>
    public void ShowLoans()
    {
        if (lentBody is { } body) EntityManager.User?.ChangeBody(body);
        if (lentWeapon is { } weapon) EntityManager.User?.ChangeWeapon(weapon, 0);
    }

    public override void On_Init()
    {
        Listen(NotificationNames.DUNGEON_EVENT_COMPLETE, EventComplete);
        Listen(NotificationNames.CHANGE_SCENE, EventSceneLoaded);
    }

    /// <summary>The way in is told before there is a player to lend anything to.</summary>
    void EventSceneLoaded(Notification notification)
    {
        if (IsInGuideDungeon()) InitEvent();
    }

    void EventComplete(Notification notification)
    {
        if (!IsInGuideDungeon() || notification.Content is not int eventId || prototype is not { } script) return;
        _curProcess = eventId;
        Apply(script, eventId);
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_ALL_SKILL_ICON);
    }

    void InitEvent()
    {
        _skillIndexes.Clear();
        _skills.Clear();
        (lentBody, lentWeapon) = (null, null);
        SetTransformation(0);
        if (IsInGuideDungeon() && DungeonPrototype.Of(_curDungeonId) is { } dungeon && prototype is { } script)
            for (var row = DungeonEventPrototype.Of(dungeon.EventId); row?.PrototypeId <= _curProcess;
                row = DungeonEventPrototype.Of(row.NextId))
                Apply(script, row.PrototypeId);
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_ALL_SKILL_ICON);
    }

    void Apply(GuideInstancingPrototype script, int eventId)
    {
        if (script.skillEvent.TryGetValue(eventId, out var skills)) ProcessEvent(skills);
        ProcessModelEvent(script, eventId);
        ProcessTransformerEvent(script, eventId);
    }

    void ProcessTransformerEvent(GuideInstancingPrototype script, int eventId)
    {
        if (script.tranformEvent.GetValueOrDefault(eventId) is { type: not EEventType.Nono } form) SetTransformation(Loan(form) ?? 0);
    }

    void ProcessEvent(GuideInstancEvent change)
    {
        foreach (int id in change.idList)
        {
            if (SkillLogicPrototype.Of(id) is not { } row) continue;
            int index = row.position - 1;
            if (change.type == EEventType.Delete && GetSkillIdByIndex(index) == id) _skillIndexes.Remove(index);
            if (change.type != EEventType.Learn || !_skillIndexes.TryAdd(index, id)) continue;
            var skill = _skills[id] = new();
            skill.Initialization(id);
            skill.pos = index;
        }
    }

    void ProcessModelEvent(GuideInstancingPrototype script, int eventId)
    {
        var user = EntityManager.User!;
        if (script.roleEvent.GetValueOrDefault(eventId) is { type: not EEventType.Nono } body)
            user.ChangeBody((lentBody = Loan(body)) ?? user.svrClothesId);
        if (script.weaponEvent.GetValueOrDefault(eventId) is { type: not EEventType.Nono } weapon)
            user.ChangeWeapon((lentWeapon = Loan(weapon)) ?? user.svrWeaponId, 0);
    }

    void SetTransformation(int id)
    {
        transformId = id;
        MessageController.Instance.SendNotification(NotificationNames.GUIDE_REFRESH_TRANSFORMERS);
    }

    static int? Loan(GuideInstancEvent change) => change.type == EEventType.Learn ? change.idList[0] : null;
}
