using System.Globalization;

/// <summary>A function of a dungeon's event: it waits for its delay, acts, and reports. One that fails reports too.</summary>
public abstract class DungeonSignalAffectHandle : SignalHandleBase
{
    const int firstOwnParam = 4;

    int m_iAffectID, m_iListIndex;
    DungeonSignalAffectType m_iAffectType;
    float m_fDelayTime, m_fCurrentTime;
    bool m_bDelay, hasActed;

    /// <summary>Seconds since it acted.</summary>
    protected float timeCount { get; private set; }

    public sealed override void SetParams(object[] parameters)
    {
        base.SetParams(parameters);
        isFree = !ParseParam();
    }

    public sealed override void HandleSignal()
    {
        if (!isFree && !m_bDelay) Begin();
    }

    public sealed override void OnUpdate()
    {
        if (hasActed)
        {
            timeCount += Clock.Delta;
            GoOn();
            if (IsDone) SetComplete();
        }
        else if (m_fCurrentTime >= m_fDelayTime) Begin();
        else m_fCurrentTime += Clock.Delta;
    }

    public sealed override void Abort()
    {
        base.Abort();
        if (hasActed) Restore();
    }

    public void SetListIndex(int index)
    {
        if (index >= 0) m_iListIndex = index;
    }

    /// <summary>Only the event that it belongs to hears of it, not one that has come meanwhile.</summary>
    public virtual void SetComplete()
    {
        if (isFree) return;
        Abort();
        if (ModuleHelper.dungeonModule is not { } module) return;
        if (module.CurrentEventId == m_iAffectID) module.SetFuncComplete(m_iListIndex);
        MessageController.Instance.SendNotification(NotificationNames.DUNGEON_EVENT_COMPLETE, this, m_iAffectID);
    }

    /// <summary>Asked after it has acted, and then each frame. One that waits for a callback says no, and completes itself.</summary>
    protected virtual bool IsDone => true;

    /// <summary>What the log says when it acts.</summary>
    protected virtual string Description => $"{m_iAffectType} {Text(0)} {Text(1)} {Text(2)}";

    protected abstract void Act();

    /// <summary>Each frame after it has acted.</summary>
    protected virtual void GoOn() { }

    /// <summary>Gives back what it has taken from the player, however it ends.</summary>
    protected virtual void Restore() { }

    protected string Text(int index) => GetParam<string>(firstOwnParam + index) ?? "";

    protected int Int(int index) => int.TryParse(Text(index), CultureInfo.InvariantCulture, out int number) ? number : 0;

    protected long Long(int index) => long.TryParse(Text(index), CultureInfo.InvariantCulture, out long number) ? number : 0;

    protected float Float(int index) => float.TryParse(Text(index), CultureInfo.InvariantCulture, out float number) ? number : 0;

    protected Vector3 Place(int index) =>
        MissionActionData.Numbers(Text(index)) is [var x, var y, var z]
            ? new(x, y, z)
            : throw new FormatException($"\"{Text(index)}\" is no place.");

    protected CharacterEntity? Figure(int index) => EntityManager.Instance.GetEntity(Long(index)) as CharacterEntity;

    bool ParseParam()
    {
        const float noDelay = .0001f;
        if (GetParamsLength() < 2) return false;
        (m_iAffectID, m_iAffectType) = (GetParam<int>(0), (DungeonSignalAffectType)GetParam<int>(1));
        (m_fDelayTime, m_iListIndex) = (GetParam<float>(2), GetParam<int>(3));
        m_bDelay = m_fDelayTime > noDelay;
        return true;
    }

    void Begin()
    {
        hasActed = true;
        LogCtrl.Debug("DungeonSignal Action: {0}", Description);
        try
        {
            Act();
            if (IsDone) SetComplete();
        }
        catch (FormatException e)
        {
            LogCtrl.Error($"Dungeon event {m_iAffectID}, {m_iAffectType}: {e.Message}");
            SetComplete();
        }
    }
}
