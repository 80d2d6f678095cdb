using Engine.UI;

/// <summary>A name on the map's picture. A click walks the player to that NPC and selects it, or just to that place.</summary>
public sealed class NpcListItem : Component
{
    public void SetContent(NpcListPrototype row, MapCurrentUI map)
    {
        Node.Get<Label>()!.Text = row.TotalName;
        (Node.Name, Node.LocalPosition) = ($"{row.PrototypeId}", row.pos);
        Node.OnClick(row.NpcId == 0 ? map.EventClickTexture : () => WalkTo(row.NpcId));
        if (row.boosHome != 0) this.Follow(() => RefreshTime(row), NotificationNames.GAMETIMECOUNT_ONESECOND);
    }

    void RefreshTime(NpcListPrototype row) =>
        Node.Get<Label>()!.Text = BossHomeModule.Instance.GetBossReliveTime(row.boosHome) is > 0 and var left
            ? $"{row.TotalName}\n[e6372e]{Utilities.GetTimeColddownString(left)}[-]" : row.TotalName;

    static void WalkTo(int npcId)
    {
        var place = PrototypeManager.Instance.GetTableList<SceneNPCPrototype>()
            .Find(row => row.NPCID == npcId && row.SceneID == SceneParamManager.Instance.SceneId);
        if (place is null) return;
        MapTransferManager.TransferMapNone(place.BirthPositon, _ => EventAStarFindEnd(npcId), MapTransferManager.Near);
    }

    /// <summary>Of several alike, like two gatekeepers, the one that he has walked to.</summary>
    static void EventAStarFindEnd(int npcId)
    {
        if (EntityManager.User is not { } user) return;
        var npc = EntityManager.Instance.MapCharacter.Values.OfType<NPCEntity>().Where(entity => entity.EntitySid == npcId)
            .MinBy(entity => InteractManager.GetDistance(entity.position, user.position));
        if (npc is null) return;
        UIControlCenter.UIManager.CloseUI(EnumUIType.Panel_MapUI);      // or it would be back after the talk
        TargetManager.Instance.SelectTarget(npc);
    }
}
