/*
 * Draws one hole from the GemHoleData and player level handed to Init, as locked, open and empty,
 * or filled, and keeps nothing between calls.
 */
using Engine.UI;

/// <summary>A hole in the tip of a piece.</summary>
public sealed class GemTipsItem : Component
{
    [Child("limit")] readonly Label lblLevelLimit = null!;
    [Child("lock")] readonly Node goLock = null!;
    [Child("open")] readonly Node goOpen = null!;
    [Child("open/gem")] readonly Sprite iconGem = null!;
    [Child("open/name")] readonly Label lblName = null!;
    [Child("open/gain")] readonly Label lblGemGain = null!;

    public void Init(GemHoleData HoleData, int playerLevel)
    {
        // Judged by the caller's level, not by that of EntityManager.User. With a LimitValue of
        // 30, level 29 is locked and level 30 open.
        bool open = HoleData.IsOpenAt(playerLevel);
        var gem = HoleData.Gem;
        (goLock.Active, goOpen.Active) = (!open, open);
        if (!open) lblLevelLimit.Text = Lang.Level_Unlock_Condition.With(HoleData.Hole.LimitValue);
        else lblLevelLimit.Text = gem is null ? Lang.Null : "";
        (iconGem.SpriteName, iconGem.Enabled) = (HoleData.Hole.HoleTipsIcon, gem is not null);
        (lblName.Text, lblGemGain.Text) = (gem?.Name ?? "", gem?.Desc ?? "");
    }
}
