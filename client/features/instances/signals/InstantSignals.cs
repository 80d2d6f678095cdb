// The functions that are over as soon as they have acted. Each summary names the parameters of its row.

/// <summary>A function that this client has nothing to show for.</summary>
public abstract class DungeonSignalLogged : DungeonSignalAffectHandle
{
    protected override void Act() { }
}

/// <summary>"frames|seconds".</summary>
public sealed class DungeonSignalSequenceFrameAffect : DungeonSignalLogged;

/// <summary>"layer".</summary>
public sealed class DungeonSignalPlayerNavmeshWalkableAffect : DungeonSignalLogged
{
    protected override string Description => $"设置玩家行走面层级 = {Int(0)}";
}

/// <summary>"state".</summary>
public sealed class DungeonSignalDungeonTipsGruide : DungeonSignalLogged;

/// <summary>A speech bubble: "object|message|seconds".</summary>
public sealed class DungeonSignalNPCTalkAffect : DungeonSignalAffectHandle
{
    const int usualSeconds = 5;

    protected override void Act()
    {
        if (Figure(0) is not { } npc) LogCtrl.Debug($"找不到ID：{Text(0)} 的怪物！！！");
        else ChatModule.Instance.CreateNpcBubble(npc, LangStringDefine.GetString(Int(1)), Int(2) == 0 ? usualSeconds : Int(2));
    }
}

/// <summary>"sound".</summary>
public sealed class DungeonSignalNPCSoundAffect : DungeonSignalAffectHandle
{
    int SoundEffectId => Int(0);

    protected override void Act() => AudioManager.Instance.PlayAudio(SoundEffectId);
}

/// <summary>"effect|place|angles".</summary>
public sealed class DungeonSignalPlayEffectOnPositionAffect : DungeonSignalAffectHandle
{
    Vector3 orientation => Place(2);

    protected override void Act() => ParticelAttachManager.Instance.AddAttachFxByEffectID(Int(0), 0, position: Place(1), face: orientation);
}

/// <summary>A barrier lets the player through: "object".</summary>
public sealed class DungeonSignalOpenDoorAffect : DungeonSignalAffectHandle
{
    protected override string Description => $"取消空气墙 npcid:{Text(0)}";

    protected override void Act() => DynamicEntityBlockMgr.Instance.DeleteDynamicEntity(Figure(0));
}

/// <summary>"object|move".</summary>
public sealed class DungeonSignalNPCDoActionAffect : DungeonSignalAffectHandle
{
    protected override void Act()
    {
        if (Figure(0) is { } npc) npc.characterInstance?.PlayAnimation(Text(1));
        else LogCtrl.Error($"找不到ID:{Text(0)}的NPC");
    }
}

/// <summary>"effect|object|1" starts it; any other last number ends it.</summary>
public sealed class DungeonSignalPlayEffectOnHangPointAffect : DungeonSignalAffectHandle
{
    protected override void Act()
    {
        if (Figure(1) is not { } bearer) return;
        if (Int(2) == 1) bearer.AddEffect(Int(0));
        else ParticelAttachManager.Instance.DestoryAttachedFxByEntityId(bearer.entityId, Int(0));
    }
}

/// <summary>The dungeon's clock starts anew: "milliseconds".</summary>
public sealed class DungeonSignalMissionComplete : DungeonSignalAffectHandle
{
    protected override void Act() => MessageController.Instance.SendNotification(NotificationNames.DUNGEON_RESET_TIME, null, Int(0));
}

/// <summary>Somebody picks a thing up, or with 0 puts it down: "1|object, or -1 for the player|the thing's NPC row".</summary>
public sealed class DungeonSignalAttachSomething : DungeonSignalAffectHandle
{
    const long player = -1;

    int attachObjId => Int(2);

    protected override void Act()
    {
        var bearer = Long(1) == player ? EntityManager.User : Figure(1);
        if (bearer is null) LogCtrl.Error($"找不到ID:{Text(1)}的NPC！");
        else if (NPCPrototype.Of(attachObjId) is not { } row)
            throw new FormatException($"There is no Npc {attachObjId}.");
        else if (Int(0) == 0) bearer.characterInstance?.UnAttchingSth(row.HangingPoint);
        else PickUp(bearer, row);
    }

    static void PickUp(CharacterEntity bearer, NPCPrototype thing)
    {
        bearer.Attach(bearer.characterInstance?.Carry(thing.ModelName), EAttachMode.UserBone, thing.HangingPoint);
        if (bearer == EntityManager.User) ModuleHelper.dungeonModule?.CarriedAt.Add(thing.HangingPoint);
    }
}
