using Engine.UI;

/// <summary>A window with a menu whose entries come and go, and the chosen entry's page beside it.</summary>
public abstract class MenuWindowUI : WindowUI, IRedPointable
{
    [Child("content/viewMenu/tableMenu")] readonly UITableCellSmooth _tableMenu = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    protected Dictionary<int, GiftMeunItem> _mapMenu { get; } = [];

    /// <summary>The chosen entry's id; 0 before the first choice.</summary>
    public int CurrentType { get; protected set; }

    public abstract void RefreshRedPoint(EnumSystemOpen systemOpen, bool show);

    public override void OnLoad() => MainUIRedPointListioner.RegisterRedPoint(this);

    public override void OnRelease()
    {
        GiftManager.HideTipsGameReward();
        MainUIRedPointListioner.UnResgisterRedPoint(this);
    }

    protected override void OnClickedBeside() => GiftManager.HideTipsGameReward();

    protected virtual bool MayShow(int id) => true;

    protected GiftMeunItem AddEntry(int id, MenuPage page, object?[]? parameters = null)
    {
        var node = _tableMenu.Node.AddChild(UIUtility.LoadUIControl("Gift_MenuItem")!);
        node.Name = $"{id}";
        var entry = _mapMenu[id] = node.Need<GiftMeunItem>();
        page.AddTo(pages, entry.ToggleItem, EventClickToggle, id, parameters);
        return entry;
    }

    /// <summary>The page goes with it.</summary>
    protected void RemoveEntry(int id)
    {
        if (!_mapMenu.Remove(id, out var entry)) return;
        pages.Switcher.RemoveData(id);
        entry.Node.DestroyNow();
    }

    protected void Select(int id)
    {
        if (_mapMenu.ContainsKey(id)) pages.Switcher.ActiveObject(id);
    }

    protected void ShowRedPointOf(int id, bool show) => _mapMenu.GetValueOrDefault(id)?.RefreshStatus(show);

    protected void Arrange(bool slideIn)
    {
        if (slideIn) _tableMenu.BeginUiCellSmooth();
        else _tableMenu.Reposition();
    }

    EnumActiveType EventClickToggle(Toggle toggle, int index, bool isClick)
    {
        GiftManager.HideTipsGameReward();
        if (!MayShow(index)) return EnumActiveType.Disable;
        CurrentType = index;
        return EnumActiveType.Normal;
    }
}
