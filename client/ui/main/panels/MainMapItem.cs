using Engine.UI;

/// <summary>Where the player is: the scene, its line, and his place in it. A click opens the map.</summary>
public sealed class MainMapItem : Component
{
    [Child("Name_Label")] readonly Label labelMapName = null!;

    [Child("Position_Label")] readonly Label labelPosition = null!;
    [Child("Control_Button")] readonly Button _btnMap = null!;
    [Child("land")] readonly Minimap land = null!;
    [Child("arrow")] readonly Node arrow = null!;

    (int X, int Z)? shownPlace;

    protected override void OnWake()
    {
        LoginModule.SendGetSceneServerInfo();
        Node.OnClick(() => MapManager.OpenWorldMapUI());
        _btnMap.Node.Active = Game.Instance.PlatformTools.IsShowLog();
        _btnMap.OnClick(OnMapButtonClick);
        var steering = CustomManager.Instance;
        steering.UserPositionToUI += ShowUserPosition;
        AtEnd(() => steering.UserPositionToUI -= ShowUserPosition);
        this.Follow(ShowSceneName, NotificationNames.CHANGE_SCENE, NotificationNames.USER_BUILD_END, LoginModule.SceneServerInfoChange);
        this.Follow(EventOpenUI, NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    protected override void OnLateStep()
    {
        if (EntityManager.User is not { } user) return;
        land.CentreOn(user.position);
        arrow.LocalRotation = MapManager.Pointing(user.forward);
    }

    static void OnMapButtonClick() => ShowWire.GetInstance()?.Show(!ShowWire.IsShow());

    /// <summary>Whole metres, without the height.</summary>
    void ShowUserPosition(Vector3 pos)
    {
        var place = (X: (int)pos.X, Z: (int)pos.Z);
        if (place != shownPlace) labelPosition.Text = $"{place.X}.{place.Z}";
        shownPlace = place;
    }

    void EventOpenUI() => Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.BigMapButton);

    void ShowSceneName()
    {
        if (ModuleHelper.sceneModule?.sceneMapPrototype is not { } scene) return;
        string? line = ModuleHelper.loginModule?.GetCurrentLineInfo()?.LineName;
        labelMapName.Text = line is null ? scene.Name : Lang.PlaceAndLine.With(scene.Name, line);
        land.Show(scene);
        if (EntityManager.User is { } user) ShowUserPosition(user.position);
    }
}
