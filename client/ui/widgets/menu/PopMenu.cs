using Engine.UI;

/// <summary>What the player can do with somebody, beside the pointer. There is one menu; a click elsewhere closes it.</summary>
public sealed class PopMenu : Component
{
    static PopMenu? currentPopMenu;

    [Child("Grid")] readonly Table uiTable = null!;
    [Child("Back")] readonly Widget back = null!;

    readonly List<ButtonFunctionBase> buttonFunctionList = [];
    int currentPopMenuPrototypeID = -1;

    /// <param name="prototypeID">The menu's row in the table of menus.</param>
    /// <param name="buttonFunctionParams">What each deed is told, like the player's number.</param>
    /// <param name="isScreenPos">The position is in pixels, as the pointer's is; else in the interface's units.</param>
    public static void Show(int prototypeID, Vector3 position,
        Dictionary<EnumButtonFunction, object?>? buttonFunctionParams, bool isScreenPos)
    {
        if (UIRoot.Current is not { } root) return;
        if (currentPopMenu == null) currentPopMenu = UIUtility.LoadAndInstance<PopMenu>(root.Node, nameof(PopMenu));
        currentPopMenu?.ShowPopMenu(prototypeID, position, buttonFunctionParams ?? [], isScreenPos);
    }

    public static void Hide()
    {
        if (currentPopMenu != null) currentPopMenu.HidePopMenu();
    }

    /// <summary>The next menu is made anew.</summary>
    public static void Init()
    {
        if (currentPopMenu != null) currentPopMenu.Node.Destroy();
        currentPopMenu = null;
    }

    protected override void OnEnabled() => OpenLists.Add(Node, HidePopMenu);

    protected override void OnDisabled() => OpenLists.Remove(Node);

    protected override void OnStep()
    {
        if (Input.SecondaryPressed) OpenLists.CloseBeside(Pointers.NodeAt(Input.Pointer));
    }

    void ShowPopMenu(int prototypeID, Vector3 position, Dictionary<EnumButtonFunction, object?> buttonFunctionParams, bool isScreenPos)
    {
        Screens.Set2Top(Node);
        Node.Active = true;
        if (prototypeID != currentPopMenuPrototypeID) Rebuild(prototypeID, buttonFunctionParams);
        foreach (var function in buttonFunctionList)
        {
            function.RefreshParam([buttonFunctionParams.GetValueOrDefault(function.ButtonFunctionType)]);
            function.Refresh();
        }
        uiTable.Reposition();
        var buttons = Bounds.Of(uiTable.Node);
        Node.Active = !buttons.IsNone;
        back.Size = buttons.Size + new Vector2(2 * uiTable.Node.LocalPosition.X);
        Node.LocalPosition = isScreenPos ? Beside(UIRoot.Current!.FromPixels(new(position.X, position.Y))) : position;
    }

    void HidePopMenu() => Node.Active = false;

    void Rebuild(int prototypeID, Dictionary<EnumButtonFunction, object?> buttonFunctionParams)
    {
        currentPopMenuPrototypeID = prototypeID;
        buttonFunctionList.Clear();
        Utilities.DestroyChildren(uiTable.Node);
        if (UIUtility.LoadUIControl("Button_PopMenu") is not { } popMenuButton) return;
        foreach (int id in ViewListPrototype.Of(prototypeID)?.Viewlist ?? [])
        {
            var type = (EnumButtonFunction)id;
            var node = uiTable.Node.AddChild(popMenuButton);
            if (ButtonFunctionBase.CreateButtonFunction(type, node.Get<Button>(),
                [buttonFunctionParams.GetValueOrDefault(type)]) is not { } function)
            {
                node.Destroy();         // nobody would answer its click
                continue;
            }
            if (ViewTypePrototype.Of(id) is { } row)
                node.GetBelow<Label>(inactiveToo: true)!.Text = row.Name;
            buttonFunctionList.Add(function);
            node.OnClick(function.OnButtonClick);
        }
    }

    /// <summary>Below and to the right of a point; above it, or to its left, where the window ends.</summary>
    Vector3 Beside(Vector3 point)
    {
        var root = UIRoot.Current!;
        if (point.Y - back.Height < -root.Height / 2) point.Y += back.Height;
        if (point.X + back.Width > root.Width / 2) point.X -= back.Width;
        return point;
    }
}
