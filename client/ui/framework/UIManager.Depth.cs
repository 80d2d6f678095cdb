using Engine.UI;

/// <summary>Which screen is nearer to the player, and buttons that can be found by their sign.</summary>
public sealed partial class UIManager
{
    /// <summary>Screens with figures or effects in them, which stand in front of each other.</summary>
    readonly List<Node> listDepthUI = [];

    readonly List<ButtonScript> buttonList = [];

    /// <summary>Puts a screen's panels above those of all other normal screens; among each other they stay as they are.</summary>
    public void Set2Top(Node go, bool isSortOrder = false)
    {
        var own = go.GetAllBelow<Panel>(inactiveToo: true);
        if (own.Count == 0) return;
        foreach (var panel in own) panel.UsesSortingOrder = false;
        var all = new List<Panel>();
        foreach (var record in listAllOpenUI)
            if (record.UIType != EnumUIType.Panel_PowerSaving && !record.Gone) record.UIObj.CollectBelow(all, inactiveToo: true);
        int top = all.Except(own).Select(panel => panel.Depth).Append(0).Max();
        int low = Math.Min(0, own.Min(panel => panel.Depth));
        foreach (var panel in own) panel.Depth += top + 1 - low;
    }

    /// <summary>Puts a new part of a screen above the rest of it. What popped up over that screen stays on top.</summary>
    public void LiftWithin(Node part)
    {
        int depth = DepthOf(listAllOpenUI.Find(record => !record.Gone && record.UIObj.Holds(part))?.UIObj) ?? int.MaxValue;
        var above = listAllOpenUI.Where(record => !record.Gone && DepthOf(record.UIObj) > depth).OrderBy(record => DepthOf(record.UIObj));
        Set2Top(part);
        foreach (var record in above.ToList()) Set2Top(record.UIObj);

        static int? DepthOf(Node? screen) => screen?.Get<Panel>()?.Depth;
    }

    /// <summary>Puts a node in front of all that came here before; one that is known stays where it is.</summary>
    public void SetDepthToTop(Node go, int gap = 200)
    {
        SortDepthList();
        if (listDepthUI.Contains(go)) return;
        float front = listDepthUI.Select(node => MathF.Abs(node.LocalPosition.Z)).Append(0).Max();
        go.LocalPosition = go.LocalPosition with { Z = -(front + gap) };
        listDepthUI.Add(go);
    }

    public void SetPanelDepth(Node? panelObj, int depth)
    {
        if (panelObj != null && panelObj.Get<Panel>() is { } panel) panel.Depth = depth;
    }

    /// <summary>A node no longer stands in front of others.</summary>
    public void RetrieveDepth(Node? go)
    {
        if (go == null) return;
        listDepthUI.Remove(go);
        SortDepthList();
    }

    public void AddButtonScript(ButtonScript button)
    {
        if (!buttonList.Contains(button)) buttonList.Add(button);
    }

    public void RemoveButtonScript(ButtonScript button) => buttonList.Remove(button);

    /// <summary>The first button of that sign.</summary>
    public ButtonScript? GetButtonScript(string buttonId) => buttonList.Find(button => button != null && button.IsMatching(buttonId));

    /// <summary>Closes the gaps that closed screens have left.</summary>
    void SortDepthList()
    {
        const float gap = 300;
        listDepthUI.RemoveAll(node => node == null);
        float reached = 0;
        foreach (var node in listDepthUI)
        {
            if (MathF.Abs(node.LocalPosition.Z) <= reached + gap) continue;
            reached += gap;
            node.LocalPosition = node.LocalPosition with { Z = -reached };
        }
    }
}
