/// <summary>The first state: the content is brought up to date, and the update screen shows how far that is.</summary>
public sealed class UpdateState : GameState
{
    public override void EnterState(GameState? preState, object? param)
    {
        SingletonManager.InitFirst();
        ResourcesManager.Instance.InitUpdateTips();
        Resources.Load<Engine.UI.Atlas>(Engine.UI.Atlas.Common);
        UpdateScreen.Open<UpdateUI>();
        ResourcesManager.Instance.StartCheck();
    }

    public override void OnUpdate(float deltaTime) { }

    /// <summary>The screen stays until the player can log in.</summary>
    public override void LeaveState(GameState nextState) =>
        MessageController.Instance.SendNotification(NotificationNames.UPDATE_MESSAGE, this,
            ResourcesManager.Instance.GetUpdateTips(ResourceStringDefine.LOADING_ASSETS));
}
