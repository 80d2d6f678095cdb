/// <summary>Hides the figures that only those players see whose quests call for them.</summary>
[Unlisted]
public sealed class PlanesManager : Singleton<PlanesManager>
{
    static readonly FromTables<HashSet<(int Scene, EnumBID Bid, int Sid)>> inPlanes = new(() =>
        [.. PlanesInfoPrototype.All.Select(row => (row.SceneID, (EnumBID)row.Bid, row.Sid))]);

    public static bool IsInPlanes(EnumBID bid, int sid) => inPlanes.Value.Contains((SceneParamManager.Instance.SceneId, bid, sid));

    /// <summary>Whether no quest of the player's calls for such a figure.</summary>
    public static bool Hides(CharacterEntity entity) =>
        IsInPlanes(entity.EntityBid, entity.EntitySid) && !MissionManager.Instance.Shows(entity.EntityBid, entity.EntitySid);

    /// <summary>Whether such a figure may have a plate over its head.</summary>
    public static bool ShowDisplayPlate(EnumBID bid, int sid) =>
        bid is not (EnumBID.Gather or EnumBID.NPC or EnumBID.Monster or EnumBID.ArenaRobot)
        || NPCPrototype.Of(sid) is not { IsDisplayNamePlate: 0 };

    /// <summary>The figure's model has loaded.</summary>
    public void EnterPlanes(CharacterEntity? entity)
    {
        if (entity is not null && Hides(entity)) Show(entity, false);
    }

    /// <summary>A quest shows the figures that it names when it begins, and hides them when it ends, phased or not.</summary>
    public void EnterPlanes(EnumBID bid, int sid, bool isEnter)
    {
        foreach (var entity in EntityManager.Instance.MapCharacter.Values)
            if (entity is CharacterEntity figure && figure.EntityBid == bid && figure.EntitySid == sid) Show(figure, isEnter);
    }

    public static void SetObjActive(CharacterEntity entity, bool isShow)
    {
        entity.ActiveCharacterInstance(isShow);
        if (!isShow && TargetManager.Instance.curTargetId == entity.entityId) TargetManager.Instance.ClearTarget(entity.entityId);
    }

    void Show(CharacterEntity entity, bool isShow)
    {
        SetObjActive(entity, isShow);
        string plate = isShow ? NotificationNames.CREAT_HEAD_UI : NotificationNames.DEL_HEAD_UI;
        MessageController.Instance.SendNotification(plate, this, entity.entityId);
    }
}
