/// <summary>Leads the player to the next foes of the place, where the auto-battle begins.</summary>
public sealed partial class HangUpManager
{
    static readonly Action<EventArgsAStarFind> fightOn = static _ => Instance.SetState(true);

    /// <summary>Metres from a foe at which he stops. Who shoots doesn't walk up to its feet.</summary>
    public static float Reach
    {
        get
        {
            const float wellWithin = .9f;
            float reach = SkillLogicPrototype.Of(Skills.CurNormalSkillId)?.castDistance ?? 0;
            return Math.Max(reach * wellWithin, MapTransferManager.Near);
        }
    }

    /// <summary>To the nearest foe that he sees. Where none is left, to the nearest camp that he doesn't see.</summary>
    public void GoToFoes()
    {
        if (EntityManager.User is not { } user) return;
        var foe = Targets.NearestFoe(user.position, foe => foe is NPCEntity && !IsBesideBoss(foe) && !IsGivenUp(foe));
        if ((foe?.position ?? CampBeyond(user.position)) is { } place)
            MapTransferManager.TransferMapNone(SceneParamManager.Instance.SceneId, place, fightOn, Reach);
    }

    /// <summary>
    /// How a walk ends that he begins now. It breaks the auto-battle off, which goes on at the goal if that lies in a battle.
    /// </summary>
    public Action<EventArgsAStarFind>? AtGoal =>
        SceneParamManager.Instance.IsInstance && (IsHangUp || MapTransferManager.Goal?.ActionCallback == fightOn) ? fightOn : null;

    static Vector3? CampBeyond(Vector3 here) =>
        BeyondSight(here).FirstOrDefault(static row => NPCPrototype.Of(row.NPCID) is { MonsterAttrId: > 0, MonsterType: 0 })?.BirthPositon;

    /// <summary>Who belongs into this scene where the server doesn't show him who is there, the nearest first.</summary>
    static IEnumerable<SceneNPCPrototype> BeyondSight(Vector3 here)
    {
        int sight = RenderAdapter.CurrentRow()?.ServerViewDistance ?? 0;
        return SceneNPCPrototype.All
            .Where(row => row.SceneID == SceneParamManager.Instance.SceneId
                && !InteractManager.IsInInteractionDistance(here, row.BirthPositon, sight))
            .OrderBy(row => InteractManager.GetDistance(here, row.BirthPositon));
    }
}
