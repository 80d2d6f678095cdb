using Engine.UI;
using static NotificationNames;

/// <summary>How far the player is on the way to the next level.</summary>
public sealed class MainExpItem : Component
{
    [Child("Process_Label")] readonly Label _labelExpProgress = null!;

    protected override void OnWake() =>
        this.Follow(RefreshCharacterAttribute, USER_BUILD_END, PLAYER_ATTRIBUTE_LEVEL_CHANGE, PLAYER_ATTRIBUTE_EXP_CHANGE);

    void RefreshCharacterAttribute()
    {
        if (EntityManager.User is not { } user) return;
        float part = user.needExp > 0 ? (float)user.curExp / user.needExp : 0;
        Node.Get<ProgressBar>()!.Value = part;
        _labelExpProgress.Text = $"{user.curExp}/{user.needExp} | {(int)(part * 100)}%";
    }
}
