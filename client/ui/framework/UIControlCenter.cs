using Engine.UI;

/// <summary>Owns the managers of all screens, and the nodes below which screens live.</summary>
[Unlisted]
public sealed class UIControlCenter : Singleton<UIControlCenter>
{
    Node? uiParent, movieUIParent, topUIParent;
    UIManager uiManager = new();
    UIResourceManager resourceManager = new();
    UIExtraManager uiExtraManager = new();
    UIPanelManager panelManager = new();

    public static UIManager UIManager => Instance.uiManager;
    public static UIResourceManager ResourceManager => Instance.resourceManager;
    public static UIExtraManager UIExtraManager => Instance.uiExtraManager;
    public static UIPanelManager UIPanelManager => Instance.panelManager;

    public static Camera? UICamera => UIRoot.Current?.Camera;

    /// <summary>The parent of normal screens.</summary>
    public static Node UIParent => Parent(ref Instance.uiParent, "UIParent");

    /// <summary>The parent of exclusive screens; while there are any, the normal ones are out of view.</summary>
    public static Node MovieUIParent => Parent(ref Instance.movieUIParent, "MovieUIParent");

    /// <summary>The parent of what stays in view above all screens, exclusive ones too: boxes, tips, the connecting panel.</summary>
    public static Node TopUIParent => Parent(ref Instance.topUIParent, "TopUIParent");

    /// <summary>A new game begins with nothing open.</summary>
    public override void On_Init()
    {
        uiManager = new();
        resourceManager = new();
        uiExtraManager = new();
        panelManager = new();
    }

    /// <summary>Closes everything. The managers stay.</summary>
    public override void On_Destroy()
    {
        panelManager.CloseConnectingUI();
        panelManager.CloseAllBoxes();
        uiManager.CloseAllUI();
        panelManager.CloseAllTopUI();
    }

    static Node Parent(ref Node? parent, string name) =>
        parent != null ? parent! : parent =
            new Node(name, UIRoot.Current?.Node ?? Node.FindInScenes("MainGame/UIRoot")) { Layer = GameLayer.UI };
}
