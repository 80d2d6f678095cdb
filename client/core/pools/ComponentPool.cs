/// <summary>
/// Keeps components that are done for the next who needs one of their type. What comes back can be taken again from the
/// next frame on.
/// </summary>
public sealed class ComponentPool : ComponentSingleton<ComponentPool>
{
    readonly Dictionary<Type, ComponentCache> m_CacheByType = [];
    readonly List<Component> m_DelayCacheList = [];

    /// <summary>Gives an inactive component; whoever takes it places, names and activates its node.</summary>
    public T GetPooledComponent<T>() where T : Component => (T)CacheOf(typeof(T)).GetPooledComponent();

    public void AddToCache(Component? instance)
    {
        if (instance == null) return;
        if (CacheOf(instance!.GetType()).PrepareAdd(instance)) m_DelayCacheList.Add(instance);
    }

    /// <summary>Destroys what is parked of a type.</summary>
    public void ClearPool(Type cpType)
    {
        if (m_CacheByType.Remove(cpType, out var cache)) cache.Clear();
    }

    /// <summary>None when the type has a cache already.</summary>
    internal ComponentCache? CreatePool(Type? cpType)
    {
        if (cpType is null || m_CacheByType.ContainsKey(cpType)) return null;
        return m_CacheByType[cpType] = new ComponentCache(cpType);
    }

    public override void OnUpdate(float deltaTime)
    {
        foreach (var instance in m_DelayCacheList)
            if (instance != null && m_CacheByType.TryGetValue(instance.GetType(), out var cache)) cache.DoAdd(instance);
        m_DelayCacheList.Clear();
    }

    public override void OnRelease()
    {
        foreach (var type in m_CacheByType.Keys.ToArray()) ClearPool(type);
        foreach (var instance in m_DelayCacheList)
        {
            if (instance != null) instance.Node.Destroy();
            else LogCtrl.Warn("On_Destroy : ComponentPool");
        }
        m_DelayCacheList.Clear();
    }

    ComponentCache CacheOf(Type type) => m_CacheByType.GetValueOrDefault(type) ?? CreatePool(type)!;
}
