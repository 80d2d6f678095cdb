using Engine.UI;

/// <summary>A name on the map's picture. A click walks the player to that NPC and selects it, or through the portal there.</summary>
public sealed class NpcListItem : Component
{
    NpcListPrototype data = null!;
    MapCurrentUI mapCurrentUI = null!;

    /// <summary>Of several NPCs alike, like the robbers of four camps, the one beside this name.</summary>
    SceneNPCPrototype? home;

    static bool IsInTerritory => SceneParamManager.Instance.EquipType(EnumSceneType.WarGroup);

    Label uiLabel => Node.Get<Label>()!;

    public void SetContent(NpcListPrototype row, MapCurrentUI map)
    {
        (data, mapCurrentUI) = (row, map);
        (Node.Name, Node.LocalPosition) = ($"{row.PrototypeId}", row.pos);
        Node.OnClick(EventClickbtn);
        var here = map.GetPosition(Node.Position);
        home = SceneNPCPrototype.All.Where(npc => npc.NPCID == row.NpcId && npc.SceneID == SceneParamManager.Instance.SceneId)
            .MinBy(npc => InteractManager.GetDistance(npc.BirthPositon, new(here.X, 0, here.Y)));
        RefreshTime();
    }

    /// <summary>Under a slain boss stands the time until he is back. A robbers' camp loses its name with its chief.</summary>
    public void RefreshTime()
    {
        Node.Active = home is null || !IsDeserted(home);
        long left = data.boosHome == 0 ? 0 : BossHomeModule.Instance.GetBossReliveTime(data.boosHome);
        uiLabel.Text = left > 0 ? $"{data.TotalName}\n[e6372e]{Utilities.GetTimeColddownString(left)}[-]" : data.TotalName;
    }

    void EventClickbtn()
    {
        if (data.NpcId == 0) mapCurrentUI.WalkTo(Node.Position);      // the name's ends lie many metres beside it
        else if (home is not null)
            MapTransferManager.TransferMapNone(home.SceneID, home.BirthPositon, _ => EventAStarFindEnd(home), MapTransferManager.Near);
    }

    /// <summary>Who may be meant by the name. A robber chief who has been called out is another NPC, but still in his camp.</summary>
    static IEnumerable<NPCEntity> Bearers(SceneNPCPrototype home)
    {
        const float camp = 8;
        return EntityManager.Instance.MapCharacter.Values.OfType<NPCEntity>().Where(npc => IsInTerritory
            ? InteractManager.IsInInteractionDistance(npc.position, home.BirthPositon, camp)
            : npc.EntitySid == home.NPCID);
    }

    /// <summary>The player is near enough to see that nobody is left in the camp.</summary>
    static bool IsDeserted(SceneNPCPrototype home) =>
        IsInTerritory && EntityManager.User is { } user && RenderAdapter.CurrentRow() is { ServerViewDistance: var sight }
        && InteractManager.IsInInteractionDistance(user.position, home.BirthPositon, sight) && !Bearers(home).Any();

    /// <summary>Of several alike, like two gatekeepers, the one that he has walked to.</summary>
    static void EventAStarFindEnd(SceneNPCPrototype home)
    {
        if (EntityManager.User is not { } user) return;
        var npc = Bearers(home).MinBy(entity => InteractManager.GetDistance(entity.position, user.position));
        if (npc is null) return;
        Screens.CloseUI(EnumUIType.Panel_MapUI);      // or it would be back after the talk
        TargetManager.Instance.SelectTarget(npc);
    }
}
