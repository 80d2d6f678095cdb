using Engine.UI;

/// <summary>A page behind a toggle. It is made when it is first shown.</summary>
public class ToggleUIDataBase
{
    ClickToggleHandler? _eventClickToggle;
    protected Node? _parent;

    public int Index { get; internal set; } = -1;

    public Toggle ItemToggle { get; private set; } = null!;

    /// <summary>None until the page has been shown.</summary>
    public Node? UiGameObject { get; protected set; }

    /// <summary>The control that the page is a copy of.</summary>
    public string ObjPath { get; private set; } = "";

    /// <summary>Says whether all that a page needs is there; the log tells what is missing.</summary>
    public bool Initial(string path, Node? parent, Toggle? toggle, ClickToggleHandler? eventClickToggle, int index)
    {
        ObjPath = path;
        _parent = parent;
        ItemToggle = toggle!;
        _eventClickToggle = eventClickToggle;
        Index = index;
        return Check(path != "", "Path") & Check(toggle != null, "Toggle") & Check(parent != null, "Parent");

        bool Check(bool good, string what)
        {
            if (!good) LogCtrl.Error($"Initial Error {what}    {path}");
            return good;
        }
    }

    public EnumActiveType AskToShow(bool isClick) => _eventClickToggle?.Invoke(ItemToggle, Index, isClick) ?? EnumActiveType.Normal;

    public virtual void ActiveGameObject()
    {
        if (UiGameObject == null) LoadGameObject();
        else UiGameObject.Active = true;
    }

    public virtual void DisableUIGameObject() => Utilities.SetActive(UiGameObject, false);

    public virtual void LoadGameObject()
    {
        if (UIUtility.LoadUIControl(ObjPath) is not { } template)
        {
            LogCtrl.Error(" LoadGameObject Is Null  " + ObjPath);
            return;
        }
        UiGameObject = _parent!.AddChild(template);
        Screens.LiftWithin(UiGameObject);
    }

    public virtual void OnRelease()
    {
        if (UiGameObject != null) UiGameObject.DestroyNow();
    }
}
