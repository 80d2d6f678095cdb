/// <summary>
/// A service with one object, made when first asked for. Only the registry, or whoever owns the service, calls Init:
/// an object reached through <see cref="Instance"/> alone never gets its On_Init.
/// </summary>
public abstract class Singleton<T> : BaseSingleton where T : Singleton<T>, new()
{
    static readonly Lock _lockObj = new();
    static volatile T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance is { } made) return made;
            lock (_lockObj) return GetInstance();
        }
    }

    public static T GetInstance() => _instance ??= new T();

    /// <summary>The next <see cref="Instance"/> is a new object. An override that doesn't call this keeps the old one.</summary>
    public override void On_Destroy() => _instance = null;
}
