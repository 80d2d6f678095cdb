using Engine.UI;

/// <summary>Where the player is: the scene, its line, and his place in it.</summary>
public sealed class MainMapItem : Component
{
    static readonly string[] changes =
    [
        NotificationNames.CHANGE_SCENE, LoginModule.SceneServerInfoChange, NotificationNames.USER_BUILD_END,
    ];

    [Child("Name_Label")] readonly Label labelMapName = null!;
    [Child("Position_Label")] readonly Label labelPosition = null!;

    protected override void OnWake()
    {
        LoginModule.SendGetSceneServerInfo();
        foreach (string name in changes) MessageController.Instance.AddNotification(name, EventChangeScene);
        MessageController.Instance.AddNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, EventOpenUI);
        ShowSceneName();
        EventOpenUI(null);
    }

    protected override void OnDestroyed()
    {
        foreach (string name in changes) MessageController.Instance.RemoveNotification(name, EventChangeScene);
        MessageController.Instance.RemoveNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, EventOpenUI);
    }

    void EventChangeScene(Notification notification) => ShowSceneName();

    void EventOpenUI(Notification? notification) => Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.BigMapButton);

    void ShowSceneName()
    {
        if (ModuleHelper.sceneModule?.sceneMapPrototype is not { } scene) return;
        string? line = ModuleHelper.loginModule?.GetCurrentLineInfo()?.LineName;
        labelMapName.Text = line is null ? scene.Name : $"{scene.Name}({line})";
        if (EntityManager.User is { } user) ShowUserPosition(user.position);
    }

    /// <summary>Whole metres, without the height.</summary>
    void ShowUserPosition(Vector3 position) => labelPosition.Text = $"{(int)position.X}.{(int)position.Z}";
}
