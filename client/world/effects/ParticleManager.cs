/// <summary>Hands out the holders of effects. Beyond the limit of its kind a holder is a fake: it keeps time, and shows nothing.</summary>
[Unlisted]
public sealed class ParticleManager : Singleton<ParticleManager>
{
    public enum EParticleState { State_Real, State_Fake, State_Failed, State_All }

    const int mostRealOfAKind = 50;

    /// <summary>By state.</summary>
    readonly CommonCounter<EParticleType, ParticleInstance>[] counters = [new(), new(), new()];

    Node? m_ActiveParticleRootTran;

    Node Root
    {
        get
        {
            if (m_ActiveParticleRootTran != null) return m_ActiveParticleRootTran!;
            m_ActiveParticleRootTran = new Node("Fx_Active");
            m_ActiveParticleRootTran.KeepAcrossScenes();
            return m_ActiveParticleRootTran;
        }
    }

    /// <summary>A new holder; its effect comes in the background. Give it back with <see cref="AddCache(ParticleInstance)"/>.</summary>
    public ParticleInstance GetParticleInstance(ParticelPrototype config, EParticleType type, int gameObjectLayer = GameLayer.Nothing)
    {
        var holder = new Node(config.Name, Root).Add<ParticleInstance>();
        (holder.particleType, holder.useFake) = (type, hasFake(type));
        CounterOf(holder).AddValue(type, holder);
        holder.LoadRes(config, gameObjectLayer);
        return holder;
    }

    /// <summary>The next holder of this kind will be a fake.</summary>
    public bool hasFake(EParticleType type) => GetParticleCount(type, EParticleState.State_Real) >= mostRealOfAKind;

    /// <summary>Ends a holder.</summary>
    public void AddCache(ParticleInstance? holder)
    {
        if (holder == null) return;
        holder!.Clear();
        holder.Node.DestroyNow();
    }

    /// <summary>Ends it after so many seconds.</summary>
    public void AddCache(ParticleInstance? holder, float durtion, bool unFollow) => holder?.SetAutoRemove(durtion, unFollow);

    /// <summary>Saves the effects below a node that is about to go; they stay where they are.</summary>
    public void TakeOff(Node node)
    {
        foreach (var holder in node.GetAllBelow<ParticleInstance>(inactiveToo: true)) holder.Node.SetParent(Root, keepWorld: true);
    }

    public void RemoveFromParticleCounter(ParticleInstance holder) => CounterOf(holder).RemoveValue(holder.particleType, holder);

    /// <summary>Its effect couldn't be loaded: it no longer takes the place of a real one.</summary>
    public void ChangeCounterToFake(ParticleInstance holder)
    {
        RemoveFromParticleCounter(holder);
        holder.loadFailed = true;
        CounterOf(holder).AddValue(holder.particleType, holder);
    }

    public List<ParticleInstance> GetParticleList(EParticleType type) => [.. counters.SelectMany(counter => counter.GetList(type) ?? [])];

    public List<ParticleInstance>? GetParticleList(EParticleType type, EParticleState state) =>
        counters.ElementAtOrDefault((int)state)?.GetList(type);

    public int GetParticleCount(EParticleType type, EParticleState state) =>
        state == EParticleState.State_All ? GetParticleList(type).Count : counters[(int)state].GetTypeCount(type);

    public void ClearType(EParticleType type) => GetParticleList(type).ForEach(AddCache);

    public void ClearAll() => Array.ForEach(Enum.GetValues<EParticleType>(), ClearType);

    public override void On_Destroy()
    {
        ClearAll();
        m_ActiveParticleRootTran?.Destroy();
        base.On_Destroy();
    }

    CommonCounter<EParticleType, ParticleInstance> CounterOf(ParticleInstance holder) =>
        counters[(int)(holder.loadFailed ? EParticleState.State_Failed
            : holder.useFake ? EParticleState.State_Fake : EParticleState.State_Real)];
}
