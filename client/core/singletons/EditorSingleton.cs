/// <summary>A plain object of which there is one, made before its first use.</summary>
public abstract class EditorSingleton<T> where T : new()
{
    static readonly T instance = new();

    public static T Instance => instance;
}
