/*
 * Fills four grids with buttons from the function table and keeps their red points up to date.
 * Refresh runs at the start, when a function opens and when the scene changes; it leads to
 * ShowOpenFunctions, which picks the rows for each grid, lets Fill reuse or create the buttons,
 * and then lays the grids out. Red points come in two ways: a button asks for its state when it
 * gets its row, and MainUIRedPointListioner, where OnWake registers this component, reports later
 * changes through RefreshRedPoint. What a click does, and the folding in battle, is in the other
 * part of the class.
 */
using Engine.UI;

/// <summary>
/// The buttons of the main screen: groups that the function table fills with what is open, a menu on top that folds, and
/// a corner that shows either functions or skills.
/// </summary>
public sealed partial class MainBagFunctionItem : Component, IRedPointable
{
    const int inVerticalGrid = 4;

    [Child("bagButton")] readonly Button _bagButton = null!;
    [Child("bagButton/redPoint")] readonly Sprite _spBagRedPoint = null!;
    [Child("topControl")] readonly Toggle _togTopController = null!;
    [Child("MarkPanel/Node")] readonly TweenPosition topControllerNode = null!;
    [Child("Top_Grid")] readonly Grid _topGridOne = null!;
    [Child("Bottom_Grid")] readonly Grid _topGridTwo = null!;
    [Child("rightCornerControl")] readonly Toggle _rightController = null!;
    [Child("rightCornerControl/redPoint")] readonly Sprite _rightControllerRedPoint = null!;
    [Child("Vertical_Grid")] readonly Grid _rightVerGrid = null!;
    [Child("Horizontal_Grid")] readonly FunctionGrid _rightHorGrid = null!;
    [Child("buttonTemplate")] readonly MainUIButtonTemplate _btnTemplae = null!;

    /// <summary>Made when they are needed, and kept.</summary>
    readonly List<MainUIButtonTemplate> topOneList = [], topTwoList = [], rightVerList = [], rightHorList = [];

    /// <summary>How the player has left the menu on top, while he is in a battle; none in the open.</summary>
    bool? foldedOutside;

    /// <summary>
    /// Set from outside; EventClickRightController needs it from the first click on.
    /// </summary>
    public MainUI ParentUI { get; set; } = null!;

    public Node VerticalGrid => _rightVerGrid.Node;
    public Node HorizontalGrid => _rightHorGrid.Node;

    public Button GetBagButton() => _bagButton;

    /// <summary>Shows which of the two the corner has.</summary>
    public void RightControllerPlayTween(bool showSkill) => _rightController.Value = showSkill;

    /// <summary>Shows the buttons of all open functions.</summary>
    public void Refresh() => Cells.Rearrange(Node, ShowOpenFunctions);

    public void RefreshRedPoint(EnumSystemOpen systemOpen, bool show)
    {
        // The bag button is not made from the table and is in none of the four lists, so it has a
        // red point of its own and no share in the corner's.
        if (systemOpen == EnumSystemOpen.PackageButton)
        {
            _spBagRedPoint.Node.Active = show;
            return;
        }
        // Works from the states that MainUIRedPointListioner holds, not from the argument, so the
        // new state must be stored there before this method is called.
        ShowCornerRedPoint();
        // A function without a button is passed over. If several buttons had the same function,
        // only the first would change, in the order of AllButtons.
        AllButtons.FirstOrDefault(button => button.systemOpen == systemOpen)?.ShowRedPoint(show);
    }

    protected override void OnWake()
    {
        MainUIRedPointListioner.RegisterRedPoint(this);
        Wire();
        this.Listen(Refresh, NotificationNames.SYSTEM_OPEN_FUNCTION, NotificationNames.CHANGE_SCENE);
        this.Listen(NotificationNames.MAIN_TOP_MENU_STATE, EventRefreshTopMenu);
        this.Follow(FoldInBattle, NotificationNames.CHANGE_SCENE);
        this.Listen(NotificationNames.MAINUI_SHOWBUTTONGROUP, ShowButtonGroup);
    }

    protected override void OnStart() => Refresh();

    /// <summary>
    /// Takes back the registration made in OnWake, so that the listener does not go on reporting to
    /// a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => MainUIRedPointListioner.UnResgisterRedPoint(this);

    IEnumerable<MainUIButtonTemplate> AllButtons => topOneList.Concat(topTwoList).Concat(rightVerList).Concat(rightHorList);

    void ShowOpenFunctions()
    {
        Utilities.SetActive(_bagButton, SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PackageButton));
        Fill(topOneList, _topGridOne.Node, OnTop(EnumPosition.TopFirst));
        var second = OnTop(EnumPosition.TopSecond);
        // The button of the limited dungeon goes unless the dungeon is running. Missing
        // information gives null, which is not true either, and so counts as not running.
        second.RemoveAll(row => row.uiId == LimitDungeonModule.Id && LimitDungeonModule.Instance.GetOperateInfo()?.IsRunning() != true);
        Fill(topTwoList, _topGridTwo.Node, second);
        var corner = SystemOpenLimitPrototype.GetProtoListByPosition(EnumPosition.RightCorner);
        // The order of the rows decides the grid: of seven rows the first four go to the vertical
        // one and the other three to the horizontal one. With four or fewer the horizontal one
        // gets none.
        Fill(rightVerList, VerticalGrid, [.. corner.Take(inVerticalGrid)]);
        Fill(rightHorList, HorizontalGrid, [.. corner.Skip(inVerticalGrid)]);
        // The grids come after all filling, because they sort by the node names that each button
        // gets from its row in Refresh.
        _topGridOne.Reposition();
        _topGridTwo.Reposition();
        _rightVerGrid.Reposition();
        _rightHorGrid.Reposition();
        Utilities.SetActive(_togTopController, topOneList.Count + topTwoList.Count > 0);
        Utilities.SetActive(_rightController, SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.BtnPlus));
        // The corner's buttons may stand for other functions now, so its red point is worked out
        // again from the new rows.
        ShowCornerRedPoint();
    }

    /// <summary>No offer or event calls a new player away from his first battle.</summary>
    static List<SystemOpenLimitPrototype> OnTop(EnumPosition line) =>
        UserDungeonGuideManager.Instance.IsInGuideDungeon() ? [] : SystemOpenLimitPrototype.GetProtoListByPosition(line);

    /// <summary>
    /// The grid matters only when a button is created; buttons already in the list stay where they
    /// are. Each list must therefore keep to one grid.
    /// </summary>
    void Fill(List<MainUIButtonTemplate> buttons, Node grid, List<SystemOpenLimitPrototype> rows) =>
        Utilities.SetListData(buttons, rows, () => CreateButton(grid), RefreshSingleButton);

    MainUIButtonTemplate? CreateButton(Node grid) => grid.AddChild(_btnTemplae.Node).Get<MainUIButtonTemplate>();

    static void RefreshSingleButton(MainUIButtonTemplate button, SystemOpenLimitPrototype row)
    {
        button.Refresh(row);
        // Set on each refresh, because a kept button may have received another row and must then
        // open that row's function.
        UIExtraManager.SetButtonEventHandler(button, EnumButtonEvent.OnClick, EventClickBtn, row.uiId);
        UIExtraManager.SetButtonEventHandlerSign($"{row.uiId}", button.Node);
    }

    /// <summary>
    /// Lit when at least one function of the two corner lists has a red point, so that one sign on
    /// the toggle speaks for them all.
    /// </summary>
    void ShowCornerRedPoint() => _rightControllerRedPoint.Node.Active =
        rightVerList.Concat(rightHorList).Any(button => MainUIRedPointListioner.GetRedPointState(button.systemOpen));
}
