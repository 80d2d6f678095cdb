/// <summary>Logic that data picks by class name; each name has one object.</summary>
public abstract class BaseLogic
{
    static readonly Dictionary<string, BaseLogic?> s_logicDic = [];

    public static BaseLogic? GetLogic(string name) => Get(name, name);

    /// <summary>As <see cref="GetLogic(string)"/>, for names that come with white space around them.</summary>
    public static T? GetLogic<T>(string name) where T : BaseLogic => (T?)Get(name, name.Trim());

    static BaseLogic? Get(string name, string className)
    {
        if (s_logicDic.TryGetValue(name, out var known)) return known;
        if (typeof(BaseLogic).Assembly.GetType(className) is not { } type)
        {
            Log.Error("获取逻辑类失败：" + name);
            return null;
        }
        return s_logicDic[name] = typeof(BaseLogic).IsAssignableFrom(type) ? (BaseLogic)Activator.CreateInstance(type)! : null;
    }
}
