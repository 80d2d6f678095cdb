using System.Collections;
using Engine.Sequencer;

/// <summary>Puts a real model into the actor's track on its node, before the cut-scene plays.</summary>
public abstract class CutSceneInfo : Component
{
    [Setting] public Vector3 StartPosition { get; set; }
    [Setting] public Vector3 StartRotation { get; set; }
    [Setting] public bool IsUseStartParam { get; set; } = true;

    /// <summary>A note of those who stage the scene.</summary>
    [Setting] public string EditorModelPath { get; set; } = "";

    ActorTrackGroup? Group => Node.Get<ActorTrackGroup>();

    /// <summary>The new actor takes the place of a stand-in. Without a new one, the stand-in only goes.</summary>
    public static bool ReplaceActor(ActorTrackGroup? actorTrackGroup, Node? actor)
    {
        if (actorTrackGroup is null) return false;
        if (actorTrackGroup.Actor is { } old)
        {
            if (actor is not null) ObjectCommon.SetObjLayer(actor, old.Layer, recursively: true);
            actor?.SetParent(old.Parent, keepWorld: false);
            actor?.Place(old.LocalPosition, old.LocalRotation, old.LocalScale);
            old.DestroyNow();
        }
        actorTrackGroup.Actor = actor;
        return actor is not null;
    }

    public abstract IEnumerator ReplaceActorAsync();

    // For those who stage a scene.

    public void MakeDemoObject() => ReplaceActor(Group, null);

    public void MakeDemoObjectToRightPosition()
    {
        if (ActorOrError() is { } actor) Stand(actor, StartPosition, StartRotation);
    }

    public void MakeStartParam()
    {
        if (ActorOrError() is { } actor) (StartPosition, StartRotation) = (actor.Position, Rotations.ToAngles(actor.Rotation));
    }

    /// <summary>An NPC's model, which lives as long as the slot; none for an unknown row.</summary>
    internal static Node? LoadNpc(int id, Component slot)
    {
        if (NPCPrototype.Of(id) is not { } row) return null;
        var asset = AssetBundleManager.Instance.GetRoleBatch(row.ModelName);
        if (CharacterInstance.LoadNow(asset) is not Node pooled) return null;
        var model = pooled.Copy(slot.Node);     // a scene may hide its bones: such a one must not get back into the pool
        CharacterInstance.GiveBack(pooled);
        ObjectCommon.SetObjLayer(model, slot.Node.Layer, recursively: true);
        model.LocalScale = new(row.ScaleRate);
        Utilities.CharacterPlayAnimation(model, LogicStateBase.IDLE);
        return model;
    }

    internal static void Stand(Node actor, Vector3 place, Vector3 angles) =>
        (actor.Position, actor.Rotation) = (place, Rotations.FromAngles(angles));

    protected void Cast(Node model)
    {
        if (IsUseStartParam) Stand(model, StartPosition, StartRotation);
        ReplaceActor(Group, model);
    }

    Node? ActorOrError()
    {
        if (Group?.Actor is null) LogCtrl.Error($"{Node.Path} has no actor.");
        return Group?.Actor;
    }
}

/// <summary>The player himself, as he is dressed now.</summary>
public sealed class CutSceneMe : CutSceneInfo
{
    public override IEnumerator ReplaceActorAsync()
    {
        var own = EntityManager.User?.characterInstance;
        own?.TakeUpWeapon();
        if (own?.GetModelClone() is not { } goMe) yield break;
        goMe.Parent = Node;
        Utilities.CharacterPlayAnimation(goMe, LogicStateBase.IDLE);
        Cast(goMe);
    }
}

/// <summary>Somebody of the NPC table.</summary>
public sealed class CutSceneUser : CutSceneInfo
{
    [Setting] public int CharacterId { get; set; }
    [Setting] public bool IsShowDefault { get; set; } = true;

    public override IEnumerator ReplaceActorAsync()
    {
        if (LoadNpc(CharacterId, this) is not { } model) yield break;
        Cast(model);
        model.Active = IsShowDefault;
    }
}
