/*
 * Draws one box of the offering bar and decides what a tap on it does. Refresh sorts the box by
 * two flags, opened and reached, taken from the group's state in WarGroupManager; picture, glow
 * and click handler all follow from them. The handler keeps the flags of the Refresh that set it,
 * so a change in the group's state counts only after another Refresh.
 */
using Engine.UI;

/// <summary>A box on the bar of offerings. It glows while it can be opened.</summary>
public sealed class WarGroupSacrificeBoxUI : Component
{
    [Child("contribute")] readonly Label threshold = null!;
    [Child("awardItem")] readonly CommonIcon awardItem = null!;
    [Child("openIcon")] readonly Picture openIcon = null!;
    [Child("touch")] readonly Node touch = null!;

    bool glows;

    /// <param name="x">From the bar's start.</param>
    public void Refresh(SacrificeBoxPrototype config, float x)
    {
        bool opened = WarGroupManager.Instance.sacrificeBoxList.Contains(config.PrototypeId);
        bool reached = WarGroupManager.Instance.curSacrificeContribute >= config.score;
        (Node.Name, Node.LocalPosition, threshold.Text) = ($"box{config.PrototypeId}", new(x, 0, 0), $"{config.score}");
        (openIcon.Node.Active, awardItem.Node.Active) = (opened, !opened);
        if (opened) Utilities.SetItemIcon(openIcon, config, makePix: false);
        else awardItem.Init(config.bid, config.reward, config.num, isShowTouchTips: false);
        awardItem.Select(reached ? config.reward : 0);
        Glow(reached && !opened);
        // Opened is tested first, because an opened box has normally been reached too and would
        // otherwise be requested again.
        touch.OnClick(() =>
        {
            if (opened) MessageTipsManager.ShowMessage(config.msgId);
            else if (reached) WarGroupModule.SendTakeSacrificeBox(config.PrototypeId);
            else TipsManager.Instance.ShowTips((int)EnumBID.Item, config.reward, EnumItemViewType.Other);
        });
    }

    void Glow(bool on)
    {
        // Only a change starts or stops the particles, so repeated refreshes leave a running
        // effect alone.
        if (on == glows) return;
        glows = on;
        if (on) UIParticleController.PlaySetting(touch, SystemPrototype.ScarificeBoxEffect);
        else UIParticleController.StopAt(touch);
    }
}
