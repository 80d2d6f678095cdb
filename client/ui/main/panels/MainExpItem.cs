using Engine.UI;

/// <summary>How far the player is on the way to the next level.</summary>
public sealed class MainExpItem : Component
{
    static readonly string[] changes =
    [
        NotificationNames.USER_BUILD_END, NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, NotificationNames.PLAYER_ATTRIBUTE_EXP_CHANGE,
    ];

    [Child("Process_Label")] readonly Label _labelExpProgress = null!;

    protected override void OnWake()
    {
        foreach (string name in changes) MessageController.Instance.AddNotification(name, EventRefresh);
        RefreshCharacterAttribute();
    }

    protected override void OnDestroyed()
    {
        foreach (string name in changes) MessageController.Instance.RemoveNotification(name, EventRefresh);
    }

    void EventRefresh(Notification notification) => RefreshCharacterAttribute();

    void RefreshCharacterAttribute()
    {
        if (EntityManager.User is not { } user) return;
        float part = user.needExp > 0 ? (float)user.curExp / user.needExp : 0;
        Node.Get<ProgressBar>()!.Value = part;
        _labelExpProgress.Text = $"{user.curExp}/{user.needExp} | {(int)(part * 100)}%";
    }
}
