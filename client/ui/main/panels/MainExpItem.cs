/*
 * Draws the experience bar, its colour sprite and its text anew from EntityManager.User whenever
 * one of the notifications followed in OnWake arrives; without a user nothing changes.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>How far the player is on the way to the next level.</summary>
public sealed class MainExpItem : Component
{
    [Child("Process_Label")] readonly Label _labelExpProgress = null!;
    [Child("Foreground")] readonly Sprite _spFore = null!;

    ProgressBar _sliderExp => Node.Get<ProgressBar>()!;

    protected override void OnWake() =>
        this.Follow(RefreshCharacterAttribute, USER_BUILD_END, PLAYER_ATTRIBUTE_LEVEL_CHANGE, PLAYER_ATTRIBUTE_EXP_CHANGE,
            PLAYER_ATTRIBUTE_PEAK_EXP_CHANGE);

    void RefreshCharacterAttribute()
    {
        if (EntityManager.User is not { } user) return;
        // From the highest level on, the bar counts peak experience, with a sprite of its own.
        bool isPeak = user.level >= user.GetMaxLevel();
        var (now, needed) = isPeak ? (user.curPeakExp, user.needPeakExp) : (user.curExp, user.needExp);
        _spFore.SpriteName = isPeak ? "main-peak-exp" : "main-exp";
        // 450 of 600 gives 0.75 and "450/600 | 75%". The percentage is cut, not rounded, so 599 of
        // 600 shows 99%. When nothing is needed the bar is empty and the text blank, which also
        // avoids a division by zero.
        float part = needed > 0 ? (float)now / needed : 0;
        _sliderExp.Value = part;
        _labelExpProgress.Text = needed > 0 ? $"{now}/{needed} | {(int)(part * 100)}%" : "";
    }
}
