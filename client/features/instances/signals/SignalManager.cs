/// <summary>Makes the handlers of scripted actions by name, and steps those that take a while.</summary>
public sealed class SignalManager : Singleton<SignalManager>
{
    readonly List<SignalHandleBase> signalHandleList = [];

    public static SignalHandleBase? GetSignalBase(string className)
    {
        var type = typeof(SignalHandleBase).Assembly.GetType(className);
        if (type is null) LogCtrl.Error("获取信号类失败：" + className);
        return type is { IsAbstract: false } && type.IsAssignableTo(typeof(SignalHandleBase))
            ? (SignalHandleBase?)Activator.CreateInstance(type)
            : null;
    }

    public void HandleSignal<T>(object[] parameters) where T : SignalHandleBase => HandleSignal(typeof(T).Name, parameters);

    public void HandleSignal(string className, object[] parameters)
    {
        if (GetSignalBase(className) is not { } handler)
        {
            LogCtrl.Debug($"这个类名字: {className}\t 没有对应的类实现");
            return;
        }
        handler.SetParams(parameters);
        handler.HandleSignal();
        if (!handler.isFree) signalHandleList.Add(handler);
    }

    /// <summary>Breaks off all that are busy.</summary>
    public void onRelease()
    {
        var busy = signalHandleList.FindAll(handler => !handler.isFree);
        signalHandleList.Clear();
        foreach (var handler in busy) handler.Abort();
    }

    public override void On_Update(float ElapsedSeconds)
    {
        signalHandleList.RemoveAll(static handler => handler.isFree);
        for (int i = 0; i < signalHandleList.Count; i++)
            if (!signalHandleList[i].isFree) signalHandleList[i].OnUpdate();
    }

    /// <summary>What the handlers hold ends with them, so there is nothing to give back.</summary>
    public override void On_Destroy()
    {
        foreach (var handler in signalHandleList) handler.isFree = true;
        signalHandleList.Clear();
        base.On_Destroy();
    }
}
