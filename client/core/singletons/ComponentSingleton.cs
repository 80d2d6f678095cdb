namespace Karvell.Common.Utility;

/// <summary>A service that needs steps and routines of its own: a component on a node that survives scene loads.</summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>, new()
{
    static T? s_instance;

    public static T Instance => GetInstance();

    public static T GetInstance()
    {
        if (s_instance != null) return s_instance!;
        var node = new Node(typeof(T).Name);
        node.KeepAcrossScenes();
        return s_instance = node.Add<T>();
    }

    public Node tran => Node;

    public virtual void OnRelease() { }
    public virtual void OnInit() { }
    public virtual void OnUpdate(float deltaTime) { }
    public virtual void Clear() { }

    protected override void OnWake() => OnInit();
    protected override void OnStep() => OnUpdate(Clock.Delta);
    protected override void OnDestroyed() => OnRelease();
}
