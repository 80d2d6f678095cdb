/// <summary>Marks a copy that goes back to a pool, and keeps how long it has lain there.</summary>
public sealed class InPoolObject : Component
{
    /// <summary>Seconds.</summary>
    public float stayTime;

    /// <summary>The pool it belongs to.</summary>
    [Setting] public string path = "";

    public bool isInPool;

    public void OnUpdate(float ElapsedSeconds) => stayTime += ElapsedSeconds;

    public bool CanDelete() => stayTime > PoolManager.maxObjectStayTime;
}
