using Engine.UI;

/// <summary>Makes live screens of their files.</summary>
public sealed class UIResourceManager
{
    public const string Folder = "Prefabs/UI/";

    /// <summary>
    /// A new screen with its class on it; none when its file is missing or it stands there already. A screen without a class
    /// is driven by the component that its file carries.
    /// </summary>
    /// <param name="above">The screen belongs to the top layer.</param>
    public BaseUI? CreatePrefabPanel(EnumUIType uiType, string path, Type? classType, bool isEnablelua = false, bool above = false)
    {
        if (ResourcesLoad(path) is not { } template) return null;
        bool exclusive = !above && SystemPrototype.ContainExclusiveUI((int)uiType);
        var parent = above ? UIControlCenter.TopUIParent : exclusive ? UIControlCenter.MovieUIParent : UIControlCenter.UIParent;
        string name = uiType.ToString();
        if (parent.Children.Any(child => child.Name == name && !child.Ending)) return null;
        if (exclusive) Screens.AddMovieParentUIList(uiType);
        var screen = template.Copy(parent);
        screen.Name = name;
        screen.Layer = GameLayer.UI;
        screen.LocalPosition = Vector3.Zero;
        screen.LocalScale = Vector3.One;
        screen.Need<Panel>();
        var ui = classType is not null && classType.IsAssignableTo(typeof(BaseUI)) ? (BaseUI)screen.Add(classType) : screen.Need<BaseUI>();
        ui.OnInit(uiType, null);
        return ui;
    }

    /// <summary>A new copy of something that isn't in the screen table, above all screens; none when it is missing.</summary>
    /// <param name="z">The higher below zero, the nearer to the player.</param>
    public Node? ShowAbove(string name, float z)
    {
        if (ResourcesLoad(name) is not { } template) return null;
        var node = template.Copy(UIControlCenter.TopUIParent);
        (node.Layer, node.LocalPosition, node.LocalScale) = (GameLayer.UI, new(0, 0, z), Vector3.One);
        node.Need<Panel>();
        return node;
    }

    /// <summary>The template of a screen, by its name or a path that ends with it.</summary>
    public Node? ResourcesLoad(string name)
    {
        if (name.AsSpan().ContainsAny('/', '\\')) name = Utilities.GetFileNameWithoutExtension(name);
        if (AssetBundleManager.Instance.LoadUI(name) is Node template) return template;
        LogCtrl.Debug("UI 预设路径错误" + name);
        return null;
    }
}
