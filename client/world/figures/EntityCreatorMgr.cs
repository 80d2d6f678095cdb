/// <summary>Hands out model creators, and drops those that are done, one at a time.</summary>
public sealed class EntityCreatorMgr : Singleton<EntityCreatorMgr>
{
    const float secondsBetweenSweeps = .05f;

    readonly List<EntityCreator> _instanceResourceList = [];
    float time = secondsBetweenSweeps;

    /// <summary>There is one only for things without bones.</summary>
    public EntityCreator? GetEntityCreator(EInstanceType type)
    {
        if (type is EInstanceType.Player or EInstanceType.NPC or EInstanceType.ObjectsWithBones)
            LogCtrl.Error("There is no creator for {0}. Please tell the developers if you see this.", type);
        // Kinds with bones are logged above and then end here with null, as does any undefined
        // value, so a caller must check the result before using it.
        if (type != EInstanceType.ObjectsWithoutBones) return null;
        _instanceResourceList.Add(new EntityWithoutBoneCreator());
        return _instanceResourceList[^1];
    }

    /// <summary>
    /// True means only that a creator was given, not that it was still listed: a sweep may already
    /// have dropped it. Clearing makes it forget its model but doesn't give that model back to a
    /// pool.
    /// </summary>
    public bool RemoveActorCreator(EntityCreator? creator)
    {
        if (creator is null) return false;
        _instanceResourceList.Remove(creator);
        creator.Clear();
        return true;
    }

    public override void On_Update(float ElapsedSeconds)
    {
        time -= ElapsedSeconds;
        if (time > 0) return;
        time = secondsBetweenSweeps;
        // Takes the newest finished creator, and one per sweep, so 20 finished ones need 20
        // sweeps, at least a second. It isn't cleared, so whoever holds it can still get its
        // model.
        if (_instanceResourceList.FindLastIndex(static creator => creator.isDone) is >= 0 and var last)
            _instanceResourceList.RemoveAt(last);
    }
}
