/// <summary>The kinds of models that a creator can be asked for.</summary>
public enum EInstanceType { Player = 1, NPC, ObjectsWithBones, ObjectsWithoutBones }

/// <summary>One wish for a model: it remembers who asked, and tells him when the object is there.</summary>
public abstract class EntityCreator
{
    protected Node? mEntityObj;

    public bool isDone { get; set; }

    public Node? GetEntityObj() => mEntityObj;

    public void Clear() => mEntityObj = null;

    public abstract bool Create(string rootPath, InstanceLoadedCallBack? fun, object? callBackObject, bool isAsync);
}

/// <summary>Waits for a model that is one piece. Whoever loads it hands it to <see cref="OnRootLoadComplete"/>.</summary>
public sealed class EntityWithoutBoneCreator : EntityCreator
{
    InstanceLoadedCallBack? _funInstanceLoadedCallBack;
    object? owner;

    public override bool Create(string rootPath, InstanceLoadedCallBack? fun, object? callBackObject, bool isAsync)
    {
        (_funInstanceLoadedCallBack, owner) = (fun, callBackObject);
        return true;
    }

    public void OnRootLoadComplete(string path, EngineObject? obj)
    {
        isDone = true;
        if (owner is null or EngineObject { Destroyed: true } || (mEntityObj = obj as Node) is null) return;
        LogCtrl.Debug("OnRootLoadComplete {0} ", mEntityObj.Name);
        if (_funInstanceLoadedCallBack is { } call) Callbacks.Run(call.Invoke);
    }
}
