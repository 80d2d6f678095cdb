using Engine.UI;

/// <summary>What screens of every feature use: controls, and colours of conditions.</summary>
public static partial class UIUtility
{
    const string Unmet = "[FF8D78]";

    /// <summary>The template of a control, to be copied; none when there is no such control.</summary>
    public static Node? LoadUIControl(string name) => AssetBundleManager.Instance.LoadUIControl(name) as Node;

    /// <summary>A copy of a control below a node, with a component of its own on it.</summary>
    /// <param name="isTop">Lifts the copy's panels above all other screens.</param>
    public static T? LoadAndInstance<T>(Node? parent, string name, bool isTop = false) where T : Component, new()
    {
        var item = LoadAndInstance<T>(parent, LoadUIControl(name), isTop);
        if (item is null) Log.Error($" item Is null  Parent : {parent}   Name {name}");
        return item;
    }

    public static T? LoadAndInstance<T>(Component? parent, string name, bool isTop = false) where T : Component, new() =>
        LoadAndInstance<T>(parent == null ? null : parent.Node, name, isTop);

    public static T? LoadAndInstance<T>(Node? parent, Node? template, bool isTop = false) where T : Component, new()
    {
        if (parent == null)
        {
            Log.Error(" Parent Is null  ");
            return null;
        }
        if (template == null) return null;
        var item = parent.AddChild(template).Need<T>();
        item.BindChildren();        // it is often filled at once, also where its parent is still hidden
        if (isTop) Screens.Set2Top(item.Node);
        return item;
    }

    /// <summary>Shows a text, in red when its condition isn't met.</summary>
    public static void SetLabelText(Label? label, string msg, bool meetCondition)
    {
        if (label == null) Log.Error("要设置的label为空");
        else label.Text = GetConditionStr(msg, meetCondition);
    }

    public static string GetConditionStr(string msg, bool meetCondition) => meetCondition ? msg : $"{Unmet}{msg}[-]";

    public static void SetIconColor(Widget? icon, EnumIconColor type)
    {
        if (icon != null) icon.Look = type == EnumIconColor.Gray ? CanvasLook.Grey : CanvasLook.Plain;
    }
}
