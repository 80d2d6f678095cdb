/*
 * Runs the map window. SetUI stores the wanted tab and view, and OnLoad then builds the pages,
 * fills the header and asks the server for the lines, so SetUI has to come first. News of the
 * lines reaches SceneServerInfoChange, which refills the list; a choice in that list goes to
 * ChangeLine, which either sends the change or puts the old name back. The world page reads
 * MapViewType from this window when it starts.
 */
using Engine.UI;

/// <summary>What the map of the world is opened for.</summary>
public enum EnumMapViewType { None, Fortress }

/// <summary>The map window: this scene on one page, the world on the other, and the choice of a line.</summary>
public sealed class MapUI : WindowUI
{
    public const int WorldTab = 2;

    const int currentTab = 1, placesKeptFree = 20;

    [Child("tableGroupTemplate/Grid/toggleCurrent")] readonly Toggle toggleCurrent = null!;
    [Child("tableGroupTemplate/Grid/toggleWorld")] readonly Toggle toggleWorld = null!;
    [Child("tableGroupTemplate/Grid/btnGroupWar")] readonly Button btnGroupWar = null!;
    [Child("linePopupList")] readonly PopupList lines = null!;
    [Child("labCurrentMap")] readonly Label labCurrentMap = null!;
    [Child("pages")] readonly TabPages pages = null!;

    int _defualtUI;

    public EnumMapViewType MapViewType { get; private set; }

    static LoginModule Login => ModuleHelper.loginModule!;

    /// <param name="uiParams">Nothing; or the tab to begin with, and perhaps the view.</param>
    public override void SetUI(object?[] uiParams)
    {
        // Accepts whatever prints as a whole number. A missing or unreadable value gives 0, which
        // InitialToggle treats as the page of the current scene.
        _defualtUI = int.TryParse(uiParams.FirstOrDefault()?.ToString(), out int tab) ? tab : 0;
        if (uiParams is [_, EnumMapViewType view, ..]) MapViewType = view;
    }

    public override void OnLoad()
    {
        btnGroupWar.OnClick(EventClickbtnGroupWar);
        InitialToggle();
        SetMapInfo();
        LoginModule.SendGetSceneServerInfo();
        this.Follow(SceneServerInfoChange, LoginModule.SceneServerInfoChange);
        this.Listen(LoginModule.ChangeSceneResult, LoginModule.SendGetSceneServerInfo);
        lines.Changed += ChangeLine;
    }

    void InitialToggle()
    {
        pages.Add<MapCurrentUI>(toggleCurrent, index: currentTab);
        pages.Add<MapWorldUI>(toggleWorld, index: WorldTab);
        pages.Show(_defualtUI == WorldTab ? WorldTab : currentTab);
        // The fortress view hides both tabs, so there the tab given to SetUI decides which page is
        // seen.
        toggleCurrent.Node.Active = toggleWorld.Node.Active = btnGroupWar.Node.Active = MapViewType != EnumMapViewType.Fortress;
        if (MapViewType == EnumMapViewType.Fortress) FortressModule.SendGetSignInfo();
    }

    void SetMapInfo()
    {
        var scene = SceneParamManager.Instance.CurrentPrototype;
        labCurrentMap.Text = scene?.Name ?? "";
        lines.Interactive = scene is { changeLine: 1 };
        lines.Arrow?.Active = lines.Interactive;
    }

    void SceneServerInfoChange()
    {
        lines.Items = [.. Login.LineInfoList.Select(line => line.LineName)];
        lines.Value = Login.GetCurrentLineInfo()?.LineName ?? "";
    }

    void ChangeLine(string name)
    {
        // Naming the present line does nothing, so writing its name back into the list can't start
        // a change.
        if (Login.GetCurrentLineInfo() is not { } current || name == current.LineName) return;
        if (Login.LineInfoList.FirstOrDefault(line => line.LineName == name)?.sceneInfo is not { } wanted) return;
        // With an OnlineMax of 200, 179 players leave 21 places and the change is sent; 180 leave
        // 20 and it is refused.
        if (wanted.OnlineMax - wanted.Online > placesKeptFree)
        {
            UserActionListener.ListenInitiativeMove();       // a walk would break it off
            Login.SendChangeSceneProcess(wanted.ServerKey);
            return;
        }
        MessageTipsManager.ShowMessage(LangStringDefine.LineBusy);
        // The list already shows the refused name, so it is set back to the line that the player
        // is still on.
        lines.Value = current.LineName;
    }

    static void EventClickbtnGroupWar() =>
        MapTransferManager.Instance.ChangeScene(SceneParamManager.GetWarGroupSceneId(), null, isOwnWish: true);
}
