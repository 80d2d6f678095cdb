/*
 * Adds the siege's marks to the map page when the scene is a FortressWar. Gates are drawn straight
 * from a setting, while an attacker's relive points wait for the server's answer, which arrives as
 * a notification with the chosen index. Both kinds go through AddMark, which scales by _texWidth
 * and _texHeight, so InitFortress must run after the picture has been fitted.
 */
using Engine.UI;

/// <summary>In a siege the map also shows the gates, and where the attackers rise again.</summary>
public sealed partial class MapCurrentUI
{
    const int gatesSetting = 5032;

    [Child("textureCurrent/objectItemNode/reNode")] readonly Node reNode = null!;
    [Child("textureCurrent/objectItemNode/gateNode")] readonly Node gateNode = null!;

    void InitFortress(SceneMapPrototype row)
    {
        if (row.SceneType != EnumSceneType.FortressWar) return;
        if (FortressModule.Instance.IsAttacker) FortressModule.Instance.SendGetRelivePoint();
        loadFortGate();
    }

    void EventRefreshRelivePoint(Notification notification)
    {
        if (_mapData is { } row && notification.Content is GCGetReliveIndexResult chosen) ShowRelivePoints(row, chosen.Index);
    }

    /// <summary>Who may choose among the points sees them all, the others only the chosen one.</summary>
    void ShowRelivePoints(SceneMapPrototype row, int chosen)
    {
        // The old marks go first, because each answer and each click draws the whole set anew.
        Utilities.DestroyChildren(reNode);
        foreach (var (index, point) in row.fortressUIRelivePoint.Index())
        {
            if (index != chosen && !FortressModule.UserCommands) continue;
            AddMark(reNode, "FortressReliveItem", point).Get<FortressReliveItem>()!.Init(index == chosen, () => fortItem_Click(row, index));
        }
    }

    void fortItem_Click(SceneMapPrototype row, int index)
    {
        // The marks change at once, without waiting for the server; a later answer redraws them
        // with the index that it carries.
        ShowRelivePoints(row, index);
        FortressModule.Instance.SendSetRelivePoint(index);
    }

    /// <summary>The setting lists each gate's NPC and place.</summary>
    void loadFortGate()
    {
        foreach (string gate in XmlUtil.ParseString(SystemPrototype.GetStringParam(gatesSetting), XmlUtil.Bar))
        {
            // An entry without exactly four numbers ends the whole method, so the gates listed
            // after it are not drawn either.
            if (XmlUtil.ParseString<float>(gate, XmlUtil.Commas) is not [var npc, var x, var y, var z]) return;
            AddMark(gateNode, "FortressGateItem", new(x, y, z)).Get<FortressGateItem>()!.Init((int)npc);
        }
    }

    Node AddMark(Node parent, string control, Vector3 place)
    {
        var mark = parent.AddChild(UIUtility.LoadUIControl(control)!);
        mark.LocalPosition = MapManager.WorldConvertToUI(_mapData, place, _texWidth, _texHeight);
        return mark;
    }
}
