/// <summary>A component that is taken from the loaded scenes, or made when none of them has it.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    static T? m_Instance;

    public static T Instance
    {
        get
        {
            if (m_Instance != null) return m_Instance!;
            m_Instance = Node.FindComponent<T>();
            if (m_Instance is not null) return m_Instance;
            m_Instance = new Node($"Singleton of {typeof(T).FullName}").Add<T>();
            m_Instance.Init();
            return m_Instance;
        }
    }

    /// <summary>Runs once on an object that <see cref="Instance"/> had to make.</summary>
    public virtual void Init() { }
}
