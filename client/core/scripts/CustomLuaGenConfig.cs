/// <summary>What scripts can reach: the public members that these types declare themselves, and nothing else.</summary>
public static class CustomLuaGenConfig
{
    public static readonly Type[] LuaCallHost =
    [
        typeof(object), typeof(EngineObject),
        typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Quaternion), typeof(Colour), typeof(Ray), typeof(Sphere),
        typeof(Clock), typeof(Node), typeof(Component),
        typeof(Resources), typeof(BytesAsset), typeof(TextAsset),
        typeof(CurveKey), typeof(Curve), typeof(Clip), typeof(Emitter), typeof(FigureRenderer), typeof(Renderer),
        typeof(Operation), typeof(WebRequest), typeof(Light), typeof(MathF),
        typeof(List<int>), typeof(Action<string>), typeof(Log), typeof(UIExtraManager),
        typeof(Util), typeof(TypeConvert), typeof(Utilities), typeof(MyThread),
        typeof(MessageController), typeof(Singleton<MessageController>), typeof(Notification),
    ];

    /// <summary>Members that stay out of reach, each after the full name of its type.</summary>
    public static readonly (string Type, string Member)[] BlackList =
    [
        ("System.Object", "GetType"),       // the way to everything else
        ("Engine.Log", "Written"),
    ];
}
