/// <summary>The buffs on one figure, one of each row. Only the server and death end them, never the clock.</summary>
public sealed class BuffManager(CharacterEntity entity)
{
    readonly OrderedDictionary<int, Buff> _buffList = [];

    public enum EnumOperate { InitList = 1, Add = 2, Delete = 3 }

    /// <summary>By row, oldest first.</summary>
    public OrderedDictionary<int, Buff> buffList => _buffList;

    /// <param name="operate">An <see cref="EnumOperate"/>.</param>
    public void OperateBuff(int operate, IReadOnlyList<BuffInfo>? infos)
    {
        if (operate == (int)EnumOperate.InitList) Destory();
        foreach (var info in infos ?? [])
            if (operate == (int)EnumOperate.Delete) End(info.BuffId);
            else if (operate is (int)EnumOperate.InitList or (int)EnumOperate.Add) Add(info);
        if (entity.GetEntityType() == EEntityType.User) MessageController.Instance.SendNotification(NotificationNames.USER_BUFF_CHANGED);
    }

    public void Destory()
    {
        while (_buffList.Count > 0) End(_buffList.GetAt(0).Key);
    }

    /// <summary>The figure leaves the world: its effects go, and nothing is put back on it.</summary>
    public void Release()
    {
        foreach (var buff in _buffList.Values) buff.Release();
        _buffList.Clear();
    }

    /// <summary>Ends those that don't outlast death.</summary>
    public void DeadDestory()
    {
        foreach (var buff in _buffList.Values.ToArray())
            if (buff.config is { maintainInDead: false }) End(buff.buffId);
    }

    public void PlayBuffHurtEffect(int buffId) => _buffList.GetValueOrDefault(buffId)?.PlayBuffHurt();

    public void ShowBuffEffect(bool show)
    {
        foreach (var buff in _buffList.Values) buff.ShowBuffEffect(show);
    }

    public bool HasBuffState(int state) => First(state, static (row, state) => row.effectState == state) is not null;

    public bool HasControlState() => First(0, static (row, _) => row.Control is not null) is not null;

    /// <summary>Who is only rooted can still turn.</summary>
    public bool IsControlStateCanRotate() =>
        First(0, static (row, _) => row.Control is not (null or EnumBuffEffectState.Immobilize)) is null;

    public bool HasModelBuff() => First(0, static (row, _) => row.equipId > 0) is not null;

    public Buff? GetReplaceBuffByGroup(int group) => First(group, static (row, group) => row.Group == group && row.replaceByOrigin);

    /// <summary>Those that are listed to the player. They are his own, whoever's manager is asked.</summary>
    public List<Buff>? GetShowBuffs() =>
        EntityManager.User?.buffManager?._buffList.Values.Where(static buff => buff.config is { show: true }).ToList();

    void Add(BuffInfo info)
    {
        // A new one joins the list only afterwards: a figure under control refuses every state, the buff's own too.
        var buff = _buffList.GetValueOrDefault(info.BuffId) ?? new(entity);
        buff.InitInfo(info);
        _buffList[info.BuffId] = buff;
    }

    void End(int buffId)
    {
        if (_buffList.Remove(buffId, out var buff)) buff.Destory();
    }

    /// <summary>Asked several times a frame for every figure, so the test captures nothing.</summary>
    Buff? First(int wanted, Func<BuffPrototype, int, bool> fits)
    {
        foreach (var (_, buff) in _buffList)
            if (buff.config is { } row && fits(row, wanted)) return buff;
        return null;
    }
}
