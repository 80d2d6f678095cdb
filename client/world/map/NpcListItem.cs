using Engine.UI;

/// <summary>A name on the map's picture. A click walks the player to that NPC and selects it, or through the portal there.</summary>
public sealed class NpcListItem : Component
{
    NpcListPrototype data = null!;
    MapCurrentUI mapCurrentUI = null!;

    Label uiLabel => Node.Get<Label>()!;

    public void SetContent(NpcListPrototype row, MapCurrentUI map)
    {
        (data, mapCurrentUI) = (row, map);
        (Node.Name, Node.LocalPosition) = ($"{row.PrototypeId}", row.pos);
        Node.OnClick(EventClickbtn);
        RefreshTime();
    }

    /// <summary>Under a slain boss stands the time until he is back.</summary>
    public void RefreshTime()
    {
        long left = data.boosHome == 0 ? 0 : BossHomeModule.Instance.GetBossReliveTime(data.boosHome);
        uiLabel.Text = left > 0 ? $"{data.TotalName}\n[e6372e]{Utilities.GetTimeColddownString(left)}[-]" : data.TotalName;
    }

    void EventClickbtn()
    {
        if (data.NpcId == 0) mapCurrentUI.WalkTo(Node.Position);      // the name's ends lie many metres beside it
        else WalkTo(data.NpcId);
    }

    /// <summary>Of several alike, like the robbers of four camps, to the one beside this name.</summary>
    void WalkTo(int npcId)
    {
        var here = mapCurrentUI.GetPosition(Node.Position);
        var place = SceneNPCPrototype.All.Where(row => row.NPCID == npcId && row.SceneID == SceneParamManager.Instance.SceneId)
            .MinBy(row => InteractManager.GetDistance(row.BirthPositon, new(here.X, 0, here.Y)));
        if (place is null) return;
        MapTransferManager.TransferMapNone(place.SceneID, place.BirthPositon, _ => EventAStarFindEnd(npcId), MapTransferManager.Near);
    }

    /// <summary>Of several alike, like two gatekeepers, the one that he has walked to.</summary>
    static void EventAStarFindEnd(int npcId)
    {
        if (EntityManager.User is not { } user) return;
        var npc = EntityManager.Instance.MapCharacter.Values.OfType<NPCEntity>().Where(entity => entity.EntitySid == npcId)
            .MinBy(entity => InteractManager.GetDistance(entity.position, user.position));
        if (npc is null) return;
        Screens.CloseUI(EnumUIType.Panel_MapUI);      // or it would be back after the talk
        TargetManager.Instance.SelectTarget(npc);
    }
}
